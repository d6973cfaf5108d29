import type { Place } from '~/platform/motion';

export interface Room {
  /** The part that can be seen. */
  viewWidth: number;
  viewHeight: number;
  /** The plan before it is zoomed. */
  mapWidth: number;
  mapHeight: number;
}

interface Move {
  x: number;
  y: number;
}

/**
 * Whether the plan may lie at this distance from the middle of the view, in one direction. It may come back from
 * wherever it is, and leaves no more than its margin free.
 */
const isWithin = (offset: number, mapSize: number, viewSize: number, move: number) => {
  'worklet';
  const free = (viewSize - mapSize) / 2;
  const [before, after] = [free + offset, free - offset];
  return (before > 0 && after > 0) || (after <= 0 && move < 0) || (before <= 0 && move > 0);
};

/** Where a finger that has moved so far takes the plan: each direction for itself, from where the plan lies now. */
export const dragPlan = (start: Place, now: Place, move: Move, room: Room, margin: number): Place => {
  'worklet';
  const [x, y] = [start.x + move.x, start.y + move.y];
  const width = room.mapWidth * now.scale + 2 * margin;
  const height = room.mapHeight * now.scale + 2 * margin;
  return {
    x: isWithin(x, width, room.viewWidth, move.x) ? x : now.x,
    y: isWithin(y, height, room.viewHeight, move.y) ? y : now.y,
    scale: now.scale,
  };
};

/** The plan, larger by a factor, with the same point under the middle of the fingers; nothing beyond the limits. */
export const zoomPlan = (start: Place, factor: number, focus: Move, room: Room, limits: [min: number, max: number]) => {
  'worklet';
  const scale = start.scale * factor;
  if (scale < limits[0] || scale > limits[1]) return;
  const fromMiddle = { x: focus.x - room.viewWidth / 2 - start.x, y: focus.y - room.viewHeight / 2 - start.y };
  return { x: start.x + (1 - factor) * fromMiddle.x, y: start.y + (1 - factor) * fromMiddle.y, scale };
};
