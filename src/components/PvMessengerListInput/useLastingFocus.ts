import { type RefObject, useCallback, useEffect, useRef } from 'react';
import { Keyboard } from 'react-native';
import { keepFocus } from '~/platform/screenFocus';
import { IS_ANDROID, IS_IOS } from '~/theme';

/** In milliseconds: an iPhone's sheet fades for longer. */
const leavingTime = IS_IOS ? 600 : 400;

/**
 * Gives the focus to a field, and again when the sheet in which the user chose to write has gone: it gives the focus back
 * to whatever had it before.
 */
export const useLastingFocus = (field: RefObject<{ focus(): void; blur(): void } | null>) => {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const endKeeping = useRef<() => void>(undefined);
  const stop = useCallback(() => {
    clearTimeout(timer.current);
    endKeeping.current?.();
  }, []);
  useEffect(() => stop, [stop]);
  return useCallback(() => {
    const focus = () => field.current?.focus();
    stop();
    focus();
    // On phones; and in a browser where the sheet finds nothing any more that had the focus before.
    timer.current = setTimeout(() => {
      // Under the sheet, Android gave the field the focus but no keyboard, and a field that has the focus gets none.
      if (IS_ANDROID && !Keyboard.isVisible()) field.current?.blur();
      focus();
    }, leavingTime);
    endKeeping.current = keepFocus(field.current);
  }, [field, stop]);
};
