/*
 * Shows an alert card over the screen, from props or from a record passed to `show` on its ref. A
 * given record replaces the props and stays after hiding, which lets an alert come back after a
 * linked page closes. Closing always hides first and then runs the action, so an action may itself
 * show the next alert.
 */
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { screenReturnedObserver } from '~/navigation/operations';
import { color } from '~/theme';
import type { AlertHandle, AlertRecord } from '../alerts';
import { KeyboardFrame } from '../KeyboardFrame';
import { Overlay } from '../Overlay';
import { AlertBody } from './AlertBody';

export { AlertButton } from './AlertBody';
export { PvAlertProvider, usePvAlert } from './PvAlertProvider';

interface PvAlertProps extends Pick<AlertRecord, 'renderBody' | 'renderBodyWithoutFlex'> {
  ref?: Ref<AlertHandle>;
  /** Shown until `show` gives another. */
  modalInfo?: AlertRecord;
  visible?: boolean;
}

/** A card in the middle of the dimmed screen. */
export const PvAlert = ({ ref, modalInfo, visible = false, ...ownBody }: PvAlertProps) => {
  const [shown, setShown] = useState<AlertRecord>();
  const [isTicked, setTicked] = useState(false);
  const [isVisible, setVisible] = useState(visible);
  const [isPaused, setPaused] = useState(false);
  // Follows the prop only when it changes: an alert closed by a press stays closed while the prop
  // is still true.
  useEffect(() => setVisible(visible), [visible]);

  const record = shown ?? { ...modalInfo, ...ownBody };
  /** The button that has just answered it may show the next one before this is drawn. */
  const isAsking = useRef(false);
  // Without a dependency list, so the ref agrees with what is drawn after each render.
  useEffect(() => {
    isAsking.current = isVisible;
  });
  const hide = () => {
    // The state changes only with the next render, but a `show` called by the button's action
    // reads this ref at once. Still true, it would report the answered alert as left.
    isAsking.current = false;
    setVisible(false);
  };
  const close = (action?: () => void) => {
    // Ignores a second press once the alert is drawn as hidden, so no action runs twice.
    if (!isVisible) return;
    hide();
    action?.();
  };
  const leave = () => close(record.onLeave);
  const leaveFor = (openLink: () => void) => {
    close(openLink);
    setPaused(true);
  };
  // Listens only during a pause. The first return ends the pause, which also unsubscribes, and
  // brings the alert back with its tick unchanged.
  useEffect(() => {
    if (!isPaused) return;
    const returns = screenReturnedObserver.subscribe(() => {
      setPaused(false);
      setVisible(true);
    });
    return () => returns.unsubscribe();
  }, [isPaused]);
  useImperativeHandle(ref, () => ({
    show(next) {
      // Here `record` is still the alert being replaced; its owner hears that it went unanswered.
      if (isAsking.current) record.onLeave?.();
      setShown(next);
      setTicked(next.defaultProps?.radioButton?.defaultValue ?? false);
      setVisible(true);
    },
    hide,
  }));

  // A body that renders null or undefined falls back to the standard one.
  const { defaultProps = {}, renderBody, renderBodyWithoutFlex, renderHeader, renderFooter } = record;
  return (
    <Overlay isQuestion visible={isVisible} onRequestClose={leave}>
      <KeyboardFrame>
        <View style={[styles.card, renderBody && !renderBodyWithoutFlex && styles.fixed]}>
          {renderHeader?.()}
          {renderBody?.() ?? (
            <AlertBody
              content={defaultProps}
              isTicked={isTicked}
              onTick={setTicked}
              leaveWith={close}
              {...{ leave, leaveFor }}
            />
          )}
          {renderFooter?.()}
        </View>
      </KeyboardFrame>
    </Overlay>
  );
};

const styles = StyleSheet.create({
  card: { flexShrink: 1, overflow: 'hidden', borderRadius: 12, backgroundColor: color.background.white },
  fixed: { flex: 0.3 },
});
