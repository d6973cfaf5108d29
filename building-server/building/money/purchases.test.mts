/*
 * Checks how a price is split between code, credits, tab and card, and how movements keep track of
 * what was taken and given back. Tests reckon or spend an order and then read what is left through
 * countMeans, which works on the same stored movements. Each test starts with a new building, so
 * nothing spent in one reaches the next. Within a test the order of the steps matters, since
 * balances build on one another. Expected balances are in hundredths, while reductions are in
 * whole units.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import { Building } from '../building.mts';
import { idOf } from '../ids.mts';
import { findByAddress, users } from '../people.mts';
import type { Asker } from '../rights.mts';
import { countMeans, listOwnMovements, type Means, monthOf, movements, promoCodes } from './credits.mts';
import { giveBack, type Purchase, reckon, refund, spend } from './purchases.mts';

const london = idOf('Brightlane House');
const lyon = idOf('Quai Lumière');
/**
 * Ids are derived from names, so this text has to match the one that the room's own id is made
 * from.
 */
const room = idOf(`resource Barge ${london}`);

let building: Building;
beforeEach(() => {
  building = new Building();
});

const askerOf = (name: string): Asker => {
  const user = findByAddress(building, `${name}@brightlane.test`);
  assert.ok(user);
  return { building, user };
};

/**
 * The id stays the same unless a test changes it, and spending again under the same id replaces
 * the earlier purchase instead of adding to it.
 */
const order = (changes: Partial<Purchase>): Purchase => ({
  _id: 'order',
  condoId: london,
  itemId: 'lunch',
  title: 'Lunch',
  amount: 2_500,
  payWith: {},
  ...changes,
});

/**
 * Counts what is good for lunch, in hundredths of a credit or of the currency. Means that are
 * limited to the room don't show up here.
 */
const left = (asker: Asker, means: Means, condoId = london, month = monthOf()) =>
  countMeans(asker, means, condoId, 'lunch', month);

test('a price is paid by the code first, then by credits, then by the tab, and a card pays the rest', () => {
  // With 123.45 and ten percent off, 1,234.5 cents come off and 11,110.5 remain, which rounds to
  // 111.11. With ten credits for fifteen pounds, 25 pounds need 16.666 credits, rounded up to
  // 16.67, yet no more than the 25 pounds are covered.
  const cases: [name: string, purchase: Partial<Purchase>, expected: object][] = [
    ['a percentage', { promoCode: 'WELCOME10' }, { leftToPay: 22.5 }],
    ['half a cent is the building’s', { amount: 12_345, promoCode: 'WELCOME10' }, { leftToPay: 111.11 }],
    ['a code worth more than the price', { amount: 300, promoCode: 'LUNCH5' }, { leftToPay: 0 }],
    [
      'ten credits are worth fifteen pounds',
      { payWith: { credit: true } },
      { credits: 16.67, creditsInEuro: 25, leftToPay: 0 },
    ],
    [
      'credits run out, and the tab goes on',
      { amount: 20_000, payWith: { credit: true, tab: true } },
      { credits: 100, creditsInEuro: 150, tab: 50, leftToPay: 0 },
    ],
    [
      'own credits exclude the company’s means',
      { amount: 6_000, payWith: { credit: true, tab: true, persoCredits: true } },
      { credits: 25, creditsInEuro: 50, isPerso: true, tab: 0, leftToPay: 10 },
    ],
  ];
  for (const [name, purchase, expected] of cases) {
    const [found] = reckon(askerOf('occupant'), [order(purchase)]);
    // Laying the expected fields over the result changes nothing if they agree, so a case names
    // just the fields that it is about.
    assert.deepEqual({ ...found, ...expected }, found, name);
  }
});

test('rights decide what may be used, building by building', () => {
  const everything = { credit: true, tab: true };
  const coordinator = askerOf('coordinator');
  const pay = (asker: Asker, condoId: string, payWith: Purchase['payWith']) =>
    reckon(asker, [order({ condoId, payWith, amount: 1_200 })])[0];

  assert.equal(pay(coordinator, london, everything)?.creditsInEuro, 12);
  // The coordinator's credits cover the price in London, but in Lyon the same choice falls through
  // to the tab.
  const inLyon = pay(coordinator, lyon, everything);
  assert.deepEqual([inLyon?.credits, inLyon?.tab, inLyon?.leftToPay], [0, 12, 0]);
  assert.equal(pay(coordinator, lyon, { persoCredits: true })?.leftToPay, 12);
  assert.equal(pay(askerOf('manager'), london, everything)?.leftToPay, 12, 'a manager without a company');
});

test('a code has a scope, an end and a limit', () => {
  const asker = askerOf('occupant');
  // Asks under another id than the order that is spent below. Under the same id, the earlier use
  // would be undone before reckoning, and the code would look unused.
  const isValid = (promoCode: string, itemId = 'lunch', who = asker) =>
    reckon(who, [order({ _id: 'next', itemId, promoCode })])[0]?.promoCode?.valid;
  assert.deepEqual([isValid('LUNCH5'), isValid('LUNCH5', room)], [true, false]);
  assert.deepEqual([isValid('lunch5'), isValid('SUMMER', room)], [false, false]);

  spend(asker, [order({ promoCode: 'LUNCH5' })]);
  assert.equal(isValid('LUNCH5'), false);
  assert.equal(isValid('LUNCH5', 'lunch', askerOf('traveller')), true, 'the limit is one for each user');
  // From here on the uses of everybody in the building count together, so the occupant's one use
  // shuts out the traveller too.
  building.update(promoCodes, idOf(`code LUNCH5 ${london}`), { limitValue: 'buildings' });
  assert.equal(isValid('LUNCH5', 'lunch', askerOf('traveller')), false);
  giveBack(building, 'order');
  assert.equal(isValid('LUNCH5'), true);
});

