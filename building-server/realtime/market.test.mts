/*
 * Takes orders through the marketplace: saved to a basket, reckoned, paid, served or cancelled,
 * with slots, stock, credits, codes and repeated orders along the way. Devices talk to the server
 * as a browser would, while card payments are settled directly on the building's data by pay. The
 * building is shared by all tests here, so a line left in somebody's basket would be paid with the
 * next one. That is why some tests delete lines or cancel orders at their end.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { nowIn } from '../building/condos.mts';
import { dayAfter, today } from '../building/days.mts';
import { idOf } from '../building/ids.mts';
import { findOpenBasket, owedFor, settleBasket } from '../building/market/marketCheckout.mts';
import { orders } from '../building/market/marketOrders.mts';
import { serviceId, services, writeDay } from '../building/market/marketServices.mts';
import { movements } from '../building/money/credits.mts';
import { transactions } from '../building/money/payments.mts';
import { users } from '../building/people.mts';
import { openForTests, type SignedIn } from './testBuilding.mts';

/**
 * The same building that the server answers from, so tests can read rows and change them behind
 * its back.
 */
const { building, signIn } = await openForTests();
const condoId = idOf('Brightlane House');

/**
 * A form with nothing chosen. Each save lays its own changes over a copy, so this object stays as
 * it is.
 */
const form = {
  pick_up: false,
  drop_off: false,
  delivered_by_staff: false,
  picked_up_by_staff: false,
  special_request: '',
  quantity: '1',
  day_selected: null as string | null,
  time_slot: '',
  use_recurring_service: false,
  recurring_frequency: 'monthly',
  recurring_frequency_nb: 1,
  recurring_days: [] as string[],
  recurring_end_date: '',
  recurring_occurence: 1,
  recurring_month: 'exact',
  useCredits: false,
  useCompanyTab: false,
  usePersoCredits: false,
  promoCode: null as string | null,
  filesId: [],
};

/**
 * A null lineId makes a new line, whose id is returned; an id means an existing line. The last
 * argument is false, so the line waits in the basket.
 */
const save = (device: SignedIn, title: string, changes: Partial<typeof form>, lineId: string | null = null) =>
  device.call<string>('saveItemToBasket', serviceId(title, condoId), condoId, { ...form, ...changes }, lineId, false);

/**
 * The checkout functions want a building and a user rather than a device, and the user is read
 * afresh each time.
 */
const askerOf = ({ id }: SignedIn) => {
  const user = building.get(users, id);
  assert.ok(user);
  return { building, user };
};

/** What the payment page does once the bank has accepted a card. */
const pay = (device: SignedIn) => {
  const asker = askerOf(device);
  // Without an open basket the id is empty. The payment's _id comes from the device, so each
  // person's payment has its own.
  settleBasket(asker, findOpenBasket(asker, condoId)?._id ?? '', { _id: `payment of ${device.id}`, cardType: 'visa' });
};

/** The first free slot from a day on. */
const findSlot = async (device: SignedIn, title: string, from = 2) => {
  // There is no last day: the search goes on until some day has a free slot, and wouldn't end if
  // none had.
  for (let days = from; ; days++) {
    const day = dayAfter(today(), days);
    const slots = await device.call<{ slot: string; restricted: boolean }[]>(
      'get-slots-for-day',
      new Date(day),
      serviceId(title, condoId),
      0,
      false,
    );
    const free = slots.find(({ restricted }) => !restricted);
    // The two fields bear the names of the form, so a slot can be spread straight into save.
    if (free) return { day_selected: writeDay(day), time_slot: free.slot };
  }
};

