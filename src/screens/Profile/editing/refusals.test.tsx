import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';

const save = async () => fireEvent.press(screen.getByRole('button', { name: 'Save' }));

test('contact details that were not saved stay, and can be saved again', async () => {
  const updateProfile = jest.fn().mockResolvedValueOnce('refused').mockResolvedValue(undefined);
  await openScreen('profile.edit', { updateProfile });
  await fireEvent.changeText(await screen.findByPlaceholderText('Cell phone'), '7400123456');
  await save();
  expect(await screen.findByText('Your changes could not be saved')).toBeOnTheScreen();
  expect(screen.getByPlaceholderText('Cell phone')).toHaveDisplayValue('7400 123456');
  await save();
  await waitFor(() => expect(screen.queryByPlaceholderText('Cell phone')).toBeNull());
  expect(updateProfile).toHaveBeenCalledTimes(2);
  expect(updateProfile).toHaveBeenLastCalledWith(
    expect.objectContaining({ email: 'occupant@brightlane.test', telephone: '7400 123456', telCode: '44', tel2: '' }),
  );
});

test('interests that the server refuses in its answer stay', async () => {
  await openScreen('profile.interests');
  await fireEvent.changeText(await screen.findByLabelText('Edit your interests'), 'chess,go');
  const call = jest.spyOn(Meteor, 'call').mockResolvedValueOnce({ message: 'Too many' });
  await save();
  await waitFor(() => expect(call).toHaveBeenCalledWith('updateInterests', 'chess,go', expect.any(String)));
  expect(screen.getByText('chess')).toBeOnTheScreen();
  call.mockRestore();
});
