/*
 * Serves market orders after checkout: what occupants have ordered, what managers still have to
 * serve, the history of what was served, and the methods that cancel or complete orders. An order
 * is pending until it is done or cancelled elsewhere, and archivedAt marks it as served. Days of a
 * repeating order are separate orders joined by a seriesId, so counting, confirming and cancelling
 * have to consider the series. Loading the module also ties the fixtures to their tables and
 * registers two badges.
 */
import { countBadge } from '../../building/badges.mts';
import { newestFirst } from '../../building/days.mts';
import { feedbacks } from '../../building/feedback.mts';
import { writeMarket, writePayments, writeStars } from '../../building/market/marketFixtures.mts';
import {
  baskets,
  cancelOrder,
  cancelSeries,
  canSeeOrder,
  completeOrder,
  findOrder,
  findOwnOrder,
  isPending,
  listSeries,
  type Order,
  orders,
} from '../../building/market/marketOrders.mts';
import { servicesIn } from '../../building/market/marketServices.mts';
import { transactions } from '../../building/money/payments.mts';
import { toPlain, users } from '../../building/people.mts';
import { checkRight, hasRight } from '../../building/rights.mts';
import { describePeople } from '../describePerson.mts';
import { type Caller, type Feature, method, publication } from '../feature.mts';
import { condosOf, listOf, pagedPublications } from '../pagedLists.mts';
import { ServerError } from '../serverError.mts';
import { matching, optional, text } from '../shapes.mts';

// Orders and baskets are both taken from writeMarket, so they describe the same market.
orders.bring((building) => writeMarket(building).orders);
baskets.bring((building) => writeMarket(building).baskets);
transactions.bring(writePayments);
feedbacks.bring(writeStars);

const ordersIn = ({ building }: Pick<Caller, 'building'>, condoId: string) =>
  building.list(orders).filter((order) => order.condoId === condoId);

// An order that repeats counts once, however many days it has.
countBadge('mp_pending', (asker, condoId) => {
  if (asker.user.role !== 'manager' || !hasRight(asker, condoId, 'marketPlace.see')) return 0;
  const pending = ordersIn(asker, condoId).filter(isPending);
  // An order without a seriesId stands in with its own id. Three pending days of one series and
  // one single order therefore count as 2.
  return new Set(pending.map(({ _id, seriesId = _id }) => seriesId)).size;
});

// Counts the caller's own served orders they haven't looked at yet;
// updateViewMPReservationComplete takes them off one by one.
countBadge(
  'mp_reservation_complete',
  (asker, condoId) =>
    ordersIn(asker, condoId).filter(
      ({ userId, archivedAt, archivedSeen }) => userId === asker.user._id && archivedAt && !archivedSeen,
    ).length,
);

/** Who has ordered, and who has served it. */
const describeConcerned = (caller: Caller, shown: Order[]) =>
  describePeople(
    caller,
    shown.flatMap(({ userId, archivedBy }) => [userId, ...(archivedBy ? [archivedBy] : [])]),
  );

/**
 * The role is checked before the right, so an occupant who may see the market still can't list the
 * orders of others.
 */
const checkManager = (caller: Caller, condoId: string) => {
  if (caller.user.role !== 'manager') throw new ServerError(403, 'Only managers see all orders');
  checkRight(caller, condoId, 'marketPlace.see');
};

/**
 * When the user is gone, the names are undefined, and join writes those as empty text, so the
 * order can still be found by title or service type.
 */
const searchedIn = ({ building }: Caller, { title, userId, serviceTypeKey }: Order) => {
  const { profile } = building.get(users, userId) ?? {};
  return toPlain([title, serviceTypeKey, profile?.firstname, profile?.lastname].join(' '));
};

