import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Alerts } from '~/components/alerts';
import { openApplication } from '~/testing/openApplication';
import { MessageInput } from './MessageInput';

test('a comment whose change fails after its writer has left has it again when it is changed the next time', async () => {
  const application = await openApplication();
  jest.spyOn(Alerts, 'alert').mockReturnValue();
  const sending = Promise.withResolvers<void>();
  const input = (
    <MessageInput initialText="Tea" thread="post tea" onSubmit={() => sending.promise} onReset={jest.fn()} />
  );
  const { unmount } = await render(input);
  await fireEvent.changeText(screen.getByDisplayValue('Tea'), 'Tea at five');
  await fireEvent.press(screen.getByLabelText('Send'));
  await unmount();
  await act(async () => sending.reject(new Error('Disconnected')));
  await render(input);
  expect(screen.getByDisplayValue('Tea at five')).toBeOnTheScreen();
  await application.close();
});
