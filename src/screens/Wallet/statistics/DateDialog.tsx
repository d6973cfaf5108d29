import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardFrame } from '~/components/KeyboardFrame';
import { Overlay } from '~/components/Overlay';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { getUserTimezone } from '~/core/dates';
import { DatePickers, type PickerBounds, pickerHeight } from '~/platform/datePickers';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface DateDialogProps extends PickerBounds {
  isOpen: boolean;
  /** What the date is for. */
  label: string;
  value: Date;
  onConfirm: (date: Date) => void;
  onClose: () => void;
}

/** Asks for a day and an hour; nothing is chosen before the user confirms it. */
export const DateDialog = ({ isOpen, label, value, onConfirm, onClose, ...bounds }: DateDialogProps) => {
  const { primary } = useCondoColors();
  const [chosen, setChosen] = useState<Date>();
  const liesInPage = pickerHeight > 0;
  const close = () => {
    setChosen(undefined);
    onClose();
  };
  const picker = isOpen && (
    <DatePickers
      {...bounds}
      value={chosen ?? value}
      mode="datetime"
      timeZone={getUserTimezone()}
      locale={t('LANG')}
      onChange={liesInPage ? setChosen : onConfirm}
      onClose={onClose}
      aria-label={label}
    />
  );
  if (!liesInPage) return picker;

  const confirm = () => {
    close();
    if (chosen) onConfirm(chosen);
  };
  return (
    <Overlay visible={isOpen} onRequestClose={close}>
      <KeyboardFrame>
        <View style={styles.card}>
          <PvText role="heading" title={t('WALLET_STATS_DATE_PICKER_TITLE')} style={styles.title} />
          <View style={gStyles.utils.alignItemsCenter}>{picker}</View>
          <View style={styles.buttons}>
            <PvTouchable onPress={close} style={[styles.button, gStyles.border.right]}>
              <PvText title={t('WALLET_STATS_DATE_PICKER_CANCEL')} style={gStyles.text.regular14} />
            </PvTouchable>
            <PvTouchable onPress={confirm} style={styles.button}>
              <PvText
                title={t('WALLET_STATS_DATE_PICKER_CONFIRM')}
                style={[gStyles.text.bold14, { color: getTextColor(primary) }]}
              />
            </PvTouchable>
          </View>
        </View>
      </KeyboardFrame>
    </Overlay>
  );
};

const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: wx(8), backgroundColor: color.mainBackground },
  title: { ...gStyles.text.bold16, margin: wx(16), textAlign: 'center' },
  buttons: { ...gStyles.border.top, flexDirection: 'row', marginTop: wx(8) },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center', minHeight: 48 },
});
