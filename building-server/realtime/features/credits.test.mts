/*
 * Asks a local building, over a real connection, what three users may spend. One device signs in
 * as each in turn, so the answers must follow the current user and not the connection.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { idOf } from '../../building/ids.mts';
import { openLocalBuilding } from '../../localBuilding.mts';
import { connectDevice } from '../testDevice.mts';

const london = idOf('Brightlane House');
const lyon = idOf('Quai Lumière');
const leeds = idOf('Weaver Court');

test('devices learn what may be spent by the rights and the company of their user', async (context) => {
  const local = await openLocalBuilding();
  context.after(() => local.close());
  const device = await connectDevice(local.port);
  context.after(() => device.disconnect());
  // Three questions about one item, answered together. `Promise.all` rejects as soon as one of
  // them does, which is how a foreign building shows up below.
  const ask = (condoId: string) =>
    Promise.all([
      device.call('companies-get-tab-and-credits-for-resource', condoId, 'lunch', null, null),
      device.call('get-occupant-credits-for-resource', condoId, 'lunch'),
      device.call('companies-validate-promo-code', condoId, 'lunch', 'WELCOME10'),
    ]);
  const creditsValues = { creditValue: 10, euroValue: 15 };
  const own = { amount: 2_500, creditSettings: { creditValue: 1, euroValue: 2 } };
  const code = { valid: true, promo: 10, isPercent: true };

  await device.signIn('coordinator@brightlane.test');
  assert.deepEqual(await ask(london), [{ credits: 100, tab: 500, creditsValues, persoCredits: 2_500 }, own, code]);
  // The company's tab and promo code hold here too, but there are no personal credits, so the
  // second answer is null and not an amount of 0.
  assert.deepEqual(await ask(lyon), [{ credits: 0, tab: 500, creditsValues, persoCredits: 0 }, null, code]);
  await assert.rejects(ask(leeds));

  await device.signIn('manager@brightlane.test');
  const [company] = await ask(london);
  // `creditsValues` must be missing altogether, since strict equality tells an absent key from an
  // undefined one. The worth itself is set here, as the next call shows, but this user has no
  // company in the building.
  assert.deepEqual(company, { credits: 0, tab: 0, persoCredits: 0 });
  assert.deepEqual(await device.call('entity-get-credits-settings', london), creditsValues);

  await device.signIn('student@brightlane.test');
  assert.equal(await device.call('get-building-credits-promo-settings', leeds), null);
});
