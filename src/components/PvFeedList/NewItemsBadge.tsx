/*
 * Draws a pill with an arrow and a count that slides and fades in when the count rises above zero,
 * and leaves again when it falls back. The count alone drives it: the effect starts both
 * animations, and the view is unmounted only when a leaving animation has run to its end.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { gStyles, ifIphoneX, useNativeDriver, wx } from '~/theme';
import { PvImage } from '../PvImage';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';

interface NewItemsBadgeProps {
  count: number;
  /** What is counted: one, and several. */
  texts: readonly [one: string, several: string];
  /** Where it comes to rest, below the upper edge of the list. */
  top?: number;
  onPress: () => void;
}

const slideTime = 235;
const fadeTime = 80;

/** Floats over a list that has more to show above. */
export const NewItemsBadge = ({ count, texts: [one, several], top = 0, onPress }: NewItemsBadgeProps) => {
  const { primary } = useCondoColors();
  const isVisible = count > 0;
  // Lags behind isVisible on the way out: the pill has to stay mounted until its exit has been
  // drawn.
  const [isThere, setThere] = useState(isVisible);
  const [slide] = useState(() => new Animated.Value(0));
  const [opacity] = useState(() => new Animated.Value(0));
  // It still says what it said while it leaves.
  const shown = useRef(count);
  // Zero is not copied, so a badge that goes from 3 to 0 still reads 3 while it slides away.
  if (isVisible) shown.current = count;

  useEffect(() => {
    if (isVisible) setThere(true);
    const toValue = isVisible ? 1 : 0;
    // On entry the fade waits 235 - 80 = 155 ms and ends together with the slide. On exit it
    // starts at once and is over after 80 ms, while the slide goes on.
    const movement = Animated.parallel([
      Animated.timing(slide, { toValue, duration: slideTime, useNativeDriver }),
      Animated.timing(opacity, {
        toValue,
        duration: fadeTime,
        delay: isVisible ? slideTime - fadeTime : 0,
        easing: Easing.linear,
        useNativeDriver,
      }),
    ]);
    // A stopped animation reports finished as false, so news that arrive during the exit don't
    // unmount the badge.
    movement.start(({ finished }) => finished && !isVisible && setThere(false));
    return () => movement.stop();
  }, [isVisible, slide, opacity]);

  if (!isThere) return null;
  const translateY = slide.interpolate({ inputRange: [0, 1], outputRange: [wx(-44), ifIphoneX(24, 0)] });
  return (
    <Animated.View style={[styles.place, { top, opacity, transform: [{ translateY }] }]}>
      <PvTouchable style={[styles.pill, { backgroundColor: primary }]} onPress={onPress}>
        <PvImage name="arrowUp" size={wx(16)} color={getToneOn(primary)} />
        <PvText
          title={`${shown.current} ${shown.current === 1 ? one : several}`}
          style={[gStyles.text.white14, { color: getToneOn(primary) }]}
        />
      </PvTouchable>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  place: { position: 'absolute', left: wx(80), right: wx(80), pointerEvents: 'box-none' },
  pill: {
    ...gStyles.utils.borderShadow,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: wx(8),
    borderRadius: 22,
  },
});
