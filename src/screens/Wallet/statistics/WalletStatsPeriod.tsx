import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { DateFormat, getLocalDate } from '~/core/dates';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { DateDialog } from './DateDialog';
import type { Period } from './usePeriod';

interface WalletStatsPeriodProps extends Period {
  /** Told dates that leave a period; others change nothing. */
  onStartDatePicked: (date: Date) => void;
  onEndDatePicked: (date: Date) => void;
  hideBorder?: boolean;
}

const toMinute = (date: Date) => new Date(new Date(date).setSeconds(0, 0));

/** From when until when, each of which opens its picker. */
export const WalletStatsPeriod = ({
  startDate,
  endDate,
  onStartDatePicked,
  onEndDatePicked,
  hideBorder,
}: WalletStatsPeriodProps) => {
  const [openPicker, setOpenPicker] = useState<'start' | 'end'>();
  const close = () => setOpenPicker(undefined);
  const [from, to] = [t('WALLET_STATS_FROM'), t('WALLET_STATS_TO')];

  const pickStart = (date: Date) => {
    const start = toMinute(date);
    if (start < endDate) onStartDatePicked(start);
  };
  const pickEnd = (date: Date) => {
    const end = toMinute(date);
    if (end > startDate) onEndDatePicked(end);
  };
  return (
    <View style={[gStyles.utils.flexRow, !hideBorder && gStyles.border.bottom]}>
      <PvTouchable onPress={() => setOpenPicker('start')} style={[styles.half, gStyles.border.right]}>
        <PvText title={from} style={gStyles.text.gray12} />
        <PvText title={getLocalDate(startDate, DateFormat.DATE)} style={gStyles.text.bold14} />
      </PvTouchable>
      <PvTouchable onPress={() => setOpenPicker('end')} style={styles.half}>
        <PvText title={to} style={gStyles.text.gray12} />
        <PvText title={getLocalDate(endDate, DateFormat.DATE)} style={gStyles.text.bold14} />
      </PvTouchable>
      <DateDialog
        isOpen={openPicker === 'start'}
        label={from}
        value={startDate}
        maximumDate={endDate}
        onConfirm={pickStart}
        onClose={close}
      />
      <DateDialog
        isOpen={openPicker === 'end'}
        label={to}
        value={endDate}
        minimumDate={startDate}
        maximumDate={new Date()}
        onConfirm={pickEnd}
        onClose={close}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  half: {
    flex: 1,
    gap: wx(4),
    justifyContent: 'center',
    minHeight: 44,
    paddingVertical: wx(8),
    paddingHorizontal: wx(16),
  },
});
