/*
 * Hands `sendDeletion` the mutation together with a way to look for what is still there.
 */
import { sendDeletion } from '~/server/sendOnce';
import { readVisit, removeDays, renewLists } from './guestService';
import { getVisitDays, type VisitDay } from './visitRules';

const findVisit = async ({ condoId, _id: visitId, startDate: day }: VisitDay, isSingleVisit: boolean) => {
  const visit = await readVisit(condoId ?? '', visitId);
  const [next] = getVisitDays(visit ? [visit] : [], day);
  // If the 16th was to go and the next day found is the 23rd, the 16th is gone. With the following
  // days included, any day found from there on still counts.
  return isSingleVisit && next?.startDate !== day ? undefined : next;
};

/** Takes out the day of a visit, or also those that follow. */
export const deleteVisit = (visit: VisitDay, isSingleVisit: boolean) => {
  const variables = { condoId: visit.condoId ?? '', visitId: visit._id, day: visit.startDate };
  return sendDeletion(
    () => removeDays(variables, isSingleVisit),
    () => {
      void renewLists();
      return findVisit(visit, isSingleVisit);
    },
  );
};
