import { buildObject, getInitialObject } from '~/components/PvTextInputBlock';
import type { StyledRun } from '~/platform/styledInput';
import { buildMDText, readBlock, writeBlock } from './blockText';
import { getStyles, replaceText, toggleStyle } from './styledText';

const run = (text: string, ...styles: string[]): StyledRun => ({ text, styles });
const store = (...runs: StyledRun[]) => buildMDText(writeBlock(runs));

test.each<[StyledRun[], string]>([
  [[run('Hello ', 'bold'), run('world')], '__Hello__ world'],
  [[run(' hello ', 'bold')], ' __hello__ '],
  [[run('both', 'bold', 'italic')], '___both___'],
  [[run('a_b')], 'a/_b'],
  [[run('2*3*4')], '2/*3/*4'],
  [[run('one\nnext', 'italic')], '_one_\n_next_'],
  [[run('one\n\ntwo\n')], 'one\n\ntwo\n'],
  [[run('one\n  \ntwo')], 'one\n\ntwo'],
  [[run('a', 'bold'), run('_')], '__a__/_'],
  [[run('Frei', 'bold'), run('tag', 'italic'), run('s')], '**Frei***tag*s'],
  [[run('\ta', 'bold')], '__a__'],
  [[run('   ')], ''],
  [[], ''],
])('%j is stored as %j', (runs, markdown) => {
  expect(store(...runs)).toBe(markdown);
});

const open = (markdown: string) => readBlock([{ ...getInitialObject(), content: buildObject(markdown) }]);

test.each([
  '__Hello__ world',
  '2/*3/*4',
  'a/_b\n\n_next_ line',
  'one ___two___',
  '**Frei***tag*s',
  '- one\n  - two',
  '*   one\n*   two',
])('%j comes back as it was', (markdown) => {
  expect(store(...open(markdown))).toBe(markdown);
});

test.each(['\\\\server\\_shared\\', '(\\)', '* a\n  * b*'])('the words %j are read as they were written', (words) => {
  const read = open(store(run(words)));
  expect(read.map(({ text }) => text).join('')).toBe(words);
  expect(read.flatMap(({ styles }) => styles)).toEqual([]);
});

const text = [run('Hello '), run('big', 'bold'), run(' world')];

test.each<[string, number, StyledRun[]]>([
  ['Hello bigger world', 9, [run('Hello '), run('bigger', 'bold'), run(' world')]],
  ['Hello  world', 9, [run('Hello  world')]],
  ['Hello bi world', 9, [run('Hello '), run('bi', 'bold'), run(' world')]],
  ['', 15, []],
])('the text becomes %j', (changed, cursor, runs) => {
  expect(replaceText(text, changed, cursor)).toEqual(runs);
});

test('what is typed has the styles chosen for its place, even between equal letters', () => {
  expect(replaceText([run('aa')], 'aaa', 1, { place: 1, styles: ['bold'] })).toEqual([
    run('a'),
    run('a', 'bold'),
    run('a'),
  ]);
});

test('a style goes to all the selected text, and leaves it when all has it', () => {
  const all = { start: 0, end: 15 };
  const bold = toggleStyle(text, all, 'bold');
  expect(bold).toEqual([run('Hello big world', 'bold')]);
  expect(toggleStyle(bold, { start: 0, end: 6 }, 'bold')).toEqual([run('Hello '), run('big world', 'bold')]);
  expect([getStyles(text, all), getStyles(text, { start: 9, end: 9 })]).toEqual([[], ['bold']]);
});
