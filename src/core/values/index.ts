/** A copy that shares nothing with the original; records keep their kind. */
export const deepCopy = <Value>(value: Value): Value => {
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) return value.map(deepCopy) as Value;
  if (value instanceof Date) return new Date(value) as Value;
  const members = Object.getOwnPropertyDescriptors(value);
  for (const member of Object.values<PropertyDescriptor>(members)) {
    if ('value' in member) member.value = deepCopy(member.value);
  }
  return Object.create(Object.getPrototypeOf(value), members);
};

/** Compares the members of two records, or the items of two lists, one by one but not what is inside them. */
export const isEqual = (a: unknown, b: unknown) => {
  const isRecord = (value: unknown): value is Record<string, unknown> =>
    typeof value === 'object' && value !== null && !(value instanceof Date);
  if (!isRecord(a) || !isRecord(b)) return a === b;
  const keys = Object.keys(a);
  return keys.length === Object.keys(b).length && keys.every((key) => Object.hasOwn(b, key) && a[key] === b[key]);
};

/** Keeps the first of the items that read the same as JSON. */
export const removeDuplicates = <Item>(list: readonly Item[]): Item[] => {
  const items = new Map<string, Item>();
  for (const item of list) {
    const text = JSON.stringify(item);
    if (!items.has(text)) items.set(text, item);
  }
  return [...items.values()];
};

export const objectFilter = <Value>(record: Record<string, Value>, test: (value: Value) => boolean) =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => test(value)));

/** Moves the first item to the end or, backwards, the last one to the front. */
export const arrayRotateOneItem = <Item>(list: readonly Item[], backwards = false) =>
  backwards ? [...list.slice(-1), ...list.slice(0, -1)] : [...list.slice(1), ...list.slice(0, 1)];

/** Takes the item out of the list, or adds it. */
export const toggleValue = <Item>(list: readonly Item[], item: Item) =>
  list.includes(item) ? list.filter((other) => other !== item) : [...list, item];

export const intersectionInTwoArrays = <Item>(a: readonly Item[], b: readonly Item[]) =>
  a.filter((item) => b.includes(item));

/**
 * In milliseconds: a mouse that presses something, and so leaves a field, is up again by then. What the field moves or
 * folds away before that would slip from under it, and the press would be lost.
 */
export const mousePressTime = 300;

export const wait = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

const shortestPause = 1000;
const longestPause = 60_000;

/** Tries again until it gives true, after growing pauses: spread at random, since many devices wait for the same server. */
export const tryUntilDone = async (attempt: () => Promise<boolean>) => {
  for (let pause = shortestPause; !(await attempt()); pause = Math.min(2 * pause, longestPause)) {
    await wait(pause * (0.5 + Math.random() / 2));
  }
};
