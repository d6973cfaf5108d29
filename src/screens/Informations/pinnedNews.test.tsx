import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getSelectedCondoId } from '~/core/buildings';
import { showModal } from '~/navigation/operations';
import { createActuPost, readNews, setPostPinned } from '~/server/newsService';
import { openScreen } from '~/testing/openScreen';
import { getStartValues, readPost } from './newsRules';

test('authors change their news also once a manager has pinned it', async () => {
  const author = 'coordinator@brightlane.test';
  await openScreen('profile.interests', {}, author);
  const condoId = getSelectedCondoId() ?? '';
  const values = { ...getStartValues(undefined, condoId), title: 'Lift', description: 'Stands still' };
  const id = await createActuPost(readPost(values, [], condoId));
  await openScreen('profile.interests', {}, 'manager@brightlane.test');
  await act(() => setPostPinned(condoId, 'info', id, true));

  await openScreen('profile.interests', {}, author);
  const post = await readNews(id);
  await act(() => showModal({ screen: 'informations.create', passProps: { post } }));
  await fireEvent.changeText(await screen.findByLabelText('Title'), 'Stairs');
  await fireEvent.press(await screen.findByRole('button', { name: 'Save' }));
  await waitFor(() => expect(screen.queryByLabelText('Title')).toBeNull());
  expect(await readNews(id)).toMatchObject({ title: 'Stairs', pinned: true });
});
