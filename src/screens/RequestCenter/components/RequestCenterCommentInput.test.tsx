import { fireEvent, render, screen } from '@testing-library/react-native';
import { openApplication } from '~/testing/openApplication';
import { RequestCenterCommentInput } from './RequestCenterCommentInput';

test('what was begun as a reply can become a note, but no note becomes a reply when the right to it is taken', async () => {
  const application = await openApplication();
  await application.signIn('manager@brightlane.test');
  const { rerender } = await render(<RequestCenterCommentInput canManage onSubmit={jest.fn()} />);
  await fireEvent.changeText(screen.getByPlaceholderText('Write a reply'), 'He never pays');
  await fireEvent.press(screen.getByRole('tab', { name: 'Internal note' }));
  expect(screen.getByPlaceholderText('Write an internal note')).toHaveDisplayValue('He never pays');
  await rerender(<RequestCenterCommentInput canManage={false} onSubmit={jest.fn()} />);
  expect(screen.getByPlaceholderText('Write a reply')).toHaveDisplayValue('');
  await application.close();
});
