/*
 * Checks which colours `findPalette` settles on for a selected building, for an only one and for
 * all at once. Each row builds its buildings from bare ids and its palettes from a colour table,
 * so a building without a row in that table has no palette.
 */
import { findPalette } from './palette';

const fallback = { primary: '#002266', secondary: '#fe0900', third: '#cff1f8' };
const condosOf = (...ids: string[]) => Object.fromEntries(ids.map((_id) => [_id, { _id, name: _id }]));
const green = { primary: '#00ff00', secondary: '#111111', third: '#222222' };

test.each([
  ['the only building', ['a'], { a: green }, null, { ...green, _id: 'a' }],
  ['the selected one', ['a', 'b'], { b: green }, 'b', { ...green, _id: 'b' }],
  ['a building without colours', ['a', 'b'], { b: green }, 'a', fallback],
  ['a blank primary', ['a'], { a: { ...green, primary: ' ' } }, 'a', { ...green, primary: '#002266' }],
  ['all, that agree', ['a', 'b'], { a: green, b: green }, null, green],
  ['all, one without colours', ['a', 'b'], { a: green }, null, fallback],
  ['all, one unlike the others', ['a', 'b'], { a: green, b: { ...green, third: '#333333' } }, null, fallback],
  ['a building of somebody else', ['a', 'b'], { a: green }, 'c', fallback],
  ['nobody', [], {}, null, fallback],
])('%s', (_name, condoIds, colors, selectedId, palette) => {
  // `toMatchObject` overlooks further members, so the `_id` added here disturbs no row that
  // expects bare colours.
  const palettes = Object.fromEntries(Object.entries(colors).map(([_id, each]) => [_id, { _id, ...each }]));
  expect(findPalette({ condos: condosOf(...condoIds), palettes, selectedId, fallback })).toMatchObject(palette);
});
