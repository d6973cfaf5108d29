import { Modal, type ModalProps } from 'react-native';
import { InsideTouchable } from './PvTouchable';

// In a browser, a press on a modal also reaches the touchable in which the modal was opened.
const keepsPresses: object = { onClick: (event: Event) => event.stopPropagation() };

/** Lies over the screen, and stands by itself: it may be opened from within a row that can be pressed. */
export const Overlay = (props: ModalProps) => (
  <InsideTouchable value={false}>
    <Modal transparent animationType="fade" {...keepsPresses} {...props} />
  </InsideTouchable>
);
