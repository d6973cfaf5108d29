// Runs in the page of the post editor: keeps its hashtags marked, and tells which one is being written.
const Inline = Quill.import('blots/inline');
const Delta = Quill.import('delta');

class HashtagBlot extends Inline {
  static blotName = 'hashtag';
  static tagName = 'span';
  static className = 'hashtag';

  constructor(node, word) {
    super(node);
    if (word) node.dataset.word = word;
  }

  static formats(node) {
    return node.dataset.word;
  }

  /** The mark stays in its place while the word grows: phones lose the text that they are composing otherwise. */
  format(name, value) {
    if (name === 'hashtag' && value) this.domNode.dataset.word = value;
    else super.format(name, value);
  }
}
Quill.register(HashtagBlot);

const textOf = ({ ops }) => ops.map(({ insert }) => (typeof insert === 'string' ? insert : ' ')).join('');

/** Each "#" with the letters and digits after it, accented ones included. */
const extractTag = (text) =>
  [...text.matchAll(/#([A-Za-z0-9\u00C0-\u024F]+)/g)].map(({ 0: tag, 1: word, index }) => ({
    tag,
    word,
    start: index,
    end: index + tag.length,
  }));

/** The same contents, where every hashtag has its word as its format, and nothing else has one. */
const markHashtags = (contents) => {
  const text = textOf(contents);
  const marks = new Delta();
  let place = 0;
  for (const { word, start, end } of extractTag(text)) {
    marks.retain(start - place, { hashtag: null }).retain(end - start, { hashtag: word });
    place = end;
  }
  return contents.compose(marks.retain(text.length - place, { hashtag: null }));
};

const findWrittenTag = () => {
  const range = quill.getSelection();
  return (
    range && extractTag(textOf(quill.getContents())).find(({ start, end }) => start < range.index && range.index <= end)
  );
};

let toldTag = '';
let toldPlace = 0;
const tellHashtag = () => {
  const { tag = '', start = toldPlace } = findWrittenTag() ?? {};
  if (tag !== toldTag) tell('hashtag', tag);
  toldTag = tag;
  toldPlace = start;
};

const update = () => {
  const contents = quill.getContents();
  const marked = markHashtags(contents);
  // In a long text the exact difference takes longer than a key press should.
  if (JSON.stringify(marked) !== JSON.stringify(contents)) quill.updateContents(contents.diff(marked));
};

let isComposing = false;
quill.root.addEventListener('compositionstart', () => {
  isComposing = true;
});
quill.root.addEventListener('compositionend', () => {
  isComposing = false;
  setTimeout(update);
});
quill.on('text-change', () => {
  if (!isComposing) update();
});
quill.on('editor-change', tellHashtag);

commands.getContents = () => {
  quill.update();
  return markHashtags(quill.getContents());
};

/**
 * Puts the word in place of the hashtag for which it was chosen. The application is heard a moment after the press: what
 * was typed meanwhile stays, behind the word.
 */
commands.insertHashtag = (word, tag) => {
  quill.focus();
  if (!tag || !textOf(quill.getContents()).startsWith(tag, toldPlace)) return;
  const typedSince = Math.max(quill.getSelection().index - toldPlace - tag.length, 0);
  quill.updateContents(
    new Delta().retain(toldPlace).insert(`#${word}`, { hashtag: word }).insert(' ').delete(tag.length),
    'user',
  );
  quill.setSelection(toldPlace + word.length + 2 + typedSince);
};

// A pasted text keeps what readers of the post will see of it.
const shown = ['bold', 'italic', 'link', 'list', 'indent'];
quill.clipboard.addMatcher(Node.ELEMENT_NODE, (_, pasted) =>
  pasted.reduce((kept, { insert, attributes = {} }) => {
    const formats = Object.entries(attributes).filter(([name]) => shown.includes(name));
    return typeof insert === 'string' ? kept.insert(insert, Object.fromEntries(formats)) : kept;
  }, new Delta()),
);
