import type { ReactElement } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { openAlert, type PlatformAlert } from '~/platform/alerts';

// Native alerts

type Action = () => void;

/** Every room may call this file, so it can't ask the translations itself: the chrome hands them in. */
let buttonText = (key: 'OK' | 'CANCEL'): string => (key === 'OK' ? 'OK' : 'Cancel');
export const provideAlertTexts = (translate: typeof buttonText) => {
  buttonText = translate;
};

/** One alert at a time: what is asked for while another is open is dropped. */
let isAlertOpen = false;

/** The alert is over before its button acts, so that the action may open the next one. */
const closing = (action?: Action) => () => {
  isAlertOpen = false;
  action?.();
};

const openAlone = ({ buttons, onDismiss, ...alert }: PlatformAlert, delay = 0) => {
  if (isAlertOpen || !alert.title || !alert.message) return onDismiss?.();
  isAlertOpen = true;
  const open = () =>
    openAlert({
      ...alert,
      buttons: buttons?.map((button) => ({ ...button, onPress: closing(button.onPress) })),
      onDismiss: closing(onDismiss),
    });
  if (delay) setTimeout(open, delay);
  else open();
};

/** A plain notice guards nothing: whoever opens the next alert may do so at once. */
const notify = (isComplete: boolean, open: Action) => {
  if (!isAlertOpen && isComplete) open();
  isAlertOpen = false;
};

function alert(title: string, message?: string): void;
function alert(delay: number, title?: string, message?: string): void;
function alert(first: string | number, second?: string, third?: string) {
  if (typeof first === 'string') notify(true, () => openAlert({ title: first, message: second }));
  else notify(Boolean(first && second && third), () => setTimeout(openAlert, first, { title: second, message: third }));
}

/** The phone's own dialogs. */
export const Alerts = {
  /** A notice with the phone's own button; with a delay in milliseconds first, it opens that much later. */
  alert,
  /** A notice with one button. */
  standard(title?: string, message?: string, onOk?: Action, okText = buttonText('OK')) {
    openAlone({ title, message, buttons: [{ text: okText, onPress: onOk }] });
  },
  /** Asks before an action. What can't be undone is named by the button: "Delete", not "OK". */
  confirm(title?: string, message?: string, onOk?: Action, okText = buttonText('OK')) {
    openAlone({
      title,
      message,
      buttons: [{ text: buttonText('CANCEL') }, { text: okText, onPress: onOk }],
      cancelable: true,
    });
  },
  /** Asks before something that can't be undone; its button is red. */
  confirmLoss(
    title: string,
    message: string,
    lossText: string,
    onLoss: Action,
    keepText = buttonText('CANCEL'),
    onKeep?: Action,
  ) {
    openAlone({
      title,
      message,
      buttons: [
        { text: keepText, onPress: onKeep },
        { text: lossText, onPress: onLoss, style: 'destructive' },
      ],
      cancelable: true,
    });
  },
  /** Asks whoever leaves something unfinished. The button that leaves it comes first, and is red. */
  confirmLeaving(title: string, message: string, leaveText: string, onLeave: Action, stayText: string) {
    openAlone({
      title,
      message,
      buttons: [{ text: leaveText, onPress: onLeave, style: 'destructive' }, { text: stayText }],
      cancelable: true,
    });
  },
  /** Tells that something was done, and goes on at the press of the button. */
  success(delay: number, title: string | undefined, message: string | undefined, onOk: Action) {
    openAlone({ title, message, buttons: [{ text: buttonText('OK'), onPress: onOk }] }, delay);
  },
  /**
   * Lets the user choose between two actions; a cancelable one may also be left without a choice. `onNoChoice` is called
   * when no button was pressed: it was left, or dropped since another alert was open.
   */
  custom(
    title: string | undefined,
    message: string | undefined,
    firstText: string,
    onFirst: Action,
    secondText: string,
    onSecond: Action,
    cancelable = false,
    onNoChoice?: Action,
  ) {
    const buttons = [
      { text: firstText, onPress: onFirst },
      { text: secondText, onPress: onSecond },
    ];
    openAlone({ title, message, buttons, cancelable, onDismiss: onNoChoice });
  },
};

// The alert and the toast of the screen on top

export interface ToastMessage {
  text: string;
  type: 'success' | 'error' | 'warning';
}

interface AlertButton {
  title: string;
  color?: string;
  onPress?: Action;
  disabled?: boolean;
  /** Stays enabled while the confirmation box is unticked. */
  isCancel?: boolean;
  testId?: string;
}

export interface AlertContent {
  title?: string;
  subtitle?: string;
  /** Parts of the subtitle that lead to a page; the alert is back once that is closed. */
  links?: { link: string; onPress: Action } | { link: string; onPress: Action }[];
  buttons?: AlertButton[];
  closeText?: string;
  noCloseButton?: boolean;
  /** A box under the subtitle; with `disableButtons` the buttons wait for its tick. */
  radioButton?: { title: string; defaultValue?: boolean; disableButtons?: boolean };
  titleStyle?: StyleProp<ViewStyle>;
  subTitleStyle?: StyleProp<TextStyle>;
}

export interface AlertRecord {
  defaultProps?: AlertContent;
  /** Takes the place of the standard body. */
  renderBody?: () => ReactElement;
  /** The card is as high as its own body, instead of a fixed share of the screen. */
  renderBodyWithoutFlex?: boolean;
  renderHeader?: () => ReactElement;
  renderFooter?: () => ReactElement;
  /** Called when none of the buttons was pressed: the user closed it, or another alert took its place. */
  onLeave?: Action;
}

export interface AlertHandle {
  show(record: AlertRecord): void;
  hide(): void;
}

export interface ToastHandle {
  show(message: ToastMessage): void;
}

/** The mounted ones; the last is the topmost screen's. */
const alerts: Pick<AlertHandle, 'show'>[] = [];
const toasts: ToastHandle[] = [];

const register = <Handle>(mounted: Handle[], handle: Handle) => {
  mounted.push(handle);
  return () => {
    mounted.splice(mounted.indexOf(handle), 1);
  };
};

export const registerScreenAlert = (handle: Pick<AlertHandle, 'show'>) => register(alerts, handle);
export const registerScreenToast = (handle: ToastHandle) => register(toasts, handle);

export const showScreenAlert = (record: AlertRecord) => alerts.at(-1)?.show(record);
export const showToast = (message: ToastMessage) => toasts.at(-1)?.show(message);
