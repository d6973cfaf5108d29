/*
 * Draws a ring in the building's primary colour and turns it without end for as long as it is
 * mounted. A single animated value runs from 0 to 1 in a loop and is mapped to the angle of the
 * whole drawing.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { useCondoColors } from '~/core/buildings';
import { useNativeDriver, wx } from '~/theme';

/**
 * Milliseconds for one full turn.
 */
const turnTime = 1000;

/** A ring that turns around what it covers. */
export const LockLoader = () => {
  const { primary } = useCondoColors();
  // Made in an initialiser and kept in state, so that a new render goes on with the same value and
  // the turn does not jump back.
  const [turn] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // With a linear pace the ring keeps its speed where one round passes into the next; easing
    // would slow it down there on each turn.
    const turning = { toValue: 1, duration: turnTime, easing: Easing.linear, useNativeDriver };
    const animation = Animated.loop(Animated.timing(turn, turning));
    animation.start();
    // A loop does not end by itself, so it has to be stopped on unmounting.
    return () => animation.stop();
  }, [turn]);
  // Both ends look the same, which hides the restart. A quarter of the way, after 250 ms, the
  // angle is 90 degrees.
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  // Two half circles make up the ring, as each has a gradient of its own: clockwise from the left
  // the opacity rises from 0 to 0.5 over the top, then from 0.5 to 1 along the bottom. The radius
  // of 96 and half the stroke of 8 add up to 100, so the ring just touches the edge of its box.
  return (
    <Animated.View aria-hidden style={[styles.ring, { transform: [{ rotate }] }]}>
      <Svg viewBox="0 0 200 200">
        <Defs>
          <LinearGradient id="upper" x1="0%" y1="0%" x2="100%" y2="0%">
            <Stop offset="0%" stopColor={primary} stopOpacity={0} />
            <Stop offset="100%" stopColor={primary} stopOpacity={0.5} />
          </LinearGradient>
          <LinearGradient id="lower" x1="0%" y1="0%" x2="100%" y2="0%">
            <Stop offset="0%" stopColor={primary} stopOpacity={1} />
            <Stop offset="100%" stopColor={primary} stopOpacity={0.5} />
          </LinearGradient>
        </Defs>
        <Path d="M 4 100 A 96 96 0 0 1 196 100" stroke="url(#upper)" strokeWidth={8} fill="none" />
        <Path
          d="M 196 100 A 96 96 0 0 1 4 100"
          stroke="url(#lower)"
          strokeWidth={8}
          strokeLinecap="round"
          fill="none"
        />
      </Svg>
    </Animated.View>
  );
};

// On what has the same colour the ring would be lost.
const distance = wx(-8);

/**
 * The negative offsets make the ring larger than its parent on all sides, and without pointer
 * events it leaves presses to what lies beneath.
 */
const styles = StyleSheet.create({
  ring: {
    position: 'absolute',
    top: distance,
    right: distance,
    bottom: distance,
    left: distance,
    pointerEvents: 'none',
  },
});
