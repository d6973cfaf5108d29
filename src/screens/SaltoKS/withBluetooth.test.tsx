/*
 * Checks what a user sees in place of the wrapped badge when permissions are refused or can't be
 * read. The permission functions are mocks that each test fills in, and the theme reports a
 * platform other than iOS.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import { Text } from 'react-native';
import { allowSimulations } from '~/platform/kits';
import { checkDevicePermission, type DevicePermission, requestDevicePermission } from '~/platform/permissions';
import { SaltoBluetoothStep } from './components/SaltoBluetoothStep';
import { withBluetooth } from './withBluetooth';

jest.mock('~/theme', () => ({ ...jest.requireActual('~/theme'), IS_IOS: false }));
jest.mock('~/platform/permissions', () => ({ checkDevicePermission: jest.fn(), requestDevicePermission: jest.fn() }));
allowSimulations();
// No tester acts here, and listening for one would keep the test running.
Reflect.deleteProperty(globalThis, 'BroadcastChannel');

const Badge = withBluetooth(() => <Text>Badge</Text>, SaltoBluetoothStep);

test.each([
  ['location', 'Please allow location'],
  ['bluetooth', 'Please allow nearby devices'],
])('with Bluetooth on, who refuses "%s" reads "%s"', async (refused, title) => {
  // Remembers what was granted, so the check that follows the request finds just the refused
  // permission missing, and the title names that one.
  const given = new Set<DevicePermission>();
  jest.mocked(checkDevicePermission).mockImplementation(async (one) => (given.has(one) ? 'granted' : 'denied'));
  jest.mocked(requestDevicePermission).mockImplementation(async (one) => {
    if (one !== refused) given.add(one);
    return one === refused ? 'denied' : 'granted';
  });
  await render(<Badge />);
  await userEvent.press(await screen.findByRole('button', { name: 'Next' }));
  // A refused request sets blocked, which swaps the Next button for the one to the settings.
  expect(await screen.findByRole('button', { name: 'Settings' })).toBeTruthy();
  expect(screen.getByRole('heading', { name: title })).toBeTruthy();
});

test('a phone that doesn’t say what it allows is not taken for one that forbids it', async () => {
  // A check that rejects is stored as the missing value 'other', so the heading speaks of
  // Bluetooth and not of a permission to allow.
  jest.mocked(checkDevicePermission).mockRejectedValue(new Error('No activity'));
  await render(<Badge />);
  expect(await screen.findByRole('heading', { name: 'Bluetooth is not available' })).toBeTruthy();
});
