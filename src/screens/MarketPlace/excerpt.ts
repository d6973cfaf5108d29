import { parseBlocks } from '~/components/PvMarkDownPreview/parsers';
import { parseDelta, type Run, toLines } from '~/components/PvRichTextViewer/delta';

const faces = { strong_open: { bold: true }, em_open: { italic: true } };

/** The words of a line in markdown. */
const readWords = (markdown: string): Run[] => {
  const tokens = parseBlocks(markdown).find(({ type }) => type === 'inline')?.children ?? [];
  const runs: Run[] = [];
  const open: Run['attributes'][] = [{}];
  for (const { type, nesting, content } of tokens) {
    if (nesting > 0) open.push({ ...open.at(-1), ...faces[type as keyof typeof faces] });
    else if (nesting < 0) open.pop();
    else if (content) runs.push({ text: content, attributes: open.at(-1) ?? {} });
  }
  return runs;
};

/** The first line of a description that has words, at most so long; it ends in "..." when more follows. */
export const getExcerpt = (description: string, length: number): Run[] => {
  const operations = parseDelta(description);
  const lines = operations ? toLines(operations).map(({ runs }) => runs) : description.split('\n').map(readWords);
  const [first = [], next] = lines.filter((runs) => runs.some(({ text }) => text.trim()));
  const shown: Run[] = [];
  let left = length;
  for (const { text, attributes } of first) {
    const characters = [...text];
    if (left > 0) shown.push({ text: characters.slice(0, left).join(''), attributes });
    left -= characters.length;
  }
  return next || left < 0 ? [...shown, { text: '...', attributes: {} }] : shown;
};
