/** One shape of an illustration of our own, in a square of 256. */
export interface Shape {
  outline: string;
  /** It is a line so wide, and filled only if it says with what. */
  width?: number;
  fill?: string;
  /** If not the picture's own. */
  color?: string;
  opacity?: number;
}

/** How a built-in picture is drawn. A plain text is an icon: the name of a glyph of the Phosphor family. */
export type Picture =
  | string
  /** An icon with a colour of its own; without one, in the building's. */
  | { look: 'icon'; glyph: string; color?: string }
  /** An icon of our own, in a square of 256: all outlines but the last are drawn faintly. */
  | { look: 'drawing'; outlines: readonly string[] }
  /** An illustration in the building's colour, or what stands where a photograph would and fills its frame. */
  | { look: 'scene' | 'photo'; glyph: string }
  /** An illustration of our own, in the building's colour too. */
  | { look: 'illustration'; shapes: readonly Shape[] }
  /** A payment card with its brand. */
  | { look: 'card'; brand: string; color: string };

export type Pictures = Readonly<Record<string, Picture>>;

const tones = {
  blue: '#0059f7',
  white: '#ffffff',
  gray: '#828585',
  green: '#4cd964',
  yellow: '#fdb813',
  red: '#fe0900',
  orange: '#f7931a',
} as const;

export const tinted = (glyph: string, tone: keyof typeof tones): Picture => ({
  look: 'icon',
  glyph,
  color: tones[tone],
});
export const inBuildingColor = (glyph: string): Picture => ({ look: 'icon', glyph });
/** The outline of a rectangle. */
export const bar = (x: number, y: number, width: number, height: number) => `M${x} ${y}h${width}v${height}h${-width}Z`;
export const drawing = (...outlines: string[]): Picture => ({ look: 'drawing', outlines });
export const illustration = (...shapes: Shape[]): Picture => ({ look: 'illustration', shapes });
export const scene = (glyph: string): Picture => ({ look: 'scene', glyph });
export const photo = (glyph: string): Picture => ({ look: 'photo', glyph });
export const card = (brand: string, color: string): Picture => ({ look: 'card', brand, color });

/** The glyph that a picture is drawn from, if any; illustrations use the two-tone variant of the family. */
export const glyphOf = (picture: Picture) => {
  if (typeof picture === 'string') return picture;
  if (picture.look === 'icon') return picture.glyph;
  return 'glyph' in picture ? `${picture.glyph}-duotone` : undefined;
};
