import { DeleteSingleVisitDocument, DeleteUpcomingVisitsDocument } from '~/graphql';
import { ApolloClient } from '~/server/graphql';
import { updateListOfVisitsAfterDeletion } from './shownVisitLists';
import type { VisitDay } from './visitRules';

/** Takes out the day of a visit, or also those that follow. */
export const deleteVisit = (visit: VisitDay, isSingleVisit: boolean) => {
  const variables = { condoId: visit.condoId ?? '', visitId: visit._id, day: visit.startDate };
  const update = updateListOfVisitsAfterDeletion(visit);
  const { Client } = ApolloClient;
  return isSingleVisit
    ? Client.mutate({ mutation: DeleteSingleVisitDocument, variables, update })
    : Client.mutate({ mutation: DeleteUpcomingVisitsDocument, variables, update });
};
