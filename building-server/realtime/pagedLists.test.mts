/*
 * Checks paged lists end to end, from a local building through its port to a signed-in device.
 * Both tests share that device and building, so each subscription takes an id of its own to keep
 * its collection apart.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { idOf } from '../building/ids.mts';
import { conversations } from '../building/messages/conversations.mts';
import { openLocalBuilding } from '../localBuilding.mts';
import { connectDevice, type Device } from './testDevice.mts';

let local: Awaited<ReturnType<typeof openLocalBuilding>>;
let device: Device;
before(async () => {
  local = await openLocalBuilding();
  device = await connectDevice(local.port);
  await device.signIn('occupant@brightlane.test');
});
after(async () => {
  await device.disconnect();
  await local.close();
});

const condoId = idOf('Brightlane House');
/** The entries of the one document of a collection, in their order. */
const idsIn = (collection: string) => {
  // Entries sit under their place in the list, and integer keys are enumerated in ascending order,
  // so the values come out from the top.
  const { id, ...entries } = device.held(collection)[0] ?? { id: '' };
  return Object.values(entries).map((entry) => (entry as { itemId: string }).itemId);
};

test('an entry that moves up is told again, one that only gives way is not', async () => {
  const [first] = local.building.list(conversations);
  assert.ok(first);
  const rows = [first._id, 'b', 'c'].map((_id, age) => ({
    ...first,
    _id,
    updatedAt: new Date(Date.now() - age * 1000),
  }));
  for (const row of rows) local.building.put(conversations, row);
  await device.subscribe('messenger-feed', { condoId, pageNumber: 0, id: 1 });
  assert.deepEqual(idsIn('messenger-feed@1').slice(0, 3), [first._id, 'b', 'c']);
  // The comment on 'c' makes the order c, first, b, and the next one makes it first, c, b. Both
  // rose once, while 'b' was only pushed down and is not news.
  for (const id of ['c', first._id]) await device.call('addComment', id, 'Hello', []);
  assert.deepEqual(idsIn('messenger-feed@1-counter'), ['c', first._id]);
});

test('a device may search for a bare text, in no building, and under any id or none', async () => {
  const ask = async (condoId: string | null, filterCriteria: unknown, id?: string) => {
    await device.subscribe('information-feed', { condoId, pageNumber: 0, filterCriteria, id });
    return idsIn(`information-feed@${id ?? ''}`).length;
  };
  assert.equal(await ask(condoId, 'LÍFT máintenance'), 1);
  // A null building is read as "all".
  assert.equal(await ask(null, { searchText: 'lift maintenance' }, 'today'), 1);
});