test('a slot and the last item go to whoever pays first', async () => {
  const [occupant, traveller] = [await signIn('occupant'), await signIn('coordinator')];
  const slot = await findSlot(occupant, 'Chair massage');
  const monitor = 'Second-hand monitor';
  // One pair of ids for each person, the massage first and the monitor second: lines[1]?.[0] below
  // is the second person's massage.
  const lines = await Promise.all(
    [occupant, traveller].map(async (device) => [
      await save(device, 'Chair massage', { pick_up: true, ...slot }),
      await save(device, monitor, { delivered_by_staff: true }),
    ]),
  );
  // Both baskets hold the same slot and the same last item, and neither check complains: a saved
  // line reserves nothing until it is paid.
  assert.equal(await traveller.call('checkPaidBasketQuantity', condoId), false);
  assert.equal(await traveller.call('checkTimeSlotUnavailable', condoId), false);
  pay(occupant);
  // Now the answer is no longer false but tells what is left of each item that ran short, here
  // none.
  assert.deepEqual(await traveller.call('checkPaidBasketQuantity', condoId), { [serviceId(monitor, condoId)]: 0 });
  assert.deepEqual(await traveller.call('checkTimeSlotUnavailable', condoId), [lines[1]?.[0]]);
  // Both lines of this basket are impossible now. The missing item is reported first, so that line
  // must go before the slot's own refusal shows.
  assert.throws(() => pay(traveller), /NOT_ENOUGH_ITEM/);
  await traveller.call('deleteBasketItem', lines[1]?.[1]);
  assert.throws(() => pay(traveller), /SLOT_UNAVAILABLE/);
  // A slot that has gone answers with an empty id, whereas an item that has run out is refused
  // with an error.
  assert.equal(await save(traveller, 'Chair massage', { pick_up: true, ...slot }), '', 'an empty answer: it is gone');
  await assert.rejects(save(traveller, monitor, { delivered_by_staff: true }), { reason: 'NOT_ENOUGH_ITEM' });

  // A cancelled order gives back what it had.
  for (const id of lines[0] ?? []) await occupant.call('market-place-order-cancelation', id, 'I am away');
  // Only the massage is left in this basket, so paying proves that the slot is free again and
  // leaves the returned monitor in stock.
  pay(traveller);
  assert.equal(building.get(services, serviceId(monitor, condoId))?.quantity_available, '1');
});

test('a basket is booked on site first, then paid; managers see it come, and its occupant that it is served', async () => {
  const [traveller, manager] = [await signIn('traveller'), await signIn('manager')];
  await traveller.subscribe('market_place_basket', condoId);
  await traveller.subscribe('market_place_reservations_details', condoId);
  await Promise.all([traveller, manager].map((device) => device.subscribe('default')));
  await manager.subscribe('market_place_reservations_details_manager_pending', condoId, 'today');
  const badgeOf = (device: SignedIn, collection: string, badge: string) =>
    device.held(collection).find(({ id }) => id === condoId)?.[badge] as number;
  // Badges arrive as changes, maybe several before the right one, so it looks again after each. A
  // count that isn't reached leaves it waiting.
  const awaitSeen = async (count: number) => {
    while (badgeOf(traveller, 'residentBadges', 'mp_reservation_complete') !== count) {
      await traveller.nextChange('residentBadges');
    }
  };
  // Read before anything is booked, so the difference further down covers the whole basket.
  const before = badgeOf(manager, 'gestionnaireBadges', 'mp_pending');
  // The id is made from the person and the building, so the test can work it out without asking
  // the server.
  const basketId = idOf(`basket ${traveller.id} ${condoId}`);
  const readBasket = () =>
    traveller.held('marketBasket').find(({ id }) => id === basketId) as unknown as {
      status: string;
      services: { marketReservationsId: string; title: string; validatedAt: Date | null }[];
    };
  // Lines without a validatedAt drop out, leaving the titles of those that are booked.
  const booked = () => readBasket().services.flatMap(({ title, validatedAt }) => (validatedAt ? title : []));

  await assert.rejects(traveller.call('validateFreePaidBakset', condoId), 'there is something to pay');
  // Books only the line that is settled on site. The basket stays in progress because the others
  // still wait for payment.
  await traveller.call('validateBookBakset', condoId);
  assert.deepEqual([booked(), readBasket().status], [['Send a parcel'], 'in_progress']);
  const { leftToPay } = await traveller.call<{ leftToPay: number }>(
    'get-basket-credits-tab-promo-codes',
    condoId,
    null,
    true,
  );
  // The page reckons 20.5 and the payment takes the same sum in hundredths, 20.5 × 100 = 2,050.
  assert.deepEqual([leftToPay, owedFor(askerOf(traveller), { basketId }).amount], [20.5, 2_050]);
  // Waiting begins before the payment is made; asked for afterwards, the change could already have
  // gone by.
  const paid = manager.nextChange('marketReservationPending');
  pay(traveller);
  await paid;
  while (readBasket().status !== 'paid') await traveller.nextChange('marketBasket');
  assert.equal(booked().length, 3);
  // All three lines count, the one booked earlier as well, since the badge was first read before
  // that step.
  assert.equal(badgeOf(manager, 'gestionnaireBadges', 'mp_pending'), before + 3);

  const orderId = readBasket().services[0]?.marketReservationsId;
  const seen = badgeOf(traveller, 'residentBadges', 'mp_reservation_complete');
  // Archiving is how a manager marks an order as served: it leaves the pending list and tells the
  // occupant through a badge.
  await manager.call('archiveMarketReservation', orderId, condoId);
  assert.ok(!manager.held('marketReservationPending').some(({ id }) => id === orderId));
  const read = () => traveller.held('marketReservations').find(({ id }) => id === orderId);
  while (!read()?.archivedAt) await traveller.nextChange('marketReservations');
  assert.equal(read()?.archivedBy, manager.id);
  await awaitSeen(seen + 1);
  // Looking at the completed order takes it off the badge again, back to the number from before.
  await traveller.call('updateViewMPReservationComplete', orderId);
  await awaitSeen(seen);
});

