import { bar, drawing, type Picture, type Pictures } from './picture.ts';

// Pictures that show a value: outlines of our own in the square of 256 that the glyphs use.

const frame = bar(32, 32, 192, 16) + bar(32, 48, 12, 176) + bar(212, 48, 12, 176) + bar(44, 212, 168, 12);

/** A blind lowered to so many percent of its window. */
const blind = (percent: number): Picture => {
  const slats = Array.from({ length: Math.round(percent / 10) }, (_, row) => bar(52, 54 + row * 15.5, 152, 9));
  return drawing(frame + slats.join(''));
};

/** The slats of a blind from the side, turned by so many degrees. */
const slats = (degrees: number): Picture => {
  const angle = (degrees * Math.PI) / 180;
  const [x, y] = [Math.cos(angle), Math.sin(angle)].map((part) => Math.round(part * 400) / 10) as [number, number];
  const [dx, dy] = [-y / 5, x / 5];
  const slat = (middle: number) =>
    `M${128 - x - dx} ${middle - y - dy}l${2 * x} ${2 * y}l${2 * dx} ${2 * dy}l${-2 * x} ${-2 * y}Z`;
  return drawing(bar(124, 24, 8, 208), [48, 101, 155, 208].map(slat).join(''));
};

const ring = 'M128 24a104 104 0 1 1 0 208a104 104 0 1 1 0-208Zm0 16a88 88 0 1 0 0 176a88 88 0 1 0 0-176Z';
const morning = 'M128 56a72 72 0 0 0 0 144Z';
const afternoon = 'M128 56a72 72 0 0 1 0 144Z';

const angles = [0, 25, 50, 75, 100].map((percent) => [`blind_angle_${percent}`, slats(percent * 0.9)]);
const rotations = [-90, -45, 0, 30, 45, 90].map((degrees) => [`blind_rotation${degrees}`, slats(degrees)]);

export const levels: Pictures = {
  ...Object.fromEntries([...angles, ...rotations]),
  blindsOpen: blind(10),
  blindsClosed: blind(100),

  'attendance-empty': drawing(ring, ''),
  'attendance-empty-bordered': drawing(ring),
  'attendance-empty-half-bordered': drawing(ring, morning),
  'attendance-morning-undec-bordered': drawing(morning, ring + afternoon),
  'attendance-afternoon-undec-bordered': drawing(afternoon, ring + morning),
  'attendance-undeclared': 'circle-dashed',
};
