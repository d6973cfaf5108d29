import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { showModal } from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';
import { editingService } from './editingService';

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

test('a number that is taken back after a saving without an answer is gone', async () => {
  const updateProfile = jest.fn(editingService.updateProfile).mockImplementationOnce(async (details) => {
    await editingService.updateProfile(details);
    throw new Error('Disconnected');
  });
  await openScreen('profile.edit', { updateProfile });
  await fireEvent.changeText(await screen.findByLabelText('Landline'), '2079460055');
  await save();
  await waitFor(() => expect(Meteor.user.profile?.tel2).toBe('20 7946 0055'));
  await screen.findByText('Your changes could not be saved');
  await fireEvent.changeText(screen.getByLabelText('Landline'), '');
  await save();
  await waitFor(() => expect(screen.queryByLabelText('Landline')).toBeNull());
  expect(Meteor.user.profile?.tel2).toBe('');
});

test('details that are closed while they are saved take no other screen with them', async () => {
  await openScreen('profile.interests');
  await screen.findByLabelText('Edit your interests');
  const { promise, resolve } = Promise.withResolvers<void>();
  await act(() => showModal({ screen: 'profile.edit', passProps: { updateProfile: () => promise } }));
  await screen.findByPlaceholderText('Cell phone');
  await save();
  await fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  await waitFor(() => expect(screen.queryByPlaceholderText('Cell phone')).toBeNull());
  resolve();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByLabelText('Edit your interests')).toBeOnTheScreen();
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

test('nobody is told that a report has failed which only got no answer', async () => {
  await openScreen('profile.interests'); // signs in
  const report = { language: 'en', condoId: 'home', subject: 'Noise', message: 'Every night', date: '' } as const;
  const call = jest.spyOn(Meteor, 'call').mockRejectedValueOnce(new Error('Disconnected'));
  await expect(editingService.reportMisconduct(report)).rejects.toThrow('MAYBE_SENT_UNSEEN');
  call.mockRestore();
});

test('a password is changed although the answer gets lost, and a wrong one is still wrong', async () => {
  await openScreen('profile.interests'); // signs in
  const { changePassword } = editingService;
  const change = Meteor.changePassword.bind(Meteor);
  jest.spyOn(Meteor, 'changePassword').mockImplementationOnce(async (...passwords) => {
    await change(...passwords);
    throw new Error('Disconnected');
  });
  await changePassword('building', 'Lantern!42');
  await expect(changePassword('building', 'Harbour!7')).rejects.toMatchObject({ reason: 'Incorrect password' });
  await changePassword('Lantern!42', 'building');
});
