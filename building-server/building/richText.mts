interface Operation {
  insert: string | object;
  attributes?: Record<string, unknown>;
}

const pieces = /\*\*(.+?)\*\*|_(.+?)_|#([\p{L}\d_]+)/gu;

/** The words of a line in their looks. */
const writeLine = (line: string): Operation[] => {
  const operations: Operation[] = [];
  let place = 0;
  for (const { 0: piece, 1: bold, 2: italic, 3: hashtag, index } of line.matchAll(pieces)) {
    if (index > place) operations.push({ insert: line.slice(place, index) });
    const attributes = bold ? { bold: true } : italic ? { italic: true } : { hashtag };
    operations.push({ insert: bold ?? italic ?? piece, attributes });
    place = index + piece.length;
  }
  if (place < line.length) operations.push({ insert: line.slice(place) });
  return operations;
};

/** A message as the post editor stores it: with **bold** and _italic_ words, #tags, and lists. */
export const writeRichText = (text: string) => {
  const ops = text.split('\n').flatMap((line) => {
    const [mark = ''] = /^(- |\d+\. )/.exec(line) ?? [];
    const list = mark && { list: mark === '- ' ? 'bullet' : 'ordered' };
    return [...writeLine(line.slice(mark.length)), { insert: '\n', ...(list && { attributes: list }) }];
  });
  return JSON.stringify({ ops });
};

const readOperations = (message: string): Operation[] => {
  try {
    const ops: unknown = JSON.parse(message)?.ops;
    if (Array.isArray(ops)) return ops;
  } catch {
    // It is an older message, in markdown.
  }
  return [{ insert: message.replace(/[*_]{1,2}(?=\S)|(?<=\S)[*_]{1,2}/g, '') }];
};

/** What a message says, whatever its looks. */
export const wordsOf = (message: string) =>
  readOperations(message)
    .map(({ insert }) => (typeof insert === 'string' ? insert : ' '))
    .join('')
    .trim();

/** The hashtags of a message, without their "#". */
export const tagsOf = (message: string) =>
  readOperations(message).flatMap(({ attributes }) =>
    typeof attributes?.hashtag === 'string' ? attributes.hashtag.replace('#', '') : [],
  );
