import { randomUUID } from '~/platform/crypto';
import { parseRuns } from '../PvMarkDownPreview/parsers';

type TextStyleName = 'bold' | 'italic';

/** A run of text in the block editor. */
export interface TextBlockItem {
  id: string;
  text: string;
  len: number;
  /** In the order in which they were opened. */
  stype: TextStyleName[];
  styleList: Record<string, never> | { fontSize: number }[];
  tag: 'body';
  /** The run is a line break, or one follows it. */
  NewLine: boolean;
}

/** A block of the editor's document, of which only the first is edited. */
export interface TextBlock {
  id: string;
  component: 'text';
  content: TextBlockItem[];
}

const createItem = (text: string, rest: Partial<TextBlockItem> = {}): TextBlockItem => ({
  id: randomUUID(),
  text,
  len: text.length,
  stype: [],
  styleList: {},
  tag: 'body',
  NewLine: false,
  ...rest,
});

/** An empty block to write in. */
export const getInitialObject = (): TextBlock => ({
  id: randomUUID(),
  component: 'text',
  content: [createItem('', { styleList: [{ fontSize: 12 }], NewLine: true })],
});

const markers: Readonly<Record<string, string>> = { bold: '__', italic: '_' };

/** What stands before and behind a run of this style in the stored text. */
export const getMDKey = (style: string) => markers[style] ?? '';

const styleOfToken: Readonly<Record<string, TextStyleName>> = { strong_open: 'bold', em_open: 'italic' };
const isBreak = (type?: string) => type === 'softbreak' || type === 'hardbreak';

/** The runs of a stored text. */
export const buildObject = (markdown: string) => {
  const items: TextBlockItem[] = [];
  const open: TextStyleName[] = [];
  const tokens = parseRuns(markdown);
  tokens.forEach(({ type, nesting, content }, position) => {
    const style = styleOfToken[type];
    if (style) open.push(style);
    else if (nesting < 0) open.pop();
    else if (isBreak(type)) items.push(createItem('\n', { NewLine: true }));
    else if (content)
      items.push(createItem(content, { stype: [...open], NewLine: isBreak(tokens[position + 1]?.type) }));
  });
  return items;
};