test('credits and a code pay for a basket, and come back with a cancelled order', async () => {
  const occupant = await signIn('occupant');
  // Laid over the form for both purchases, so the second line tries the very same code.
  const curry = { pick_up: true, useCredits: true, promoCode: 'LUNCH5' };
  const id = await save(occupant, 'Lunch boxes Vegetable curry', curry);
  const reckon = () => occupant.call<object>('get-basket-credits-tab-promo-codes', condoId, null, true);
  // 3 credits stand for 4.5 and the code takes off 5, together 9.5, which leaves nothing to pay.
  // The answer is keyed by the line's id, hence the computed keys.
  const expected = {
    servicesCredits: { [id]: { credits: 3, creditsInEuro: 4.5, tab: 0, isPerso: false } },
    promoCodes: {
      allReduc: 5,
      servicesPromoCodes: { [id]: { code: 'LUNCH5', valid: true, promo: 5, isPercent: false, reduc: 5 } },
    },
    leftToPay: 0,
  };
  assert.deepEqual(await reckon(), expected);
  await occupant.call('validateFreePaidBakset', condoId);
  // Even a basket that costs nothing gets a payment, found through its order, that records an
  // amount of 0 with the credits and the reduction used.
  const payment = building.get(transactions, building.get(orders, id)?.transactionId);
  assert.deepEqual([payment?.amount, payment?.creditsUsed, payment?.allCodeReduc], [0, 3, 5]);

  // The code can be used once.
  const next = await save(occupant, 'Lunch boxes Vegetable curry', curry);
  assert.match(JSON.stringify(await reckon()), /"valid":false/);
  await occupant.call('market-place-order-cancelation', id, 'Not hungry');
  // With the first order cancelled, the second line gets the full reckoning back. The expected
  // answer is the same but for the id, so that is swapped in its text.
  assert.deepEqual(await reckon(), JSON.parse(JSON.stringify(expected).replaceAll(id, next)));
  // This line was not paid for, and left here it would be part of the occupant's next basket.
  await occupant.call('deleteBasketItem', next);
});

