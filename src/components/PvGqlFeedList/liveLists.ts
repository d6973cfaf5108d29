import type { ListUpdateItem } from '~/server/graphql';
import type { RowListHandle } from '../RowList';

export interface LiveList {
  /** The server's type and id: lists that have both in common show the same list of the cache. */
  typename?: string;
  id?: string;
  update(change: ListUpdateItem): void;
  refetch(): unknown;
  drawn: RowListHandle;
}

/** Those on the screens, the one that was drawn last at the end. */
const lists: LiveList[] = [];

const remove = (list: LiveList) => {
  const place = lists.indexOf(list);
  if (place >= 0) lists.splice(place, 1);
};

/** Called at each drawing; the answered function takes the list away. */
export const keepLive = (list: LiveList) => {
  remove(list);
  lists.push(list);
  return () => remove(list);
};

/** Of the lists that show the same one of the cache, one changes it for all. */
export const isLeading = (list: LiveList) =>
  lists.find(({ typename, id }) => typename === list.typename && id === list.id) === list;

/** Changes the lists of a type without asking the server. */
export const updateQuery = (typename: string, change: ListUpdateItem) => {
  for (const list of lists.filter((one) => one.typename === typename && isLeading(one))) list.update(change);
};

/** Reaches the list that was drawn last. */
export const pagerRef = {
  refetch: () => lists.at(-1)?.refetch(),
  scrollToTop: () => lists.at(-1)?.drawn.scrollToTop(),
  scrollToRow: (id: string, isAnimated?: boolean) => lists.at(-1)?.drawn.scrollToRow(id, isAnimated),
};
