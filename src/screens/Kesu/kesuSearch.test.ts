import type { KesuPost } from './kesuPost';
import { belongsIn, chooseFilter, hasFilter, type KesuSearch, searchHashtag, searchText, toQuery } from './kesuSearch';

test.each([
  ['roof ', { text: 'roof', tags: null }],
  [' #roof', { text: '', tags: ['roof'] }],
  ['', { text: '', tags: null }],
])('what is typed as %j keeps the filter, and is asked for as %j', (typed, asked) => {
  expect(toQuery(searchText({ onlyMine: true, tags: ['#old'] }, typed))).toEqual({ onlyMine: true, ...asked });
});

test('another filter keeps the text and drops the hashtag', () => {
  const search = searchText(chooseFilter({}, 'onlyMine'), 'roof');
  expect(chooseFilter(search, 'onlyAnnouncements')).toEqual({ text: 'roof', onlyAnnouncements: true });
  expect(chooseFilter(search, 'allPosts')).toEqual({ text: 'roof' });
});

test.each<[KesuSearch, boolean]>([
  [{}, false],
  [searchHashtag(searchText({}, 'terrace'), '#roof'), false],
  [chooseFilter({}, 'onlyMine'), true],
  [chooseFilter({ onlyMine: true }, 'allPosts'), false],
  [searchText({}, 'roof'), true],
])('the mark on the filter with %j: %p', (search, isMarked) => {
  expect(hasFilter(search)).toBe(isMarked);
});

const plain = { condoIds: ['home', 'quay'], announcement: null, schedule: null } as unknown as KesuPost;
const announcement = { ...plain, announcement: { title: 'Fire drill' } };
const planned = { ...announcement, schedule: { scheduleDate: Date.now() + 1000, timezone: 'Europe/London' } };

test.each<[KesuSearch, KesuPost[]]>([
  [{}, [plain, announcement]],
  [{ onlyMine: true, text: 'roof' }, [plain, announcement]],
  [{ onlyAnnouncements: true }, [announcement]],
  [{ onlyScheduledPosts: true }, [planned]],
])('a list of %j takes up the new posts that it would have', (search, taken) => {
  const written = [plain, announcement, planned];
  expect(written.filter((post) => belongsIn(search, post, 'home'))).toEqual(taken);
  expect(written.filter((post) => belongsIn(search, post, 'elsewhere'))).toEqual([]);
});
