import {
  addOption,
  endsTooSoon,
  type ForumPost,
  type ForumValues,
  findMissing,
  getPostActions,
  getStartValues,
  isPollFinished,
  type PollOption,
  readPoll,
  readPost,
  renameOption,
} from './forumRules';

const now = Date.parse('2026-06-03T10:00:00Z');
const inMinutes = (minutes: number) => new Date(now + minutes * 60_000);

test.each([
  ['the author', { isAuthor: true, canWriteSubject: true, canDeletePost: false }, 'edit delete'],
  ['an author who may no longer write', { isAuthor: true, canWriteSubject: false, canDeletePost: false }, 'delete'],
  ['who may delete any post', { isAuthor: false, canWriteSubject: true, canDeletePost: true }, 'delete'],
  ['anybody else', { isAuthor: false, canWriteSubject: true, canDeletePost: false }, ''],
])('%s is offered what they may do with a post', (_, rights, actions) => {
  const { canEdit, canDelete } = getPostActions(rights);
  expect([canEdit && 'edit', canDelete && 'delete'].filter(Boolean).join(' ')).toBe(actions);
});

test.each([
  ['without an end', { isFinished: false, endDate: null }, false],
  ['that the server closed', { isFinished: true, endDate: null }, true],
  ['whose end has passed since the server was asked', { isFinished: false, endDate: now - 1 }, true],
  ['that ends later', { isFinished: false, endDate: now + 1 }, false],
])('a poll %s', (_, poll, isFinished) => {
  expect(isPollFinished({ poll: poll as never }, now)).toBe(isFinished);
});

test('an option is marked when it is written like another one, until it is written anew', () => {
  const write = (options: PollOption[], ...names: [key: number, name: string][]) =>
    names.reduce((current, [key, name]) => renameOption(current, key, name), options);
  const marks = (options: PollOption[]) => options.map(({ name, isDuplicate }) => `${name}${isDuplicate ? '!' : ''}`);

  const two = addOption(addOption([]));
  const same = write(two, [1, 'Yes'], [2, 'yes'], [2, 'Yes']);
  expect(marks(same)).toEqual(['Yes', 'Yes!']);
  expect(marks(write(same, [1, 'No']))).toEqual(['No', 'Yes!']);
  expect(marks(write(same, [1, 'No'], [2, 'Yes?']))).toEqual(['No', 'Yes?']);
  expect(marks(write(same, [2, '']))).toEqual(['Yes', '']);
  expect(new Set(addOption(same.slice(1)).map(({ key }) => key)).size).toBe(2);
});

const filled: ForumValues = {
  ...getStartValues(undefined, true, 'home'),
  message: ' Lunch? ',
  options: [
    { key: 1, name: ' Yes' },
    { key: 2, name: 'No ' },
  ],
};

test.each<[string, Partial<ForumValues>, string[]]>([
  ['everything', {}, []],
  ['a building', { condoIds: [] }, ['condoIds']],
  ['more than blanks', { message: '  ' }, ['message']],
  ['each option', { options: addOption(filled.options) }, ['options']],
  ['options that differ', { options: [{ key: 1, name: 'Yes', isDuplicate: true }] }, ['options']],
  ['photos or films', { files: [{ path: 'a', uri: 'a', mime: 'application/zip' }] }, ['files']],
])('a poll needs %s', (_, change, missing) => {
  expect(Object.keys(findMissing({ ...filled, ...change }))).toEqual(missing);
});

test('a mended post stays with its groups, whichever the editor is offered', () => {
  const post = { condoId: 'home', message: 'Tpyo', visibleToUserGroups: ['of others'] } as ForumPost;
  const values = { ...getStartValues(post, false, 'elsewhere'), message: 'Typo' };
  expect(values.condoIds).toEqual(['home']);
  expect(readPost(values, [])).toMatchObject({
    isVisibleToSelectedUserGroups: true,
    visibleToUserGroups: ['of others'],
  });
});

test.each([
  [null, false],
  [inMinutes(8.9), true],
  [inMinutes(9), false],
])('a poll that ends at %s ends too soon: %s', (endDate, isTooSoon) => {
  expect(endsTooSoon({ endDate }, now)).toBe(isTooSoon);
});

test('what is sent has no blanks at its ends, and says who sees it', () => {
  const values = { ...filled, groupIds: ['cyclists'], endDate: inMinutes(60), canAddOptions: true };
  expect(readPost(values, ['photo'])).toEqual({
    message: 'Lunch?',
    filesId: ['photo'],
    isVisibleToSelectedUserGroups: true,
    visibleToUserGroups: ['cyclists'],
  });
  expect(readPoll(values)).toEqual({
    inputs: ['Yes', 'No'],
    endDate: inMinutes(60).getTime(),
    othersCanAddOptions: true,
    canSelectManyOptions: false,
  });
});
