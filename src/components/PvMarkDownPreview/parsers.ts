import createParser, { type MarkdownItOptions } from 'markdown-it';

// Texts are stored as markdown of a small kind: "__bold__", "_italic_", and "/_" and "/*" for the characters themselves.

/** What other markdown knows and these texts don't. */
const blackListMarkDown = ['backticks', 'entity', 'code', 'fence', 'blockquote', 'hr', 'image', 'table', 'reference'];

/** Raw HTML stays text. */
const createTextParser = (options: MarkdownItOptions, disabled: string[] = []) => {
  const parser = createParser(options).disable([...blackListMarkDown, ...disabled]);
  // Keeps an escaped character within the text around it, so that addresses are found whole.
  parser.inline.ruler.before('escape', 'literal', (state, silent) => {
    if (!/^\\[_*]/.test(state.src.slice(state.pos, state.pos + 2))) return false;
    if (!silent) state.pending += state.src.charAt(state.pos + 1);
    state.pos += 2;
    return true;
  });
  return parser;
};

const previewParser = createTextParser({ linkify: true, typographer: true });
previewParser.linkify.set({ fuzzyLink: true });
previewParser.inline.ruler.disable('linkify'); // it would read the address before its escapes

// What is edited again stays as it was typed.
const readerParser = createTextParser({}, ['link', 'autolink', 'strikethrough']);
// The blanks that begin a line stay as well: they set the entries of an inner list apart.
readerParser.inline.ruler.at('newline', (state, silent) => {
  if (state.src.charAt(state.pos) !== '\n') return false;
  if (!silent) {
    state.pending = state.pending.trimEnd();
    state.push('softbreak', 'br', 0);
  }
  state.pos += 1;
  return true;
});

const toMarkdown = (stored: string) => {
  const escaped = stored.replace(/\/([_*])/g, '\\$1');
  return escaped.includes('/\\') ? escaped.replaceAll('\\\\', '/') : escaped;
};

/** The blocks of a text, as the preview draws them. */
export const parseBlocks = (stored: string) => previewParser.parse(toMarkdown(stored), {});

/** The runs of a text that is to be edited; only bold and italic are known. */
export const parseRuns = (stored: string) => readerParser.parseInline(toMarkdown(stored), {})[0]?.children ?? [];
