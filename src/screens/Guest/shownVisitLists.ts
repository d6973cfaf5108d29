import type { GetListOfVisitsQueryVariables, VisitStatusFragment } from '~/graphql';

interface ShownList {
  /** Under which the list finds its visits in the cache. */
  variables: GetListOfVisitsQueryVariables;
  merge: (status: VisitStatusFragment) => void;
}

/** The lists of visits that are open, the topmost last: the home's, and a guest's own over it. */
const lists: { current: ShownList }[] = [];

/** Forms and status changes act on this list until the function that it gives is called. */
export const showVisitList = (list: { current: ShownList }) => {
  lists.push(list);
  return () => {
    lists.splice(lists.indexOf(list), 1);
  };
};

export const getVisitListVariables = () => lists.at(-1)?.current.variables;
export const updateVisitStatuses = (status: VisitStatusFragment) => lists.at(-1)?.current.merge(status);
