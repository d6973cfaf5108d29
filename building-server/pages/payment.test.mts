/*
 * Tests card payments from end to end: a signed-in device asks for a token over its connection, a
 * card is posted to the payment page over HTTP, and the outcome is read from the building and from
 * what the device has subscribed to. The tests share one building, so what one of them books or
 * buys is there for the next; the bookings in London keep apart by lying 50 and 60 workdays ahead.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { bookings } from '../building/bookings/bookings.mts';
import { workdayFrom } from '../building/days.mts';
import { idOf } from '../building/ids.mts';
import { serviceId } from '../building/market/marketServices.mts';
import { creditSettings } from '../building/money/credits.mts';
import { book, formFor } from '../realtime/testBookings.mts';
import { openForTests, type SignedIn } from '../realtime/testBuilding.mts';
import { connectDevice } from '../realtime/testDevice.mts';

const local = await openForTests();
const london = idOf('Brightlane House');

/**
 * Building and currency are always London's here, even for a token from Boston: the payment page
 * goes by the token and reads neither of them.
 */
const addressOf = (token: string, lang = 'en') =>
  `http://brightlane.localhost:${local.port}/payment-process/mobile-view?condo=${london}&usertoken=${token}&currency=GBP&lang=${lang}`;

type Message = { name: 'success'; data: { _id: string; billingDetails: object } } | { name: 'error'; data: string };
/**
 * Posts a card as the page's script does, but keeps only the message and drops isOver.
 */
const pay = async (token: string, card: 'accepted' | 'refused', lang?: string) => {
  const response = await fetch(addressOf(token, lang), { method: 'POST', body: new URLSearchParams({ card }) });
  const { message } = (await response.json()) as { message: Message };
  return message;
};

/**
 * Amounts are asked for in whole pounds, while payments are listed in pence: 48 here is 4_800
 * there.
 */
const ask = ({ call }: SignedIn, data: object) => call<string>('generate-user-token', london, 'payment', data);

/** Two hours in a room that costs 24 pounds an hour. */
const bookRoom = (device: SignedIn, days: number, changes = {}) =>
  book(device, 'Lighthouse', formFor(workdayFrom(days), '09:00', '11:00', changes));

test('a booking is paid for what is owed, after a refused card too, and once', async () => {
  const device = await local.signIn('colleague');
  const reservationId = await bookRoom(device, 50);
  // Two hours at 24 pounds make 48, and no other amount gets a token, not even one that is a penny
  // short.
  for (const amount of [47.99, 0, -48]) await assert.rejects(ask(device, { reservationId, amount }));
  const other = await local.signIn('occupant');
  // The right amount doesn't help somebody who hasn't made the booking.
  await assert.rejects(ask(other, { reservationId, amount: 48 }));

  const token = await ask(device, { reservationId, amount: 48 });
  const page = await (await fetch(addressOf(token, 'de'))).text();
  // Intl puts a no-break space before the pound sign, which \s matches; the s flag lets the dot
  // run across lines.
  assert.match(page, /<html lang="de">.*<h1>48,00\s£<\/h1>/s);

  await device.subscribe('getUserTransactions', london);
  // Reads what the device holds at the moment of the call, so it has to be called after the
  // changes have arrived.
  const listPayments = () =>
    device.held('userTransactions').filter((transaction) => transaction.reservationId === reservationId);
  const refusal = await pay(token, 'refused', 'fr');
  assert.deepEqual(refusal, {
    name: 'error',
    data: 'Votre banque a refusé cette carte. Rien n’a été débité.',
  });
  // A refusal leaves the booking unpaid and the token good, so the next payment uses the same one.
  assert.equal(local.building.get(bookings, reservationId)?.paid, false);

  const success = await pay(token, 'accepted');
  assert.equal(success.name, 'success');
  // The token is used up by the first success, and a paid booking gets no new one either, as the
  // last refusal below shows.
  assert.equal((await pay(token, 'accepted')).name, 'error');
  assert.equal(local.building.get(bookings, reservationId)?.paid, true);
  await assert.rejects(ask(device, { reservationId, amount: 48 }));

  // An answer comes after all that has changed before.
  await device.call('getUserTransaction', '');
  // Both attempts stay in the list, the refused one first. There is no basket, since a booking was
  // paid directly.
  assert.deepEqual(
    listPayments().map(({ status, amount, basketId }) => ({ status, amount, basketId })),
    [
      { status: 'REFUSED', amount: 4_800, basketId: null },
      { status: 'AUTHORISED', amount: 4_800, basketId: null },
    ],
  );
});

test('the web application serves all regions with one page', async () => {
  const device = await connectDevice(local.port, 'second');
  await device.signIn('traveller@brightlane.test');
  const boston = idOf('Harbour Tower');
  const reservationId = await book(device, 'Lighthouse', formFor(workdayFrom(50), '09:00', '11:00'), boston);
  const order = { reservationId, amount: 48 };
  const token = await device.call<string>('generate-user-token', boston, 'payment', order);
  // The page needs nothing but the token, so it opens even when the device has gone.
  device.disconnect();
  const page = await fetch(`${addressOf(token, 'en-US')}&server=second.localhost:${local.port}`);
  // The dollar sign comes from Boston's own currency, although the address says GBP.
  assert.match(await page.text(), /<h1>\$48\.00<\/h1>/);
});

