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

/** The markers stand close to the words, so the white space around them moves out. */
export const convertContentoToMD = ({ text, stype }: Pick<TextBlockItem, 'text' | 'stype'>) => {
  const words = text.trim();
  if (text === ' ' || text === '\n') return text;
  if (words === '') return text.startsWith('\n') ? '\n' : '';
  const markers = stype.map(getMDKey);
  const before = /^[ \n]\s*/.exec(text)?.[0] ?? '';
  const after = text.endsWith(' ') ? text.slice(text.trimEnd().length) : '';
  return [before, ...markers, words.replace(/[_*]/g, '/$&'), ...markers.toReversed(), after].join('');
};

/** The text as it is stored, with its styles as markers. */
export const buildMDText = (document: readonly TextBlock[]) =>
  (document[0]?.content ?? []).map(convertContentoToMD).join('');
