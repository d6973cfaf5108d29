import { findMissing, getNewsActions, getStartValues, readPost } from './newsRules';

const nobody = { isAuthor: false, isAuthorManager: false, canWrite: false, canEdit: false, canDelete: false };
test.each([
  ['the author', { isAuthor: true, canWrite: true }, 'edit delete'],
  ['an author who may no longer write', { isAuthor: true, canDelete: true }, ''],
  ["who may change managers' posts", { isAuthorManager: true, canWrite: true, canEdit: true }, 'edit'],
  ["who may change managers' posts, of an occupant's", { canWrite: true, canEdit: true }, ''],
  ['who may delete any post', { canDelete: true }, 'delete'],
])('%s is offered what they may do with news', (_, rights, actions) => {
  const { canEdit, canDelete } = getNewsActions({ ...nobody, ...rights });
  expect([canEdit && 'edit', canDelete && 'delete'].filter(Boolean).join(' ')).toBe(actions);
});

const post = {
  _id: 'post',
  condoId: 'home',
  condoIds: ['home', 'office'],
  title: 'Lift',
  description: 'It rests.',
  location: 'Hall',
  visibleToUserGroups: ['cyclists'],
};

test('a changed post keeps its buildings and its groups', () => {
  const values = { ...getStartValues(post, 'elsewhere'), title: ' The lift ' };
  expect(readPost(values, ['photo'], post.condoId)).toEqual({
    title: 'The lift',
    locate: 'Hall',
    description: 'It rests.',
    files: ['photo'],
    condoId: 'home',
    condoIds: ['home', 'office'],
    pinned: false,
    visibleToUserGroups: ['cyclists'],
    isVisibleToSelectedUserGroups: true,
  });
});

test.each([
  ['in the selected building', 'home', ['title', 'description']],
  ['while all buildings are selected', null, ['condoIds', 'title', 'description']],
])('new news %s still need %3$j', (_, condoId, missing) => {
  expect(Object.keys(findMissing(getStartValues(undefined, condoId)))).toEqual(missing);
});
