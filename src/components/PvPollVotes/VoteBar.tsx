import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { getMoveTime } from '~/platform/motion';
import { color, wx } from '~/theme';

/** Fills up to its share. */
export const VoteBar = ({ share }: { share: number }) => {
  const { primary } = useCondoColors();
  const [filled] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const movement = Animated.timing(filled, { toValue: share, duration: getMoveTime(1000), useNativeDriver: false });
    movement.start();
    return () => movement.stop();
  }, [filled, share]);
  const width = filled.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] });
  return (
    <View style={styles.bar}>
      <Animated.View style={[styles.fill, { width, backgroundColor: primary }]} />
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { flex: 1, height: wx(8), overflow: 'hidden', borderRadius: wx(4), backgroundColor: color.cardBorder },
  fill: { height: '100%', borderRadius: wx(4) },
});
