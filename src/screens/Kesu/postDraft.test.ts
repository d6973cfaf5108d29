import type { KesuPost } from './kesuPost';
import { isBlank, isWaiting, startDraft, toPostInput } from './postDraft';

const hour = 3_600_000;
const now = Date.UTC(2026, 5, 1, 9, 7);
const begin = { condoId: 'home', isEdit: false };

const announcement = {
  _id: 'drill',
  message: 'On Thursday',
  announcement: { title: 'Fire drill' },
  schedule: { scheduleDate: now + hour, timezone: 'Europe/London' },
  condoIds: ['home', 'quay'],
  isCommentable: false,
  poll: { multipleVotesAllowed: null, newOptionsAllowed: false, options: [{ key: '1', option: 'Yes' }] },
} as unknown as KesuPost;

test.each([
  ['<p><br></p>', true],
  ['<p>&nbsp; \n</p><p\n></p>', true],
  ['<p>a</p>', false],
])('the text %j is blank: %p', (html, blank) => {
  expect(isBlank(html)).toBe(blank);
});

const content = { message: '{}', filesId: [] };
const mayAll = { ...content, canAnnounce: true, canSchedule: true, timezone: 'Europe/London' };
const plain = { restrictComments: false, announcement: null, schedulePost: null };

test('a new post of an announcer is a plain one until it is said otherwise, and planned for the next quarter', () => {
  const draft = startDraft(undefined, begin, now);
  expect(toPostInput({ ...draft, isScheduled: true, isCommentable: false }, mayAll)).toEqual({ ...content, ...plain });
  const announced = { ...draft, isAnnouncement: true, announcementTitle: 'Lift', isScheduled: true };
  expect(toPostInput(announced, mayAll)).toMatchObject({
    restrictComments: false,
    announcement: { title: 'Lift' },
    schedulePost: { scheduleDate: Date.UTC(2026, 5, 1, 9, 15), timezone: 'Europe/London' },
  });
});

test.each([
  ['whose author may still announce', {}, { restrictComments: true, announcement: { title: 'Fire drill' } }],
  ['that is out already', { canSchedule: false }, { announcement: { title: 'Fire drill' }, schedulePost: null }],
  ['whose author may not announce any more', { canAnnounce: false }, plain],
])('an edited announcement %s', (_, rights, sent) => {
  const draft = startDraft(announcement, { ...begin, isEdit: true }, now);
  expect(draft.condoIds).toEqual(['home', 'quay']);
  const post = toPostInput(draft, { ...mayAll, ...rights });
  expect(post).toMatchObject(sent);
  expect(post.poll).toEqual({
    options: [{ key: '1', option: 'Yes' }],
    newOptionsAllowed: false,
    multipleVotesAllowed: false,
  });
  expect(toPostInput({ ...draft, pollData: null }, mayAll)).not.toHaveProperty('poll');
});

test.each([
  [undefined, 0, false],
  [announcement, 0, true],
  [announcement, 2 * hour, false],
  [{ ...announcement, schedule: null }, 0, false],
])('whether a post still waits for its hour', (post, later, waits) => {
  expect(isWaiting(post, startDraft(post, begin, now), now + later)).toBe(waits);
});
