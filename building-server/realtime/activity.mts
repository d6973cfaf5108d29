import type { Row } from '../building/building.mts';
import type { Caller } from './feature.mts';
import { listOf, type PagedList } from './pagedLists.mts';
import type { Documents } from './sentDocuments.mts';

/** The kinds of cards that the activity feed knows. */
type Module = 'ads' | 'forum' | 'incidents' | 'informations' | 'users';

interface Source<R extends Row> {
  module: Module;
  /** What the caller may see in these buildings. */
  find(caller: Caller, condoIds: string[]): R[];
  /** The documents that the cards read. */
  describe(caller: Caller, shown: R[]): Documents;
}
type Dated = Row & { createdAt: Date };

const sources: ((caller: Caller, condoIds: string[]) => PagedList)[] = [];

/** Puts a feature's things between the others of the activity feed. */
export const joinActivity = <R extends Dated>({ module, find, describe }: Source<R>) => {
  sources.push((caller, condoIds) =>
    listOf(
      find(caller, condoIds),
      (shown) => describe(caller, shown),
      ({ createdAt }) => ({ module, date: createdAt }),
    ),
  );
};

const join = (all: Documents[]): Documents => {
  const joined: Record<string, Row[]> = {};
  for (const [collection, documents] of all.flatMap(Object.entries)) {
    joined[collection] = [...(joined[collection] ?? []), ...documents];
  }
  return joined;
};

/** What happened in some buildings, from the newest. */
export const listActivity = (caller: Caller, condoIds: string[]): PagedList => {
  const lists = sources.map((source) => source(caller, condoIds));
  return {
    entries: lists
      .flatMap(({ entries }) => entries)
      .sort((one, other) => (other.date as Date).getTime() - (one.date as Date).getTime()),
    documents: (isShown) => join(lists.map(({ documents }) => documents(isShown))),
  };
};
