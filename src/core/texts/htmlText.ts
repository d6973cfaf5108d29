// The names of the characters from U+00A0 on, in their order.
const latin =
  'nbsp iexcl cent pound curren yen brvbar sect uml copy ordf laquo not shy reg macr deg plusmn sup2 sup3 acute micro para middot cedil sup1 ordm raquo frac14 frac12 frac34 iquest Agrave Aacute Acirc Atilde Auml Aring AElig Ccedil Egrave Eacute Ecirc Euml Igrave Iacute Icirc Iuml ETH Ntilde Ograve Oacute Ocirc Otilde Ouml times Oslash Ugrave Uacute Ucirc Uuml Yacute THORN szlig agrave aacute acirc atilde auml aring aelig ccedil egrave eacute ecirc euml igrave iacute icirc iuml eth ntilde ograve oacute ocirc otilde ouml divide oslash ugrave uacute ucirc uuml yacute thorn yuml'.split(
    ' ',
  );
const characters = new Map([
  ...latin.map((name, place) => [name, String.fromCharCode(0xa0 + place)] as const),
  ['amp', '&'],
  ['lt', '<'],
  ['gt', '>'],
  ['quot', '"'],
  ['apos', "'"],
  ['euro', '€'],
  ['ndash', '–'],
  ['mdash', '—'],
  ['lsquo', '‘'],
  ['rsquo', '’'],
  ['ldquo', '“'],
  ['rdquo', '”'],
  ['bull', '•'],
  ['hellip', '…'],
  ['oelig', 'œ'],
  ['OElig', 'Œ'],
]);

const readReference = (reference: string, decimal?: string, hexadecimal?: string, name = '') => {
  const code = decimal ? Number(decimal) : Number.parseInt(hexadecimal ?? '', 16);
  return code <= 0x10ffff ? String.fromCodePoint(code) : (characters.get(name) ?? reference);
};

/** Puts the characters in place of their names and numbers. */
export const decodeHtml = (html: string) => html.replace(/&(?:#(\d+)|#x([\da-f]+)|(\w+));/gi, readReference);

const tag = /<([!?]|\/?[a-z][\w:-]*(?=\s|\/?>))[^>]*>/gi;

/** The words of a text that the server keeps as HTML; those between two signs, as in "1 < 2 > 0", stay. */
export const stripHtmlTags = (html?: string | null) => decodeHtml((html ?? '').replace(tag, ''));

/** The same, where each paragraph and each entry of a list still begins a line. */
export const readHtmlLines = (html?: string | null) =>
  stripHtmlTags(html?.replace(/\s*<(br|\/p|\/div|\/li|\/h\d)\b[^>]*>\s*/gi, '\n'));