test('orders of one basket share what there is, and reckoning spends nothing', () => {
  const asker = askerOf('occupant');
  const payWith = { persoCredits: true };
  // The first order loses 5 to the code and takes 12.5 credits for the other 25. The second finds
  // the code used up and 12.5 credits left, worth 25, so 5 of its 30 remain to pay.
  const basket = ['one', 'two'].map((_id) => order({ _id, amount: 3_000, payWith, promoCode: 'LUNCH5' }));
  const [first, second] = reckon(asker, basket);
  assert.deepEqual([first?.credits, first?.leftToPay], [12.5, 0]);
  assert.deepEqual([second?.credits, second?.promoCode?.valid, second?.leftToPay], [12.5, false, 5]);
  assert.equal(left(asker, 'persoCredits'), 2_500);

  assert.deepEqual(spend(asker, basket), [first, second]);
  assert.equal(left(asker, 'persoCredits'), 0);
});

test('a refused payment gives back once, a second checkout replaces the first, and each movement is kept', () => {
  const asker = askerOf('occupant');
  const purchase = order({ payWith: { persoCredits: true } });
  spend(asker, [purchase]);
  // The second checkout first returns the 1,250 of the first and then takes 500, which leaves
  // 2,000 of 2,500.
  spend(asker, [{ ...purchase, amount: 1_000 }]);
  assert.equal(left(asker, 'persoCredits'), 2_000);
  giveBack(building, 'order');
  // By now the movements of this order add up to zero, so giving back once more writes nothing.
  giveBack(building, 'order');
  assert.equal(left(asker, 'persoCredits'), 2_500);
  assert.deepEqual(
    listOwnMovements(asker, london)
      .filter(({ purchaseId }) => purchaseId === 'order')
      .map(({ amount }) => amount)
      .sort((one, other) => one - other),
    [-1_250, -500, 500, 1_250],
  );
});

test('a company has its means anew each month, and shares them among its people', () => {
  const asker = askerOf('occupant');
  // The month of the purchase decides which month's means are used, not the month in which it is
  // made.
  const day = { year: 2031, month: 3, day: 5 };
  spend(asker, [order({ payWith: { tab: true }, day })]);
  assert.equal(left(asker, 'tab', london, '2031-03'), 47_500);
  assert.equal(left(asker, 'tab', london, '2031-04'), 50_000);
  const colleague = building.find(
    users,
    ({ _id, companyByCondo }) =>
      _id !== asker.user._id && companyByCondo?.[london] === asker.user.companyByCondo?.[london],
  );
  assert.ok(colleague);
  assert.equal(left({ building, user: colleague }, 'tab', london, '2031-03'), 47_500);
});

test('a cancelled booking gives back what its refund says', () => {
  const asker = askerOf('occupant');
  const day = { year: 2031, month: 3 };
  const booking = { _id: 'booking', condoId: london, title: 'Barge', day, userId: asker.user._id };
  spend(asker, [order({ ...booking, itemId: room, payWith: { tab: true } })]);
  const forRoom = [{ id: room, type: 'resource' }];

  // The third decimal is rounded: 12.345 credits become 1,235 hundredths. They go into a new purse
  // that is good for the room alone.
  refund(building, booking, { isPerso: true, credits: [{ amount: '12.345', forResources: forRoom }] });
  assert.equal(countMeans(asker, 'persoCredits', london, room), 2_500 + 1_235);
  assert.equal(left(asker, 'persoCredits'), 2_500, 'good for the room alone');

  // The tab gets its 1,000 back in the month of the booking: 50,000 less 2,500 and plus 1,000 is
  // 48,500. The credits count in the current month instead, as they don't cumulate.
  refund(building, booking, { tab: { amount: '10.00' }, credits: [{ amount: '2', forResources: forRoom }] });
  assert.equal(left(asker, 'tab', london, '2031-03'), 48_500);
  assert.equal(countMeans(asker, 'credit', london, room), 10_200);
  assert.equal(countMeans(asker, 'credit', london, room, '2031-03'), 10_000, 'a month’s credits lapse with it');

  // The credits in these refunds are valid and the tab's amount isn't. Amounts are read before
  // anything is written, so not even the credits may leave a movement.
  const before = building.list(movements).length;
  for (const amount of ['-1', 'ten', 'Infinity'])
    assert.throws(() =>
      refund(building, booking, { credits: [{ amount: '1', forResources: forRoom }], tab: { amount } }),
    );
  assert.equal(building.list(movements).length, before);

  // At two pounds a credit, 30 pounds take 1,500 hundredths: 1,235 from the purse for the room,
  // then 265 from the general one.
  const [next] = spend(asker, [order({ itemId: room, amount: 3_000, payWith: { persoCredits: true } })]);
  assert.equal(next?.credits, 15);
  assert.equal(left(asker, 'persoCredits'), 2_500 - 265, 'what is good for the room alone goes first');
});
