import { isRecord } from './values';

/** Whether a null says nothing: of a member by its name, of an entry by the name of its list. */
type IsGap = (name: string, isEntry: boolean) => boolean;

const hasNull = (value: unknown): boolean => {
  if (Array.isArray(value)) return value.some(hasNull);
  if (isRecord(value) && !(value instanceof Uint8Array)) return Object.values(value).some(hasNull);
  return value === null;
};

const clean = (value: unknown, isGap: IsGap, list: string): unknown => {
  // Looked for first, so that what is complete is neither copied nor changed.
  if (!hasNull(value)) return value;
  if (Array.isArray(value)) {
    return value.filter((entry) => entry !== null || !isGap(list, true)).map((entry) => clean(entry, isGap, list));
  }
  if (!isRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).flatMap(([name, member]) =>
      member === null && isGap(name, false) ? [] : [[name, clean(member, isGap, name)]],
    ),
  );
};

/**
 * What a server sent, without the nulls that it holds in place of nothing: a default (`= []`) covers only what is missing.
 * Not for what goes back to the server as it came.
 */
export const withoutNulls = <Value>(value: Value, isGap: IsGap = () => true) => clean(value, isGap, '') as Value;
