import { type ComponentRef, useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';

/** What had the focus lately and is still there, the latest last. */
let focused: HTMLElement[] = [];

document.addEventListener('focusin', ({ target }) => {
  focused = focused.filter((element) => element.isConnected && element !== target).slice(-20);
  focused.push(target as HTMLElement);
});

/** When what had the focus is gone: the keyboard goes on where it was before, even if the way led through a menu. */
export const returnFocus = () => {
  if (document.activeElement !== document.body) return;
  // The screen may have turned to another page, and the focus would turn it back.
  const isReachable = (element: HTMLElement) => element.isConnected && !element.closest('[aria-hidden=true], [inert]');
  focused.findLast(isReachable)?.focus({ preventScroll: true });
};

const findHeading = (place: HTMLElement) =>
  [...place.querySelectorAll<HTMLElement>('h1, [role=heading]')].find(({ textContent }) => textContent);

const takeFocus = (screen: HTMLElement) => {
  const start = findHeading(screen) ?? screen;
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
    if (screen.contains(document.activeElement)) return; // in a field that asks for it, or on the tab that was pressed
    takeFocus(screen);
    // The screen below is back in sight once this change is drawn.
    return () => void requestAnimationFrame(returnFocus);
  }, [shown]);
  return ref;
};

let namedDialogs = 0;

/** A dialog goes by its heading: the focus goes on to its first control, and above that a screen reader reads nothing. */
export const nameDialog = (dialog: unknown) => {
  const element = dialog as HTMLElement | null;
  const heading = element && findHeading(element);
  if (!heading || element.ariaLabel) return;
  namedDialogs += 1;
  heading.id ||= `dialog-heading-${namedDialogs}`;
  element.setAttribute('aria-labelledby', heading.id);
};

/**
 * For a field that is focused from a dialog: when that has gone, it gives the focus to what had it before. The field then
 * takes it back, unless the user has pressed something meanwhile. Gives the function that ends this.
 */
export const keepFocus = (field: { focus(): void } | null) => {
  // A browser would begin before the text that is to be changed.
  if (field instanceof HTMLTextAreaElement) field.setSelectionRange(field.value.length, field.value.length);
  const end = () => {
    document.removeEventListener('focusin', follow);
    window.removeEventListener('pointerdown', end, true);
    window.removeEventListener('keydown', leave, true);
  };
  const follow = ({ target }: FocusEvent) => {
    if (target === field || (target as Element).closest('[aria-modal=true]')) return;
    end();
    field?.focus();
  };
  const leave = ({ key }: KeyboardEvent) => key === 'Tab' && end();
  document.addEventListener('focusin', follow);
  window.addEventListener('pointerdown', end, true);
  window.addEventListener('keydown', leave, true);
  return end;
};
