import { act, renderHook } from '@testing-library/react-native';
import { Keyboard } from 'react-native';
import { useLastingFocus } from './useLastingFocus';

jest.mock('~/theme/window', () => ({ ...jest.requireActual('~/theme/window'), IS_IOS: false, IS_ANDROID: true }));

test('who chooses to write in a sheet has the keyboard once it has gone, on Android too', async () => {
  jest.useFakeTimers();
  let isCovered = true;
  let hasFocus = false;
  let hasKeyboard = false;
  jest.spyOn(Keyboard, 'isVisible').mockImplementation(() => hasKeyboard);
  const field = {
    focus() {
      if (!hasFocus) hasKeyboard = !isCovered; // Android isn't asked twice
      hasFocus = true;
    },
    blur() {
      hasFocus = false;
    },
  };
  const { result } = await renderHook(() => useLastingFocus({ current: field }));
  await act(() => result.current());
  expect(hasKeyboard).toBe(false);
  isCovered = false;
  await act(() => jest.advanceTimersByTime(1000));
  expect(hasKeyboard).toBe(true);
});
