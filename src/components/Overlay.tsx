import { useEffect, useRef } from 'react';
import { Modal, type ModalProps, StyleSheet, View } from 'react-native';
import { useBackKey } from '~/platform/backKey';
import { IS_IOS } from '~/theme';
import { InsideTouchable } from './PvTouchable';

// In a browser, a press on a modal also reaches the touchable in which the modal was opened.
const keepsPresses: object = { onClick: (event: Event) => event.stopPropagation() };

interface OverlayProps extends Omit<ModalProps, 'onRequestClose'> {
  /** Asked for by the back key and by Escape; without it, it stays. */
  onRequestClose?: () => void;
  /** It still moves out of sight by itself: the back key is for what lies beneath. */
  isLeaving?: boolean;
}

/** Lies over the screen, and stands by itself: it may be opened from within a row that can be pressed. */
export const Overlay = ({ children, isLeaving = false, ...props }: OverlayProps) => {
  const { visible = true, onRequestClose } = props;
  useBackKey(visible && !isLeaving, onRequestClose);
  return (
    <InsideTouchable value={false}>
      <Modal transparent animationType="fade" {...keepsPresses} {...props}>
        {children}
        {/* While it fades in a browser, it takes the second half of a double tap, which else goes to what lies beneath. */}
        {!visible && <View style={styles.shield} />}
      </Modal>
    </InsideTouchable>
  );
};

const styles = StyleSheet.create({ shield: { ...StyleSheet.absoluteFill, pointerEvents: 'auto' } });

/**
 * For what a press in an overlay does besides closing it. An iPhone opens no modal over one that is leaving: there the
 * action waits until the overlay, which takes `onDismiss`, has gone.
 */
export const useLeaving = () => {
  const waiting = useRef<() => unknown>(undefined);
  const onDismiss = () => {
    const action = waiting.current;
    waiting.current = undefined;
    action?.();
  };
  useEffect(() => onDismiss, []); // the overlay may go with the screen
  return {
    onDismiss,
    leaveWith(action?: () => unknown) {
      waiting.current = action;
      if (!IS_IOS) onDismiss();
    },
  };
};
