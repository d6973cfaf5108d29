import { buildObject, getInitialObject, getMDKey } from './textBlocks';

const read = (markdown: string) => buildObject(markdown).map(({ text, stype }) => [text, ...stype]);

test.each([
  ['__Hello__ world', [['Hello', 'bold'], [' world']]],
  ['a/_b /* c', [['a_b * c']]],
  ['https://a.test//_next--page', [['https://a.test/_next--page']]],
  ['one\ntwo', [['one'], ['\n'], ['two']]],
  ['one  \n\ntwo', [['one'], ['\n'], ['\n'], ['two']]],
  ['___both___ _one __two___', [['both', 'italic', 'bold'], [' '], ['one ', 'italic'], ['two', 'italic', 'bold']]],
  ['~~a~~ <https://a.test> [b](c)', [['~~a~~ <https://a.test> [b](c)']]],
  ['', []],
])('%j is read as %j', (markdown, runs) => {
  expect(read(markdown)).toEqual(runs);
});

test('runs know their length and whether a line ends with them', () => {
  const [first, lineBreak] = buildObject('one\ntwo');
  expect(first).toMatchObject({ len: 3, NewLine: true, tag: 'body' });
  expect(lineBreak).toMatchObject({ len: 1, NewLine: true });
});

test('an empty block has one empty run', () => {
  expect(getInitialObject()).toMatchObject({ component: 'text', content: [{ text: '', len: 0, NewLine: true }] });
  expect(['bold', 'italic', 'underline'].map(getMDKey)).toEqual(['__', '_', '']);
});
