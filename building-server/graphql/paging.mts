import { idOf } from '../building/ids.mts';

interface Request {
  cursor?: string | null;
  pageSize?: number | null;
}

/**
 * One page of a list. `name` is what sets the list apart, such as its building and its search: all pages of a list, and
 * the list at any later time, have one identity.
 */
export const pageOf = <Item extends { _id: string }>(name: unknown[], items: Item[], { cursor, pageSize }: Request) => {
  const start = cursor ? items.findIndex(({ _id }) => _id === cursor) + 1 || items.length : 0;
  const page = items.slice(start, start + (pageSize ?? 20));
  return {
    _id: idOf(JSON.stringify(name)),
    count: items.length,
    page: { items: page, data: { startCursor: page[0]?._id, endCursor: page.at(-1)?._id } },
  };
};
