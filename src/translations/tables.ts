import type { Locale, Value } from './row';
import { findRow } from './rows';

/** A language's column of the rows, read in place. */
const tableOf = (locale: Locale) => ({
  has: (key: string) => findRow(key) !== undefined,
  get: (key: string): Value | undefined => {
    const row = findRow(key);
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
