import { useEffect, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, useNativeDriver, wx } from '~/theme';

/** Stands pulsing where content will be. */
export const Skeleton = ({ style }: { style?: StyleProp<ViewStyle> }) => {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fadeTo = (toValue: number) => Animated.timing(opacity, { toValue, duration: 1000, useNativeDriver });
    const pulse = Animated.loop(Animated.sequence([fadeTo(1), fadeTo(0)]));
    pulse.start();
    return () => pulse.stop();
  }, [opacity]);
  return (
    <Animated.View style={{ opacity }} aria-hidden>
      <View style={[styles.block, style]} />
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  block: { width: wx(50), height: wx(50), borderRadius: wx(5), backgroundColor: color.status.gray },
});
