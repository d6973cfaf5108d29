import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { getCondoNow, useCondoColors, useUser } from '~/core/buildings';
import { applyOpacityColor, getTextColor } from '~/core/colors';
import { color, gStyles, wx } from '~/theme';
import { getHourText } from '../../availability/refusalTexts';
import type { DaySlot } from '../../resourceTypes';
import { getSlotText } from '../daySlots';

export const slotHeight = wx(59);

interface TimeSlotItemProps {
  slotData: DaySlot;
  condoId: string;
  onPress: () => void;
  /** A cell of a row of slots, instead of a row of a list. */
  stripe?: boolean;
  /** The last one of its day. */
  isLastItem?: boolean;
  /** It holds the present time, and shows it. */
  displayNow?: boolean;
}

/** How much of the slot has passed. */
const getShare = ({ start, end }: DaySlot, now: Date) =>
  (now.getTime() - start.getTime()) / (end.getTime() - start.getTime());

export const TimeSlotItem = ({ slotData, condoId, onPress, stripe, isLastItem, displayNow }: TimeSlotItemProps) => {
  const { primary } = useCondoColors();
  const { _id: userId } = useUser();
  const { status, pending, pendingPayement } = slotData;
  const isFree = status === 'available';
  const time = getHourText(slotData.start);
  const text = getSlotText(slotData, userId);
  const touch = { disabled: !isFree, onPress, 'aria-label': `${time}, ${text}` };

  if (stripe) {
    const edge = { borderTopColor: isFree ? color.status.green : color.cardBorder };
    return (
      <PvTouchable {...touch} style={[styles.stripe, edge, !isLastItem && styles.divided]}>
        <PvText title={time} numberOfLines={1} style={isFree ? gStyles.text.regular12 : gStyles.text.gray12} />
      </PvTouchable>
    );
  }

  const isPending = status === 'booked' && Boolean(pending || pendingPayement);
  const cellColor = {
    available: color.background.white,
    unavailable: color.background.gray,
    closed: color.background.gray,
    booked: isPending ? color.background.white : applyOpacityColor(primary),
  }[status];
  const textStyle = isFree
    ? [gStyles.text.bold14, { color: getTextColor(primary) }]
    : [gStyles.text.regular14, isPending && styles.pending];
  return (
    <View style={styles.row}>
      <PvText aria-hidden title={time} numberOfLines={1} style={styles.time} />
      <PvTouchable {...touch} style={[styles.cell, { backgroundColor: cellColor }]}>
        {isPending && <PvImage name={pendingPayement ? 'warning' : 'locked'} size={wx(16)} />}
        <PvText title={text} numberOfLines={1} style={textStyle} />
      </PvTouchable>
      {displayNow && (
        <View style={[styles.now, { top: slotHeight * Math.min(1, getShare(slotData, getCondoNow(condoId))) }]} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  stripe: { minWidth: wx(48), minHeight: 44, alignItems: 'center', paddingTop: wx(4), borderTopWidth: wx(3) },
  divided: { borderRightWidth: 1, borderRightColor: color.cardBorder },
  row: { flexDirection: 'row', height: slotHeight },
  time: { ...gStyles.text.gray12, width: wx(64), paddingTop: wx(8), paddingLeft: wx(16) },
  cell: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    paddingHorizontal: wx(16),
    borderTopWidth: 1,
    borderLeftWidth: 1,
    borderColor: color.cardBorder,
  },
  pending: { color: color.status.red },
  now: { position: 'absolute', left: 0, right: 0, height: 2, opacity: 0.7, backgroundColor: color.status.red },
});
