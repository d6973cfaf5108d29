import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import { createDovraDate } from '~/core/dates';
import { useMinute } from '~/core/hooks';
import type { ParkingBookingFragment } from '~/graphql';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getStatusColor, getStatusLabel } from '../parkingBookings';
import { getPlateLabel } from '../vehicles';
import { Card } from './Card';
import { DovraTag } from './DovraTag';

export type EndingMode = 'cancel' | 'release';

interface BookingItemProps {
  booking: ParkingBookingFragment;
  onMorePress: (bookingId: string, mode: EndingMode) => void;
  onOpenGatePress: (bookingId: string, gateId: string) => void;
}

const minutesBeforeStart = 30;

const endings: EndingMode[] = ['cancel', 'release'];

/** A parking space that somebody has or wants, with the gates that it opens. */
export const BookingItem = ({ booking, onMorePress, onOpenGatePress }: BookingItemProps) => {
  useMinute();
  const { id, title, status, vehiclePlate, startDtm, endDtm, actions, gates } = booking;
  const start = createDovraDate(startDtm);
  const isGateTime = Date.now() > start.subtract(minutesBeforeStart, 'minute').valueOf();
  const hours = [start, createDovraDate(endDtm)].map((time) => time.format(t('DATE_FORMAT_HOUR'))).join(' - ');
  const { background, dot } = getStatusColor(status);
  const ending = endings.find((mode) => actions?.includes(mode));
  return (
    <Card>
      <View style={styles.head}>
        <PvText title={title ?? ''} numberOfLines={1} style={[gStyles.text.bold16, gStyles.utils.flex1]} />
        {ending && (
          <PvImageTouchable name="more" aria-label={t('MORE_OPTIONS')} onPress={() => onMorePress(id, ending)} />
        )}
      </View>
      <PvText title={hours} style={gStyles.text.gray14} />
      <View style={styles.tags}>
        <DovraTag hasDot label={getStatusLabel(status)} dotColor={dot} backgroundColor={background} />
        {vehiclePlate ? <DovraTag label={getPlateLabel(vehiclePlate)} /> : null}
      </View>
      {isGateTime && gates?.length ? (
        <View style={styles.gates}>
          {gates.map((gate) => (
            <PvButton key={gate.id} title={gate.name ?? ''} onPress={() => onOpenGatePress(id, gate.id)} />
          ))}
        </View>
      ) : null}
    </Card>
  );
};

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: wx(8) },
  gates: { ...gStyles.border.top, gap: wx(8), marginTop: wx(8), paddingTop: wx(16) },
});