test('nobody pays for a room that somebody else has paid in the meantime', async () => {
  const [first, second] = [await local.signIn('colleague'), await local.signIn('occupant')];
  // Two unpaid bookings of the same room and hours can stand side by side; the first payment
  // decides between them.
  const [early, late] = [await bookRoom(first, 60), await bookRoom(second, 60)];
  const earlyToken = await ask(first, { reservationId: early, amount: 48 });
  const lateToken = await ask(second, { reservationId: late, amount: 48 });
  assert.equal((await pay(earlyToken, 'accepted')).name, 'success');
  const { data } = await pay(lateToken, 'accepted');
  assert.match(String(data), /can no longer be paid/);
  await second.subscribe('getUserTransactions', london);
  const charged = second.held('userTransactions').filter(({ reservationId }) => reservationId === late);
  // Unlike a refused card, a payment that comes too late leaves no transaction behind.
  assert.deepEqual(charged, []);
});

test('bought credits are there once they are paid, at the building’s price', async () => {
  const device = await local.signIn('occupant');
  const packs = local.building.get(creditSettings, london)?.packForm ?? [];
  const [coffees, , , paper] = packs;
  // Every pack claims to cost 0.01, whatever its real price, to show that the cost sent by a
  // device doesn't count.
  const order = (...chosen: typeof packs) => ({
    isCreditPurchase: true,
    occupantData: { amount: 1, packItems: chosen.map((pack) => ({ pack: { data: { ...pack, cost: 0.01 } } })) },
  });
  const countCredits = () => device.call('get-occupant-available-credits', london);
  assert.deepEqual(await countCredits(), { hasData: true, services: 2_500 });
  assert.ok(coffees && paper);
  // This amount matches the claimed cost and is still refused.
  await assert.rejects(ask(device, { ...order(coffees), amount: 0.01 }));

  const token = await ask(device, { ...order(coffees, coffees, paper), amount: 65 });
  const paid = await pay(token, 'accepted');
  // Two packs of coffees add 2_000 to the 2_500 that were there; the paper is counted apart, under
  // print.
  assert.deepEqual(await countCredits(), { hasData: true, print: 1_250, services: 4_500 });
  assert.ok(paid.name === 'success');
  const { products } = await device.call<{ products: { title: string; quantity: number }[] }>(
    'getUserTransaction',
    paid.data._id,
  );
  // The same pack chosen twice comes back as one product with quantity 2.
  assert.deepEqual(
    products.map(({ title, quantity }) => [title, quantity]),
    [
      [coffees.name, 2],
      [paper.name, 1],
    ],
  );
});

/**
 * A complete order form, in which the quantity is text. Each save below replaces the quantity and
 * leaves the rest.
 */
const honey = {
  pick_up: true,
  drop_off: false,
  delivered_by_staff: false,
  picked_up_by_staff: false,
  special_request: '',
  quantity: '2',
  day_selected: null,
  time_slot: '',
  use_recurring_service: false,
  recurring_frequency: '',
  recurring_frequency_nb: -1,
  recurring_days: [],
  recurring_end_date: '',
  recurring_month: '',
  useCredits: false,
  useCompanyTab: false,
  usePersoCredits: false,
  promoCode: '',
  filesId: [],
};

test('a basket is paid as it is: a changed one needs a new token, and a refused order can be paid again', async () => {
  const device = await local.signIn('everything');
  const house = idOf('Showcase House');
  const askFor = (basketId: unknown, amount: number) =>
    device.call<string>('generate-user-token', house, 'payment', { basketId, amount });
  await device.subscribe('market_place_basket', house);
  await device.subscribe('market_place_reservations_details', house);
  // Without a line this adds the item and gives back the id of its new line; with one it changes
  // that line.
  const save = (quantity: string, line?: string) =>
    device.call<string>(
      'saveItemToBasket',
      serviceId('Honey from our roof', house),
      house,
      { ...honey, quantity },
      line,
    );
  const line = await save('2');
  // Finds the basket by the line's id anywhere in its services, and looks anew at each call
  // because the basket changes.
  const findBasket = () => device.held('marketBasket').find(({ services }) => JSON.stringify(services).includes(line));
  // Two jars cost 12. After the change to one jar the basket costs 6, so this token fails and a
  // new one for 6 succeeds.
  const before = await askFor(findBasket()?.id, 12);
  await save('1', line);
  assert.equal((await pay(before, 'accepted')).name, 'error');
  assert.equal((await pay(await askFor(findBasket()?.id, 6), 'accepted')).name, 'success');
  await device.call('getUserTransaction', '');
  assert.equal(findBasket()?.status, 'paid');

  const findRefused = () =>
    device.held('marketReservations').find(({ payment_status }) => payment_status === 'REFUSED');
  // Nothing in this test has been refused, so this order was already in the building when it
  // opened.
  const refused = findRefused();
  const again = await askFor(refused?.marketBaskedId, 8.5);
  assert.equal((await pay(again, 'accepted')).name, 'success');
  await device.call('getUserTransaction', '');
  // Once it is paid, no refused order is left for this user, so there was just the one.
  assert.equal(findRefused(), undefined);
});
