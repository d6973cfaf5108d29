import { findPhoneNumbersInText, isSupportedCountry } from 'libphonenumber-js/max';

interface Piece {
  text: string;
  /** Where it stands in the whole text. */
  start: number;
  address?: string;
}

/** Some countries have numbers like this. */
const isDate = (text: string) => /^\d{1,2}\.\d{1,2}\.\d{4}\b/.test(text);

/** Finds the telephone numbers in a text, written as in the country or with a dialling code. */
export const splitByPhoneNumbers = (text: string, country = '') => {
  const region = country.toUpperCase();
  const defaultCountry = isSupportedCountry(region) ? region : undefined;
  const pieces: Piece[] = [];
  let position = 0;
  for (const { startsAt, endsAt, number } of findPhoneNumbersInText(text, { defaultCountry })) {
    const found = text.slice(startsAt, endsAt);
    if (isDate(found)) continue;
    pieces.push({ text: text.slice(position, startsAt), start: position });
    pieces.push({ text: found, start: startsAt, address: number.getURI() });
    position = endsAt;
  }
  pieces.push({ text: text.slice(position), start: position });
  return pieces.filter((piece) => piece.text);
};
