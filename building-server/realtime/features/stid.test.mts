/*
 * Runs the stid calls through signed-in test sessions. Two people ask for their own cards first,
 * and one of them is refused both in a second building and on the managers' list. A manager then
 * walks three lists in order, since the ids from each one are arguments of those after it.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { idOf } from '../../building/ids.mts';
import { openForTests } from '../testBuilding.mts';

const local = await openForTests();
const [london, lyon] = [idOf('Brightlane House'), idOf('Quai Lumière')];

interface Card {
  UUID: string;
}

test('everybody gets their own cards, in buildings with such readers, and managers see what there is', async () => {
  const [manager, traveller, newcomer] = await Promise.all(['manager', 'traveller', 'newcomer'].map(local.signIn));
  assert.deepEqual(await newcomer?.call('stid.getUUIDs', london), []);
  assert.equal((await traveller?.call<Card[]>('stid.getUUIDs', london))?.length, 2);
  // Without a session the fallback promise resolves, so `rejects` fails and a missing sign-in
  // cannot pass for a refusal.
  await assert.rejects(traveller?.call('stid.getUUIDs', lyon) ?? Promise.resolve());
  await assert.rejects(traveller?.call('stid.sitesList', london) ?? Promise.resolve());

  const sites = await manager?.call<{ SiteId: string }[]>('stid.sitesList', london);
  const siteIds = sites?.map(({ SiteId }) => SiteId);
  const configurations = await manager?.call<{ ConfigurationId: string }[]>('stid.configurationsList', london, siteIds);
  const configurationIds = configurations?.map(({ ConfigurationId }) => ConfigurationId);
  const cards = await manager?.call<object[]>('stid.vcardList', london, siteIds, configurationIds);
  assert.ok(cards && cards.length > 2);
});
