/** A label in several languages, under the names that records of the servers have for them. */
export const asLabels = (words: Record<string, string>) =>
  Object.fromEntries(Object.entries(words).map(([language, text]) => [`value-${language}`, text]));
