/*
 * Fills a building's market with sample orders, baskets, ratings and card payments, dated relative
 * to today. The tables of examples are the only source: writeMarket pairs each example with a
 * person and a service, planExample finds its days and slot, writeOrders makes one order per day,
 * and endOrder adds how that day ended. A person's turn number runs through all of this and varies
 * titles, slots, cards and times. writeStars and writePayments start from the result of
 * writeMarket, so what they write points at the ids of those same orders.
 */
import { type Building, once } from '../building.mts';
import { condosWith, zoneOf } from '../condos.mts';
import { atHour, dayAfter, readClock, today } from '../days.mts';
import { wordsFor } from '../examples.mts';
import type { Feedback } from '../feedback.mts';
import { idOf } from '../ids.mts';
import { type Transaction, toTransaction } from '../money/payments.mts';
import { isGuest, managersIn, peopleIn, type User } from '../people.mts';
import { type Basket, copyService, type Order, startOf } from './marketOrders.mts';
import { planSeries } from './marketSeries.mts';
import { isPriced, type Service, serviceId, services, slotsOn, weekdayOf, writeDay } from './marketServices.mts';

/**
 * One row of the tables below. A negative `in` makes the search for a day with slots go backwards.
 * Without a `state` an order stays pending even if its day is past, unless it repeats.
 */
interface Example {
  /** The English title of the service, with that of the variant. Of several, each person has another one. */
  service: string | string[];
  /** So many days from today; at a slot on the next day that has one. */
  in: number;
  /** Which of the day's slots. */
  slot?: number;
  /**
   * One if left out. It multiplies the price, both in the payment and in what the tab covers.
   */
  quantity?: number;
  request?: { en: string; fr: string };
  /**
   * The first two archive every day of the order; the last leaves it unvalidated and without a
   * payment.
   */
  state?: 'served' | 'cancelled' | 'inBasket';
  /**
   * Used only together with the state 'cancelled'.
   */
  reason?: { en: string; fr: string };
  /**
   * Becomes a rating only if the order ends up archived, as writeStars needs that time.
   */
  stars?: number;
  /** It is paid from the company's tab. */
  onTab?: true;
  /** It repeats: so many times in all, and what is wrong with the payment of the next. */
  repeats?: { frequency: 'weekly' | 'monthly'; count: number; trouble?: 'refused' | 'cvc' };
}

/**
 * Somebody's turn picks the title, so the reversed list further down gives the same person another
 * lunch: turn 1 has the salmon bowl first and the lasagne today.
 */
const lunches = ['Vegetable curry', 'Salmon bowl', 'Lasagne', 'Market salad'].map((name) => `Lunch boxes ${name}`);

/** What everybody who can sign in has ordered. */
const guestsOrders: Example[] = [
  { service: 'Honey from our roof', in: -24, quantity: 2, state: 'served', stars: 5 },
  {
    service: 'Chair massage',
    in: -16,
    slot: 2,
    state: 'cancelled',
    reason: { en: 'I am travelling that day', fr: 'Je suis en déplacement ce jour-là' },
  },
  { service: 'Shirts washed and ironed', in: -9, quantity: 4, state: 'served', stars: 4, onTab: true },
  { service: lunches, in: -2, state: 'served' },
  { service: lunches.toReversed(), in: 0 },
  {
    service: 'Breakfast at your desk',
    in: -11, // never since the lunch above, whose stars are asked for
    slot: 3,
    request: { en: 'Tea with milk, please.', fr: 'Un thé au lait, s’il vous plaît.' },
    repeats: { frequency: 'weekly', count: 8, trouble: 'refused' },
  },
  { service: 'Chair massage', in: 5, slot: 4, repeats: { frequency: 'monthly', count: 4, trouble: 'cvc' } },
  {
    service: 'Bicycle service',
    in: 2,
    slot: 0,
    request: { en: 'The rear brake squeaks.', fr: 'Le frein arrière grince.' },
  },
  { service: 'Yoga on the roof', in: 1, slot: 1 },
];

