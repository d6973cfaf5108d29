import { type ReactNode, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { GestureArea, type PanMove } from '~/platform/gestures';
import { hasMouse } from '~/platform/pointer';
import { color, useNativeDriver, wx } from '~/theme';
import { PvImage } from './PvImage';
import { PvTouchable } from './PvTouchable';

interface SwipeRowProps {
  children: ReactNode;
  icon: string;
  /** What the button does, and to what. */
  label: string;
  disabled?: boolean;
  onPress: () => void;
}

const width = Math.max(wx(64), 44);
/** In points a second: a short swipe opens it as well. */
const quick = 400;

/** A row with a button under its end, which a swipe to the left uncovers; beside a mouse it always shows. */
export const SwipeRow = ({ children, icon, label, disabled, onPress }: SwipeRowProps) => {
  const [offset] = useState(() => new Animated.Value(0));
  const [isOpen, setOpen] = useState(false);
  const start = useRef(0);
  const isUncovered = hasMouse();

  const rest = (opens: boolean) => {
    setOpen(opens);
    Animated.timing(offset, { toValue: opens ? -width : 0, duration: 150, useNativeDriver }).start();
  };
  const end = ({ translationX, velocityX }: PanMove) =>
    rest(Math.abs(velocityX) > quick ? velocityX < 0 : start.current + translationX < -width / 2);

  return (
    <View style={isUncovered && styles.beside}>
      <GestureArea
        style={styles.cover}
        pan={{
          isTouchOnly: true,
          directions: isOpen ? ['right'] : ['left'],
          onStart: () => {
            start.current = isOpen ? -width : 0;
          },
          onMove: ({ translationX }) => offset.setValue(Math.min(Math.max(start.current + translationX, -width), 0)),
          onEnd: end,
        }}
      >
        <Animated.View style={[styles.content, !isUncovered && { transform: [{ translateX: offset }] }]}>
          {children}
        </Animated.View>
      </GestureArea>
      <PvTouchable
        aria-label={label}
        disabled={disabled}
        onFocus={() => rest(true)}
        onBlur={() => rest(false)}
        onPress={onPress}
        style={[styles.button, !isUncovered && styles.underneath]}
      >
        <PvImage name={icon} size={24} color={isUncovered ? color.status.red : color.text.whiteText} />
      </PvTouchable>
    </View>
  );
};

const styles = StyleSheet.create({
  beside: { paddingRight: width },
  cover: { zIndex: 1, pointerEvents: 'box-none' },
  content: { backgroundColor: color.mainBackground },
  button: {
    ...StyleSheet.absoluteFill,
    left: undefined,
    width,
    alignItems: 'center',
    justifyContent: 'center',
  },
  underneath: { backgroundColor: color.status.red },
});
