import { act, screen } from '@testing-library/react-native';
import { postAcomment } from '~/server/commentsService';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';
import { createPost } from './kesuService';

test('the times of a post and of its comments follow the clock', async () => {
  await openScreen('kesu.details', { postId: '' });
  await screen.findByRole('heading', { name: 'Not found' });
  const condoId = Meteor.user.condos?.[0] ?? '';
  const kesuPost = await createPost([condoId], { message: 'The lift is back' });
  await postAcomment('kesu', condoId, kesuPost._id, 'At last');
  await openScreen('kesu.details', { kesuPost, condoId });
  await screen.findByText('At last');
  jest.setSystemTime(Date.now() + 2 * 3_600_000);
  await act(async () => jest.advanceTimersByTime(60_000));
  expect(screen.getAllByText('2 hours ago')).toHaveLength(2);
});
