/*
 * Draws rings that grow and fade in an endless loop, each started a little after the one before. A
 * ring is a still drawing inside an animated view, and one progress value from 0 to 1 drives both
 * its scale and its opacity.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import Svg, { Circle, Defs, LinearGradient, Stop } from 'react-native-svg';
import { useNativeDriver } from '~/theme';

const cycle = 3000;
/**
 * With the default four waves the delays are 0, 750, 1500 and 2250 ms. Four intervals make one
 * cycle of 3000 ms, so the rings stay evenly spaced when the first begins again; change one of
 * these numbers and the others have to follow.
 */
const interval = 750;

interface WaveProps {
  color: string;
  delay: number;
}

/** Drawn once; only its size and its opacity move. */
const Wave = ({ color, delay }: WaveProps) => {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const growth = { toValue: 1, duration: cycle, easing: Easing.sin, useNativeDriver };
    const animation = Animated.loop(Animated.timing(progress, growth));
    const timer = setTimeout(() => animation.start(), delay);
    // The timer has to go too: a wave unmounted within its delay would otherwise start a loop that
    // nothing stops.
    return () => {
      clearTimeout(timer);
      animation.stop();
      progress.setValue(0);
    };
  }, [progress, delay]);
  // At 0 the ring is transparent, so one that still waits for its delay isn't seen. It reaches
  // full opacity within the first thousandth and then fades evenly with progress, to about 0.5 at
  // the middle.
  const opacity = progress.interpolate({ inputRange: [0, 0.001, 1], outputRange: [0, 1, 0] });
  return (
    <Animated.View style={[styles.wave, { opacity, transform: [{ scale: progress }] }]}>
      <Svg viewBox="0 0 100 100" style={styles.drawing}>
        <Defs>
          <LinearGradient id="gradient" x1={0.5} y1={0.5} x2={0.5} y2={0}>
            <Stop offset={0} stopColor="white" stopOpacity={0} />
            <Stop offset={1} stopColor={color} stopOpacity={1} />
          </LinearGradient>
        </Defs>
        <Circle cx={50} cy={20} r={50} stroke="url(#gradient)" fill="transparent" />
      </Svg>
    </Animated.View>
  );
};

interface RadarAnimationProps {
  wavesCount?: number;
  color: string;
}

/** Rings that rise from one point, widen and fade: something is being looked for. Fills its parent. */
export const RadarAnimation = ({ wavesCount = 4, color }: RadarAnimationProps) => (
  <View style={styles.radar} aria-hidden>
    {Array.from({ length: wavesCount }, (_, index) => (
      <Wave key={`wave-${index}`} color={color} delay={index * interval} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  radar: { ...StyleSheet.absoluteFill, justifyContent: 'center', overflow: 'hidden', pointerEvents: 'none' },
  wave: { position: 'absolute', width: '100%', aspectRatio: 1, transformOrigin: '50% 45%' },
  drawing: { overflow: 'visible' },
});
