import { matchesSearch } from '~/components/matchesSearch';
import type { PeopleEntry, PeoplePickerProps, PeopleSection } from '~/components/peoplePicker';
import { getUserName } from '~/core/people';

interface Choice {
  /** In the order in which they were chosen. */
  ids: readonly string[];
  /** The latest choice of each group. */
  latest: Readonly<Record<string, string>>;
  /** The latest press was on an entry that clears every other choice, as the next one clears it. */
  isExclusive: boolean;
  nextButtonText?: string;
}

export const startChoice = (ids: PeoplePickerProps['selectedUsers']): Choice => ({
  ids: ids ?? [],
  latest: {},
  isExclusive: false,
});

interface Press extends Pick<PeopleEntry, 'group' | 'exclusive' | 'nextButtonText'> {
  id: string;
  isChosen: boolean;
}

export const choose = (
  choice: Choice,
  { id, isChosen, group, exclusive = false, nextButtonText }: Press,
  onlyOne = false,
): Choice => {
  const { latest } = choice;
  const isCleared = onlyOne || exclusive || choice.isExclusive;
  const rival = group && latest[group];
  const others = isCleared ? [] : choice.ids.filter((other) => other !== id && other !== rival);
  if (!isChosen) return { ids: others, latest, isExclusive: exclusive };
  return {
    ids: [...others, id],
    latest: group ? { ...latest, [group]: id } : latest,
    isExclusive: exclusive,
    nextButtonText,
  };
};

export const canFinish = (
  { ids }: Choice,
  { selectedUsers, requiredParticipant }: Pick<PeoplePickerProps, 'selectedUsers' | 'requiredParticipant'>,
) => {
  if (ids.length === 0 && (requiredParticipant || !selectedUsers)) return false;
  return ids.length !== selectedUsers?.length || selectedUsers.some((id) => !ids.includes(id));
};

export const getEntryId = ({ code, label, _id = '' }: PeopleEntry) => code ?? label ?? _id;

/** The sections with the entries that match; one that had entries and has none left drops out. */
export const searchSections = (sections: readonly PeopleSection[], typed: string) =>
  sections
    .map(({ title, data }) => ({
      title,
      data: data?.filter((entry) => matchesSearch(entry.label ?? getUserName(entry), typed)),
    }))
    .filter(({ data }) => !typed || data?.length !== 0);
