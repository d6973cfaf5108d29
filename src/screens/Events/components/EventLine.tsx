import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { color, gStyles, wx } from '~/theme';
import type { EventRow } from '../eventList';

interface EventLineProps {
  row: EventRow;
  /** It stands under the selected day. */
  isSelected?: boolean;
  /** Without it the row can't be pressed. */
  onOpen?: (eventId: string) => void;
}

const getIcon = ({ continuation, recurring }: EventRow) =>
  (continuation && 'continue') || (recurring && 'recurring') || 'clock';

/** An event in the list of a month. */
export const EventLine = memo(({ row, isSelected, onOpen }: EventLineProps) => {
  const { key, title, content, unread, hasAttachments, pinned } = row;
  const { primary } = useCondoColors();
  return (
    <PvTouchable
      role={onOpen ? 'button' : 'none'}
      disabled={!onOpen}
      onPress={() => onOpen?.(key)}
      style={[styles.row, (unread || isSelected) && { backgroundColor: applyOpacityColor(primary) }]}
    >
      <View style={gStyles.utils.flex1}>
        <PvText title={title} numberOfLines={4} style={unread ? gStyles.text.bold14 : gStyles.text.regular14} />
        <View style={styles.line}>
          <PvImage name={getIcon(row)} size={wx(16)} color={color.text.darkGray} />
          <PvText title={content} style={styles.dates} />
        </View>
      </View>
      {hasAttachments && <PvImage name="attachment" size={wx(20)} />}
      {pinned && (
        <View style={styles.pin}>
          <PvImage name="pin" size={wx(16)} color={color.outline.iconsWhite} />
        </View>
      )}
    </PvTouchable>
  );
});

const styles = StyleSheet.create({
  row: { ...gStyles.pv8h16, minHeight: wx(56), flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8), marginTop: wx(4) },
  dates: { ...gStyles.text.regular12, flex: 1, color: color.text.darkGray },
  pin: {
    width: wx(24),
    height: wx(24),
    borderRadius: wx(12),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.status.yellow,
  },
});
