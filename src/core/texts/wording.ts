import { t } from '~/translations';

export const capitalize = (text?: string) => (text ? text.charAt(0).toUpperCase() + text.slice(1) : '');
export const decapitalize = (text?: string) => (text ? text.charAt(0).toLowerCase() + text.slice(1) : '');

/** A word within a sentence. German writes nouns with a capital wherever they stand. */
export const toWord = (text: string) => (t('LANG') === 'de' ? text : text.toLowerCase());

/** "Mon"; German has two letters for it: "Mo". */
export const shortenWeekday = (name = '') => name.slice(0, t('LANG') === 'de' ? 2 : 3);

/** The beginning of a text, without the half of an emoji that may stand at its end. */
export const takeStart = (text: string, length: number) => text.slice(0, length).replace(/[\uD800-\uDBFF]$/, '');

export const subStr = (text = '', maximum: number) => (text.length > maximum ? `${takeStart(text, maximum)}...` : text);

const accents: [RegExp, string][] = [
  [/[àâä]/g, 'a'],
  [/[éèêë]/g, 'e'],
  [/[îïì]/g, 'i'],
  [/[ôöò]/g, 'o'],
  [/[ùüû]/g, 'u'],
  [/[ýŷÿỳ]/g, 'y'],
];

/** The form in which texts are compared with what the user searches. */
export const cleanSearchText = (text: string) =>
  accents.reduce((clean, [accented, plain]) => clean.replace(accented, plain), text.toLowerCase());

/** French sets its double punctuation marks apart from the word. */
export const getPunctuationRule = (mark: string) => (t('LANG') === 'fr' ? ` ${mark}` : mark);

/** "Quantity: 3". */
export const withLabel = (label: string, value: string | number) => `${label}${getPunctuationRule(':')} ${value}`;

/** A server's text in the interface language, else in English: such records name a field for each language. */
export const getTextForLang = (record?: Record<string, unknown> | null, prefix = '') => {
  if (!record) return '';
  const names = [t('LANG'), 'en'].flatMap((language) => [prefix + language, prefix + capitalize(language)]);
  return names.map((name) => record[name]).find((text): text is string => typeof text === 'string' && text !== '');
};

/** "U+1F3E2", or several joined by hyphens, as the character. */
export const parseUnicodeToEmoji = (code: string) => {
  const points = code.split('-').map((part) => Number.parseInt(part.replace('U+', ''), 16));
  return points.every((point) => point <= 0x10ffff) ? String.fromCodePoint(...points) : '';
};
