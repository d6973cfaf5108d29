import { Meteor } from '../meteor';
import type { CollectionName } from '../meteor/documents';
import { Pager } from './Pager';
import type { PagerParameters } from './types';

/** The documents of a publication's first page, as the server has them now. */
export const readNewest = async <N extends CollectionName>(collection: N, parameters: PagerParameters) => {
  const pager = new Pager(parameters);
  try {
    await pager.loadNextPage();
    if (pager.hasFailed()) throw new Error(`The newest of ${parameters.subscription} were not read`);
    const documents = Meteor.rawCollection(collection);
    return pager.getIndexes().flatMap(({ itemId, removed }) => (removed ? [] : (documents[itemId] ?? [])));
  } finally {
    pager.stop().catch(() => undefined); // the server takes its entries back when it can
  }
};
