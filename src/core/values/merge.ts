/** Members in one order: servers and forms have them in their own. */
const sortMembers = (_name: string, value: unknown) =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
    ? Object.fromEntries(Object.entries(value).sort(([one], [other]) => (one < other ? -1 : 1)))
    : value;
const isSame = (a: unknown, b: unknown) => JSON.stringify(a, sortMembers) === JSON.stringify(b, sortMembers);

/**
 * For a form that saves a record whole, which others may change meanwhile. Made when the form opens, it gives what each
 * press saves: the user's word where they have changed something, and what is there `now` everywhere else. Where nobody
 * knows that, the form is saved as it is. Members that only make sense together, such as a start and an end, are all taken
 * from the one or the other.
 */
export const createMerger = <Values extends object>(opened: Values, together: readonly (keyof Values)[] = []) => {
  /** Stays the user's when it is taken back: an earlier press may have saved it, though nobody heard of that. */
  const own = new Set<keyof Values>();
  return (edited: Values, now?: Values | null): Values => {
    // What the user has emptied may be missing.
    for (const name of Object.keys({ ...opened, ...edited }) as (keyof Values)[]) {
      if (!isSame(edited[name], opened[name])) own.add(name);
    }
    if (together.some((name) => own.has(name))) for (const name of together) own.add(name);
    const words = Object.fromEntries([...own].map((name) => [name, edited[name]])) as Partial<Values>;
    return now ? { ...now, ...words } : edited;
  };
};

/**
 * The same for a list that is saved whole. What others have added comes last; what they have deleted goes, unless the
 * user has changed it.
 */
export const createListMerger = <Item extends object>(
  opened: readonly Item[],
  keyOf: (item: Item) => unknown,
  together?: readonly (keyof Item)[],
) => {
  const find = (list: readonly Item[], key: unknown) => list.find((item) => keyOf(item) === key);
  const mergers = new Map(opened.map((item) => [keyOf(item), createMerger(item, together)]));
  const own = new Set<unknown>();
  return (edited: readonly Item[], now?: readonly Item[] | null): Item[] => {
    const changed = edited.filter((item) => !isSame(item, find(opened, keyOf(item))));
    const deleted = opened.filter((item) => !find(edited, keyOf(item)));
    for (const item of [...changed, ...deleted]) own.add(keyOf(item));
    // Each item's merger hears of the press, also when nobody knows what is there.
    const kept = edited.flatMap((item) => {
      const key = keyOf(item);
      const present = now && find(now, key);
      if (!own.has(key)) return present ?? [];
      return mergers.get(key)?.(item, present) ?? { ...present, ...item };
    });
    const isTheirs = (key: unknown) => !own.has(key) && !find(edited, key);
    return now ? [...kept, ...now.filter((item) => isTheirs(keyOf(item)))] : [...edited];
  };
};
