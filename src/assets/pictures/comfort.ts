/*
 * Composes illustrations from SVG outlines in a square of 256, each a list of shapes from back to
 * front. The lamp and the thermometer are fixed, while the blinds and fans are computed from a
 * percentage or a step when the module loads. All of them end up in one record, keyed by the names
 * under which pictures are looked up. No glyph is involved, so `glyphOf` gives undefined for them.
 */
import { bar, illustration, type Pictures, type Shape } from './picture.ts';

// A room's light, air and blinds, as large pictures that show what is set.

const sunshine = '#fdb813';
const paper = '#ffffff';

const line = (outline: string, width: number, look: Partial<Shape> = {}): Shape => ({ outline, width, ...look });

const lamp = illustration(
  { outline: 'M82 138L48 208Q128 236 208 208L174 138Z', color: sunshine, opacity: 0.28 },
  line('M128 6V76', 5),
  { outline: 'M106 134a22 22 0 0 0 44 0Z', color: sunshine },
  { outline: 'M70 132a58 58 0 0 1 116 0a6 6 0 0 1-6 6H76a6 6 0 0 1-6-6Z' },
  line('M86 118a44 44 0 0 1 24-30', 6, { color: paper, opacity: 0.5 }),
);

const thermometer = illustration(
  line('M104 58a24 24 0 0 1 48 0V152a40 40 0 1 1-48 0Z', 8, { fill: paper }),
  line('M128 184V96', 14),
  { outline: 'M128 160a24 24 0 1 1 0 48a24 24 0 1 1 0-48Z' },
  line('M170 60h22M170 84h12M170 108h22M170 132h12', 6, { opacity: 0.5 }),
);

/**
 * The view and the middle bar in `blind` repeat these edges as plain numbers: 56 is the left, 200
 * the right (56 + 144), 204 the bottom (48 + 156). Change them together.
 */
const glass = { left: 56, top: 48, width: 144, height: 156 };

/** A window whose blind covers so many percent. */
const blind = (percent: number) => {
  const { left, top, width, height } = glass;
  const covered = (height * percent) / 100;
  const slat = height / 10;
  // At 30 percent, `covered` is 46.8 and `slat` 15.6: three slats of height 12.6 start at 48, 63.6
  // and 79.2. The percentage should be a multiple of ten, since a fractional length is cut off.
  const slats = Array.from({ length: percent / 10 }, (_, row) => bar(left, top + row * slat, width, slat - 3));
  return illustration(
    { outline: bar(left, top, width, height), color: paper },
    { outline: 'M164 74a18 18 0 1 1 0 36a18 18 0 1 1 0-36Z', color: sunshine },
    { outline: 'M56 204V166Q92 130 128 158T200 148V204Z', opacity: 0.25 },
    line(`M128 ${top}V${top + height}`, 5),
    { outline: bar(left, top, width, covered), color: paper },
    { outline: slats.join(''), opacity: 0.5 },
    line(bar(left, top, width, height), 8),
    { outline: bar(left - 8, top - 10, width + 16, 14) },
    { outline: bar(left, top + Math.max(covered - 4, 0), width, 6) },
  );
};

/**
 * The circles in `fan` are centred here by plain numbers, so moving the hub means moving them too.
 */
const hub = { x: 128, y: 104 };
/** A point around the hub, by its distance and its direction in degrees. */
const around = (distance: number, degrees: number) => {
  const angle = (degrees * Math.PI) / 180;
  // In SVG y grows downwards, so degrees run clockwise from the right and -90 points up:
  // `around(58, -90)` gives `128 46`.
  const [x, y] = [hub.x + distance * Math.cos(angle), hub.y + distance * Math.sin(angle)];
  return `${Math.round(x * 10) / 10} ${Math.round(y * 10) / 10}`;
};
/**
 * One curve runs from the hub to the tip and another back. The tip lies 58 from the hub, inside
 * the ring of radius 66.
 */
const blade = (degrees: number) =>
  `M${around(0, 0)}C${around(34, degrees - 50)} ${around(66, degrees - 38)} ${around(58, degrees)}` +
  `C${around(50, degrees + 24)} ${around(26, degrees + 20)} ${around(0, 0)}Z`;
/**
 * Two arcs of 48 degrees, one on the right and one on the left. At step 0 `fan` asks for none, and
 * its line has an empty outline.
 */
const breeze = (distance: number) =>
  [0, 180]
    .map((side) => `M${around(distance, side - 24)}A${distance} ${distance} 0 0 1 ${around(distance, side + 24)}`)
    .join('');

/** A fan that blows more strongly with each step. */
const fan = (step: number) =>
  illustration(
    line([82, 96, 110].slice(0, step).map(breeze).join(''), 6, { opacity: 0.5 }),
    { outline: 'M120 168h16v40h-16ZM88 204h80a8 8 0 0 1 0 16h-80a8 8 0 0 1 0-16Z' },
    line('M128 38a66 66 0 1 1 0 132a66 66 0 1 1 0-132Z', 8, { fill: paper }),
    { outline: [-90, 30, 150].map((degrees) => blade(degrees + step * 20)).join(''), opacity: 0.5 },
    { outline: 'M128 92a12 12 0 1 1 0 24a12 12 0 1 1 0-24Z' },
  );

/**
 * Each gives a key such as `blind_30`. Multiples of ten keep the number of slats whole.
 */
const levels = [0, 10, 20, 30, 40, 50, 60, 70, 80, 90, 100];

export const comfort: Pictures = {
  lightIllustration: lamp,
  thermometer,
  ...Object.fromEntries(levels.map((percent) => [`blind_${percent}`, blind(percent)])),
  fanSpeedZero: fan(0),
  fanSpeedOne: fan(1),
  fanSpeedTwo: fan(2),
  fanSpeedThree: fan(3),
};
