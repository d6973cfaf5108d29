import { takeStart } from '~/core/texts';

/** Longer texts are folded. */
const limit = 200;

const address = /https?:\/\/(www\.)?[-\w@:%.+~#=]{1,256}\.[a-z0-9()]{1,6}\b[-\w()@:%+.~#?&/=]*/gi;

/** Bold and italic markers, where they begin or end something: inside a word they are part of it. */
const markers = /(?<!\w)_+(?=[^\s_])|(?<=[^\s_])_+(?!\w)|\*\*/g;

/** Closes what a cut left open. */
export const cleanMarkdownText = (text: string) => {
  const open: string[] = [];
  const withoutLiterals = text.replace(/\/[_*]/g, 'xx');
  for (const [marker] of withoutLiterals.matchAll(markers)) {
    const start = open.lastIndexOf(marker);
    if (start < 0) open.push(marker);
    else open.length = start;
  }
  return text + open.reverse().join('');
};

const cut = (text: string, length: number) => {
  let end = length;
  while (/[_*/][_*]/.test(text.slice(end - 1, end + 1))) end += 1; // not within a marker
  return end < text.length ? cleanMarkdownText(`${takeStart(text, end)}...`) : text;
};

/** The beginning of a long text; an address at the cut stays whole. */
export const cutTextWithLink = (text: string) => {
  const crossing = [...text.matchAll(address)].find(
    ({ index, 0: found }) => index <= limit && index + found.length > limit,
  );
  return cut(text, crossing ? crossing.index + crossing[0].length : limit);
};

/** The beginning that cards show; it ends behind the first link, if there is one. */
export const cutForFeed = (text: string) => {
  if (text.length < limit) return text;
  const endOfLink = text.includes('[') ? text.indexOf(')') + 1 : 0;
  return cut(text, endOfLink || limit).trim();
};
