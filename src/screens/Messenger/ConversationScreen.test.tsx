/*
 * Opens a conversation that doesn't exist while its subscription is made to fail, then lets it
 * succeed: first a retry is offered, then "Not found".
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';

test('a conversation is called missing once the server has said so, not when it could not be read', async () => {
  // Bound before the spy is set; otherwise the mock would call itself.
  const subscribe = Meteor.subscribe.bind(Meteor);
  const refusing = jest
    .spyOn(Meteor, 'subscribe')
    .mockImplementation((name, ...args) => subscribe(name === 'conversation-detail' ? 'unavailable' : name, ...args));
  await openScreen('messenger.conversation', { messageId: 'nowhere' });
  const retry = await screen.findByRole('button', { name: 'Retry' });
  // Restored before the press, so that the retry asks for the real publication.
  refusing.mockRestore();
  await fireEvent.press(retry);
  expect(await screen.findByRole('heading', { name: 'Not found' })).toBeOnTheScreen();
});
