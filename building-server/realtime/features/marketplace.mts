/*
 * Runs the market up to the order: showing services, offering slots, filling a basket and booking
 * it. Methods that name a service go through findService, which also checks the right in the
 * service's building. Devices write days and months with slashes, while the planning works on
 * year-first days, so values are converted on the way in and out. Lines are saved to a basket
 * first; the checks for shortages and lost slots, the reckoning and the booking then work on the
 * caller's open basket.
 */
import { countBadge } from '../../building/badges.mts';
import { nowIn } from '../../building/condos.mts';
import {
  bookCovered,
  bookOnSite,
  findOpenBasket,
  nextLinesOf,
  reckonBasket,
} from '../../building/market/marketCheckout.mts';
import { closedIn, type OrderForm, removeLine, saveLine } from '../../building/market/marketLines.mts';
import { baskets, describeBasket, startOf } from '../../building/market/marketOrders.mts';
import { planSeries } from '../../building/market/marketSeries.mts';
import {
  canOrder,
  marketServiceTypes,
  readDay,
  type Service,
  services,
  servicesIn,
  slotsOn,
  writeDay,
} from '../../building/market/marketServices.mts';
import { findLostSlots, findShortages, isSlotFree } from '../../building/market/marketStock.mts';
import { checkCondo, checkRight, hasRight } from '../../building/rights.mts';
import { addView, viewId, views } from '../../building/views.mts';
import { type Caller, type Feature, method, publication } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { anything, date, flag, list, matching, number, optional, record, type Shape, text } from '../shapes.mts';

const checkMarket = (caller: Caller, condoId: string) => checkRight(caller, condoId, 'marketPlace.see');

/**
 * The right is checked in the building the service itself belongs to, not in one the device names.
 */
const findService = (caller: Caller, id: string): Service => {
  const service = caller.building.get(services, id);
  if (!service) throw new ServerError(404, 'No such service');
  checkMarket(caller, service.condoId);
  return service;
};

const condosWithMarket = (caller: Caller) =>
  caller.user.condos.filter((condoId) => hasRight(caller, condoId, 'marketPlace.see'));

// New services

const newsLength = 3 * 86_400_000;

/** Those that came in the last days, and that somebody hasn't had before their eyes. */
const listNewServices = (caller: Pick<Caller, 'building' | 'user'>, condoId: string) =>
  servicesIn(caller.building, condoId)
    .filter(({ createdAt, parentServiceId }) => !parentServiceId && Date.now() - Number(createdAt) < newsLength)
    .filter((service) => canOrder(caller, service))
    .filter(({ _id }) => !caller.building.get(views, viewId(_id, caller.user._id)));

// Reads the same list from which updateLastViewMPService takes what was seen, so the badge sinks
// as views are added.
countBadge('mp_new_service', (asker, condoId) =>
  hasRight(asker, condoId, 'marketPlace.see') ? listNewServices(asker, condoId).length : 0,
);

// Slots

const readMonth = (written: string) => written.split('/').reverse().join('-');

/**
 * Plans all days of a repeating order and reports the first one whose slot is taken. It reserves
 * nothing, so a slot can still go to somebody else before the booking.
 */
const checkSeries = (
  { building }: Caller,
  service: Service,
  first: string,
  slot: string,
  rhythm: Parameters<typeof planSeries>[1],
  end: { until?: string; count?: number },
) => {
  const days = planSeries(first, rhythm, end);
  // Just the first five characters count, the start of the slot: 09:30 out of 09:30 - 10:00.
  const lost = days.find((day) => !isSlotFree(building, service, day, slot.slice(0, 5)));
  // Four planned days give 4 occurrences when a count was asked for, and 3 when an end date was.
  // The error key exists only when a day is lost, as spreading undefined adds nothing.
  return {
    // Devices add the first day themselves when they ask with an end.
    occurences: end.count ? days.length : days.length - 1,
    endDate: writeDay(days.at(-1) ?? first),
    ...(lost && { error: `${writeDay(lost)} ${slot.slice(0, 5)}` }),
  };
};

/**
 * The cast replaces the compiler's comparison with OrderForm, so a field changed there must be
 * changed here by hand. Quantity arrives as text, and the entries of filesId are not checked at
 * all.
 */
const isForm = record({
  pick_up: flag,
  drop_off: flag,
  delivered_by_staff: flag,
  picked_up_by_staff: flag,
  special_request: text,
  quantity: text,
  day_selected: optional(text),
  time_slot: text,
  use_recurring_service: flag,
  recurring_frequency: text,
  recurring_frequency_nb: number,
  recurring_days: list(text),
  recurring_end_date: text,
  recurring_month: text,
  useCredits: flag,
  useCompanyTab: flag,
  usePersoCredits: flag,
  promoCode: optional(text),
  filesId: list(anything),
}) as Shape<OrderForm>;

/** Baskets stay after they were paid or booked: receipts read them, also where nothing but rooms is sold. */
const publishBaskets = publication([text], (caller, condoId) => {
  // Asks for access to the building and not for the market right, so that receipts open for people
  // without a market.
  checkCondo(caller, condoId);
  const { building, user } = caller;
  const own = building.list(baskets).filter((basket) => basket.condoId === condoId && basket.userId === user._id);
  return {
    marketBasket: own.map((basket) => describeBasket(building, basket)),
    marketServices: servicesIn(building, condoId),
  };
});

/**
 * Day, month, year, as devices write it; readDay turns it into the form that planning uses.
 */
const isDay = matching(/^\d\d\/\d\d\/\d{4}$/);

