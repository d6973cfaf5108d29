import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { Skeleton } from '~/components/Skeleton';
import { translateFloor } from '~/core/buildings';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getHourReservation } from '../deskBooking';

/** What the item reads of a booking. */
export interface DeskBooking {
  _id: string;
  __resource?: { name?: string | null; floor?: number | null } | null;
  startTime?: { time?: string | null } | null;
  endTime?: { time?: string | null } | null;
  isAllDay?: boolean | null;
}

/** What a card shows that has nothing to list. */
export interface EmptyCardData {
  /** Of the picture, in design points. */
  height: number;
  icon: string;
  label: string;
}

interface DeskBookingItemProps {
  /** Those of the day, the earliest first: only that one is shown. */
  items: readonly DeskBooking[];
  loading?: boolean;
  title: string;
  icon: string;
  emptyData: EmptyCardData;
  onPressItem: (bookingId: string) => void;
  onEmptyItems: () => void;
  /** Opens the floor plan. */
  mapButton?: (floor?: number | null) => void;
}

const Line = ({ icon, text }: { icon: string; text: string }) => (
  <View style={styles.line}>
    <PvImage name={icon} size={wx(16)} color={color.text.lightGray} />
    <PvText title={text} style={gStyles.text.regular14} />
  </View>
);

const LoadingLine = () => (
  <View style={styles.line}>
    <Skeleton style={styles.loadingIcon} />
    <Skeleton style={styles.loadingText} />
  </View>
);

/** The desk of a day, or the way to one. */
export const DeskBookingItem = ({
  items: [booking],
  loading,
  title,
  icon,
  emptyData,
  onPressItem,
  onEmptyItems,
  mapButton,
}: DeskBookingItemProps) => {
  const { name, floor } = booking?.__resource ?? {};
  const header = (
    <View style={[styles.header, mapButton && styles.besideButton]}>
      <PvImage name={icon} size={wx(32)} />
      <PvText title={title} style={[gStyles.text.bold14, gStyles.utils.flex1]} />
      {name ? (
        <>
          <PvImage name="tickGreen" size={wx(16)} />
          <PvText title={name} numberOfLines={1} style={[gStyles.text.bold14, gStyles.utils.flexShrink1]} />
        </>
      ) : null}
    </View>
  );
  return (
    <View>
      {loading || booking ? (
        <View style={styles.block}>
          {header}
          {loading || !booking ? (
            <>
              <LoadingLine />
              <LoadingLine />
            </>
          ) : (
            <PvTouchable style={styles.booking} onPress={() => onPressItem(booking._id)}>
              <Line icon="location" text={translateFloor(floor)} />
              <Line icon="clock" text={getHourReservation(booking)} />
            </PvTouchable>
          )}
        </View>
      ) : (
        <PvTouchable style={styles.block} onPress={onEmptyItems}>
          {header}
          <View style={styles.empty}>
            <PvImage name={emptyData.icon} size={wx(emptyData.height)} />
            <PvText title={emptyData.label} style={[gStyles.text.gray14, gStyles.utils.flexShrink1]} />
          </View>
        </PvTouchable>
      )}
      {mapButton && (
        <PvImageTouchable
          name="map"
          size={wx(22)}
          aria-label={t('FLOOR_PLAN')}
          onPress={() => mapButton(floor)}
          containerStyle={styles.mapButton}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  block: { padding: wx(16), gap: wx(8) },
  header: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  besideButton: { marginRight: wx(38) },
  mapButton: { position: 'absolute', top: wx(21), right: wx(16) },
  booking: { minHeight: 44, justifyContent: 'center', gap: wx(4) },
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  loadingIcon: { width: wx(16), height: wx(16) },
  loadingText: { width: wx(160), height: wx(16) },
  empty: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: wx(16) },
});
