/*
 * Checks the 'feed' subscription against one local building and one signed-in device, which both
 * tests share. The first test reads several pages at once; the second writes to the building's
 * store directly and waits until the device has been told. Each test subscribes under an id of its
 * own, so that their held documents stay apart. The device has to leave before the server closes.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { moduleSets } from '../building/condos.mts';
import { idOf } from '../building/ids.mts';
import { informations } from '../building/posts/informations.mts';
import { openLocalBuilding } from '../localBuilding.mts';
import { connectDevice, type Device } from './testDevice.mts';

let local: Awaited<ReturnType<typeof openLocalBuilding>>;
let device: Device;
before(async () => {
  local = await openLocalBuilding();
  device = await connectDevice(local.port);
  await device.signIn('traveller@brightlane.test');
});
after(async () => {
  await device.disconnect();
  await local.close();
});

interface Entry {
  itemId: string;
  module: string;
  date: Date;
  removed?: true;
}
/**
 * The feed is held as a single document whose fields are its entries. Taking the id off leaves the
 * entries as values; before anything is held the fallback gives an empty list.
 */
const entriesIn = (collection: string) => {
  const { id, ...entries } = device.held(collection)[0] ?? { id: '' };
  return Object.values(entries) as Entry[];
};

test('the activity feed mixes what a building offers, from the newest, with the documents of its cards', async () => {
  const condoId = idOf('Quai Lumière');
  // The ten pages share the id 1, so what they bring is read back together from 'feed@1'.
  for (let pageNumber = 0; pageNumber < 10; pageNumber++) {
    await device.subscribe('feed', { condoId, pageNumber, id: 1 });
  }
  const entries = entriesIn('feed@1');
  const times = entries.map(({ date }) => new Date(date).getTime());
  // Sorting a copy from the latest to the earliest must change nothing, which proves the order
  // without naming any entry.
  assert.deepEqual(
    times,
    times.toSorted((one, other) => other - one),
  );
  assert.equal(entries.at(-1)?.module, 'users');
  const collections = { ads: 'ClassifiedsAds', forum: 'forumPosts', informations: 'ActuPosts' };
  for (const [module, collection] of Object.entries(collections)) {
    const held = new Set(device.held(collection).map(({ id }) => id));
    const named = entries.filter((entry) => entry.module === module);
    assert.ok(named.length > 0 && named.every(({ itemId }) => held.has(itemId)), module);
  }
});

test('it follows what comes, and loses what somebody may no longer see', async () => {
  const condoId = idOf('Quai Lumière');
  await device.subscribe('feed', { condoId, pageNumber: 0, id: 2 });
  const [first] = local.building.list(informations).filter((post) => post.condoId === condoId);
  assert.ok(first);
  // The wait starts before the write, or a change that arrives at once would be missed.
  const told = device.nextChange('feed@2-counter');
  local.building.put(informations, { ...first, _id: 'new', createdAt: new Date() });
  await told;
  assert.deepEqual(
    entriesIn('feed@2-counter').map(({ itemId }) => itemId),
    ['new'],
  );

  const { modules = [] } = local.building.get(moduleSets, condoId) ?? {};
  const isGone = device.nextChange('feed@2-counter');
  local.building.update(moduleSets, condoId, { modules: modules.filter((module) => module !== 'forum') });
  await isGone;
  // An entry that is taken away is sent again with a mark instead of vanishing, so the marked ones
  // must all be from the module just switched off.
  const removed = entriesIn('feed@2-counter').filter((entry) => entry.removed);
  assert.ok(removed.length > 0 && removed.every(({ module }) => module === 'forum'));
});
