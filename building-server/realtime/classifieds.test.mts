/*
 * Runs classified ads end to end: three signed-in devices call methods and subscribe to
 * publications on one local building server, and the assertions read what each device then holds.
 * The building and the devices are opened once and shared by both tests, so ads and badges left by
 * one test are still there for the next.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { idOf } from '../building/ids.mts';
import { openLocalBuilding } from '../localBuilding.mts';
import { connectDevice, type Device } from './testDevice.mts';

type SignedIn = Device & { id: string };
let local: Awaited<ReturnType<typeof openLocalBuilding>>;
let author: SignedIn;
let reader: SignedIn;
let manager: SignedIn;
before(async () => {
  local = await openLocalBuilding();
  const signIn = async (name: string) => {
    const device = await connectDevice(local.port);
    return { ...device, ...(await device.signIn(`${name}@brightlane.test`)) };
  };
  author = await signIn('occupant');
  reader = await signIn('traveller');
  manager = await signIn('manager');
});
after(async () => {
  await Promise.all([author, reader, manager].map((device) => device.disconnect()));
  await local.close();
});

const [london, lyon] = [idOf('Brightlane House'), idOf('Quai Lumière')];
const ad = { title: 'Monitor', price: '60', description: 'Très grand', condoId: london, files: [] };
/** Those on top of a list. */
const listAds = async (device: Device, publication: string, searchText?: string) => {
  // A random id gives each subscription a collection of its own, so the results of earlier lists
  // are not mixed in.
  const id = Math.random();
  await device.subscribe(publication, { condoId: london, pageNumber: 0, filterCriteria: { searchText }, id });
  const { id: _id, ...entries } = device.held(`${publication}@${id}`)[0] ?? { id: '' };
  return Object.values(entries).map((entry) => (entry as { itemId: string }).itemId);
};
const held = (device: Device, id: string) => device.held('ClassifiedsAds').find((one) => one.id === id);

test('an ad is found, answered and read by others, and its author is told', async () => {
  const id = await author.call<string>('module-classifieds-create-ad', { ...ad, createdAt: 5, views: { me: 1000 } });
  // The search ignores case and accents: "TRES GRAND" has to find "Très grand".
  assert.equal((await listAds(reader, 'ads-feed', 'TRES GRAND'))[0], id);
  assert.deepEqual(
    [(await listAds(author, 'myads-feed'))[0], (await listAds(reader, 'myads-feed')).includes(id)],
    [id, false],
  );
  const known = { createdBy: author.id, price: '60', attachments: [], viewsCount: 0, commentCount: 0 };
  // Spreading the known values over the held ad changes nothing only if it has them already, so
  // this checks a few fields and leaves the rest open. The views sent along at creation must not
  // count.
  assert.deepEqual({ ...held(reader, id), ...known }, held(reader, id));
  assert.ok((held(reader, id)?.createdAt as Date) > new Date(5));

  await author.subscribe('default');
  const badge = () => Number(author.held('residentBadges')[0]?.myads);
  // Taken as a baseline, since the badge need not start at zero.
  const before = badge();
  await reader.call('module-classifieds-view-ad', id);
  await reader.call('replyClassified', london, id, 'Is it still there?', []);
  await author.call('replyClassified', london, id, 'It is', []);
  // Two replies were sent but the badge rises by one: the author's own reply does not count.
  assert.equal(badge(), before + 1);
  await reader.subscribe('ads-detail', id);
  assert.deepEqual({ ...held(reader, id), viewsCount: 1, commentCount: 2 }, held(reader, id));
  await author.call('module-classifieds-view-ad', id);
  assert.equal(badge(), before);
});

test('an ad stays in its building when its author edits it elsewhere, and only its author does', async () => {
  const id = await reader.call<string>('module-classifieds-create-ad', ad);
  const refused = { error: 403 };
  await assert.rejects(author.call('module-classifieds-create-ad', { ...ad, condoId: lyon }), refused);
  // A manager may delete someone else's ad, as happens below, but may not edit it.
  await assert.rejects(manager.call('module-classifieds-ad-edit', id, ad), refused);
  await assert.rejects(author.call('module-classifieds-ad-delete', id), refused);
  await reader.call('module-classifieds-ad-edit', id, { ...ad, title: 'Screen', condoId: lyon });
  await author.subscribe('ads-detail', id);
  assert.deepEqual({ ...held(author, id), title: 'Screen', condoId: london }, held(author, id));
  // Waiting starts before the deletion, or the change could arrive unnoticed.
  const removed = author.nextChange('ClassifiedsAds');
  await manager.call('module-classifieds-ad-delete', id);
  await removed;
  assert.equal(held(author, id), undefined);
  await assert.rejects(author.call('replyClassified', london, id, 'Too late', []), { error: 404 });
});
