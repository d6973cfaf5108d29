import { getInitialObject, getMDKey, type TextBlock, type TextBlockItem } from '~/components/PvTextInputBlock';
import type { StyledRun } from '~/platform/styledInput';

/** Each line begins a run of its own, which holds the line break before it. */
const splitLines = ({ text, styles }: StyledRun): StyledRun[] =>
  text.split(/(?=\n)/).map((line) => ({ text: line, styles }));

export const readBlock = (document?: readonly TextBlock[]): StyledRun[] =>
  (document?.[0]?.content ?? []).map(({ text, stype }) => ({ text, styles: stype }));

export const writeBlock = (runs: readonly StyledRun[]): TextBlock[] => {
  const block = getInitialObject();
  const [empty] = block.content;
  const lines = runs.flatMap(splitLines);
  if (!empty || lines.length === 0) return [block];
  const content = lines.map(({ text, styles }, place) => ({
    ...empty,
    id: `${empty.id}-${place}`,
    text,
    len: text.length,
    stype: styles as TextBlockItem['stype'],
    NewLine: place === 0 || text.startsWith('\n'),
  }));
  return [{ ...block, content }];
};

type StyledText = Pick<TextBlockItem, 'text' | 'stype'>;

/** The characters that would mark something. A backslash only does so before a sign, or another run. */
const escapeWords = (words: string) => words.replace(/(?<!\/)\\(?=[!-/:-@[-`{-~]|$)/g, '\\\\').replace(/[_*]/g, '/$&');

/** The markers stand close to the words, so the white space around them moves out. */
export const convertContentoToMD = ({ text, stype }: StyledText, getMarker = getMDKey) => {
  const words = text.trim();
  if (text === ' ' || text === '\n') return text;
  if (words === '') return text.startsWith('\n') ? '\n' : '';
  const markers = stype.map(getMarker);
  const before = /^[ \n]\s*/.exec(text)?.[0] ?? '';
  const after = text.endsWith(' ') ? text.slice(text.trimEnd().length) : '';
  return [before, ...markers, escapeWords(words), ...markers.toReversed(), after].join('');
};

const isWithinWord = (before = '', after = '') => /[\p{L}\p{N}]$/u.test(before) && /^[\p{L}\p{N}]/u.test(after);

/** Underscores mark whole words only. */
const getInnerMarker = (style: string) => getMDKey(style).replaceAll('_', '*');

/** The text as it is stored, with its styles as markers. */
export const buildMDText = (document: readonly TextBlock[]) => {
  const runs: readonly StyledText[] = document[0]?.content ?? [];
  return runs
    .map((run, place) => {
      const isPart = isWithinWord(runs[place - 1]?.text, run.text) || isWithinWord(run.text, runs[place + 1]?.text);
      return convertContentoToMD(run, isPart ? getInnerMarker : getMDKey);
    })
    .join('')
    .replace(/^([ \t]*)\/\*(?=[ \t])/gm, '$1*'); // begins an entry of a list
};