test('whoever cancels too late gets no credits back', async () => {
  const occupant = await signIn('occupant');
  // One slot serves both rounds, because the first cancellation gives it back before the second
  // order asks for it.
  const slot = await findSlot(occupant, 'Breakfast at your desk');
  const spent = async (hoursLeft: number) => {
    const id = await save(occupant, 'Breakfast at your desk', { delivered_by_staff: true, useCredits: true, ...slot });
    await occupant.call('validateFreePaidBakset', condoId);
    // Moves the order close to now instead of waiting: 3 hours are 10,800,000 ms. The change is
    // made after payment, so the booking itself isn't affected.
    building.update(orders, id, { expectedDate: nowIn(building, condoId) + hoursLeft * 3_600_000 });
    await occupant.call('market-place-order-cancelation', id, 'I am late');
    const moves = building.list(movements).filter(({ purchaseId }) => purchaseId === id);
    // Spending is stored as a negative amount and a refund as a positive one. With both the sum is
    // 0; with the spending of 567 alone it is 567.
    return moves.reduce((sum, { amount }) => sum - amount, 0);
  };
  // The awaits run one after the other, so the two orders don't compete for the slot. The time
  // limit must lie somewhere between one and three hours.
  assert.deepEqual([await spent(3), await spent(1)], [0, 567]);
});

test('an order that repeats has its days, each with a payment of its own', async () => {
  const occupant = await signIn('occupant');
  const title = 'Breakfast at your desk';
  // Begins three weeks ahead, away from the slots that the other tests look for from the second
  // day on.
  const slot = await findSlot(occupant, title, 21);
  // The form writes day/month/year; turned round with dashes it is a day that Date reads as UTC.
  // Naming the weekday in UTC too keeps it from slipping to the day before.
  const weekday = new Date(slot.day_selected.split('/').reverse().join('-'))
    .toLocaleDateString('en', { weekday: 'long', timeZone: 'UTC' })
    .toLowerCase();
  // A series ends either after a count or on a day; the unused one is sent as 0 or as an empty
  // text.
  const check = (count: number, end: string) =>
    occupant.call<{ occurences: number; endDate: string; error?: string }>(
      'checkRecurringTimeslotAvailability',
      serviceId(title, condoId),
      slot.day_selected,
      slot.time_slot,
      end,
      count,
      'weekly',
      1,
      'exact',
      [weekday],
    );
  const { occurences, endDate, error } = await check(4, '');
  assert.deepEqual([occurences, error], [4, undefined]);
  // Asked by count, 4 includes the first day. Asked by the end date that came back, the same
  // series gives 3, and the first day comes on top.
  assert.deepEqual(await check(0, endDate), { occurences: 3, endDate }, 'the first day isn’t among them');

  const rule = { use_recurring_service: true, recurring_frequency: 'weekly', recurring_days: [weekday] };
  const id = await save(occupant, title, {
    delivered_by_staff: true,
    ...slot,
    ...rule,
    recurring_end_date: endDate,
  });
  // Saving the series makes only its start due: 850 is owed, and after paying it the first of the
  // four days alone has a payment.
  assert.equal(owedFor(askerOf(occupant), { basketId: building.get(orders, id)?.marketBaskedId }).amount, 850);
  pay(occupant);
  const read = async () =>
    (
      await occupant.call<{ recurringReservations: { _id: string; day_selected: string; transactionId?: string }[] }>(
        'getRecurringReservation',
        id,
      )
    ).recurringReservations;
  // Kept from before the cancellations, so the last check can look up all four days, even those no
  // longer listed.
  const days = await read();
  assert.deepEqual(
    days.map(({ transactionId }) => !!transactionId),
    [true, false, false, false],
  );
  assert.equal(days.at(-1)?.day_selected, endDate);

  await occupant.call('market-place-order-cancelation', days[1]?._id, 'A holiday');
  assert.equal((await read()).length, 3);
  // Given the id of the first order, this call cancels the whole series, where the call above
  // cancelled a single day.
  await occupant.call('market-place-recurring-order-cancelation', id, 'I am moving');
  assert.ok(days.every(({ _id }) => building.get(orders, _id)?.canceled));
});

