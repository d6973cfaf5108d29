import { type ReactNode, useState } from 'react';
import { Animated, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureRoot } from '~/platform/gestureRoot';
import { type Direction, GestureArea } from '~/platform/gestures';
import { KeyboardPlace } from '~/platform/keyboard';
import { color, useBottomInset, wx } from '~/theme';
import { t } from '~/translations';
import { Overlay } from '../Overlay';
import { PvTouchable } from '../PvTouchable';
import { getHeights, type RestHeight } from './restRules';
import { SheetScroll } from './sheetScroll';
import { useSheetMotion } from './useSheetMotion';

export { SheetScrollView } from './sheetScroll';

interface SlidingSheetProps {
  isOpen: boolean;
  /** Asked for by a touch beside the sheet, by the back key and by pulling it down; without it, the sheet stays. */
  onClose?: () => void;
  /** Called once the sheet has slid out, whatever closed it. */
  onHidden?: () => void;
  /** Where it rests, the lowest first. Without them it is as high as what it holds. */
  heights?: readonly RestHeight[];
  /** Which of the heights it goes to when it opens, and whenever this changes. */
  position?: number;
  /** The user has moved it to another height. */
  onPositionChange?: (position: number) => void;
  /** Lies at the bottom of its parent, which stays in use, instead of over the whole screen. */
  isPartOfScreen?: boolean;
  /** Stays above the content, and always moves the sheet. */
  header?: ReactNode;
  /** A list in it tells the sheet how it scrolls: see `useSheetScroll`. */
  children?: ReactNode;
}

/** A panel that slides up from the bottom and follows the finger between the heights at which it rests. */
export const SlidingSheet = ({
  isOpen,
  onClose,
  onHidden,
  heights,
  position = 0,
  onPositionChange,
  isPartOfScreen = false,
  header,
  children,
}: SlidingSheetProps) => {
  const { height: windowHeight } = useWindowDimensions();
  const bottomInset = useBottomInset();
  const [room, setRoom] = useState(isPartOfScreen ? 0 : windowHeight);
  const [contentHeight, setContentHeight] = useState(0);
  const [isAtTop, setAtTop] = useState<boolean>();
  const points = heights ? getHeights(heights, room) : [contentHeight];
  const tallest = points.at(-1) ?? 0;
  const { shown, isShown, isMoving, rest, restHeight, goTo, pan } = useSheetMotion({
    isOpen,
    heights: points,
    position,
    onPositionChange,
    isPartOfScreen,
    onClose,
    onHidden,
  });
  if (!isShown) return null;

  const last = points.length - 1;
  const isHighest = rest === last;
  const canClose = Boolean(onClose);
  const contentMoves: Direction[] = [];
  if (isAtTop !== undefined && !isHighest) contentMoves.push('up');
  if (isAtTop && (rest > 0 || canClose)) contentMoves.push('down');

  const panel = (
    // What slides out can't be pressed again: the second half of a double tap would undo the choice.
    <Animated.View
      onLayout={heights ? undefined : ({ nativeEvent }) => setContentHeight(nativeEvent.layout.height)}
      style={[
        styles.panel,
        isPartOfScreen && styles.edge,
        heights && { height: tallest },
        { pointerEvents: isOpen ? 'auto' : 'none', opacity: tallest ? 1 : 0 },
        { transform: [{ translateY: Animated.subtract(tallest, shown) }] },
      ]}
    >
      <View
        style={[
          styles.shown,
          !isPartOfScreen && { paddingBottom: bottomInset },
          heights && { height: isMoving ? tallest : restHeight },
        ]}
      >
        <GestureArea
          pan={last > 0 || canClose ? pan : undefined}
          onWheel={(distance) => !isMoving && goTo(Math.min(Math.max(rest + Math.sign(distance), 0), last))}
        >
          {last > 0 && (
            <PvTouchable
              aria-label={t(isHighest ? 'SHOW_LESS' : 'SHOW_MORE')}
              aria-expanded={isHighest}
              onPress={() => goTo(isHighest ? 0 : rest + 1)}
              style={styles.handle}
            >
              <View style={styles.bar} />
            </PvTouchable>
          )}
          {header}
        </GestureArea>
        <SheetScroll value={setAtTop}>
          <GestureArea
            pan={{ ...pan, directions: contentMoves, isTouchOnly: true }}
            style={heights ? styles.content : styles.shown}
          >
            {children}
          </GestureArea>
        </SheetScroll>
      </View>
    </Animated.View>
  );

  if (isPartOfScreen) {
    return (
      <View style={styles.part} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}>
        {panel}
      </View>
    );
  }
  const dimming = shown.interpolate({ inputRange: [0, points[0] || 1], outputRange: [0, 1], extrapolate: 'clamp' });
  return (
    <Overlay
      animationType="none"
      statusBarTranslucent
      navigationBarTranslucent
      isLeaving={!isOpen}
      onRequestClose={onClose}
    >
      <GestureRoot style={styles.screen}>
        <Animated.View style={[styles.ground, { opacity: dimming }]} />
        <KeyboardPlace style={styles.screen}>
          <Pressable style={styles.outside} onPress={onClose} tabIndex={-1} accessible={false} />
          {panel}
        </KeyboardPlace>
      </GestureRoot>
    </Overlay>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  ground: { ...StyleSheet.absoluteFill, backgroundColor: color.blackAlpha },
  outside: { flex: 1, minHeight: 44 },
  part: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', overflow: 'hidden', pointerEvents: 'box-none' },
  panel: {
    flexShrink: 1,
    overflow: 'hidden',
    borderTopLeftRadius: wx(16),
    borderTopRightRadius: wx(16),
    backgroundColor: color.mainBackground,
  },
  shown: { flexShrink: 1 },
  edge: { borderWidth: 1, borderBottomWidth: 0, borderColor: color.cardBorder },
  handle: { height: 44, alignItems: 'center', justifyContent: 'center' },
  bar: { width: 90, height: 6, borderRadius: 3, backgroundColor: color.inactive },
  content: { flex: 1 },
});
