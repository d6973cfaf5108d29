import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { color, gStyles, IPHONE_X_BASEL, wx } from '~/theme';
import { t } from '~/translations';
import { Overlay } from '../Overlay';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';

export interface SheetItem {
  label: string;
  action: () => unknown;
}

export interface PvActionSheetHandle {
  show(): void;
}

export interface PvActionSheetProps {
  ref?: Ref<PvActionSheetHandle>;
  items: SheetItem[];
  header?: string;
  /** Which options to draw in red: 1 is the first item, since 0 is the cancel option. */
  destructiveButtonIndex?: number | number[];
  /** Shows the sheet when it becomes true. */
  open?: boolean;
  onCancel?: () => void;
}

/** Without an index of its own, the option to delete is the destructive one. */
const isDestructive = (label: string, index: number, given: number | number[] | undefined) =>
  given ? [given].flat().includes(index) : label === t('DELETE');

/** A list of actions that comes up from the bottom of the screen. */
export const PvActionSheet = ({ ref, items, header, destructiveButtonIndex, open, onCancel }: PvActionSheetProps) => {
  const [isOpen, setOpen] = useState(false);
  useImperativeHandle(ref, () => ({ show: () => setOpen(true) }));
  useEffect(() => {
    if (open) setOpen(true);
  }, [open]);

  const choose = (action?: () => unknown) => {
    setOpen(false);
    action?.();
  };
  const cancel = () => choose(onCancel);

  return (
    <Overlay visible={isOpen} onRequestClose={cancel}>
      <Pressable style={styles.screen} onPress={cancel} tabIndex={-1} accessible={false} />
      <View style={styles.sheet}>
        {header ? <PvText title={header} style={styles.header} /> : null}
        <ScrollView style={styles.options} bounces={false}>
          {items.map(({ label, action }, index) => (
            <PvTouchable key={label} style={styles.option} onPress={() => choose(action)}>
              <PvText
                title={label}
                style={isDestructive(label, index + 1, destructiveButtonIndex) && { color: color.status.red }}
              />
            </PvTouchable>
          ))}
        </ScrollView>
        <PvTouchable style={styles.option} onPress={cancel}>
          <PvText bold title={t('CANCEL')} />
        </PvTouchable>
      </View>
    </Overlay>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: color.greyAlpha },
  sheet: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    maxHeight: '80%',
    paddingBottom: IPHONE_X_BASEL,
    borderTopLeftRadius: wx(16),
    borderTopRightRadius: wx(16),
    backgroundColor: color.mainBackground,
  },
  header: { paddingTop: wx(16), paddingHorizontal: wx(16), marginBottom: 10, textAlign: 'center' },
  options: { flexGrow: 0 },
  option: {
    ...gStyles.border.top,
    minHeight: wx(52),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: wx(16),
  },
});
