/*
 * Answers what a user can pay with in a building: personal credits, company credits, a company tab
 * and promo codes. Each request first passes `checkCondo`, directly or through `findSettings`,
 * `findWorth` and `findCompanyWorth`, and those three give null where the building has nothing
 * set. Personal credits further need the right 'trombi.canUseCredit'; without it the methods for
 * them answer with nothing to spend instead of an error.
 */
import { orders } from '../../building/market/marketOrders.mts';
import {
  companyCreditWorth,
  countMeans,
  countOwnCredits,
  creditSettings,
  findPromoCode,
  listOwnCredits,
  listOwnMovements,
  type Movement,
  monthOf,
} from '../../building/money/credits.mts';
import { listPaidItems } from '../../building/money/paidItems.mts';
import { toPlain } from '../../building/people.mts';
import { checkCondo, hasRight } from '../../building/rights.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { listOf, pagedPublications } from '../pagedLists.mts';
import { ServerError } from '../serverError.mts';
import { anything, list, number, optional, record, text } from '../shapes.mts';

/**
 * Checks the building before reading, so methods that go through here or through `findWorth`
 * needn't check it again. Null means that the building has no credit settings.
 */
const findSettings = (caller: Caller, condoId: string) => {
  checkCondo(caller, condoId);
  return caller.building.get(creditSettings, condoId) ?? null;
};
const findWorth = (caller: Caller, condoId: string) => {
  const settings = findSettings(caller, condoId);
  return settings && { creditValue: settings.creditValue, euroValue: settings.euroValue };
};
/**
 * Company credits have a worth of their own, stored apart from the settings for personal ones, so
 * a building may have either without the other.
 */
const findCompanyWorth = (caller: Caller, condoId: string) => {
  checkCondo(caller, condoId);
  const worth = caller.building.get(companyCreditWorth, condoId);
  return worth ? { creditValue: worth.creditValue, euroValue: worth.euroValue } : null;
};

/**
 * The sign of the amount is dropped: -3 and 3 both give `creditsSpent` 3. The direction has to be
 * read from the flags, which are all derived from `reason`.
 */
const describeMovement = ({ building }: Caller, { _id, date, amount, reason, purchaseId, title }: Movement) => {
  const order = building.get(orders, purchaseId);
  // A purchase is looked up among the market orders first. Only if there is none, and the reason
  // is a purchase or its return, is the id passed on as a reservation's; other movements carry
  // neither id unless an order matches.
  const isPurchase = reason === 'spent' || reason === 'givenBack';
  return {
    _id,
    date,
    creditsSpent: Math.abs(amount),
    serviceTypeKey: order?.serviceTypeKey,
    marketReservationId: order?._id,
    reservationId: isPurchase && !order ? purchaseId : undefined,
    reservationTitle: title,
    isRefund: reason === 'givenBack',
    isForced: reason === 'deducted',
    addedByManager: reason === 'added',
    monthlyUpdate: reason === 'allotted',
    spotCredits: reason === 'bought',
  };
};

const feature: Feature = {
  publications: pagedPublications({
    'occupant-credits-feed': {
      list(caller, condoId, { searchText }) {
        checkCondo(caller, condoId);
        const search = toPlain(`${searchText ?? ''}`);
        // A movement without a title counts as having an empty one, so it is listed only while no
        // text is searched for.
        return listOf(
          listOwnMovements(caller, condoId).filter(({ title = '' }) => toPlain(title).includes(search)),
          (shown) => ({ occupantsCreditsHistory: shown.map((movement) => describeMovement(caller, movement)) }),
          ({ date }) => ({ date }),
        );
      },
    },
  }),
  methods: {
    'get-occupant-available-credits': method([text], (caller, condoId) => {
      // It takes both: settings for the building and the right of the user. `findSettings` comes
      // first, so a foreign building fails before any right is looked at.
      const isUsed = !!findSettings(caller, condoId) && hasRight(caller, condoId, 'trombi.canUseCredit');
      return isUsed ? { hasData: true, ...countOwnCredits(caller, condoId) } : { hasData: false };
    }),
    'buidlings-get-paid-resources': method([text], (caller, condoId) => {
      checkCondo(caller, condoId);
      return listPaidItems(caller.building, condoId);
    }),
    'get-occupant-credits-for-all-resources': method([text, list(text), text], (caller, condoId, itemIds, userId) => {
      checkCondo(caller, condoId);
      // The client names the user, but balances are always read for the caller, so any other id is
      // refused.
      if (userId !== caller.user._id) throw new ServerError(403, 'Not your credits');
      const balances = hasRight(caller, condoId, 'trombi.canUseCredit') ? listOwnCredits(caller, condoId) : [];
      // Every item asked for gets a key, with an empty list if no balance suits it. A balance that
      // `isFor` several items appears in full under each of them, so the amounts must not be added
      // up across items.
      return Object.fromEntries(
        itemIds.map((itemId) => [
          itemId,
          balances.filter(({ isFor }) => isFor(itemId)).map(({ balance }) => ({ creditsAvailables: balance })),
        ]),
      );
    }),
    'get-building-credits-promo-settings': method([text], findSettings),
    'occupant-get-credits-settings': method([text], findWorth),
    'entity-get-credits-settings': method([text], findCompanyWorth),
    'get-occupant-credits-for-resource': method([text, text], (caller, condoId, itemId) => {
      const worth = findWorth(caller, condoId);
      if (!worth || !hasRight(caller, condoId, 'trombi.canUseCredit')) return null;
      return { amount: countMeans(caller, 'persoCredits', condoId, itemId), creditSettings: worth };
    }),
    'companies-get-tab-and-credits-for-resource': method(
      [text, text, anything, optional(record({ year: number, month: number }))],
      (caller, condoId, itemId, _, day) => {
        const worth = findCompanyWorth(caller, condoId);
        const month = monthOf(day);
        // `credits` and `tab` are counted in hundredths and `persoCredits` in whole units: a count
        // of 10000 is sent as 100 credits, while 2500 personal credits stay 2500.
        return {
          credits: countMeans(caller, 'credit', condoId, itemId, month) / 100,
          tab: countMeans(caller, 'tab', condoId, itemId, month) / 100,
          creditsValues: caller.user.companyByCondo?.[condoId] && worth ? worth : undefined,
          persoCredits: countMeans(caller, 'persoCredits', condoId, itemId, month),
        };
      },
    ),
    'companies-validate-promo-code': method([text, text, optional(text)], (caller, condoId, itemId, name) => {
      checkCondo(caller, condoId);
      // No name and an unknown code end alike, as `valid: false` with a discount of 0. A known one
      // such as WELCOME10 gives `promo` 10 and `isPercent` true.
      const code = name ? findPromoCode(caller, condoId, itemId, name) : undefined;
      return { valid: !!code, promo: code?.discount ?? 0, isPercent: code?.discountType === 'percent' };
    }),
  },
};
export default feature;
