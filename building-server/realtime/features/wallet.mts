/*
 * Serves the wallet: a person's payments, their saved cards and the sale terms of a building.
 * Cards of the two current keepers share one description and one way of removal, while former
 * cards sit in their own table and are checked here. Most answers are narrowed to the caller's own
 * rows, with managers' access to payments and visible bookings as the exceptions.
 */
import { resourceOf } from '../../building/bookings/bookingDecisions.mts';
import { bookings, canSeeBooking } from '../../building/bookings/bookings.mts';
import { planPayments } from '../../building/money/paymentFixtures.mts';
import { transactions } from '../../building/money/payments.mts';
import { writeSaleTerms } from '../../building/money/saleTerms.mts';
import { type CardKeeper, formerCards, listCards, removeCard } from '../../building/money/savedCards.mts';
import { checkCondo, hasRight } from '../../building/rights.mts';
import { type Caller, type Feature, method, publication } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { list, text } from '../shapes.mts';

// Runs when the module is loaded, before its handlers can read the table.
transactions.bring(planPayments);

/**
 * Fields are picked by name, so anything else on a stored card stays out of the answer. For other
 * keepers than `stripe` the spread of false adds no key, so `isStripe` is absent rather than
 * false.
 */
const describeCards = (caller: Caller, condoId: string, keeper: CardKeeper) => {
  checkCondo(caller, condoId);
  return listCards(caller, condoId, keeper).map(
    ({ _id, condoId: place, cardType, cardName, displayableNumber, paymentToken }) => ({
      _id,
      condoId: place,
      cardType,
      cardName,
      displayableNumber,
      paymentToken,
      ...(keeper === 'stripe' && { isStripe: true }),
    }),
  );
};

/**
 * Makes the handler for one keeper. It answers true whenever `removeCard` returns, so a failure
 * has to come as an exception.
 */
const remove = (keeper: CardKeeper) =>
  method([text], (caller, paymentToken) => {
    removeCard(caller, keeper, paymentToken);
    return true;
  });

const feature: Feature = {
  publications: {
    getUserTransactions: publication([text], (caller, condoId) => {
      checkCondo(caller, condoId);
      // Filtered by owner as well as building: belonging to the building does not show other
      // people's payments.
      const own = caller.building.list(transactions).filter(({ userId }) => userId === caller.user._id);
      return { userTransactions: own.filter((transaction) => transaction.condoId === condoId) };
    }),
    gePayzenAlias: publication([text], (caller, condoId) => ({
      usersPayzen: describeCards(caller, condoId, 'payzen'),
    })),
    creditCard: publication([], ({ building, user }) => ({
      usersCreditCard: building.list(formerCards).filter(({ userId }) => userId === user._id),
    })),
    /** Devices only wait for it. */
    payzenInformations: publication([], () => ({})),
    'get-terms-of-services': publication([text], (caller, condoId) => {
      checkCondo(caller, condoId);
      return { termsOfServices: [{ _id: condoId, value: writeSaleTerms(caller.building, condoId) }] };
    }),
  },
  methods: {
    /** Managers see how the orders of their buildings were paid. */
    getUserTransaction: method([text], (caller, id) => {
      const found = caller.building.get(transactions, id);
      if (!found) return null;
      // The right is asked for in the payment's own building, so managing one building does not
      // open the payments of another.
      const isManagers = caller.user.role === 'manager' && hasRight(caller, found.condoId, 'marketPlace.see');
      // A payment the caller may not see gives null, just like an unknown id.
      return found.userId === caller.user._id || isManagers ? found : null;
    }),
    'get-books-title-for-wallet': method([list(text)], (caller, ids) => {
      const { building } = caller;
      // Repeated ids are looked up once. Bookings that are gone or hidden from the caller are left
      // out, so the answer can have fewer entries than were asked for.
      return Object.fromEntries(
        [...new Set(ids)].flatMap((id) => {
          const booking = building.get(bookings, id);
          if (!booking || !canSeeBooking(caller, booking)) return [];
          // With `||` an empty title also falls back to the resource's name.
          return [[id, { title: booking.title || resourceOf(building, booking).name }]];
        }),
      );
    }),
    'stripe-payment-method-list': method([text], (caller, condoId) => describeCards(caller, condoId, 'stripe')),
    'remove-stripe-payment-method': remove('stripe'),
    'remove-payzen-payment-method': remove('payzen'),
    removeCreditCard: method([text], ({ building, user }, id) => {
      // An unknown id has no owner and so fails the same comparison; both cases get 404, and
      // nothing is removed.
      if (building.get(formerCards, id)?.userId !== user._id) throw new ServerError(404, 'No such card');
      building.remove(formerCards, id);
      return true;
    }),
  },
};
export default feature;
