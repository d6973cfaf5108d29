import type { Right } from '~/core/buildings';
import type { KesuPost } from './kesuPost';
import { getPostRights } from './postRights';

const post = (change: Partial<KesuPost> = {}) =>
  ({ condoIds: ['c'], createdByUser: { _id: 'ada' }, announcement: null, schedule: null, ...change }) as KesuPost;
const tomorrow = { schedule: { scheduleDate: Date.now() + 86_400_000, timezone: 'Europe/London' } };
const everywhere = { condoIds: ['c', 'd', 'e'] };
const news = { announcement: { title: 'News' } };
const untitled = { announcement: { title: ' ' } };

test.each<[string, Partial<KesuPost>, string, Right[], string]>([
  ['a reader', {}, 'zoe', ['kesu.see'], 'canReport'],
  ['a reader, before it is out', tomorrow, 'zoe', ['kesu.see'], ''],
  ['its author', {}, 'ada', ['kesu.see', 'kesu.add'], 'canEdit canDelete seesReach'],
  ['its author, before it is out', tomorrow, 'ada', ['kesu.add'], 'canEdit canDelete'],
  ['its author, in three buildings', everywhere, 'ada', [], 'canEdit canDelete canDeleteEverywhere'],
  ['who may edit', {}, 'zoe', ['kesu.edit'], 'canEdit'],
  ['who may edit, of an announcement', news, 'zoe', ['kesu.edit'], ''],
  ['who may edit, of one without a title', untitled, 'zoe', ['kesu.edit'], ''],
  ['who may announce', news, 'zoe', ['kesu.edit', 'kesu.addAnnouncement'], 'canEdit seesReach'],
  ['who may delete', everywhere, 'zoe', ['kesu.delete'], 'canDelete canDeleteEverywhere'],
])('what a post offers to %s', (_who, change, userId, rights, offered) => {
  const given = getPostRights(post(change), { userId, hasRight: (right) => rights.includes(right) });
  const names = Object.entries(given).flatMap(([name, isGiven]) => (isGiven ? [name] : []));
  expect(names.join(' ')).toBe(offered);
});
