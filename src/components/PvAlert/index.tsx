import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { color } from '~/theme';
import type { AlertHandle, AlertRecord } from '../alerts';
import { KeyboardFrame } from '../KeyboardFrame';
import { Overlay } from '../Overlay';
import { AlertBody } from './AlertBody';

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
  useEffect(() => setVisible(visible), [visible]);

  const hide = () => setVisible(false);
  useImperativeHandle(ref, () => ({
    show(record) {
      setShown(record);
      setTicked(record.defaultProps?.radioButton?.defaultValue ?? false);
      setVisible(true);
    },
    hide,
  }));

  const record = { ...(shown ?? modalInfo), ...ownBody };
  const { defaultProps = {}, renderBody, renderBodyWithoutFlex, renderHeader, renderFooter } = record;
  return (
    <Overlay visible={isVisible} onRequestClose={hide}>
      <KeyboardFrame>
        <View style={[styles.card, renderBody && !renderBodyWithoutFlex && styles.fixed]}>
          {renderHeader?.()}
          {renderBody?.() ?? <AlertBody content={defaultProps} isTicked={isTicked} onTick={setTicked} hide={hide} />}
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
