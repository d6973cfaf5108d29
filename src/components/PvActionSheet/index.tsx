import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { color, gStyles, useBottomInset, wx } from '~/theme';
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
  hide(): void;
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

/** In milliseconds: until then, a touch beside the sheet is the second half of the tap that opened it. */
const doubleTap = 500;

/**
 * A list of actions that comes up from the bottom of the screen. Screens take `DovraActionSheet`, which is this one with
 * less to say; this one itself is for those who must know that nothing was chosen, or open it by a property.
 */
export const PvActionSheet = ({ ref, items, header, destructiveButtonIndex, open, onCancel }: PvActionSheetProps) => {
  const [isOpen, setOpen] = useState(false);
  const openedAt = useRef(0);
  const bottomInset = useBottomInset();
  useEffect(() => {
    openedAt.current = Date.now(); // once it is drawn: a slow phone hands over the second tap later
  }, [isOpen]);
  useImperativeHandle(ref, () => ({ show: () => setOpen(true), hide: () => setOpen(false) }));
  useEffect(() => {
    if (open) setOpen(true);
  }, [open]);

  const choose = (action?: () => unknown) => {
    if (!isOpen) return;
    setOpen(false);
    action?.();
  };
  const cancel = () => choose(onCancel);
  const touchOutside = () => {
    if (Date.now() - openedAt.current > doubleTap) cancel();
  };

  return (
    <Overlay isInRows aria-label={header || t('OPTIONS')} visible={isOpen} onRequestClose={cancel}>
      <Pressable style={styles.screen} onPress={touchOutside} tabIndex={-1} accessible={false} />
      <View style={[styles.sheet, { paddingBottom: bottomInset }]}>
        {header ? <PvText title={header} style={styles.header} /> : null}
        <ScrollView style={styles.options} bounces={false}>
          {items.map(({ label, action }, index) => (
            <PvTouchable
              key={label}
              style={[styles.option, !header && index === 0 && styles.top]}
              onPress={() => choose(action)}
            >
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
    borderTopLeftRadius: wx(16),
    borderTopRightRadius: wx(16),
    backgroundColor: color.mainBackground,
  },
  header: {
    paddingTop: wx(16),
    paddingHorizontal: wx(16),
    marginBottom: 10,
    textAlign: 'center',
    color: color.text.lightGray, // or it would look like the first of the options
  },
  options: { flexGrow: 0 },
  option: {
    ...gStyles.border.top,
    minHeight: wx(52),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: wx(16),
  },
  /** Its line would lie over the round corners. */
  top: { borderTopWidth: 0 },
});
