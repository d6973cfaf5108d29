/*
 * Signs demo people in to one building opened for tests and checks what the server lets them do
 * with saved cards, promo codes and credits. Reads go through subscriptions, whose rows a device
 * then holds, or through calls that return the list; after a change the same list is read again
 * and compared. The building is opened once for the whole file, so removed cards and saved codes
 * stay changed for the tests that follow.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { idOf } from '../../building/ids.mts';
import type { PromoCode } from '../../building/money/credits.mts';
import { openForTests } from '../testBuilding.mts';

const local = await openForTests();
const london = idOf('Brightlane House');

interface Card {
  paymentToken: string;
  cardType: string;
}

test('a saved card can be removed by its owner alone, and not while it pays the rent', async () => {
  const [owner, other] = [await local.signIn('occupant'), await local.signIn('colleague')];
  // The subscription has to come first: it fills the collection that the next lines read, and
  // later drops the removed card from it.
  await owner.subscribe('gePayzenAlias', london);
  const cards = owner.held('usersPayzen') as unknown as Card[];
  const [visa] = cards;
  // The direct debit stands for the method that pays the rent, so its owner is refused with a
  // reason, whereas the first card goes.
  const account = cards.find(({ cardType }) => cardType === 'SDD');
  assert.ok(visa && account);
  // Knowing the token isn't enough: the colleague sends the right one and is still refused.
  await assert.rejects(other.call('remove-payzen-payment-method', visa.paymentToken));
  await assert.rejects(owner.call('remove-payzen-payment-method', account.paymentToken), {
    reason: /^Your rent is paid/,
  });
  assert.equal(await owner.call('remove-payzen-payment-method', visa.paymentToken), true);
  assert.equal(owner.held('usersPayzen').length, cards.length - 1);

  const list = () => owner.call<Card[]>('stripe-payment-method-list', london, null, null, true);
  const [first, ...rest] = await list();
  // An empty list would leave no token to send; otherwise exactly the first entry must go, and the
  // rest keep their order.
  await owner.call('remove-stripe-payment-method', first?.paymentToken, london);
  assert.deepEqual(await list(), rest);
});

test('managers set up codes, and occupants use them at once', async () => {
  const [manager, occupant] = [await local.signIn('manager'), await local.signIn('occupant')];
  const read = async () =>
    (await manager.call<{ promoPacks: PromoCode[] }>('manager-get-promos-settings', london)).promoPacks;
  const save = (promoPacks: object[]) => manager.call('manager-save-promos-settings', { promoPacks }, london);
  const check = async (code: string) =>
    (await occupant.call<{ valid: boolean }>('companies-validate-promo-code', london, 'lunch', code)).valid;
  const [welcome, ...others] = await read();
  // Valid for 86,400,000 ms, which is 24 hours from now, so it can't run out during the test.
  const code = {
    name: 'Spring',
    active: true,
    forResources: [{ id: 'all_mp' }],
    discount: 12.5,
    discountType: 'percent',
    limitActive: false,
    limit: 0,
    limitValue: null,
    validUntil: new Date(Date.now() + 86_400_000),
    condoId: london,
  };
  await assert.rejects(occupant.call('manager-get-promos-settings', london));
  // Refused calls must leave the stored list alone, as the next successful save starts from what
  // was read before them.
  await assert.rejects(save([code, code]));
  await assert.rejects(save([{ ...code, validUntil: undefined }]));
  // Saving replaces the whole list: three entries go in and three come back, so the other earlier
  // codes are gone. An entry that is inactive and has no name passes without an end date.
  await save([{ ...welcome, note: 'kept' }, code, { name: '', active: false, forResources: [] }]);
  const saved = await read();
  assert.deepEqual(saved[0], { ...welcome, note: 'kept' });
  assert.deepEqual([saved.length, others.length > 0], [3, true]);
  // The code just saved counts at once, while the first of those left out of the save is no longer
  // valid.
  assert.deepEqual(await Promise.all(['Spring', others[0]?.name ?? ''].map(check)), [true, false]);
});

test('occupants see what became of their credits, and what is left for what', async () => {
  const device = await local.signIn('occupant');
  const request = { condoId: london, pageNumber: 0, id: 1, filterCriteria: { searchText: 'candle' } };
  await device.subscribe('occupant-credits-feed', request);
  // The refund is a row of its own above the spending of the same 1,200, rather than a change to
  // it.
  assert.deepEqual(
    device.held('occupantsCreditsHistory').map(({ creditsSpent, isRefund }) => ({ creditsSpent, isRefund })),
    [
      { creditsSpent: 1_200, isRefund: true },
      { creditsSpent: 1_200, isRefund: false },
    ],
  );
  const items = await device.call<{ value: { id: string } }[]>('buidlings-get-paid-resources', london);
  const ids = items.map(({ value }) => value.id);
  const left = await device.call<object>('get-occupant-credits-for-all-resources', london, ids, device.id);
  assert.deepEqual(
    Object.values(left),
    ids.map(() => [{ creditsAvailables: 2_500 }]),
  );
  // The last argument names whose credits are read, and an occupant who gives a manager's id there
  // is refused.
  await assert.rejects(
    device.call('get-occupant-credits-for-all-resources', london, ids, idOf('manager@brightlane.test')),
  );
});
