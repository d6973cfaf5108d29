import type { ApolloCache } from '@apollo/client';
import {
  type CreateVisitNewMutation,
  type DeleteSingleVisitMutation,
  type DeleteUpcomingVisitsMutation,
  GetListOfVisitsDocument,
  type GetListOfVisitsQueryVariables,
  type NewVisitFragment,
  type UpdateSingleVisitNewMutation,
  type UpdateUpcomingVisitNewMutation,
} from '~/graphql';

type Variables = GetListOfVisitsQueryVariables;
type Visits = (NewVisitFragment | null | undefined)[];

/** The lists of visits that are open, each with what it asks for: a guest's own lies over the home's. */
const lists = new Set<{ current: Variables }>();

/** What is created, changed or deleted shows in this list until the function that it gives is called. */
export const showVisitList = (list: { current: Variables }) => {
  lists.add(list);
  return () => {
    lists.delete(list);
  };
};

/** Of each open list once; the cache knows their answers by them. */
export const getVisitListVariables = () => {
  const asked = new Set([...lists].map(({ current }) => JSON.stringify(current)));
  return [...asked].map((variables): Variables => JSON.parse(variables));
};

const changeLists = (cache: ApolloCache, change: (visits: NewVisitFragment[]) => Visits) => {
  for (const variables of getVisitListVariables()) {
    cache.updateQuery({ query: GetListOfVisitsDocument, variables }, (answer) => {
      const list = answer?.getListOfVisits;
      if (!list) return undefined;
      const items = change(list.items ?? []).filter((visit) => visit != null);
      return { ...answer, getListOfVisits: { ...list, items } };
    });
  }
};

const replaceVisit = (cache: ApolloCache, visitId: string, visits: Visits) =>
  changeLists(cache, (items) => items.flatMap((visit) => (visit._id === visitId ? visits : [visit])));

// For the option `update` of the mutations.

interface Answer<Data> {
  data?: Data | null;
}

export const updateListOfVisitsAfterCreation = (cache: ApolloCache, { data }: Answer<CreateVisitNewMutation>) => {
  const created = data?.createVisitNew;
  // A list that was just opened may have it already.
  changeLists(cache, (items) => [...items.filter(({ _id }) => _id !== created?._id), created]);
};

/** The changed days may have become a visit of their own, beside the rest of their series. */
export const updateListOfVisitsAfterModification =
  ({ _id }: Pick<NewVisitFragment, '_id'>) =>
  (cache: ApolloCache, { data }: Answer<Partial<UpdateSingleVisitNewMutation & UpdateUpcomingVisitNewMutation>>) => {
    const { oldVisit, newVisit } = data?.editSingleVisit ?? data?.editAllUpcomingVisits ?? {};
    if (newVisit) replaceVisit(cache, _id, [oldVisit, newVisit]);
  };

/** Some days of a series may be left. */
export const updateListOfVisitsAfterDeletion =
  ({ _id }: Pick<NewVisitFragment, '_id'>) =>
  (cache: ApolloCache, { data }: Answer<Partial<DeleteSingleVisitMutation & DeleteUpcomingVisitsMutation>>) => {
    const left = data?.deleteSingleVisit ?? data?.deleteUpcomingVisits;
    if (left) return replaceVisit(cache, _id, [left]);
    cache.evict({ id: cache.identify({ __typename: 'NewVisit', _id }) });
    cache.gc();
  };
