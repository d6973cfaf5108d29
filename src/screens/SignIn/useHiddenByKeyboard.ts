import { useKeyboardVisible } from '~/core/hooks';
import { IS_ANDROID } from '~/theme';

/** Whether the keyboard leaves no room for a form's buttons: on Android it makes the screen smaller. */
export const useHiddenByKeyboard = () => useKeyboardVisible() && IS_ANDROID;
