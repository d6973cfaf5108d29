import type { SheetOption } from '~/components/BottomSelectInput';
import type { VecosAllocatableFragment, VecosSectionFragment } from '~/graphql';

type Named = { Id: string; Name: string | null } | null;

const toOptions = (records: readonly Named[]): SheetOption<string>[] => {
  const names = new Map(records.flatMap((record) => (record ? [[record.Id, record.Name ?? '']] : [])));
  return Array.from(names, ([value, label]) => ({ value, label }));
};

export const mapSectionsToSelectOptions = (sections: readonly VecosSectionFragment[]) => toOptions(sections);

/** The types of lockers; with a bank, only those that it has. */
export const mapLockerGroupsToSelectOptions = (pairs: readonly VecosAllocatableFragment[], lockerBankId?: string) =>
  toOptions(
    pairs.filter(({ LockerBank }) => !lockerBankId || LockerBank?.Id === lockerBankId).map((pair) => pair.LockerGroup),
  );

/** The banks; with a type, only those that have lockers of it. */
export const mapLockerBanksToSelectOptions = (pairs: readonly VecosAllocatableFragment[], lockerGroupId?: string) =>
  toOptions(
    pairs
      .filter(({ LockerGroup }) => !lockerGroupId || LockerGroup?.Id === lockerGroupId)
      .map((pair) => pair.LockerBank),
  );

/** What a locker is looked for by; each is the id of a record, or missing. */
export interface LockerChoice {
  sectionId?: string;
  lockerGroupId?: string;
  lockerBankId?: string;
}

export const isComplete = ({ sectionId, lockerGroupId, lockerBankId }: LockerChoice) =>
  Boolean(sectionId && lockerGroupId && lockerBankId);

/** Type and bank narrow each other down until both are chosen; to change one of them then begins that pair anew. */
export const changeChoice = (former: LockerChoice, change: LockerChoice): LockerChoice => {
  if ('sectionId' in change) return change;
  if (!isComplete(former)) return { ...former, ...change };
  return { sectionId: former.sectionId, ...change };
};
