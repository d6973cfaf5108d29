/*
 * Runs the concierge methods directly against a fresh `Building`, with no server or socket
 * between. `call` plays a signed-in user, and `authorise` plays the browser on the authorisation
 * page. Both tests share the one building, so codes, orders and taken slots stay there once made.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Building } from '../../building/building.mts';
import { conciergeCodes, conciergeEntries, findSlots } from '../../building/concierges/conciergerie.mts';
import { idOf } from '../../building/ids.mts';
import { findByAddress } from '../../building/people.mts';
import { conciergeRoutes } from '../../pages/conciergerie.mts';
import type { Method } from '../feature.mts';
import concierge from './concierge.mts';
import conciergerie from './conciergerie.mts';

const building = new Building();
const [lyon, showcase] = [idOf('Quai Lumière'), idOf('Showcase House')];
/**
 * Ordering lives in a separate feature, so both method tables are merged to let `call` reach
 * either by name.
 */
const methods: Record<string, Method> = { ...concierge.methods, ...conciergerie.methods };

/**
 * Puts the integration and the building in front of the arguments, the order in which
 * `createOrder` picks its desk. The user is looked up on each call, and the device is a stub.
 */
const call = (name: string, method: string, condoId: string, ...args: unknown[]) => {
  const user = findByAddress(building, `${name}@brightlane.test`);
  const device = { signIn() {}, signOut() {} };
  // biome-ignore lint/suspicious/noExplicitAny: the answers differ.
  return methods[`concierge.${method}`]?.({ building, user, device }, ['beaIntegration', condoId, ...args]) as any;
};

/** Opens the authorisation page and agrees; gives the code with which it leads back. */
const authorise = async (name: string, condoId: string) => {
  const device = { deviceType: 'iphone', deviceVersion: 'iPhone', oSversion: '26' };
  const address: string = call(name, 'getURL', condoId, device, `dovra://bea-authentication/${condoId}`);
  const url = new URL(address);
  // The page's route is called as a function, so its path parameter has to be cut from the address
  // by hand: the token is the last segment.
  const visit = { request: new Request(url), url, path: { token: url.pathname.split('/').at(-1) } };
  const answer = await conciergeRoutes['POST /concierge/access/:token']?.(building, visit);
  return answer?.headers.get('location')?.split('?code=')[1];
};

test('a code authorises once, the one who agreed, in that building', async () => {
  const code = await authorise('traveller', lyon);
  // Agreeing on the page isn't enough: until the code is redeemed, `getUserData` throws and
  // `getOrders` answers with an error object.
  assert.throws(() => call('traveller', 'getUserData', lyon), { reason: 'BEA_error_unauthorized' });
  assert.deepEqual(call('traveller', 'getOrders', lyon), { error: 'BEA_error_unauthorized' });
  // Somebody else tries the code first. It gives them nothing and isn't used up, as the
  // traveller's own call on the next line still succeeds with it.
  assert.equal(call('manager', 'checkUserToken', lyon, code).needNew, true);
  assert.equal(call('traveller', 'checkUserToken', lyon, code).needNew, false);
  // Access lasts without the code, which is gone from the store by now.
  assert.equal(call('traveller', 'checkUserToken', lyon, null).needNew, false);
  assert.equal(building.get(conciergeCodes, code), undefined);
  assert.equal(call('manager', 'checkUserToken', showcase, null).needNew, true);
  assert.throws(() => call('occupant', 'checkUserToken', lyon, null), { message: 'Not allowed' });
});

test('prices and times are the building’s own, and orders are their owner’s', () => {
  const find = (name: string) =>
    building.find(conciergeEntries, (one) => one.condoId === showcase && one.name === name);
  const [shirt, massage] = [find('Shirt, washed and ironed'), find('Seated massage')];
  assert.ok(shirt && massage);
  // Every order claims a `publicPrice` of 0, to show that the client's price has no influence.
  const order = (id: string, quantity: string, dateSlot: object | false = false) =>
    call('everything', 'createOrder', showcase, { id, quantity, dateSlot, publicPrice: 0 });
  order(shirt._id, '4');
  const { Orders } = call('everything', 'getOrders', showcase);
  // Four shirts come to 15.6, which is 3.9 each, despite the 0 that was sent.
  assert.equal(Orders.at(-1).Amount, 15.6);
  assert.throws(() => order(shirt._id, '0'), { error: 400 });

  // The slot's moment travels as a string of milliseconds.
  const start = `${findSlots(building, massage)[0]?.moment.getTime()}`;
  const slot = { startDate: start, endDate: start };
  order(massage._id, '1', slot);
  // The order above took this slot, so the same one is refused now. Ordering a massage with no
  // slot at all ends in the same error.
  assert.throws(() => order(massage._id, '1', slot), { message: 'BEA_error_slot_taken' });
  assert.throws(() => order(massage._id, '1'), { message: 'BEA_error_slot_taken' });
  // An id that belongs to no order gives a result marked as failed instead of throwing.
  assert.equal(call('everything', 'getOrderDetails', showcase, idOf('nobody’s')).Result.Success, false);
});
