import { View } from 'react-native';
import { GestureDetector, useCompetingGestures, usePanGesture, usePinchGesture } from 'react-native-gesture-handler';
import type { Direction, Gesture, GestureAreaProps, Pan, PinchMove } from './types';

export type { Direction, PanMove, PinchMove } from './types';

/** Less than a list needs before it scrolls: so the area decides first. */
const slop = 5;
const far = 10_000;

/** What begins or ends the recognition, on either side of where the finger was set down. */
const getOffsets = (directions: readonly Direction[]) => {
  const range = (before: boolean, after: boolean): [number, number] => [before ? -slop : -far, after ? slop : far];
  const [up, down, left, right] = (['up', 'down', 'left', 'right'] as const).map((way) => directions.includes(way)) as [
    boolean,
    boolean,
    boolean,
    boolean,
  ];
  return {
    activeOffsetX: range(left, right),
    activeOffsetY: range(up, down),
    failOffsetX: range(!left, !right),
    failOffsetY: range(!up, !down),
  };
};

const toCallbacks = <Move,>(gesture?: Gesture<Move>) => ({
  onActivate: gesture?.onStart,
  onUpdate: gesture?.onMove,
  onDeactivate: gesture?.onEnd,
});

// Written into the hooks' calls, these would be made functions of the animation thread.
const toPanSettings = (pan?: Pan) => ({
  enabled: Boolean(pan) && pan?.directions?.length !== 0,
  maxPointers: 1,
  ...(pan?.directions && getOffsets(pan.directions)),
  ...toCallbacks(pan),
});
const toPinchSettings = (pinch?: Gesture<PinchMove>) => ({ enabled: Boolean(pinch), ...toCallbacks(pinch) });

/** Follows fingers on what it holds. */
export const GestureArea = ({ children, style, pan, pinch }: GestureAreaProps) => {
  const panGesture = usePanGesture(toPanSettings(pan));
  const pinchGesture = usePinchGesture(toPinchSettings(pinch));
  return (
    <GestureDetector gesture={useCompetingGestures(panGesture, pinchGesture)}>
      <View style={style} collapsable={false}>
        {children}
      </View>
    </GestureDetector>
  );
};
