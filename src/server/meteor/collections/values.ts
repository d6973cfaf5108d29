export type Fields = Record<string, unknown>;

export const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && !(value instanceof Date);

/** Equality of what the server can send. */
export const isEqual = (a: unknown, b: unknown): boolean => {
  if (a === b) return true;
  if (a instanceof Date && b instanceof Date) return a.getTime() === b.getTime();
  if (Array.isArray(a) && Array.isArray(b)) {
    return a.length === b.length && a.every((value, index) => isEqual(value, b[index]));
  }
  if (!isRecord(a) || !isRecord(b)) return false;
  const names = Object.keys(a);
  return names.length === Object.keys(b).length && names.every((name) => name in b && isEqual(a[name], b[name]));
};

/** The server's order of kinds: missing and null first, then numbers, texts, records, lists, flags, dates. */
const kindOf = (value: unknown) => {
  if (value === undefined || value === null) return 0;
  if (value instanceof Date) return 6;
  if (Array.isArray(value)) return 4;
  return { number: 1, string: 2, object: 3, boolean: 5 }[typeof value as string] ?? 7;
};
export const isSameKind = (a: unknown, b: unknown) => kindOf(a) === kindOf(b);

export const compare = (a: unknown, b: unknown) => {
  if (!isSameKind(a, b)) return kindOf(a) - kindOf(b);
  const [first, second] = [a as number, b as number]; // texts, flags and dates compare like numbers
  if (first < second) return -1;
  return first > second ? 1 : 0;
};

/** What dates and milliseconds have in common: a bound may be the one where the documents hold the other. */
export const toInstant = (value: unknown) => (value instanceof Date ? value.getTime() : value);
