import { getExcerpt } from './excerpt';

const richText = (...ops: object[]) => JSON.stringify({ ops });

test.each([
  ['Fresh bread', 'Fresh bread'],
  ['Fresh bread, **every** morning', 'Fresh bread, every m...'],
  ['\n## Bread\nand cake', 'Bread...'],
  ['__Bread__ of [our baker](https://a.test)', 'Bread of our baker'],
  ['- snake_case, 2 /* 3', 'snake_case, 2 * 3'],
  [
    richText({ insert: '\n' }, { insert: 'Bread', attributes: { bold: true } }, { insert: ' and\ncake\n' }),
    'Bread and...',
  ],
  [richText({ insert: 'A cake for each of your guests\n' }), 'A cake for each of y...'],
  [richText({ insert: { image: 'x' } }), ''],
  ['', ''],
])('%s begins with "%s"', (description, words) => {
  const runs = getExcerpt(description, 20);
  expect(runs.map(({ text }) => text).join('')).toBe(words);
});

test('bold words stay bold', () => {
  expect(getExcerpt('_So __good___', 20)).toEqual([
    { text: 'So ', attributes: { italic: true } },
    { text: 'good', attributes: { italic: true, bold: true } },
  ]);
});
