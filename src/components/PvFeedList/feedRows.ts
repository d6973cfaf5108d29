import type { IndexEntry } from '~/server/pagedPublications';
import type { FeedState } from './Feed';

/** Rows that stand above the entries, under a title or without one. */
export interface PrependedGroup {
  title?: string;
  data?: readonly object[];
}

/** An entry as its row gets it. */
export interface FeedItem extends IndexEntry {
  prev?: IndexEntry;
  next?: IndexEntry;
  /** Nothing follows, here or on the server. */
  last?: boolean;
}

export type FeedRow = { key: string } & ({ title: string } | { item: object });

const prepend = (groups: readonly PrependedGroup[], hasEntries: boolean): FeedRow[] => {
  const isTitled = typeof groups[0]?.title === 'string';
  return groups
    .filter(({ data }) => hasEntries || data)
    .flatMap(({ title = 'SECTION', data = [] }, place) => [
      ...(isTitled ? [{ key: `section ${place}`, title }] : []),
      ...data.map((item, index) => ({ key: `prepended ${place} ${index}`, item })),
    ]);
};

type Shown = Pick<FeedState, 'current' | 'news' | 'revealedIds'>;

/** The entries that have rows: what is gone has none, and what has come anew stands above only. */
export const findEntries = ({ current, news, revealedIds }: Shown, autoreload = false) => {
  const isRevealed = ({ itemId }: IndexEntry) => autoreload || revealedIds.has(itemId);
  const isPresent = ({ removed }: IndexEntry) => !removed;
  const fresh = news.filter((entry) => isPresent(entry) && isRevealed(entry));
  const latest = new Map([...news].reverse().map((entry) => [entry.itemId, entry]));
  const outdated = new Set([
    ...[...latest.values()].filter((entry) => !isPresent(entry)).map(({ itemId }) => itemId),
    ...fresh.map(({ itemId }) => itemId),
  ]);
  return {
    entries: [...fresh, ...current.filter((entry) => isPresent(entry) && !outdated.has(entry.itemId))],
    /** How many wait for the user to ask for them. */
    waiting: news.filter((entry) => isPresent(entry) && !isRevealed(entry)).length,
  };
};

export const composeRows = (
  entries: readonly IndexEntry[],
  isComplete: boolean,
  groups: readonly PrependedGroup[] = [],
): FeedRow[] => [
  ...prepend(groups, entries.length > 0),
  ...entries.map((entry, index) => {
    const next = entries[index + 1];
    const item: FeedItem = { ...entry, prev: entries[index - 1], next, last: !next && isComplete };
    return { key: entry.itemId, item };
  }),
];
