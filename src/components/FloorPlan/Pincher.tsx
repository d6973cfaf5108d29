import { memo, type ReactNode, useEffect } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { GestureArea, type PanMove, type PinchMove } from '~/platform/gestures';
import { MovingView, type Place, useMotionValue } from '~/platform/motion';
import { color } from '~/theme';
import type { MapMarker } from './types';
import { dragPlan, type Room, zoomPlan } from './zoomRules';

interface PincherProps {
  defaultScale?: number;
  minScale?: number;
  maxScale?: number;
  /** How far the plan may be pulled from the edge, in points. */
  dragPadding?: number;
  markers?: readonly MapMarker[];
  /** Whenever this changes, the view returns to its start. */
  isLoading?: boolean;
  children: ReactNode;
}

/** Lets fingers move and zoom what it holds; nothing of it is drawn again meanwhile. */
export const Pincher = memo(
  ({
    defaultScale = 1,
    minScale = 0.2,
    maxScale = 10,
    dragPadding = 20,
    markers = [],
    isLoading,
    children,
  }: PincherProps) => {
    const place = useMotionValue<Place>({ x: 0, y: 0, scale: defaultScale });
    const start = useMotionValue<Place>({ x: 0, y: 0, scale: defaultScale });
    const room = useMotionValue<Room>({ viewWidth: 0, viewHeight: 0, mapWidth: 0, mapHeight: 0 });

    useEffect(() => {
      const beginning = { x: 0, y: 0, scale: defaultScale };
      place.set(beginning);
      start.set(beginning);
    }, [place, start, defaultScale, minScale, maxScale, isLoading]);

    const onViewLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      room.set({ ...room.get(), viewWidth: layout.width, viewHeight: layout.height });
    const onMapLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      room.set({ ...room.get(), mapWidth: layout.width, mapHeight: layout.height });

    const begin = () => {
      'worklet';
      start.set(place.get());
    };
    const drag = ({ translationX: x, translationY: y }: PanMove) => {
      'worklet';
      place.set(dragPlan(start.get(), place.get(), { x, y }, room.get(), dragPadding));
    };
    const zoom = ({ scale, focalX, focalY }: PinchMove) => {
      'worklet';
      const zoomed = zoomPlan(start.get(), scale, { x: focalX, y: focalY }, room.get(), [minScale, maxScale]);
      if (zoomed) place.set(zoomed);
    };

    return (
      <View style={styles.frame} onLayout={onViewLayout}>
        <GestureArea
          style={styles.view}
          pan={{ onStart: begin, onMove: drag }}
          pinch={{ onStart: begin, onMove: zoom }}
        >
          <MovingView place={place} onLayout={onMapLayout}>
            {children}
            {markers.map(({ position: { x, y }, componant }, index) => (
              <View key={`mapMaker-${x}-${index}`} style={[styles.marker, { left: x, top: y }]}>
                {componant}
              </View>
            ))}
          </MovingView>
        </GestureArea>
      </View>
    );
  },
);

const styles = StyleSheet.create({
  frame: { flex: 1 },
  view: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: color.background.gray,
  },
  marker: { position: 'absolute', pointerEvents: 'none' }, // what lies beneath is pressed
});
