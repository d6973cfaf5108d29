/** Where a sheet rests: in points, or as a share of the room that it has, as "50%". */
export type RestHeight = number | `${number}%`;

/** In points, the lowest first; none is higher than the room. */
export const getHeights = (heights: readonly RestHeight[], room: number) =>
  heights
    .map((height) => (typeof height === 'number' ? height : (parseFloat(height) / 100) * room))
    .map((height) => Math.min(Math.round(height), room));

interface Release {
  /** How much of the sheet shows. */
  shown: number;
  /** In points a second, positive when it was thrown upwards. */
  speed: number;
  heights: readonly number[];
  canClose: boolean;
}

/** How much further, in seconds, the speed carries it. */
const carry = 0.15;

/** Which of its heights a sheet goes to when the finger lets it go; -1 closes it. */
export const chooseRest = ({ shown, speed, heights, canClose }: Release) => {
  const end = shown + speed * carry;
  const distances = heights.map((height) => Math.abs(height - end));
  const nearest = distances.indexOf(Math.min(...distances));
  return canClose && end < (heights[0] ?? 0) / 2 ? -1 : nearest;
};
