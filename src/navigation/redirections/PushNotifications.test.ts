import { readPush } from './PushNotifications';

test.each([
  [{ type: 'comments', module: 'kesu', postId: 'P' }, 'newFeed'],
  [{ type: 'comments', module: 'forum', postId: 'P' }, 'forum'],
  [{ type: 'incident', postId: 'P' }, 'incident'],
  [{ postId: 'P' }, undefined],
])('a notification with %j asks for %s', (data, key) => {
  expect(readPush(data)?.key).toBe(key);
});

test('the pressed button of a notification goes along with its data', () => {
  const data = { type: 'reservation', path: 'details', condoId: 'B' };
  expect(readPush(data, 'accept')).toMatchObject({
    extraKey: 'details',
    condoId: 'B',
    data: { ...data, actionId: 'accept' },
  });
});
