import { StyleSheet, View } from 'react-native';
import type { SwitchMarkProps } from '.';

/** Only drawn: the row in which it stands can be pressed. */
export const SwitchMark = ({ value, trackColor }: SwitchMarkProps) => (
  <View style={[styles.track, value && [styles.on, { backgroundColor: trackColor?.true ?? undefined }]]}>
    <View style={styles.thumb} />
  </View>
);

const styles = StyleSheet.create({
  track: { width: 51, height: 31, padding: 2, borderRadius: 16, backgroundColor: '#e9e9ea' },
  on: { alignItems: 'flex-end' },
  thumb: {
    width: 27,
    height: 27,
    borderRadius: 14,
    backgroundColor: 'white',
    boxShadow: '0 2px 4px rgba(0, 0, 0, 0.2)',
  },
});
