const readMember = (item: unknown, keyPath: string) =>
  keyPath
    .split('.')
    .reduce<unknown>((value, key) => (value as Record<string, unknown> | null | undefined)?.[key], item);

/** A list with the item in the place of the first one whose member has the value; others with that value go. */
export const replaceItem = <Item>(list: readonly Item[], keyPath: string, value: unknown, item: Item) => {
  const isOther = (other: Item) => readMember(other, keyPath) !== value;
  const place = list.findIndex((other) => !isOther(other));
  if (place < 0) return [...list];
  return [...list.slice(0, place), item, ...list.slice(place).filter(isOther)];
};
