/*
 * Shows one day of a subscription as title, date and hours. The start comes from `getStart` and
 * decides both the date's text and whether the row is pale; the hours come from `getHours`.
 */
import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvText } from '~/components/PvText';
import { readDate } from '~/core/dates';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { MarketOrder } from '../../order';
import { getHours, getStart } from '../orderTimes';

interface OccurrenceProps {
  order: MarketOrder;
  /** Its length isn't cut to whole units. */
  isExact?: boolean;
}

/** One of the days of a subscription; those that are over are pale. */
export const Occurrence = ({ order, isExact }: OccurrenceProps) => {
  // Compared with the present moment, so a row turns pale once its start has passed, even if its
  // end is still to come. An invalid start leaves the date's text empty instead of printing an
  // error text.
  const start = getStart(order);
  return (
    <View style={[styles.occurrence, start.isBefore(readDate()) && gStyles.utils.halfOpacity]}>
      <PvText title={order.title} style={gStyles.text.bold14} />
      <IconLine icon="calendar" text={start.isValid() ? start.format(t('DATE_FORMAT_DETAIL_TXT_FULL')) : ''} />
      <IconLine icon="clock" text={getHours(order, isExact)} />
    </View>
  );
};

const styles = StyleSheet.create({
  occurrence: {
    ...gStyles.border.bottom,
    gap: wx(8),
    marginLeft: wx(16),
    paddingRight: wx(16),
    paddingVertical: wx(12),
  },
});