/** What others have ordered, each by another neighbour. */
const neighboursOrders: Example[] = [
  { service: 'Shirts washed and ironed', in: 0, quantity: 3, request: { en: 'No starch.', fr: 'Sans amidon.' } },
  { service: 'Lunch boxes Salmon bowl', in: 0, quantity: 2 },
  { service: 'Send a parcel', in: 0, request: { en: 'It is fragile.', fr: 'C’est fragile.' } },
  { service: 'Breakfast at your desk', in: 0, slot: 5, quantity: 2 },
  { service: 'Breakfast at your desk', in: 1, slot: 1 },
  { service: 'Breakfast at your desk', in: 1, slot: 3, quantity: 4, onTab: true },
  { service: 'Chair massage', in: 1, slot: 0 },
  { service: 'Chair massage', in: 1, slot: 3 },
  { service: 'Bicycle service', in: 1, slot: 2 },
  { service: 'Yoga on the roof', in: 1, slot: 1 },
  { service: 'Yoga on the roof', in: 1, slot: 1 },
  { service: 'Breakfast at your desk', in: -1, slot: 2 },
  { service: 'Lunch boxes Lasagne', in: -1, quantity: 2 },
  { service: 'Honey from our roof', in: -3, state: 'served' },
  { service: 'Send a parcel', in: -4, state: 'served' },
  { service: 'Lunch boxes Market salad', in: -5, quantity: 3, state: 'served' },
  {
    service: 'Birthday cake',
    in: -7,
    state: 'cancelled',
    reason: { en: 'The party is at home', fr: 'La fête aura lieu à la maison' },
  },
  { service: 'Shirts washed and ironed', in: -8, quantity: 5, state: 'served', onTab: true },
  { service: 'Borrow an umbrella', in: -10, state: 'served' },
];

/** What lies in the basket of somebody who hasn't made up their mind. */
const openBasket: Example[] = [
  { service: 'Honey from our roof', in: 0, quantity: 2, state: 'inBasket' },
  { service: 'Breakfast at your desk', in: 3, slot: 2, state: 'inBasket' },
  { service: 'Send a parcel', in: 0, state: 'inBasket' },
];

/**
 * Chosen by turn modulo the length, so turn 4 pays with the second card. Orders on the company's
 * tab carry none of them.
 */
const cards = [
  { cardType: 'visa', cardDisplayableNumber: '4970 10XX XXXX 0014' },
  { cardType: 'mastercard', cardDisplayableNumber: '5970 10XX XXXX 0067' },
  { cardType: 'cb', cardDisplayableNumber: '5017 67XX XXXX 1800' },
];

/** The day itself if the service has slots then; else the next one that has, or the last one for what is past. */
const findDay = (service: Service, day: string, step: number): string =>
  slotsOn(service, day).length > 0 ? day : findDay(service, dayAfter(day, step), step);

/**
 * In milliseconds, like the times it is added to.
 */
const hour = 3_600_000;

/** On which days something takes place, at which slot, and how it repeats. */
const planExample = (service: Service, { in: distance, slot = 0, repeats }: Example, turn: number) => {
  // Today counts as still to come, so its search for slots goes forwards.
  const isPast = distance < 0;
  const wished = dayAfter(today(), distance);
  // For a service with slots on weekdays only, a wished Saturday becomes the Friday before if it
  // is past and the Monday after if not. The search ends only at a day with slots, so the service
  // must have one in that direction.
  const first = service.use_time_slot ? findDay(service, wished, isPast ? -1 : 1) : wished;
  const slots = slotsOn(service, first);
  const rule: Partial<Order> = {};
  // The turn shifts the slot and wraps around: with six slots, slot 4 at turn 3 gives 7 % 6, the
  // second of the day. Math.max avoids a remainder by zero; a day without slots leaves `slot`
  // undefined, which writeOrders takes as an order without an hour.
  const plan = { first, slot: slots[(slot + turn) % Math.max(slots.length, 1)], days: [first], rule };
  if (!repeats) return plan;
  const { frequency, count } = repeats;
  // A weekly series stays on the weekday of the day that was found, which may differ from the
  // wished one.
  const weekdays = frequency === 'weekly' ? [weekdayOf(first)] : [];
  // The length is given as a count here, whereas daysOf plans up to an end date. That is why the
  // rule below also records the last planned day.
  const days = planSeries(first, { frequency, interval: 1, month: 'aproximative', weekdays }, { count });
  return {
    ...plan,
    days,
    rule: {
      use_recurring_service: true,
      recurring_frequency: frequency,
      recurring_frequency_nb: 1,
      recurring_month: 'aproximative',
      recurring_days: weekdays,
      recurring_end_date: writeDay(days.at(-1) ?? first),
      recurring_occurence: count,
    },
  };
};

