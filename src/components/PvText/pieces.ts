import { linkifyit } from 'linkify-it';

export interface TextLink {
  /** The exact text to find. */
  link: string;
  onPress: () => void;
}

export interface Piece {
  text: string;
  /** Where the piece stands in the whole text. */
  start: number;
  /** Opens when the piece is pressed. */
  address?: string;
  onPress?: () => void;
}

interface FoundPiece extends Piece {
  end: number;
}

/** The whole text in pieces: what was found in it, in its order, and what stands between. */
export const splitAround = (whole: string, found: readonly FoundPiece[]) => {
  const pieces: Piece[] = [];
  let position = 0;
  for (const { end, ...piece } of found) {
    pieces.push({ text: whole.slice(position, piece.start), start: position }, piece);
    position = end;
  }
  pieces.push({ text: whole.slice(position), start: position });
  return pieces.filter(({ text }) => text);
};

/** Finds each link once, in the order of the list: one can only follow the link before it. */
export const splitByLinks = (text: string, links: readonly Partial<TextLink>[]) => {
  const found: FoundPiece[] = [];
  for (const { link, onPress } of links) {
    const start = link && onPress ? text.indexOf(link, found.at(-1)?.end) : -1;
    if (link && start >= 0) found.push({ text: link, start, end: start + link.length, onPress });
  }
  return splitAround(text, found);
};

const finder = linkifyit({ fuzzyLink: true });

/** Finds the web and e-mail addresses in a text. */
export const splitByAddresses = (whole: string) => {
  const found = (finder.match(whole) ?? []).map(({ index, lastIndex, text, url }) => {
    return { text: text.replaceAll('mailto:', ''), start: index, end: lastIndex, address: url };
  });
  return splitAround(whole, found);
};