const feature: Feature = {
  publications: {
    /** Devices choose by their own clock among what is open; without a filter they also want what is over. */
    market_place_reservations_details: publication([text, optional(text)], (caller, condoId, filter) => {
      // Orders that were not validated stay out. The filter's value isn't compared with anything:
      // any text that isn't empty narrows the list to pending orders.
      const own = ordersIn(caller, condoId)
        .filter(({ userId, validatedAt }) => userId === caller.user._id && validatedAt)
        .filter((order) => !filter || isPending(order));
      return { marketReservations: own, users: describeConcerned(caller, own) };
    }),
    market_place_reservation_details: publication([optional(text)], (caller, id) => {
      // A missing order and one the caller may not see both leave seen empty, and with it all
      // three lists.
      const order = caller.building.get(orders, id);
      const seen = order && canSeeOrder(caller, order) ? [order] : [];
      return {
        marketReservations: seen,
        marketServices: seen.flatMap(({ condoId }) => servicesIn(caller.building, condoId)),
        users: describeConcerned(caller, seen),
      };
    }),
    // What the lists of managers need comes with each of them.
    market_place_reservations_details_manager_base: publication([text], (caller, condoId) => {
      // The empty answer still depends on the check, so a caller who may not manage is refused
      // here as well.
      checkManager(caller, condoId);
      return {};
    }),
    market_place_reservations_details_manager_pending: publication([text, optional(text)], (caller, condoId) => {
      checkManager(caller, condoId);
      const pending = ordersIn(caller, condoId).filter(isPending);
      return { marketReservationPending: pending, users: describeConcerned(caller, pending) };
    }),
    ...pagedPublications({
      'market-history-feed': {
        list(caller, value, { searchText }) {
          const search = toPlain(`${searchText ?? ''}`.trim());
          // Buildings without the right drop out, and for anyone but a manager the next step drops
          // them all, so the feed comes back empty instead of failing.
          const condoIds = condosOf(caller, value).filter((condoId) => hasRight(caller, condoId, 'marketPlace.see'));
          // Each served order is wrapped with archivedAt under the name createdAt, so that
          // newestFirst sorts by when it was served. One ordered in March and served in May comes
          // before one ordered and served in April. Orders without archivedAt fall out on the way.
          const served = (caller.user.role === 'manager' ? condoIds : [])
            .flatMap((condoId) => ordersIn(caller, condoId))
            .flatMap((order) => (order.archivedAt ? { order, createdAt: order.archivedAt } : []))
            .filter(({ order }) => searchedIn(caller, order).includes(search))
            .sort(newestFirst)
            .map(({ order }) => order);
          return listOf(
            served,
            (shown) => ({ 'market-history': shown, users: describeConcerned(caller, shown) }),
            ({ archivedAt }) => ({ date: archivedAt }),
          );
        },
      },
    }),
  },
  methods: {
    getRecurringReservation: method([text], (caller, id) => {
      const order = findOrder(caller, id);
      // Cancelled days are left out, except the one asked for, so that its own page still finds it
      // in the list.
      const days = listSeries(caller.building, order).filter(({ _id, canceled }) => _id === id || !canceled);
      return { ...order, recurringReservations: days };
    }),
    updateViewMPReservationComplete: method([text], (caller, id) => {
      const { _id, archivedAt, archivedSeen } = findOwnOrder(caller, id);
      // Writes just the first time after the order was served; calling again, or too early,
      // changes nothing.
      if (archivedAt && !archivedSeen) caller.building.update(orders, _id, { archivedSeen: true });
    }),
    /** The number isn't kept; it lets all coming payments go on. */
    confirmSubscription: method([text, matching(/^\d{3}$/)], (caller, id) => {
      // One confirmation clears the mark on every day of the series that has it, whichever day was
      // opened. Somebody else's order is stopped by findOwnOrder.
      for (const { _id, need_confirm_cvc } of listSeries(caller.building, findOwnOrder(caller, id))) {
        if (need_confirm_cvc) caller.building.update(orders, _id, { need_confirm_cvc: false });
      }
    }),
    'market-place-order-cancelation': method([text, text], (caller, id, reason) =>
      cancelOrder(caller, findOrder(caller, id), reason),
    ),
    'market-place-recurring-order-cancelation': method([text, text], (caller, id, reason) =>
      cancelSeries(caller, findOrder(caller, id), reason),
    ),
    archiveMarketReservation: method([text, optional(text)], (caller, id) =>
      completeOrder(caller, findOrder(caller, id)),
    ),
  },
};
export default feature;
