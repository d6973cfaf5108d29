import { matchesSearch } from '../matchesSearch';

/** The proposals that contain the text, whatever its case and accents; none once the first of them is typed out. */
export const findSuggestions = (suggestions: readonly string[], text: string) => {
  if (!text) return [];
  const found = [...new Set(suggestions)].filter((suggestion) => matchesSearch(suggestion, text));
  return found[0] === text ? [] : found;
};
