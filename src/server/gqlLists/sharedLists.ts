import type { OperationVariables } from '@apollo/client';
import { ApolloClient } from '../graphql';
import { GqlList, type ListDocument, type ListOptions } from './GqlList';

/** A list that is used again so soon keeps its items. */
const restTime = 100;

interface SharedList<Item extends { _id: string }, Variables extends OperationVariables> {
  list: GqlList<Item, Variables>;
  /** Keeps the list until the answered function is called. */
  hold(): () => void;
}

/** By document, then by options. */
const shared = new Map<object, Map<string, unknown>>();

/** The list of the document with these options, the same for all who ask for it. */
export const shareList = <Item extends { _id: string }, Variables extends OperationVariables>(
  document: ListDocument<Item, Variables>,
  options: ListOptions<Variables>,
): SharedList<Item, Variables> => {
  const lists = shared.get(document) ?? new Map<string, unknown>();
  shared.set(document, lists);
  const key = JSON.stringify(options);
  const known = lists.get(key) as SharedList<Item, Variables> | undefined;
  if (known) return known;

  const list = new GqlList(ApolloClient.Client, document, options);
  let holders = 0;
  const dropUnheld = () => {
    if (holders > 0 || lists.get(key) !== entry) return;
    lists.delete(key);
    list.destroy();
  };
  const entry = {
    list,
    hold() {
      holders++;
      return () => {
        holders--;
        setTimeout(dropUnheld, restTime);
      };
    },
  };
  lists.set(key, entry);
  return entry;
};
