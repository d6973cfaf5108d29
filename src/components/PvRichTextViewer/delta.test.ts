import { cutLines, isDelta, type Line, parseDelta, toLines } from './delta';

const read = (...ops: object[]) => toLines(parseDelta(JSON.stringify({ ops })) ?? []);
const textOf = ({ runs }: Line) => runs.map(({ text }) => text).join('');
const endOf = (list: string, indent?: number) => ({ insert: '\n', attributes: { list, indent } });

test.each([
  ['_markdown_', false],
  ['[1]', false],
  ['null', false],
  ['12', false],
  ['', false],
  ['{}', true],
  ['{"ops":[{"insert":null}]}', true],
])('%j holds no rich text, though the editor may have written it: %p', (message, isEditors) => {
  expect(parseDelta(message)).toBeUndefined();
  expect(isDelta(message)).toBe(isEditors);
});

test('the break that ends a line makes it one of a list, and ordered lines count from one in each list', () => {
  const lines = read(
    { insert: 'Bring:\nshoes' },
    endOf('ordered'),
    { insert: 'for the gym', attributes: null },
    endOf('bullet', 1),
    { insert: 'a towel' },
    endOf('ordered'),
    { insert: 'See you\nfirst' },
    endOf('ordered'),
  );
  expect(lines.map((line) => [textOf(line), line.list, line.number])).toEqual([
    ['Bring:', undefined, 0],
    ['shoes', 'ordered', 1],
    ['for the gym', 'bullet', 0],
    ['a towel', 'ordered', 2],
    ['See you', undefined, 0],
    ['first', 'ordered', 1],
  ]);
});

test('a cut keeps the looks of what it keeps, and leaves a text alone that is short enough', () => {
  const lines = read(
    { insert: 'abc' },
    { insert: 'def', attributes: { bold: true } },
    { insert: { image: 'x' } },
    { insert: '\nghi' },
  );
  expect(cutLines(lines, 9)).toBe(lines);
  expect(cutLines(lines, 6).map(textOf)).toEqual(['abcdef']);
  expect(cutLines(lines.slice(0, 1), 3).map(textOf)).toEqual(['abc']);
  expect(cutLines(lines, 4)[0]?.runs).toEqual([
    { text: 'abc', attributes: {} },
    { text: 'd...', attributes: { bold: true } },
  ]);
});
