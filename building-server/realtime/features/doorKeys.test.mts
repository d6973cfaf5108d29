/*
 * Runs the door key methods through signed-in devices against one test building. The first test
 * follows a key from refusal to withdrawal, the second tries the managing methods as people
 * without that right, and the third revokes devices. They share the building, so what one test
 * stores or removes is still so in the next.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { idOf } from '../../building/ids.mts';
import { openForTests } from '../testBuilding.mts';

const local = await openForTests();
const [manchester, lyon] = [idOf('Canal Yard'), idOf('Quai Lumière')];

type Key = { doorOperations: { operation: string; doors: string[] }[] };

test('managers give and withdraw keys; wrong ones are refused with a code', async () => {
  const [manager, holder] = [await local.signIn('manager'), await local.signIn('traveller')];
  const request = {
    userId: holder.id,
    condoId: lyon,
    roomNumbers: { guest: ['Atelier 102'], common: ['Local à vélos'] },
    startDate: Date.now(),
    endDate: Date.now() + 3_600_000,
    overridePreviousKey: false,
  };
  // The change is merged at the top level only, so a changed roomNumbers replaces both door lists
  // and must name guest and common.
  const give = (change: object) => manager.call('AA_generateKey', { ...request, ...change });
  assert.equal(await give({ userId: idOf('occupant@brightlane.test') }), '403');
  assert.equal(await give({ roomNumbers: { guest: ['Studio 1'], common: [] } }), '404');
  assert.equal(await give({ roomNumbers: { guest: ['Chaufferie'], common: [] } }), '404');
  // Start and end are equal here, the edge of the strict comparison.
  assert.equal(await give({ endDate: request.startDate }), '400');

  const countKeys = async () => (await holder.call<Key[]>('AA_userGetCards', lyon)).length;
  // The holder may already have keys, so the next count is compared with this one and not with a
  // fixed number.
  const before = await countKeys();
  assert.deepEqual(await give({}), { status: true });
  assert.equal(await countKeys(), before + 1);
  // Only the first card is read, so this also leans on the order in which keys are listed.
  const [newest] = await holder.call<Key[]>('AA_userGetCards', lyon);
  assert.deepEqual(newest?.doorOperations[0], { operation: 'guest', doors: ['Atelier 102'] });
  await give({ overridePreviousKey: true });
  // Exactly one, however many there were: the override clears the old keys before storing the new
  // one.
  assert.equal(await countKeys(), 1);

  assert.deepEqual(await manager.call('AA_cancelCard', lyon, holder.id), [{ cancelled: true }]);
  assert.deepEqual(await manager.call('AA_cancelCard', lyon, holder.id), { code: 404 });
  const cards = await manager.call<unknown[]>('AA_getCards', holder.id, [lyon, manchester]);
  // Lyon has no keys left and so takes up a single entry, which puts Manchester second. The slice
  // leaves out a list of Manchester keys that could follow.
  assert.deepEqual(cards.slice(0, 2), [{ condoId: lyon }, { condoId: manchester }]);
});

test('nobody else manages keys', async () => {
  const [assistant, holder] = [await local.signIn('assistant'), await local.signIn('traveller')];
  for (const device of [assistant, holder]) {
    await assert.rejects(device.call('AA_getCards', holder.id, [manchester]));
    await assert.rejects(device.call('AA_getDoors', manchester));
    await assert.rejects(device.call('AA_cancelCard', manchester, holder.id));
  }
});

test('a lost device opens nothing any more', async () => {
  const holder = await local.signIn('traveller');
  // The two counted are devices other than the named one, so revoking them must bring the count to
  // 0.
  assert.equal(await holder.call('AA_getOtherDevices', lyon, 'this phone'), 2);
  await holder.call('AA_revokeEndpointsExcept', lyon, 'this phone');
  assert.equal(await holder.call('AA_getOtherDevices', lyon, 'this phone'), 0);
});
