import * as IntentLauncher from 'expo-intent-launcher';
import { Linking } from 'react-native';
import * as android from './index.android';
import * as web from './index.web';

jest.mock('expo-intent-launcher', () => ({ getApplicationIconAsync: jest.fn(), openApplication: jest.fn() }));

const doors = { address: 'doors://', packageName: 'test.doors' };

test('Android finds an application by its package, and by its address only without one', async () => {
  const canOpen = jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true);
  jest.mocked(IntentLauncher.getApplicationIconAsync).mockRejectedValueOnce(new Error('Not found'));
  expect(await android.isInstalled(doors)).toBe(false);
  jest.mocked(IntentLauncher.getApplicationIconAsync).mockResolvedValueOnce('data:image/png;base64,');
  expect(await android.isInstalled(doors)).toBe(true);
  expect(canOpen).not.toHaveBeenCalled();
  expect(await android.isInstalled({ address: 'doors://' })).toBe(true);
  expect(canOpen).toHaveBeenCalledWith('doors://');
});

test('a browser has what has a page', async () => {
  expect(await web.isInstalled({ address: 'https://doors.example' })).toBe(true);
  expect(await web.isInstalled(doors)).toBe(false);
});
