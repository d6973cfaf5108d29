import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { PvSpinner } from '~/components/PvSpinner';
import { GestureArea, type PanMove } from '~/platform/gestures';
import { gStyles, useNativeDriver, wx } from '~/theme';

interface WeekSwiperProps {
  /** Receives the weeks to go: 1 or -1. */
  onTurn: (weeks: number) => void;
  children: ReactNode;
}

/** How far it is dragged to turn the week, in points. */
const threshold = 50;
const paneWidth = wx(72);
/** How long the spinner beside the page is seen, in milliseconds. */
const pause = 500;

/** A page that is dragged aside to turn to another week. */
export const WeekSwiper = ({ onTurn, children }: WeekSwiperProps) => {
  const [place] = useState(() => new Animated.Value(0));
  const [isMoving, setMoving] = useState(false);
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(closing.current), []);

  const moveTo = (toValue: number, then?: () => void) =>
    Animated.timing(place, { toValue, duration: 150, useNativeDriver }).start(({ finished }) => finished && then?.());
  const close = () => moveTo(0, () => setMoving(false));
  const pan = {
    directions: ['left', 'right'] as const,
    onStart: () => {
      clearTimeout(closing.current);
      setMoving(true);
    },
    onMove: ({ translationX }: PanMove) => place.setValue(Math.max(-paneWidth, Math.min(translationX, paneWidth))),
    onEnd: ({ translationX }: PanMove) => {
      if (Math.abs(translationX) <= threshold) return close();
      const weeks = translationX < 0 ? 1 : -1;
      moveTo(-weeks * paneWidth);
      closing.current = setTimeout(close, pause);
      onTurn(weeks);
    },
  };

  return (
    <GestureArea pan={pan} style={[gStyles.utils.flex1, gStyles.utils.overflowHidden]}>
      <Animated.View style={[gStyles.utils.flex1, { transform: [{ translateX: place }] }]}>
        {children}
        {isMoving && (
          <>
            <View style={[styles.pane, { left: -paneWidth }]}>
              <PvSpinner visible />
            </View>
            <View style={[styles.pane, { right: -paneWidth }]}>
              <PvSpinner visible />
            </View>
          </>
        )}
      </Animated.View>
    </GestureArea>
  );
};

const styles = StyleSheet.create({
  pane: { position: 'absolute', top: 0, bottom: 0, width: paneWidth },
});
