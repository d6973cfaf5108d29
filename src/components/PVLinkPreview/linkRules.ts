import { decodeHtml, isWebAddress } from '~/core/texts';
import { splitByAddresses } from '../PvText/pieces';

/** The web addresses in a text that may be written in HTML, without the marks that stand around them. */
export const extractLinksFromHtml = (text: string) =>
  splitByAddresses(decodeHtml(text.replace(/<\/?[^>]+(>|$)/g, ' '))).flatMap((piece) =>
    piece.address && isWebAddress(piece.text) ? piece.text : [],
  );

/** Pictures are loaded over a secure connection. */
export const fixImageUri = (address?: string | null) => {
  if (!address) return '';
  return address.includes('https') ? address : address.replace('http', 'https');
};

/**
 * The link to preview: the stored one, else the first of the text, unless the author has dismissed it. A stored empty
 * text means that no preview is wanted.
 */
export const getLinkToShow = (links: readonly string[], dismissed: readonly string[], stored?: string | null) => {
  if (stored && !dismissed.includes(stored)) return stored;
  if (stored === '') return '';
  return links.find((link) => !dismissed.includes(link)) ?? '';
};
