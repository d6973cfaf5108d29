import type { LikeType } from '~/graphql/generated/schema';

/** The middle of a reaction in the window. */
export interface Place {
  x: number;
  y: number;
}

/** How far the finger may be from what it points at: sideways, and up or down. */
interface Reach {
  x: number;
  y: number;
}

export const findPointed = (finger: Place, places: Partial<Record<LikeType, Place>>, reach: Reach) =>
  (Object.keys(places) as LikeType[]).find((type) => {
    const { x = Number.NaN, y = Number.NaN } = places[type] ?? {};
    return Math.abs(finger.x - x) <= reach.x && Math.abs(finger.y - y) <= reach.y;
  });

/** A drag has begun when the finger has moved so far. */
export const isDrag = ({ dx, dy }: { dx: number; dy: number }) => Math.max(Math.abs(dx), Math.abs(dy)) >= 5;
