import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { color } from '~/theme';

/** Fills the bar behind its content while a page loads. */
export const LoadingLine = ({ progress }: { progress: number }) => {
  const [width] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const steps = [Animated.timing(width, { toValue: progress, duration: 200, useNativeDriver: false })];
    // Nearly empty until the next page.
    if (progress === 1) steps.push(Animated.timing(width, { toValue: 0.01, duration: 0, useNativeDriver: false }));
    const movement = Animated.sequence(steps);
    movement.start();
    return () => movement.stop();
  }, [progress, width]);
  return (
    <Animated.View
      style={[styles.line, { width: width.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] }) }]}
    />
  );
};

const styles = StyleSheet.create({
  line: { position: 'absolute', top: 0, bottom: 0, left: 0, backgroundColor: color.lightBlue },
});
