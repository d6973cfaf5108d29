import type { ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

interface StickyHeaderProps {
  /** The height of the whole header. */
  height: number;
  /** The height that shows at most. */
  extent: number;
  top: Animated.Value;
  children: ReactNode;
}

/** Lies over the rows, which can still be touched where the header is empty. */
export const StickyHeader = ({ height, extent, top, children }: StickyHeaderProps) => (
  <Animated.View style={[styles.window, { height: extent, transform: [{ translateY: top }] }]}>
    <View style={[styles.header, { height }]}>{children}</View>
  </Animated.View>
);

const edges = { position: 'absolute', left: 0, right: 0, pointerEvents: 'box-none' } as const;
const styles = StyleSheet.create({
  window: { ...edges, top: 0, overflow: 'hidden' },
  header: { ...edges, bottom: 0 },
});
