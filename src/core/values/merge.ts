const isSame = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b);

/**
 * What is saved of a record that others may have changed since the user opened it: the user's words where they have
 * changed something, and the others' everywhere else. Members that only make sense together, such as a start and an end,
 * are all taken from the one or the other.
 */
export const mergeRecord = <Values extends object>(
  opened: Values,
  edited: Values,
  now: Values,
  together: readonly (keyof Values)[] = [],
): Values => {
  const isChanged = (key: keyof Values) => !isSame(edited[key], opened[key]);
  const isOwn = (key: keyof Values) => (together.includes(key) ? together.some(isChanged) : isChanged(key));
  const own = Object.entries(edited).filter(([key]) => isOwn(key as keyof Values));
  return { ...edited, ...now, ...(Object.fromEntries(own) as Partial<Values>) };
};

/**
 * The same for a list that is saved whole. What others have added comes last; what they have deleted goes, unless the
 * user has changed it.
 */
export const mergeList = <Item extends object>(
  opened: readonly Item[],
  edited: readonly Item[],
  now: readonly Item[],
  keyOf: (item: Item) => unknown,
  together?: readonly (keyof Item)[],
): Item[] => {
  const find = (list: readonly Item[], item: Item) => list.find((other) => keyOf(other) === keyOf(item));
  const added = now.filter((item) => !find(opened, item));
  /** What the user has added may be there since an earlier press whose answer got lost. */
  const findAdded = (item: Item) => added.find((other) => isSame({ ...other, ...item }, other));
  const kept = edited.flatMap((item) => {
    const before = find(opened, item);
    const present = find(now, item);
    if (!before) return findAdded(item) ?? item;
    if (!present) return isSame(before, item) ? [] : item;
    return isSame(before, item) ? present : mergeRecord(before, item, present, together);
  });
  return [...kept, ...added.filter((item) => !find(kept, item))];
};
