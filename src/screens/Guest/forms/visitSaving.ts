import type { NewVisitFragment } from '~/graphql';
import { createChanger } from '~/server/changeOnce';
import { createSender } from '~/server/sendOnce';
import { addToLists, changeDay, changeFromDayOn, createVisit, readMonthOf, renewLists } from '../guestService';
import { isVisitChanged, type VisitValues, writeDayOfVisit, writeVisit } from './visitValues';

interface Sent {
  condoId: string;
  guestId: string;
  values: VisitValues;
  /** The ids of their files. */
  documents: string[];
}

const look = async ({ condoId, guestId, values }: Sent) => {
  const visits = await readMonthOf(condoId, values.day);
  return visits.filter((visit) => visit.guestId === guestId && !isVisitChanged(values, visit));
};

const create = ({ condoId, guestId, values, documents }: Sent) =>
  createVisit({ condoId, config: writeVisit(values, documents, guestId) });

/** Gives the function that plans the visit of a form, once, however many attempts that takes. */
export const createVisitPlanner = () => {
  const sendOnce = createSender<NewVisitFragment>();
  return async (sent: Sent) => {
    const made = await sendOnce({
      choice: [sent.guestId, sent.values],
      send: () => create(sent),
      look: () => look(sent),
      known: () => [], // the same visit twice is one too many
    });
    addToLists(made);
  };
};
export type VisitPlanner = ReturnType<typeof createVisitPlanner>;

const change = ({ _id: visitId }: NewVisitFragment, isSingleVisit: boolean, sent: Sent) => {
  const { condoId, guestId, values, documents } = sent;
  return isSingleVisit
    ? changeDay({ condoId, visitId, config: writeDayOfVisit(values, documents) })
    : changeFromDayOn({ condoId, visitId, config: writeVisit(values, documents, guestId) });
};

/** Gives the function that changes a visit on its day, or also on those that follow, and gives what it is there now. */
export const createVisitChanger = (
  visit: NewVisitFragment,
  isSingleVisit: boolean,
  merge?: (visit: NewVisitFragment, sent: Sent) => Promise<Sent>,
) =>
  createChanger<NewVisitFragment, Sent>(visit, {
    merge,
    send: (current, sent) => change(current, isSingleVisit, sent),
    async look(sent) {
      const values = isSingleVisit ? { ...sent.values, recurrence: null } : sent.values;
      const found = await look({ ...sent, values });
      if (found.length > 0) {
        await renewLists(); // they show what is left of the series as well
        for (const changed of found) addToLists(changed);
      }
      return found;
    },
  });
