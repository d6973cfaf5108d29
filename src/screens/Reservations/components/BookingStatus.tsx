import { StyleSheet, View } from 'react-native';
import type { BookingStatusPill } from '~/screens/Booking';
import { wx } from '~/theme';
import { PvStatusView } from './PvStatusView';

/** The pills of a booking, side by side. */
export const BookingStatus = ({ pills }: { pills: readonly BookingStatusPill[] }) =>
  pills.length > 0 && (
    <View style={styles.pills}>
      {pills.map(({ statusTitle, backgroundColor }) => (
        <PvStatusView key={statusTitle} statusTitle={statusTitle} backgroundColor={backgroundColor} />
      ))}
    </View>
  );

const styles = StyleSheet.create({ pills: { flexDirection: 'row', flexWrap: 'wrap', gap: wx(8) } });
