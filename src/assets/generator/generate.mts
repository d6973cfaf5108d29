// Writes the outlines of the glyphs that the icons and the built-in pictures name.
import { writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import family from '@iconify-json/ph/icons.json' with { type: 'json' };
import { icons } from '../icons.ts';
import { glyphOf, pictures } from '../pictures/index.ts';
import { mark } from '../pictures/mark.ts';

const glyphs: Record<string, { body: string } | undefined> = family.icons;

/**
 * A glyph may consist of several paths, and each gives one outline. The space before `d` keeps out
 * attributes that merely end in that letter, such as `id`.
 */
const outlines = (name: string) => {
  if (name === 'mark') return [mark.buildings];
  const body = glyphs[name]?.body;
  if (!body) throw new Error(`Phosphor has no glyph ${name}`);
  return [...body.matchAll(/ d="([^"]+)"/g)].map(([, outline]) => outline);
};

/**
 * Drawings, cards and illustrations of our own have no glyph and give undefined here.
 */
const used = [...Object.values(icons), ...Object.values(pictures).map(glyphOf)].filter((name) => name !== undefined);
/**
 * `school` and `studies` share a glyph, which the set writes once. Sorting keeps the written file
 * stable when pictures change places.
 */
const rows = [...new Set(used)].sort().map((name) => `  '${name}': ${JSON.stringify(outlines(name))},`);
const text = `// Made with "npm run icons" from Phosphor Icons (MIT, see README.md).
export const glyphs: Readonly<Record<string, readonly string[]>> = {
${rows.join('\n')}
};
`;
writeFileSync(fileURLToPath(new URL('../glyphs.ts', import.meta.url)), text);
