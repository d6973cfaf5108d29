import { sendDeletion } from '~/server/sendOnce';
import { CalendarService } from '../CalendarService';
import type { VisitOccurrence } from '../visitOccurrences';
import { readVisit, removeVisit } from '../visitService';
import { getNextDay } from './useVisitDetails';
import type { Deletion } from './visitChoices';

const findVisit = async ({ _id: visitViewId, date, visit }: VisitOccurrence, target: Deletion['target']) => {
  const found = await readVisit(visit?.condoId ?? '', visitViewId, 'no-cache');
  const next = found && getNextDay(found, date);
  return next && (target === 'current' ? next === date : next >= date) ? next : undefined;
};

/** Takes a visit out of its day, and out of all lists. */
export const deleteVisit = (visit: VisitOccurrence, { target, applyToAllGroup }: Deletion) => {
  const variables = { visitViewId: visit._id, day: visit.date, target, applyToAllGroup };
  return sendDeletion(
    () => removeVisit(variables),
    () => findVisit(visit, target),
    () => CalendarService.removeVisit(visit, target, applyToAllGroup),
  );
};