/** What became of one day of an order. */
const endOrder = (building: Building, order: Order, { state, reason, in: days, repeats }: Example): Partial<Order> => {
  const expectedDate = order.expectedDate ?? 0;
  // Both sides of the comparison are clock readings taken as UTC, so they can be compared
  // directly. A weekly order that began eleven days ago has its days of eleven and four days ago
  // archived, while the one in three days stays open.
  const isOver = state === 'served' || state === 'cancelled' || (!!repeats && expectedDate < Date.parse(today()));
  if (!isOver) return {};
  // Two hours after it was due, but at least a quarter of an hour ago, so that nothing is archived
  // in the future.
  const archivedAt = new Date(Math.min(expectedDate + 2 * hour, Date.now() - hour / 4));
  if (state !== 'cancelled') {
    // The first manager stands for whoever served it; without one `archivedBy` stays undefined.
    // Orders placed at most two days back remain unseen by the occupant: an example at -2 is
    // unseen, one at -5 is seen.
    const [manager] = managersIn(building, order.condoId);
    return { archivedAt, archivedBy: manager?._id, archivedSeen: days < -2 };
  }
  // The occupant cancelled it, hence their own id and nothing left to see. writePayments turns
  // this payment status into a refund.
  return {
    archivedAt,
    archivedBy: order.userId,
    archivedSeen: true,
    canceled: true,
    payment_status: 'CANCELED',
    cancelation_reason: reason && wordsFor(building, order.condoId, reason),
  };
};

/** The orders that an example stands for: one a day. `turn` lets people choose different slots and cards. */
const writeOrders = (building: Building, service: Service, user: User, example: Example, turn: number): Order[] => {
  const { condoId } = service;
  const { quantity = 1, request, state, onTab, repeats } = example;
  const { first, slot, days, rule } = planExample(service, example, turn);
  // The same input gives the same id, which lets orders, baskets and payments refer to each other.
  // Two examples of one service for one person must therefore differ in `in` or in turn, or their
  // orders would share an id.
  const idFor = (what: string) => idOf(`${what} ${service._id} ${example.in} ${turn} ${user._id}`);
  const isInBasket = state === 'inBasket';
  // Free services, those paid elsewhere and lines still in a basket get neither a card nor a
  // payment.
  const isPaidHere = isPriced(service) && !service.pay_outside_platform && !isInBasket;
  // Turn 0 orders at 9:42 on the first day, or 40 hours earlier, at 17:42 two days before, if
  // there is a slot. The second bound keeps it in the past and spreads people out: turn 5 has
  // ordered at least an hour ago.
  const orderedAt = new Date(
    Math.min(atHour(first, 9.7 + turn / 7).getTime() - (slot ? 40 * hour : 0), Date.now() - ((turn + 2) * hour) / 7),
  );
  // Strictly after today, as this is the day whose payment can be in trouble. Days compare
  // correctly as text because the year comes first.
  const nextDay = days.find((day) => day > today());

  return days.map((day, index): Order => {
    // Without a slot, the building's clock at the time of ordering takes the place of the hour.
    const expectedDate = slot ? startOf(day, slot) : readClock(orderedAt.getTime(), zoneOf(building, condoId));
    const trouble = day === nextDay ? repeats?.trouble : undefined;
    // The first day is charged on ordering and later ones once their day has come. A refused
    // payment exists too, ahead of its day, but a day that waits for the card's code has none,
    // even if it is the first.
    const isCharged = isPaidHere && trouble !== 'cvc' && (index === 0 || !!trouble || day <= today());
    // All days of an example share one basket, while the lines of an open basket share one per
    // person and building. `seriesId` is the id of day 0, so the first day is the one where it
    // equals `_id`; linesOf and writePayments rely on that.
    const order: Order = {
      ...copyService(service),
      ...rule,
      _id: idFor(`order ${index}`),
      userId: user._id,
      marketBaskedId: isInBasket ? idOf(`basket ${user._id} ${condoId}`) : idFor('basket'),
      seriesId: repeats && idFor('order 0'),
      quantity: `${quantity}`,
      createdAt: orderedAt,
      updatedAt: orderedAt,
      date: orderedAt,
      validatedAt: isInBasket ? null : orderedAt,
      expectedDate,
      ...(slot && {
        day_selected: writeDay(day),
        time_slot: slot,
        endDurationAt: expectedDate + service.slotLength * 60_000,
      }),
      pick_up: !!service.pick_up,
      drop_off: !!service.drop_off && !service.picked_up_by_staff,
      delivered_by_staff: !!service.delivered_by_staff,
      picked_up_by_staff: !!service.picked_up_by_staff,
      special_request: request ? wordsFor(building, condoId, request) : '',
      ...(isPaidHere && !onTab && cards[turn % cards.length]),
      ...(onTab && { useCompanyTab: true, tabUsed: Number(service.price) * quantity }),
      transactionId: isCharged ? idFor(`payment ${index}`) : undefined,
      payment_status: trouble === 'refused' ? 'REFUSED' : undefined,
      need_confirm_cvc: trouble === 'cvc',
    };
    // The ending is spread last so that its payment status replaces the one above.
    return { ...order, ...endOrder(building, order, example) };
  });
};

