/*
 * Reckons what can be given back for a booking and carries out the cancelling or rejecting.
 * offerRefund derives the upper bounds from the price paid, the time left and the worth of a
 * credit. cancelWithRefund has checkRefund reckon the same offer again and hold the requested
 * amounts against it, then refunds, and keeps the new status last. A refusal at an earlier step
 * thus leaves the booking as it was.
 */
import { type CreditWorth, companyCreditWorth, creditSettings, purses } from '../money/credits.mts';
import { type Refund, refund } from '../money/purchases.mts';
import { users } from '../people.mts';
import { Refusal } from '../refusal.mts';
import type { Asker } from '../rights.mts';
import { checkCancellable, checkDecidable, decided } from './bookingDecisions.mts';
import { totalOf } from './bookingPrices.mts';
import { type Booking, canSeeBooking, keepBooking } from './bookings.mts';
import { resources } from './resources.mts';

/** What occupants get back when they cancel: "lt" is for earlier than the limit before the start, "gt" for later. */
export const refundRules = {
  values: [
    { operation: 'lt', limit: 2, unit: 'day', refundValue: 100, refundType: 'percentage' },
    { operation: 'gt', limit: 2, unit: 'day', refundValue: 50, refundType: 'percentage' },
  ],
  refundPolicyNote: 'Refunds come as credits, or onto the tab of your company.',
};
/**
 * The reckoning uses this limit and the halving below, not refundRules, so a change to one must be
 * made in the other too.
 */
const limit = 2 * 86_400_000;

/**
 * The order counts: offerRefund puts the first group before the list of resources and the second
 * after it.
 */
const groups = [
  { id: 'all_resource', displayValue: 'COMPANIES__ALL_RESOURCES' },
  { id: 'all_mp', displayValue: 'COMPANIES__ALL_MP' },
];

/** Amounts are in cents and in hundredths of credits. Managers may give everything back, whenever it is. */
export const offerRefund = (asker: Asker, booking: Booking) => {
  const { building, user } = asker;
  if (!canSeeBooking(asker, booking)) throw new Refusal('FORBIDDEN', 'Not your booking');
  const { condoId, paid, isFree, reductions, startUTC, bookedFor } = booking;
  // The company is that of the person booked for in this condo, even when somebody else asks.
  const companyId = building.get(users, bookedFor)?.companyByCondo?.[condoId];
  // The promo reduction is turned into cents and taken off: a total of 3000 with a reduction of 5
  // leaves 2500. Unpaid and free bookings have nothing to give back.
  const price = paid && !isFree ? totalOf(booking) - Math.round((reductions?.promoCode?.reduc ?? 0) * 100) : 0;
  // Exactly two days before the start still counts as early enough.
  const isWhole = user.role === 'manager' || startUTC - Date.now() >= limit;
  // Half is rounded down to a whole cent, so 2501 gives 1250.
  const priceToRefund = isWhole ? price : Math.floor(price / 2);
  // The tab only gets back what was put on it.
  const maxTab = Math.min(priceToRefund, Math.round((reductions?.tab ?? 0) * 100));
  const hasTab = building.find(
    purses,
    ({ means, ownerId, condoId: home }) => means === 'tab' && ownerId === companyId && home === condoId,
  );

  const offerCredits = (worth: CreditWorth | undefined, cents: number) => {
    // The worth of one credit in cents: a euroValue of 10 for a creditValue of 4 makes 250. Then
    // 1000 cents allow 1000 * 100 / 250 = 400 hundredths, or 4 credits. Without a worth it is 0,
    // which the next line turns into no credits instead of dividing by it.
    const creditEuroValue = worth ? Math.round((worth.euroValue * 100) / worth.creditValue) : 0;
    return { maxCredits: creditEuroValue ? Math.floor((cents * 100) / creditEuroValue) : 0, creditEuroValue };
  };
  const own = building.get(creditSettings, condoId);
  const company = companyId ? building.get(companyCreditWorth, condoId) : undefined;
  return {
    canRefundTab: maxTab > 0 && Boolean(hasTab),
    canBeRefundPerso: priceToRefund > 0 && Boolean(own),
    canBeRefunded: priceToRefund > 0 && Boolean(company),
    priceToRefund,
    maxTab,
    persoCredits: offerCredits(own, priceToRefund),
    companyCredits: offerCredits(company, priceToRefund),
    companyCreditsWithTab: offerCredits(company, priceToRefund - maxTab),
    resources: [
      ...groups.slice(0, 1).map(({ id, displayValue }) => ({ value: { id }, displayValue, indentLvl: 1 })),
      ...building
        .list(resources)
        .filter((resource) => resource.condoId === condoId && resource.priceList.length > 0)
        .map(({ _id, name }) => ({ value: { id: _id, type: 'resource' }, displayValue: name, indentLvl: 2 })),
      ...groups.slice(1).map(({ id, displayValue }) => ({ value: { id }, displayValue, indentLvl: 1 })),
    ],
  };
};

/**
 * Shifting the decimal point in the text avoids the error of a multiplication: "1.005" gives 101,
 * where 1.005 * 100 falls just below 100.5 and would give 100. A missing amount is 0; unreadable
 * text is NaN, which fails the comparisons in checkRefund and is refused.
 */
const toHundredths = (amount = '0') => Math.round(Number(`${amount}e2`));

const checkRefund = (asker: Asker, booking: Booking, { isPerso, credits = [], tab }: Refund) => {
  const offer = offerRefund(asker, booking);
  const { maxCredits, creditEuroValue } = isPerso ? offer.persoCredits : offer.companyCredits;
  const given = credits.reduce((sum, { amount }) => sum + toHundredths(amount), 0);
  const ontoTab = toHundredths(tab?.amount);
  // Credits and tab each have their own bound, but together they mustn't exceed the price either.
  // With 1000 cents to refund and credits worth 250, 400 hundredths and 600 on the tab come to
  // 1600 and are refused. The worth of the credits is rounded up, so a fraction of a cent counts
  // against the request.
  const isWithin =
    given <= maxCredits &&
    ontoTab <= (offer.canRefundTab ? offer.maxTab : 0) &&
    Math.ceil((given * creditEuroValue) / 100) + ontoTab <= offer.priceToRefund;
  if (!isWithin) throw new Refusal('BAD_REQUEST', 'More than was paid');
};

/** Cancels a paid booking, or rejects it, and gives back what the refund says. */
export const cancelWithRefund = (
  asker: Asker,
  booking: Booking,
  { note, isRejection, given }: { note?: string; isRejection: boolean; given?: Refund | null },
) => {
  const { building } = asker;
  if (isRejection) checkDecidable(asker, booking);
  else checkCancellable(asker, booking);
  // Without a refund the booking is still cancelled or rejected, and nothing is given back.
  if (given) {
    checkRefund(asker, booking, given);
    const { _id, condoId, title, startTime: day, bookedFor: userId } = booking;
    refund(building, { _id, condoId, title, day, userId }, given);
  }
  const status = isRejection ? 'rejected' : 'cancelled';
  return keepBooking(building, { ...booking, ...decided(asker, status), rejectionMessage: note });
};
