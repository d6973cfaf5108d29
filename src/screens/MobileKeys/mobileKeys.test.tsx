import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { NativeModules } from 'react-native';
import { openAlert } from '~/platform/alerts';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';
import { KeyCard } from './components/KeyCard';

jest.mock('~/platform/alerts', () => ({ openAlert: jest.fn() }));

const traveller = 'traveller@brightlane.test';
const row = () => screen.getByRole('button', { name: 'Remove my keys from other devices' });

test('the keys on other devices can be removed, and are there again when that fails', async () => {
  const yes = async () => true;
  NativeModules.MobileKeys = { deviceHasBluetoothTurnedOn: yes, deviceSupportsBluetoothLowEnergy: yes };
  await openScreen('assaAbloy.mobileAccess', {}, traveller);
  await screen.unmount();
  const condoId = Meteor.collection('condos').find({ name: 'Quai Lumière' }).fetch()[0]?._id ?? '';
  await openScreen('assaAbloy.mobileAccessSettings', { condoId, uniqueId: 'phone', bluetooth: true }, traveller);
  expect(screen.getByRole('switch', { name: 'Open with Bluetooth' })).toBeChecked();
  await waitFor(() => expect(row()).toBeEnabled());

  const confirm = async () => {
    await fireEvent.press(row());
    const { buttons } = jest.mocked(openAlert).mock.lastCall?.[0] ?? {};
    await act(async () => buttons?.at(-1)?.onPress?.());
  };
  const call = jest.spyOn(Meteor, 'call').mockRejectedValueOnce(new Error('Disconnected'));
  await confirm();
  call.mockRestore();
  expect(openAlert).toHaveBeenLastCalledWith(expect.objectContaining({ title: 'Error' }));
  expect(row()).toBeEnabled();
  await confirm();
  expect(row()).toBeDisabled();
});

test('a key whose end isn’t known doesn’t seem to end today', async () => {
  await render(<KeyCard condoId="house" card={{ startTime: 1, expireTime: undefined }} />);
  expect(screen.getByText('-')).toBeOnTheScreen();
});

test('keys that the server refuses to tell are not "no keys"', async () => {
  const elsewhere = { user: { _id: Meteor.userId ?? '' }, availableCondos: ['elsewhere'] };
  await openScreen('assaAbloy.managerMobileAccess', elsewhere, 'portfolio@brightlane.test');
  expect(await screen.findByRole('button', { name: 'Retry' })).toBeOnTheScreen();
  expect(screen.queryByText('No keys yet')).toBeNull();
});

test('a key whose only door has another name by now is not sent without doors', async () => {
  const manager = 'manager@brightlane.test';
  await openScreen('assaAbloy.managerMobileAccess', { user: { _id: '' }, availableCondos: [] }, manager);
  await screen.unmount();
  const condoEdit = Meteor.collection('condos').find({ name: 'Quai Lumière' }).fetch()[0]?._id ?? '';
  const key = { doorOperations: [{ operation: 'guest', doors: ['Salon'] }], startTime: 1, expireTime: 2 };
  const cards = [{ condoId: condoEdit }, [key]];
  await openScreen('assaAbloy.createKey', { editing: true, userId: '', condoEdit, cards }, manager);
  expect(await screen.findByText(/^Check-in date/)).toBeOnTheScreen();
  expect(screen.getByTestId('save-key-button')).toBeDisabled();
});
