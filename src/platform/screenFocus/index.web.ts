import { type ComponentRef, useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';

/** The screen's title; the screen itself where there is none. */
const findStart = (screen: HTMLElement) =>
  [...screen.querySelectorAll<HTMLElement>('h1, [role=heading]')].find(({ textContent }) => textContent) ?? screen;

const takeFocus = (screen: HTMLElement) => {
  const start = findStart(screen);
  start.tabIndex = -1;
  start.style.outline = 'none'; // nothing can be pressed there
  start.focus({ preventScroll: true });
};

/**
 * The keyboard and screen readers go on from the control that was pressed, which lies beneath a new screen. So the
 * screen takes the focus when it opens or shows something else, and gives it back when it closes.
 */
export const useScreenFocus = (shown: unknown) => {
  const ref = useRef<ComponentRef<typeof View>>(null);
  useLayoutEffect(() => {
    const screen = ref.current as unknown as HTMLElement;
    const before = document.activeElement;
    if (screen.contains(before)) return; // in a field that asks for it, or on the tab that was pressed
    takeFocus(screen);
    return () => {
      // The screen below is back in sight once this change is drawn.
      requestAnimationFrame(() => {
        if (document.activeElement !== document.body || !(before instanceof HTMLElement)) return;
        // The screen may have turned to another page, and the focus would turn it back.
        if (!before.closest('[aria-hidden=true]')) before.focus();
      });
    };
  }, [shown]);
  return ref;
};