test('a refused payment is made again, and a card confirmed by its check number', async () => {
  const occupant = await signIn('occupant');
  // Read anew on each use, so the checks after a change see the rows as they are then.
  const own = () => building.list(orders).filter((order) => order.condoId === condoId && order.userId === occupant.id);
  const refused = own().find(({ payment_status }) => payment_status === 'REFUSED');
  assert.ok(refused?.marketBaskedId);
  // The same basket is settled a second time under another payment id. Its order takes over that
  // id and is no longer refused, and then nothing more is owed.
  settleBasket(askerOf(occupant), refused.marketBaskedId, { _id: 'second card', cardType: 'mastercard' });
  assert.deepEqual([building.get(orders, refused._id)?.transactionId, own().filter(isRefused)], ['second card', []]);
  assert.throws(() => owedFor(askerOf(occupant), { basketId: refused.marketBaskedId }), /nothing to pay/);

  const waiting = own().find(({ need_confirm_cvc }) => need_confirm_cvc);
  // Two digits are refused and must leave the order waiting, since the three digits after them
  // still have to confirm it.
  await assert.rejects(occupant.call('confirmSubscription', waiting?._id, '12'));
  await occupant.call('confirmSubscription', waiting?._id, '123');
  assert.ok(!own().some(({ need_confirm_cvc }) => need_confirm_cvc));
});
/**
 * Used in the test above, whose body reads it when it runs and not when the test is declared.
 */
const isRefused = ({ payment_status }: { payment_status?: string }) => payment_status === 'REFUSED';

test('what isn’t offered is refused, and so is what belongs to others', async () => {
  const [occupant, traveller, yardManager] = [
    await signIn('occupant'),
    await signIn('traveller'),
    await signIn('portfolio'),
  ];
  const tea = 'Tea for your meeting';
  const slot = await findSlot(occupant, tea);
  const line = await save(occupant, tea, { delivered_by_staff: true, ...slot });
  // Must be an order that isn't archived, so that the refusals below come from who asks and not
  // from its state.
  const order = building.list(orders).find(({ userId, archivedAt }) => userId === occupant.id && !archivedAt);
  const honey = serviceId('Honey from our roof', condoId);
  // The calls go out as the list is built and are awaited below. Each name is the message shown if
  // its call is let through.
  const refusals: [name: string, answer: Promise<unknown>][] = [
    ['it is for another company', save(traveller, tea, { delivered_by_staff: true, ...slot })],
    ['somebody else’s line', save(traveller, 'Honey from our roof', { pick_up: true }, line)],
    ['somebody else’s line, again', traveller.call('deleteBasketItem', line)],
    ['somebody else’s order', traveller.call('getRecurringReservation', order?._id)],
    ['to be cancelled by a stranger', traveller.call('market-place-order-cancelation', order?._id, 'No')],
    ['a manager of other buildings', yardManager.call('archiveMarketReservation', order?._id, condoId)],
    ['occupants complete nothing', occupant.call('archiveMarketReservation', order?._id, condoId)],
    ['without a reason', occupant.call('market-place-order-cancelation', order?._id, '  ')],
    ['a price is paid', occupant.call('saveItemToBasket', honey, condoId, { ...form, pick_up: true }, null, true)],
    ['no such quantity', save(occupant, 'Honey from our roof', { pick_up: true, quantity: '-1' })],
    ['no such delivery', save(occupant, 'Honey from our roof', { delivered_by_staff: true })],
    ['a partner sells it', save(occupant, 'Greenfield vegetable box', {})],
    ['sold by its variants', save(occupant, 'Lunch boxes', { pick_up: true })],
    ['managers’ lists', occupant.subscribe('market_place_reservations_details_manager_pending', condoId)],
  ];
  for (const [name, answer] of refusals) await assert.rejects(answer, name);
  // Subscribing to somebody else's order isn't refused as the calls are: it simply brings no rows.
  await traveller.subscribe('market_place_reservation_details', order?._id);
  assert.deepEqual(traveller.held('marketReservations'), []);

  const free = { ...form, pick_up: true };
  const umbrella = serviceId('Borrow an umbrella', condoId);
  // The last argument is true here: the line skips the basket and is validated at once. The same
  // call for the honey is refused above because it has a price.
  const id = await occupant.call<string>('saveItemToBasket', umbrella, condoId, free, null, true);
  assert.ok(building.get(orders, id)?.validatedAt);
});
