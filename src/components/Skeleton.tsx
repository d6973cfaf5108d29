import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PulsingView } from '~/platform/motion';
import { color, wx } from '~/theme';

/** Stands pulsing where content will be. */
export const Skeleton = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <PulsingView aria-hidden>
    <View style={[styles.block, style]} />
  </PulsingView>
);

/** A pale one that is there at once, for what takes only a moment to come. */
export const PaleSkeleton = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View>
    <View style={[styles.block, style, styles.pale, styles.faint]} />
    <View style={StyleSheet.absoluteFill}>
      <Skeleton style={[style, styles.pale]} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  block: { width: wx(50), height: wx(50), borderRadius: wx(5), backgroundColor: color.status.gray },
  pale: { backgroundColor: color.lightGray },
  faint: { opacity: 0.5 },
});
