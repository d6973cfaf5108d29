import { StyleSheet, View } from 'react-native';
import { Skeleton } from '~/components/Skeleton';
import { wx } from '~/theme';

const bars = ['one', 'two', 'three', 'four', 'five', 'six'];

/** Stands where a row of slots will be. */
export const LoadingTomeSlotsSkelton = () => (
  <View style={styles.row}>
    {bars.map((bar) => (
      <Skeleton key={bar} style={styles.bar} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: wx(4), overflow: 'hidden' },
  bar: { width: wx(48), height: wx(4) },
});
