import { Meteor, withoutNulls } from '~/server/meteor';
import { getBuildingCreditsPromoSettings } from '~/server/occupantService';
import { dropUnknown, type PaidResourceOption } from './paidItems';

/** In hundredths of a credit; the members that the occupant has nothing of are absent. */
interface CreditBalance {
  hasData: boolean;
  print?: number;
  services?: number;
}

/** What the occupant has, and the packs that the building sells. */
export const loadOwnCredits = async (condoId: string) => {
  const [balance, settings] = await Promise.all([
    Meteor.call<CreditBalance | null>('get-occupant-available-credits', condoId).then((answer) => withoutNulls(answer)),
    getBuildingCreditsPromoSettings(condoId),
  ]);
  return { balance, settings };
};

type CreditsPerItem = Partial<Record<string, { creditsAvailables?: number }[]>>;

/** What is left for each of the items, in hundredths of a credit. */
export const getCreditsPerItem = async (condoId: string, itemIds: readonly string[], userId: string) => {
  if (itemIds.length === 0) return {};
  const answer = await Meteor.call<CreditsPerItem | null>(
    'get-occupant-credits-for-all-resources',
    condoId,
    itemIds,
    userId,
  );
  return Object.fromEntries(
    Object.entries(withoutNulls(answer) ?? {}).map(([id, credits = []]) => [
      id,
      credits.reduce((sum, { creditsAvailables = 0 }) => sum + creditsAvailables, 0),
    ]),
  );
};

/** Pages to print come first where there are any, and have a balance of their own. */
export const getPaidItems = async (condoId: string) => {
  const answer = await Meteor.call<PaidResourceOption[] | null>('buidlings-get-paid-resources', condoId);
  const items = dropUnknown(withoutNulls(answer));
  return items[0]?.value.id === 'print' ? items.slice(1) : items;
};