const feature: Feature = {
  publications: {
    market_place_feed: publication([], (caller) => ({
      marketServices: condosWithMarket(caller).flatMap((condoId) => servicesIn(caller.building, condoId)),
    })),
    market_place_service_details: publication([text, optional(text)], (caller, id) => {
      const { building } = caller;
      const service = building.get(services, id);
      const isSeen = service && hasRight(caller, service.condoId, 'marketPlace.see');
      // The service comes with its parent and its categories, which its page may refer to. Ids
      // that lead to no service are skipped, and without the right the family is empty.
      const family = isSeen ? [id, service.parentServiceId, ...(service.categoriesId ?? [])] : [];
      return { marketServices: family.flatMap((one) => building.get(services, one) ?? []) };
    }),
    market_place_services_stats: publication([text], (caller, condoId) => {
      checkCondo(caller, condoId);
      return {
        marketServices: servicesIn(caller.building, condoId),
        marketServiceTypes: caller.building.list(marketServiceTypes).filter((type) => type.condoId === condoId),
      };
    }),
    market_place_basket: publishBaskets,
    market_place_basket_with_reservations: publishBaskets,
    market_place_all_basket: publishBaskets,
  },
  methods: {
    getMarketPlaceServicesOrder: method([text], (caller, condoId) => {
      checkMarket(caller, condoId);
      // Services with a parent are left out, so the order covers the top level alone.
      const offered = servicesIn(caller.building, condoId).filter(({ parentServiceId }) => !parentServiceId);
      return { order: offered.map(({ _id }) => _id) };
    }),
    updateLastViewMPService: method([optional(text), list(record({ _id: text }))], (caller, _userId, seen) => {
      // What the device reports is matched against what is still new to the caller, so unknown
      // ids, other buildings and services already seen add no view. The user id it sends is
      // ignored in favour of the signed-in caller.
      const ids = new Set(seen.map(({ _id }) => _id));
      const isSeen = ({ _id }: Service) => ids.has(_id);
      const news = condosWithMarket(caller).flatMap((condoId) => listNewServices(caller, condoId));
      for (const { _id } of news.filter(isSeen)) addView(caller.building, _id, caller.user._id);
    }),
    saveItemToBasket: method(
      [text, text, isForm, optional(text), optional(flag)],
      (caller, id, condoId, form, lineId, isFinal) => {
        const service = findService(caller, id);
        // Having the right in the service's building isn't enough: the line must also be meant for
        // that building, or it would be saved under the wrong one.
        if (service.condoId !== condoId) throw new ServerError(404, 'No such service');
        return saveLine(caller, service, form, lineId, isFinal ?? false);
      },
    ),
    deleteBasketItem: method([text], (caller, lineId) => {
      removeLine(caller, lineId);
      return true;
    }),

    'get-closed-dates': method([text, matching(/^\d\d\/\d{4}$/)], (caller, id, month) =>
      closedIn(caller.building, findService(caller, id), readMonth(month)).map((day) => new Date(day)),
    ),
    /** The day is a date whose UTC reading is what the device's clock reads. */
    'get-slots-for-day': method([date, text, optional(number), optional(flag)], (caller, moment, id) => {
      const service = findService(caller, id);
      // Read in UTC on purpose: 2024-05-03T00:00Z is the third of May for the building, wherever
      // the server runs.
      const day = moment.toISOString().slice(0, 10);
      const now = nowIn(caller.building, service.condoId);
      // Slots that have begun by the building's clock disappear, while those that are taken stay
      // in the list, marked as restricted.
      return slotsOn(service, day)
        .filter((slot) => startOf(day, slot) > now)
        .map((slot) => ({ slot, restricted: !isSlotFree(caller.building, service, day, slot) }));
    }),
    checkRecurringTimeslotAvailability: method(
      [text, isDay, text, text, number, text, number, text, list(text)],
      (caller, id, day, slot, endDay, count, frequency, interval, month, weekdays) => {
        // A count above zero wins over the end day. With neither, the series ends on its first
        // day: an empty endDay falls back to day.
        const end = count > 0 ? { count } : { until: readDay(endDay || day) };
        const rhythm = { frequency, interval, month, weekdays };
        return checkSeries(caller, findService(caller, id), readDay(day), slot, rhythm, end);
      },
    ),

    checkPaidBasketQuantity: method([text], (caller, condoId) => {
      const { building } = caller;
      // Looks at the open basket's next lines, the same ones checkTimeSlotUnavailable examines, so
      // both checks speak of the same purchase.
      const shortages = findShortages(building, nextLinesOf(building, findOpenBasket(caller, condoId)));
      // Answers false when nothing is short, and otherwise the shortages themselves, so a device
      // can test the answer directly.
      return Object.keys(shortages).length > 0 && shortages;
    }),
    checkTimeSlotUnavailable: method([text], (caller, condoId) => {
      const { building } = caller;
      const lost = findLostSlots(building, nextLinesOf(building, findOpenBasket(caller, condoId)));
      // False when every slot is still free, else the ids of the lines that lost theirs.
      return lost.length > 0 && lost.map(({ _id }) => _id);
    }),
    'get-basket-credits-tab-promo-codes': method([text, anything, anything], (caller, condoId) =>
      reckonBasket(caller, findOpenBasket(caller, condoId)),
    ),
    validateBookBakset: method([text], (caller, condoId) => {
      // Any refusal is thrown from within, so true means that the booking went through.
      bookOnSite(caller, condoId);
      return true;
    }),
    validateFreePaidBakset: method([text], (caller, condoId) => {
      bookCovered(caller, condoId);
      return true;
    }),
  },
};
export default feature;
