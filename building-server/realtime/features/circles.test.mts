/*
 * Exercises the concierge's partner methods against a test building, through the same calls a
 * client makes. The first test follows one cart from empty to paid, and each of its steps relies
 * on the state left by the one before. The second covers a request form with and without its
 * required answer.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { idOf } from '../../building/ids.mts';
import { openForTests, type SignedIn } from '../testBuilding.mts';

/**
 * Opened once for both tests, so whatever one of them stores is still there for the other.
 */
const local = await openForTests();
const showcase = idOf('Showcase House');

/**
 * Holds just the fields that the assertions read.
 */
interface Cart {
  _id: string;
  total: number;
  productData: { reference: string; quantity: number; comment?: string }[];
}

/**
 * Takes the signed-in person first and the method later, putting the integration's name and the
 * condo in front of the arguments. Each person thus gets their own `ask`.
 */
const askAs =
  ({ call }: SignedIn) =>
  <Answer,>(method: string, ...args: unknown[]) =>
    call<Answer>(method, 'circlesIntegration', showcase, ...args);

test('a cart becomes an order of its owner alone, and costs what the building says', async () => {
  const [owner, manager, stranger] = await Promise.all(['everything', 'manager', 'occupant'].map(local.signIn));
  assert.ok(owner && manager && stranger);
  const [ask, askAsManager] = [askAs(owner), askAs(manager)];
  // This account is refused even an empty cart.
  await assert.rejects(askAs(stranger)('externalCart.get'));
  await assert.rejects(ask('externalCart.validate'), { reason: 'The cart is empty' });

  await ask('externalCart.add', 'SHIRT', 2, 'No starch');
  // Adding the same article without a comment joins the existing line: 2 + 1 gives the quantity 3
  // checked below, and the first comment stays.
  await ask('externalCart.add', 'SHIRT', 1, null);
  await ask('externalCart.add', 'WEDDING', 1, null);
  const cart = await ask<Cart>('externalCart.get');
  // Three shirts make up the whole 10.5, which is 3.5 each, because `WEDDING` adds nothing.
  assert.equal(cart.total, 10.5, 'a line on quote costs nothing');
  const [{ quantity, comment } = { quantity: 0 }] = cart.productData;
  assert.deepEqual([quantity, comment], [3, 'No starch']);
  await ask('externalCart.remove', 'WEDDING', 1);

  const address = await ask<string>('externalCart.validate');
  // The order keeps the id of the cart it came from, so `cart._id` now finds an order.
  assert.equal(await ask('externalCart.getOrderStatus', cart._id, 'en'), 'pendingPayment');
  await assert.rejects(askAsManager('externalCart.getOrderDetails', cart._id));
  const next = await ask<Cart>('externalCart.get');
  assert.notEqual(next._id, cart._id);
  assert.deepEqual(next.productData, []);
  const { paymentUrl } = await ask<{ paymentUrl?: string }>('externalCart.getOrderDetails', cart._id);
  assert.equal(paymentUrl, address);

  // Paying twice at the same address must end on the success page both times.
  for (const press of ['first', 'second']) {
    const answer = await fetch(address, { method: 'POST', body: new URLSearchParams({ card: 'accepted' }) });
    assert.match(answer.url, /success=true/, `the ${press} press`);
  }
});

test('a request without a needed answer is refused', async () => {
  const ask = askAs(await local.signIn('everything'));
  // `12` is the key of a required question in the `OUTING` form.
  const answer = (QuestionValue: string) => [{ QuestionLabel: '12', QuestionValue }];
  await assert.rejects(ask('concierge.createOrder', answer(''), null, 'fr', 'OUTING'));
  await ask('concierge.createOrder', answer('2030-05-03'), null, 'fr', 'OUTING');
});
