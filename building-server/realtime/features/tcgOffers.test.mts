/*
 * Calls the offer handlers directly, without a server or sign-in, on a building made for this
 * file. Payments are finished by posting a card to the payment page's own route, so handlers and
 * page have to share that building. The tests compare the gym account before and after.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Building } from '../../building/building.mts';
import { findGymAccount } from '../../building/gyms/tcgGym.mts';
import { idOf } from '../../building/ids.mts';
import { findByAddress } from '../../building/people.mts';
import { tcgGymRoutes } from '../../pages/tcgGym.mts';
import tcgOffers from './tcgOffers.mts';

const building = new Building();
const lyon = idOf('Quai Lumière');
/**
 * The handlers expect a device as well, so this one has sign-in and sign-out functions that do
 * nothing.
 */
const askerOf = (name: string) => {
  const user = findByAddress(building, `${name}@brightlane.test`);
  assert.ok(user);
  return { building, user, device: { signIn() {}, signOut() {} } };
};
const call = (name: string, method: string, ...args: unknown[]) =>
  // biome-ignore lint/suspicious/noExplicitAny: the answers differ.
  tcgOffers.methods?.[`gym.${method}`]?.(askerOf(name), ['tcgIntegration', lyon, ...args]) as any;

/**
 * Sends the form as the payment page would and returns the address it redirects to, or empty text
 * if there is none.
 */
const send = async (address: string, card: string) => {
  const url = new URL(address);
  const request = new Request(url, { method: 'POST', body: new URLSearchParams({ card }) });
  const answer = await tcgGymRoutes['POST /gym/payment']?.(building, { url, request, path: {} });
  return answer?.headers.get('location') ?? '';
};

test('a payment counts once, for its owner, and a year follows the running one', async () => {
  const before = findGymAccount(askerOf('traveller'), lyon);
  const year = call('traveller', 'getSubscriptionOffers')[1];
  const { url, token } = call('traveller', 'payment', year._id, year.onSitePayment);
  assert.doesNotMatch(url, /dovra/);
  assert.equal(call('traveller', 'paymentConfirmation', token).status, 'open');
  assert.throws(() => call('manager', 'paymentConfirmation', token), { message: 'No such payment' });
  assert.match(await send(url, 'accepted'), /dovra/);
  // Repeating the accepted card and then sending a refused one must change nothing: the status
  // stays `paid` and the 60 credits are added once.
  await send(url, 'accepted');
  await send(url, 'refused');
  assert.equal(call('traveller', 'paymentConfirmation', token).status, 'paid');

  const after = findGymAccount(askerOf('traveller'), lyon);
  assert.equal(after?.credits, (before?.credits ?? 0) + 60);
  assert.equal(after?.start, before?.start);
  // A missing end date parses to NaN, which makes the comparison below fail.
  const days = (Date.parse(after?.end ?? '') - Date.parse(before?.end ?? '')) / 86_400_000;
  // Rounded because a clock change can leave an hour over: 365.04 days still counts as 365.
  assert.equal(Math.round(days), 365);
});

test('only those who have joined can pay', () => {
  // Offers can be read without an account, so the refusal below comes from the payment itself.
  const [pack] = call('coordinator', 'getCreditOffers');
  assert.throws(() => call('coordinator', 'payment', pack._id, false), { message: 'TCG_UNAUTHORIZED' });
});
