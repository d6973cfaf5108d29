import { getSizes } from './avatarRecord';
import { getPictureAddress, getTitle } from './avatarRules';

test.each([
  [{ firstname: 'Ada', lastname: 'Berg' }, undefined, 'AB'],
  [{ firstName: 'Ada', lastName: 'Berg' }, undefined, 'AB'],
  [{ profile: { firstname: 'Ada' } }, undefined, 'AD'],
  [{ name: 'acme corp' }, undefined, 'AC'],
  [undefined, 'Manager', 'MA'],
  [undefined, 'Ada  Berg', 'AD'],
  [undefined, { profile: { lastname: 'Berg' }, firstname: 'Ada' }, 'AB'],
  [undefined, 'Ada 🌻', 'A'],
  [undefined, 'A🌻', 'A'],
  [undefined, '🌻', '🌻'],
  [{ _id: '1' }, undefined, undefined],
])('%j with %j shows %s', (forUser, user, title) => {
  expect(getTitle(forUser, user)).toBe(title);
});

const file = { fileId: 'f1', ext: 'png' };
test.each([
  [{ forUser: { avatar: file } }, /\/download\/UserFiles\/f1\/avatar\/f1\.png$/],
  [{ forUser: { logo: { fileId: 'f1', ext: '' } } }, /\/f1\/avatar\/f1$/],
  [
    { forUser: { avatar: {} }, avatar: { avatar: 'https://a.test/a' }, user: { avatar: file } },
    /^https:\/\/a\.test\/a$/,
  ],
  [{ forUser: { avatar: {} }, user: { avatar: { path: 'file:///a.jpg' } } }, /^file:\/\/\/a\.jpg$/],
])('the picture of %j', (request, address) => {
  expect(getPictureAddress({ ...request, section: 'user', size: 'avatar' })).toMatch(address);
});

test('a preset counts before a size of the caller', () => {
  expect(getSizes({ thumbnail: true, medium: true }, { iconSize: 90 }).file).toBe('thumbnail40');
  expect(getSizes({}, { iconSize: 90 })).toMatchObject({ iconSize: 90, bubbleSize: 9, bubbleSpace: 0 });
});
