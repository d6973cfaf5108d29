import { declareLanguage, deviceLanguage, forbidRightToLeft } from '~/platform/locale';
import type { Locale } from './row';
import { translationTables } from './tables';

/** American English serves devices set to exactly that, and all whose language is none of ours. */
export const localeFor = (deviceTag: string): Locale => {
  const tag = deviceTag === 'en-US' ? deviceTag : deviceTag.slice(0, 2);
  return Object.hasOwn(translationTables, tag) ? (tag as Locale) : 'en-US';
};

forbidRightToLeft();

/** The language of this run: a change in the device's settings counts from the next start. */
export const locale = localeFor(deviceLanguage());
declareLanguage(locale);
