import { act, renderHook } from '@testing-library/react-native';
import { showToast } from '~/components/alerts';
import { MeteorError } from '~/server/meteor';
import { AccessUnlockState, useDoorOpening } from './useDoorOpening';

jest.mock('~/components/alerts', () => ({ showToast: jest.fn() }));
jest.spyOn(console, 'warn').mockReturnValue(); // of doors that stay shut

const { ACCESS_UNKNOWN, ACCESS_GRANTED, ACCESS_DENIED } = AccessUnlockState;

test.each<[string, () => Promise<boolean>, number, number]>([
  ['opens', async () => true, ACCESS_GRANTED, 0],
  ['stays shut', async () => false, ACCESS_DENIED, 0],
  ['is refused', () => Promise.reject(new MeteorError({ error: 403 })), ACCESS_DENIED, 0],
  ['isn’t reached', () => Promise.reject(new Error('Disconnected')), ACCESS_UNKNOWN, 1],
])('a door that %s', async (_, open, state, told) => {
  const { result, unmount } = await renderHook(() => useDoorOpening(open, async () => undefined));
  jest.mocked(showToast).mockClear();
  await act(async () => result.current.openDoor('door'));
  expect(result.current.state).toBe(state);
  expect(showToast).toHaveBeenCalledTimes(told);
  await unmount();
});
