import { findPhoneNumbersInText, isSupportedCountry } from 'libphonenumber-js/max';
import { splitAround } from '../PvText/pieces';

/** Some countries have numbers like this, or like a span of dates. */
const hasDate = (text: string) => /(?<!\d)\d{1,2}\.\d{1,2}\.\d{4}\b/.test(text);

/** Finds the telephone numbers in a text, written as in the country or with a dialling code. */
export const splitByPhoneNumbers = (text: string, country = '') => {
  const region = country.toUpperCase();
  const defaultCountry = isSupportedCountry(region) ? region : undefined;
  const numbers = findPhoneNumbersInText(text, { defaultCountry })
    .map(({ startsAt: start, endsAt: end, number }) => ({
      text: text.slice(start, end),
      start,
      end,
      address: number.getURI(),
    }))
    .filter((found) => !hasDate(text.slice(0, found.start).split(/\s/).at(-1) + found.text));
  return splitAround(text, numbers);
};
