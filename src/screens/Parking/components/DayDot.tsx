import { StyleSheet, View } from 'react-native';
import { color, gStyles, wx } from '~/theme';

/** The mark of a day with bookings, legible on any colour. */
export const DayDot = ({ tone }: { tone: string }) => (
  <View style={styles.disc}>
    <View style={[gStyles.utils.dot8, { backgroundColor: tone }]} />
  </View>
);

const styles = StyleSheet.create({
  disc: {
    position: 'absolute',
    bottom: wx(-2),
    padding: wx(1),
    borderRadius: wx(5),
    backgroundColor: color.background.white,
  },
});
