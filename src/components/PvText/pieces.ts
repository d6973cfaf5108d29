import { linkifyit } from 'linkify-it';

export interface TextLink {
  /** The exact text to find. */
  link: string;
  onPress: () => void;
}

interface Piece {
  text: string;
  /** Where the piece stands in the whole text. */
  start: number;
}
export interface PressablePiece extends Piece {
  onPress?: () => void;
}
export interface AddressPiece extends Piece {
  address?: string;
}

/** Finds each link once, in the order of the list: one can only follow the link before it. */
export const splitByLinks = (text: string, links: readonly Partial<TextLink>[]) => {
  const pieces: PressablePiece[] = [];
  let position = 0;
  for (const { link, onPress } of links) {
    const start = link && onPress ? text.indexOf(link, position) : -1;
    if (!link || start < 0) continue;
    pieces.push({ text: text.slice(position, start), start: position }, { text: link, start, onPress });
    position = start + link.length;
  }
  pieces.push({ text: text.slice(position), start: position });
  return pieces.filter((piece) => piece.text);
};

const finder = linkifyit({ fuzzyLink: true });

/** Finds the web and e-mail addresses in a text. */
export const splitByAddresses = (text: string) => {
  const pieces: AddressPiece[] = [];
  let position = 0;
  for (const { index, lastIndex, text: found, url } of finder.match(text) ?? []) {
    pieces.push({ text: text.slice(position, index), start: position });
    pieces.push({ text: found.replaceAll('mailto:', ''), start: index, address: url });
    position = lastIndex;
  }
  pieces.push({ text: text.slice(position), start: position });
  return pieces.filter((piece) => piece.text);
};
