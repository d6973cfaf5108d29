import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import { AppState, Linking } from 'react-native';
import { openScreen } from '~/testing/openScreen';
import { getWayToVeveviD, useHasVeveviD } from './outsideApplication';

const storePage = 'https://apps.example/vevevid';
const canOpen = jest.spyOn(Linking, 'canOpenURL');
const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);

const press = async (name: string | RegExp) => fireEvent.press(await screen.findByRole('button', { name }));

beforeEach(() => {
  process.env.EXPO_PUBLIC_VEVEVID_ADDRESS = 'vevevid://';
  process.env.EXPO_PUBLIC_VEVEVID_APP_STORE_PAGE = storePage;
  process.env.EXPO_PUBLIC_VEVEVID_TOKEN_LINK = 'https://doors.example/open';
  open.mockClear();
});

test('a phone without the application is led to the store, and into the application after that', async () => {
  canOpen.mockResolvedValue(false);
  await openScreen('vevevid.index', {}, 'everything@brightlane.test');
  const watch = jest.spyOn(AppState, 'addEventListener');
  await press(/^Garage badge/);
  expect(await screen.findByText('Download the VeveviD app')).toBeOnTheScreen();
  await press('Download VeveviD');
  expect(open.mock.calls).toEqual([[storePage]]);

  canOpen.mockResolvedValue(true);
  await act(async () => watch.mock.lastCall?.[1]('active'));
  await press('Open VeveviD');
  expect(open).toHaveBeenLastCalledWith(expect.stringMatching(/^https:\/\/doors\.example\/open\?t=[\w-]+\.[\w-]+$/));
});

test('a phone that can’t say whether the application is there changes nothing', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  canOpen.mockRejectedValue(new Error('Not declared'));
  const { result } = await renderHook(() => useHasVeveviD(true));
  expect(canOpen).toHaveBeenLastCalledWith('vevevid://');
  expect(result.current).toBe(true);
});

test('the token goes into the link as it is; a build without the link leads nowhere', () => {
  getWayToVeveviD(true, 'a+b/c==')?.();
  expect(open.mock.calls).toEqual([['https://doors.example/open?t=a+b/c==']]);
  process.env.EXPO_PUBLIC_VEVEVID_TOKEN_LINK = '';
  expect(getWayToVeveviD(true, 'token')).toBeUndefined();
  process.env.EXPO_PUBLIC_VEVEVID_APP_STORE_PAGE = '';
  expect(getWayToVeveviD(false, 'token')).toBeUndefined();
});
