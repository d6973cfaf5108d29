import { subStr } from '~/core/texts';

interface Attributes {
  bold?: boolean;
  italic?: boolean;
  link?: string;
  /** The word, with or without its "#". */
  hashtag?: string;
  /** On the line break that ends a line of a list. */
  list?: string;
  indent?: number;
}

interface Operation {
  insert: string | Record<string, unknown>;
  attributes?: Attributes | null;
}

/** A piece of a line in one look. */
export interface Run {
  text: string;
  attributes: Attributes;
  /** In place of a text: the kind of thing that stands there, such as a picture. */
  embed?: string;
}

export interface Line {
  runs: Run[];
  list?: string;
  indent: number;
  /** Of an ordered list. */
  number: number;
}

const parseRecord = (text: string) => {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'object' && !Array.isArray(value) ? (value as { ops?: unknown } | null) : null;
  } catch {
    return null;
  }
};

/** Tells a message of the post editor from an older one in markdown. */
export const isDelta = (text: string) => parseRecord(text) !== null;

/** The operations of a rich text; nothing for a message in markdown, nor for one that holds no text where it has to. */
export const parseDelta = (message: string): Operation[] | undefined => {
  const ops = parseRecord(message)?.ops;
  if (!Array.isArray(ops) || ops.some((op) => op?.insert === null)) return undefined;
  return ops.filter((op): op is Operation => op?.insert !== undefined);
};

const numberAfter = (lines: readonly Line[], { list, indent = 0 }: Attributes) => {
  if (list !== 'ordered') return 0;
  const inner = lines.findLastIndex((line) => !line.list || line.indent <= indent);
  const former = lines[inner];
  return former?.list === 'ordered' && former.indent === indent ? former.number + 1 : 1;
};

/** A line's own attributes stand on the break that ends it. */
export const toLines = (operations: readonly Operation[]): Line[] => {
  const lines: Line[] = [];
  let runs: Run[] = [];
  const endLine = (attributes: Attributes) => {
    const { list, indent = 0 } = attributes;
    lines.push({ runs, list, indent, number: numberAfter(lines, attributes) });
    runs = [];
  };
  for (const { insert, attributes: own } of operations) {
    const attributes = own ?? {};
    if (typeof insert !== 'string') {
      runs.push({ text: '', attributes, embed: Object.keys(insert)[0] ?? '' });
      continue;
    }
    for (const [place, text] of insert.split('\n').entries()) {
      if (place > 0) endLine(attributes);
      if (text) runs.push({ text, attributes });
    }
  }
  if (runs.length > 0) endLine({});
  return lines;
};

/** The lines up to so many characters; the same list when nothing is left out. */
export const cutLines = (lines: Line[], length: number) => {
  let left = length;
  let isCut = false;
  const kept: Line[] = [];
  for (const line of lines) {
    if (left <= 0) break;
    const runs: Run[] = [];
    for (const run of line.runs) {
      isCut = left <= 0;
      if (isCut) break;
      runs.push({ ...run, text: subStr(run.text, left) });
      left -= run.text.length;
    }
    kept.push({ ...line, runs });
  }
  return isCut || left < 0 || kept.length < lines.length ? kept : lines;
};