/** All that was ordered before the building opened. */
export const writeMarket = once((building) => {
  const written = condosWith(building, 'marketPlace').flatMap((condoId) => {
    // People who are still being onboarded have ordered nothing.
    const occupants = peopleIn(building, condoId).filter(({ role, onboarding }) => role === 'occupant' && !onboarding);
    const guests = occupants.filter(isGuest);
    const neighbours = occupants.filter((user) => !isGuest(user));
    const write = (user: User | undefined, examples: Example[], turn = 0) =>
      examples.flatMap((example) => {
        // A single title becomes a list of one, so everybody gets it whatever their turn.
        const titles = [example.service].flat();
        const service = building.get(services, serviceId(titles[turn % titles.length] ?? '', condoId));
        // A building that lacks the service or the person simply gets fewer orders.
        const orders = user && service ? writeOrders(building, service, user, example, turn) : [];
        // The example goes along because writeStars needs its stars, which the order doesn't hold.
        return orders.map((order) => ({ order, example }));
      });
    /** They didn't all order on the same days. */
    const spread = (example: Example, turn: number) =>
      example.in < 0 && !example.repeats ? { ...example, in: example.in - 3 * turn } : example;
    // Each guest gets the whole table, past orders moved back three days per turn: the honey of
    // -24 is at -30 for turn 2. Neighbours get one example each, in steps of three: with ten of
    // them, turn 4 falls to index 2. Without neighbours the index is NaN, nobody is found and
    // nothing is written.
    return [
      ...guests.flatMap((user, turn) =>
        write(
          user,
          guestsOrders.map((example) => spread(example, turn)),
          turn,
        ),
      ),
      ...neighboursOrders.flatMap((example, turn) =>
        write(neighbours[(turn * 3) % neighbours.length], [example], turn),
      ),
      // An occupant of several buildings: others find their baskets empty.
      ...write(
        guests.find(({ condos }) => condos.length > 2),
        openBasket,
      ),
    ];
  });
  const orders = written.map(({ order }) => order);
  // Orders that share a basket collapse into one entry. The last one wins, which is harmless as
  // they agree on person, building and status.
  const baskets = new Map(
    orders.map(({ marketBaskedId: _id = '', condoId, userId, validatedAt, pay_outside_platform }): [string, Basket] => [
      _id,
      { _id, condoId, userId, status: !validatedAt ? 'in_progress' : pay_outside_platform ? 'booked' : 'paid' },
    ]),
  );
  return { orders, baskets: [...baskets.values()], written };
});

/** How people liked it. */
export const writeStars = (building: Building): Feedback[] =>
  writeMarket(building).written.flatMap(({ order: { _id, userId, condoId, archivedAt }, example: { stars } }) =>
    stars && archivedAt
      ? {
          _id: idOf(`stars ${_id}`),
          userId,
          condoId,
          module: 'marketPlace',
          containerId: _id,
          rating: stars,
          feedback: '',
          ratedAt: archivedAt.getTime() + hour,
        }
      : [],
  );

/** The payments by card of these orders. */
export const writePayments = (building: Building): Transaction[] =>
  writeMarket(building).orders.flatMap((order) => {
    const {
      transactionId,
      userId,
      condoId,
      price,
      quantity,
      title,
      description,
      vat,
      expectedDate = 0,
      tabUsed = 0,
    } = order;
    // Not every order has a payment; the empty list drops out in flatMap.
    if (!transactionId) return [];
    // The first day, or a single order, was paid when it was ordered. Later days are paid when
    // they are due, at the latest an hour ago.
    const isFirst = !order.seriesId || order.seriesId === order._id;
    // The amount is in cents: three at 12.50 make 3750, and rounding removes what floating point
    // leaves over. An order wholly on the tab still gets a transaction, of 0. A status that isn't
    // in the small table counts as authorised.
    return toTransaction(building, {
      _id: transactionId,
      userId,
      condoId,
      amount: Math.round((Number(price) * Number(quantity) - tabUsed) * 100),
      tabUsed,
      status: { REFUSED: 'REFUSED', CANCELED: 'CANCELED_REFUNDED' }[order.payment_status ?? ''] ?? 'AUTHORISED',
      date: isFirst ? order.createdAt : new Date(Math.min(expectedDate, Date.now() - hour)),
      basketId: order.marketBaskedId ?? null,
      isRecurring: order.use_recurring_service,
      frequency: order.recurring_frequency,
      products: [{ marketReservationsId: order._id, title, description, quantity, price, vat, tabUsed }],
    });
  });
