import { type ComponentRef, type ReactNode, useEffect, useRef, useState } from 'react';
import { Modal, type ModalProps, StyleSheet, View } from 'react-native';
import { useBackKey } from '~/platform/backKey';
import { Below, useTurn } from '~/platform/modals';
import { nameDialog } from '~/platform/screenFocus';
import { IS_IOS } from '~/theme';
import { InsideTouchable } from './PvTouchable';

// In a browser, a press on a modal also reaches the touchable in which the modal was opened.
const keepsPresses: object = { onClick: (event: Event) => event.stopPropagation() };

/** In milliseconds: how long the second half of a double tap may take. */
const doubleTapTime = 300;

/** Takes it, and goes. */
const OpeningShield = () => {
  const [isUp, setUp] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setUp(false), doubleTapTime);
    return () => clearTimeout(timer);
  }, []);
  return isUp && <View style={styles.shield} />;
};

/** For the gesture with which VoiceOver leaves something: many a sheet has no button for it. */
const Escapable = ({ onEscape, children }: { onEscape?: () => void; children: ReactNode }) =>
  IS_IOS ? (
    // A view that draws nothing isn't made, and would hear of no gesture.
    <View collapsable={false} style={styles.content} onAccessibilityEscape={onEscape}>
      {children}
    </View>
  ) : (
    children
  );

interface OverlayProps extends Omit<ModalProps, 'onRequestClose' | 'onDismiss'> {
  /** Asked for by the back key and by Escape; without it, it stays. */
  onRequestClose?: () => void;
  /** It still moves out of sight by itself: the back key is for what lies beneath. */
  isLeaving?: boolean;
  /** It stands in the rows of lists, where most are never opened: until then, nothing of it is drawn. */
  isInRows?: boolean;
  /** It comes up under the finger that opened it, and the second half of a double tap must not answer it. */
  isQuestion?: boolean;
}

/** Lies over the screen, and stands by itself: it may be opened from within a row that can be pressed. */
export const Overlay = ({
  children,
  isLeaving = false,
  isInRows = false,
  isQuestion = false,
  onShow,
  ...props
}: OverlayProps) => {
  const { visible = true, onRequestClose } = props;
  useBackKey(visible && !isLeaving, onRequestClose);
  const turn = useTurn(visible, props.animationType !== 'none');
  const dialog = useRef<ComponentRef<typeof Modal>>(null);
  useEffect(() => nameDialog(dialog.current)); // its heading may change while it is open
  const wasOpened = useRef(false);
  wasOpened.current ||= visible;
  if (isInRows && !wasOpened.current) return null;
  return (
    <InsideTouchable value={false}>
      <Modal
        ref={dialog}
        transparent
        animationType="fade"
        {...keepsPresses}
        {...props}
        visible={turn.isShown}
        onShow={(event) => {
          turn.onShow();
          onShow?.(event);
        }}
        onDismiss={turn.onDismiss}
      >
        <Below value={turn.inside}>
          <Escapable onEscape={onRequestClose}>{children}</Escapable>
        </Below>
        {/* While it fades in a browser, it takes the second half of a double tap, which else goes to what lies beneath. */}
        {!visible && <View style={styles.shield} />}
        {visible && isQuestion && <OpeningShield />}
      </Modal>
    </InsideTouchable>
  );
};

const styles = StyleSheet.create({
  content: { flex: 1 },
  shield: { ...StyleSheet.absoluteFill, pointerEvents: 'auto' },
});
