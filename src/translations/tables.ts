import type { Locale, Value } from './row';
import { rows } from './rows';

/** A language's column of the rows, read in place: the languages that nobody asks for cost nothing. */
const tableOf = (locale: Locale) => ({
  has: (key: string) => Object.hasOwn(rows, key),
  get: (key: string): Value | undefined => {
    const row = Object.hasOwn(rows, key) ? rows[key] : undefined;
    return row?.[locale] ?? row?.en;
  },
});

export const translationTables = {
  en: tableOf('en'),
  'en-US': tableOf('en-US'),
  fr: tableOf('fr'),
  it: tableOf('it'),
  es: tableOf('es'),
  de: tableOf('de'),
  pt: tableOf('pt'),
} satisfies Record<Locale, unknown>;

/** British English, and with `has` the catalogue of all keys: it tells whether a server's error code has a text. */
export const enTranslations = translationTables.en;
