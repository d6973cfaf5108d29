import { takeBackKey } from '../backKey/covers';
import { returnFocus } from '../screenFocus/index.web';
import { alertStyles } from './alertStyles.web';
import type { PlatformAlert, PlatformAlertButton } from './types';

export type { PlatformAlert } from './types';

const element = <Tag extends keyof HTMLElementTagNameMap>(tag: Tag, text?: string) => {
  const created = document.createElement(tag);
  if (text) created.textContent = text;
  return created;
};

let hasStyles = false;
const addStyles = () => {
  if (hasStyles) return;
  hasStyles = true;
  document.head.append(element('style', alertStyles));
};

const okButtons: PlatformAlertButton[] = [{ text: 'OK' }];

let lastId = 0;
const named = (dialog: HTMLDialogElement, attribute: 'aria-labelledby' | 'aria-describedby', part: HTMLElement) => {
  lastId += 1;
  part.id = `native-alert-${lastId}`;
  dialog.setAttribute(attribute, part.id);
  return part;
};

/** A browser's own `alert` would stop the page, and its connection with it; this dialog only covers it. */
export const openAlert = ({ title, message, buttons, cancelable, onDismiss }: PlatformAlert) => {
  addStyles();
  const dialog = element('dialog');
  dialog.className = 'native-alert';
  dialog.setAttribute('role', 'alertdialog');
  if (title) dialog.append(named(dialog, 'aria-labelledby', element('h2', title)));
  if (message) dialog.append(named(dialog, title ? 'aria-describedby' : 'aria-labelledby', element('p', message)));

  // Whatever closes the dialog, one of its ends is told.
  let end = onDismiss;
  const row = element('div');
  for (const { text, onPress, style } of buttons ?? okButtons) {
    const button = element('button', text);
    button.type = 'button';
    if (style) button.className = style;
    button.onclick = () => {
      end = onPress;
      close();
    };
    row.append(button);
  }
  dialog.append(row);

  const canLeave = cancelable || !buttons;
  dialog.oncancel = (event) => {
    if (!canLeave) event.preventDefault();
  };
  dialog.onclick = ({ target }) => {
    if (canLeave && target === dialog) close();
  };
  // The second half of the double tap that opened it neither closes nor answers it.
  dialog.addEventListener('click', (event) => event.detail > 1 && event.stopImmediatePropagation(), true);
  const giveBackKey = takeBackKey(() => canLeave && close());
  /** The browser tells the end somewhat later, when the user may have pressed Back again. */
  const close = () => {
    giveBackKey();
    dialog.close();
  };
  dialog.onclose = () => {
    giveBackKey();
    dialog.remove();
    returnFocus();
    end?.();
  };
  document.body.append(dialog);
  dialog.showModal();
};
