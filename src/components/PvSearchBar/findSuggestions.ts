import { cleanSearchText } from '~/core/texts';

/** The proposals that contain the text, whatever its case and accents; none once the first of them is typed out. */
export const findSuggestions = (suggestions: readonly string[], text: string) => {
  if (!text) return [];
  const found = suggestions.filter((suggestion) => cleanSearchText(suggestion).includes(cleanSearchText(text)));
  return found[0] === text ? [] : found;
};
