import {
  CreateVisitNewDocument,
  GetListOfVisitsDocument,
  type NewVisitFragment,
  UpdateSingleVisitNewDocument,
  UpdateUpcomingVisitNewDocument,
} from '~/graphql';
import { ApolloClient } from '~/server/graphql';
import { updateListOfVisitsAfterCreation, updateListOfVisitsAfterModification } from '../shownVisitLists';
import { isRefusal } from './isRefusal';
import { isVisitChanged, type VisitValues, writeDayOfVisit, writeVisit } from './visitValues';

interface Sent {
  condoId: string;
  guestId: string;
  values: VisitValues;
  /** The ids of their files. */
  documents: string[];
}

/** The visit that an attempt has made whose answer was lost. */
const find = async ({ condoId, guestId, values }: Sent) => {
  const [year = 0, month = 0] = values.day.split('-').map(Number);
  const { data } = await ApolloClient.Client.query({
    query: GetListOfVisitsDocument,
    variables: { condoId, year, month, searchBy: { text: '' } },
    fetchPolicy: 'no-cache',
  });
  const visits = data?.getListOfVisits?.items ?? [];
  return visits.find((visit) => visit?.guestId === guestId && !isVisitChanged(values, visit));
};

const create = async ({ condoId, guestId, values, documents }: Sent) => {
  const { data } = await ApolloClient.Client.mutate({
    mutation: CreateVisitNewDocument,
    variables: { condoId, config: writeVisit(values, documents, guestId) },
    update: updateListOfVisitsAfterCreation,
  });
  if (!data?.createVisitNew) throw new Error('No visit was created');
};

/** Gives the function that plans the visit of a form, once, however many attempts that takes. */
export const createVisitPlanner = () => {
  let mayExist = false;
  return async (sent: Sent) => {
    const made = mayExist ? await find(sent) : undefined;
    const { Client } = ApolloClient;
    if (made) return updateListOfVisitsAfterCreation(Client.cache, { data: { createVisitNew: made } });
    try {
      await create(sent);
    } catch (error) {
      mayExist ||= !isRefusal(error);
      throw error;
    }
  };
};

/** Changes a visit on its day, or also on those that follow, and gives the id that it has there now. */
export const changeVisit = async (visit: NewVisitFragment, isSingleVisit: boolean, sent: Sent) => {
  const { condoId, guestId, values, documents } = sent;
  const target = { condoId, visitId: visit._id };
  const update = updateListOfVisitsAfterModification(visit);
  const { Client } = ApolloClient;
  const { data } = isSingleVisit
    ? await Client.mutate({
        mutation: UpdateSingleVisitNewDocument,
        variables: { ...target, config: writeDayOfVisit(values, documents) },
        update,
      })
    : await Client.mutate({
        mutation: UpdateUpcomingVisitNewDocument,
        variables: { ...target, config: writeVisit(values, documents, guestId) },
        update,
      });
  const answer = data && ('editSingleVisit' in data ? data.editSingleVisit : data.editAllUpcomingVisits);
  if (!answer?.newVisit) throw new Error('The visit was not changed');
  return answer.newVisit._id;
};
