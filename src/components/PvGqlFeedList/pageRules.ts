import type { PagedList } from '~/server/graphql';

interface Identified {
  _id: string;
}

interface View<Item> {
  isSearching: boolean;
  /** Only a pinned item with this id stands first. */
  hideUserPin?: string;
  filter?: (item: Item) => boolean;
}

/** What the pages read so far show: the pinned item first, unless it is a search that chose the items. */
export const findItems = <Item extends Identified>(list: PagedList<Item>, view: View<Item>): Item[] => {
  const { isSearching, hideUserPin, filter = () => true } = view;
  const items = [...(list.page?.items ?? [])];
  const pinned = list.pinned?.pinned;
  const isFirst = pinned && !isSearching && (hideUserPin === undefined || hideUserPin === pinned._id);
  return (isFirst ? [pinned, ...items.filter(({ _id }) => _id !== pinned._id)] : items).filter(filter);
};

/** Where the next page begins; nothing at the end. */
export const findNextCursor = ({ count, page }: PagedList, pageSize = 20) =>
  (count ?? pageSize) < pageSize ? undefined : page?.data?.endCursor || undefined;
