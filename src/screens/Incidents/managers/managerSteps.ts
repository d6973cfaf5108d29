import { isEqual } from '~/core/values';
import { isRefusal } from '~/server/failures';
import { Meteor } from '~/server/meteor';
import { createSenders, type Errand } from '~/server/sendOnce';
import type { Incident, IncidentHistoryEntry, IncidentHistoryShare } from '../incident';
import type { ShareData } from '../telling/shareData';

/** Who is told which words. Files are left out: whoever comes back picks them anew. */
const getWords = (share: ShareData | IncidentHistoryShare = {}) =>
  Object.entries(share)
    .flatMap(([group, told]) => [told ?? []].flat().map((message) => ({ group, ...message })))
    .filter(({ state }) => state)
    .map(({ group, comment, ...message }) => [group, comment ?? '', 'users' in message ? message.users : []].join('\n'))
    .sort();

/** Whether an entry that has come since says what the user has done, and the incident is as that makes it. */
export type IsOwnStep = (entry: IncidentHistoryEntry, incident: Incident) => boolean;

/** Entries have no id of their own. */
const idOf = ({ createdAt }: IncidentHistoryEntry) => `${createdAt?.getTime()}`;

/** How a manager's action is found in the history. Nobody's name stands there, so other managers' must differ in themselves. */
export const findStep = (incidentId: string, share: ShareData, isOwn: IsOwnStep) => {
  const getIncident = () => Meteor.rawCollection('incidents')[incidentId];
  const words = getWords(share);
  return {
    known: () => (getIncident()?.history ?? []).map(idOf),
    look: async () => {
      const incident = await Meteor.readPublication('manager-incident-details', [incidentId], getIncident);
      if (!incident) return [];
      const same = incident.history?.filter((entry) => isEqual(getWords(entry.share), words) && isOwn(entry, incident));
      return (same ?? []).map(idOf);
    },
  };
};

/** Outlives the pages: a manager may leave one in doubt, and do the same again later. */
const sendOnce = createSenders();

/** Sends a manager's action once; `title` tells it from others about the same incident. */
export const sendStep = (incidentId: string, title: string, errand: Errand<unknown>) =>
  sendOnce(errand, [Meteor.userId, incidentId, title].join(' '));

/**
 * Sends what can be done once. An earlier attempt may have arrived unheard, and the manager may have left its page since:
 * then the server refuses it as no longer possible, though everything is as they want it.
 */
export const sendFinalStep = async (send: () => Promise<unknown>, { look }: ReturnType<typeof findStep>) => {
  try {
    await send();
  } catch (error) {
    const isDone = isRefusal(error) && (await look().catch(() => [])).length > 0;
    if (!isDone) throw error;
  }
};
