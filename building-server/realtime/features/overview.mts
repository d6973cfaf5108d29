/*
 * Gives managers a summary of one or all of their buildings, with recent history, news and counts
 * of what needs attention, and the whole history as a paged list. Both publications begin with
 * managedCondosOf, which turns others away and yields the building ids that the rest is limited
 * to. History, news and counts are then narrowed by what the caller may see. The people are
 * described last, because they depend on which entries are shown.
 */
import type { Right } from '../../../src/core/buildings/rightNames.ts';
import { listToValidate } from '../../building/bookings/bookingDecisions.mts';
import { newestFirst, today } from '../../building/days.mts';
import { type HistoryEntry, history } from '../../building/history.mts';
import { writeHistory } from '../../building/historyExamples.mts';
import { canSeeIncident, incidents } from '../../building/incidents/incidents.mts';
import { listWaiting } from '../../building/memberships.mts';
import { countUnreadOfManagement } from '../../building/messages/conversations.mts';
import { users } from '../../building/people.mts';
import { type ActualityPost, isReadIn } from '../../building/posts/actuality.mts';
import { canSeeEvent, events, viewedIdOf } from '../../building/posts/events.mts';
import { canSeeInformation, informations } from '../../building/posts/informations.mts';
import { hasRight } from '../../building/rights.mts';
import { describePeople } from '../describePerson.mts';
import { describeTimes } from '../describePosts.mts';
import { type Caller, type Feature, publication } from '../feature.mts';
import { condosOf, listOf, pagedPublications } from '../pagedLists.mts';
import { ServerError } from '../serverError.mts';
import { optional, text } from '../shapes.mts';

// Runs once as the module loads, before a publication here can read the history.
history.bring(writeHistory);

/** Without it, managers don't read what happened there. */
const rights: Record<HistoryEntry['module'], Right> = {
  ads: 'ads.see',
  emergencyContact: 'emergencyContact.see',
  event: 'actuality.see',
  forum: 'forum.seeSubject',
  incident: 'incident.see',
  info: 'actuality.see',
  managerList: 'managerList.seeManager',
  marketplace: 'marketPlace.see',
  messenger: 'messenger.seeAllMsgEnterprise',
  reservation: 'reservation.see',
  trombi: 'trombi.see',
  usefulContact: 'emergencyContact.see',
  usefulDocs: 'usefulDocs.see',
};

/** The buildings of a manager that they ask for. */
const managedCondosOf = (caller: Caller, condoId: string) => {
  // The role is tested before the buildings are looked up, so an occupant gets the 403 whichever
  // building they ask for.
  if (caller.user.role !== 'manager') throw new ServerError(403, 'Only managers have an overview');
  return condosOf(caller, condoId);
};

const listHistory = (caller: Caller, condoIds: string[]) => {
  const { building } = caller;
  // Rights are settled once per building and module, as keys like "c1 forum". For two buildings
  // that makes 26 questions, however long the history is. Entries of buildings that weren't asked
  // for have no key and drop out by the same test.
  const readable = new Set(
    condoIds.flatMap((condoId) =>
      Object.entries(rights).flatMap(([module, right]) =>
        hasRight(caller, condoId, right) ? `${condoId} ${module}` : [],
      ),
    ),
  );
  // Events can be closed to somebody who holds the module's right, so they are asked about one by
  // one. If the event itself is no longer found, its entry stays in the list.
  const isPrivate = ({ module, modulePostId }: HistoryEntry) => {
    const event = module === 'event' && building.get(events, modulePostId);
    return event && !canSeeEvent(caller, event);
  };
  // filter makes a new array, so the sort doesn't reorder what is stored.
  return building
    .list(history)
    .filter((entry) => readable.has(`${entry.condoId} ${entry.module}`) && !isPrivate(entry))
    .sort((one, other) => other.date.getTime() - one.date.getTime());
};

/** Who did something, and those who belong to the building of those whom it was done to: others have no page there. */
const describeConcerned = (caller: Caller, entries: HistoryEntry[]) => {
  // modulePostId is a user's id in entries about people and a post's id in others. For a post no
  // user is found, and only the one who acted is named.
  const ids = entries.flatMap(({ userId, condoId, modulePostId }) => {
    const isNeighbour = caller.building.get(users, modulePostId)?.condos.includes(condoId);
    return isNeighbour ? [userId, modulePostId] : [userId];
  });
  return describePeople(caller, ids);
};

/** The latest news, and the events that aren't over; of a series only the next one. */
const listNews = (caller: Caller, condoIds: string[]) => {
  const { building } = caller;
  // A post published in several buildings makes one row, under the first of the asked buildings
  // that has it: asked for a, b and c, a post in c and b is shown under b.
  const describe = ({ _id, title, createdAt, condoIds: published }: ActualityPost) => ({
    _id,
    title,
    createdAt,
    condoId: condoIds.find((id) => published.includes(id)),
  });
  const news = building
    .list(informations)
    .filter((post) => isReadIn(caller, post, condoIds) && canSeeInformation(caller, post))
    .map((post) => ({ ...describe(post), type: 'information' }));
  // Without an endDay an event ends on its startDay, and one that ends today still counts. The
  // order, latest start first, matters for the next step.
  const coming = building
    .list(events)
    .filter(({ startDay, endDay = startDay }) => endDay >= today())
    .filter((event) => isReadIn(caller, event, condoIds) && canSeeEvent(caller, event))
    .sort((one, other) => other.startDay.localeCompare(one.startDay));
  // A Map keeps the last value set for a key. Since the latest come first, a series on days 5, 12
  // and 19 is set as 19, 12, 5 and ends up with day 5, the next one. Sorting the other way would
  // show the last one instead.
  const next = [...new Map(coming.map((event) => [viewedIdOf(event), event])).values()].map((event) => {
    const { start, end } = describeTimes(caller, event);
    return { ...describe(event), type: 'event', start, end };
  });
  // Informations and events compete for the same five places, so a coming event can be missing
  // here.
  return [...news, ...next].sort(newestFirst).slice(0, 5);
};

const countWaiting = (caller: Caller, condoIds: string[]) => {
  const { building } = caller;
  // canSeeIncident comes last, and is asked only about incidents of these buildings in the wanted
  // status.
  const countIncidents = (status: number) =>
    building
      .list(incidents)
      .filter((incident) => condoIds.includes(incident.condoId) && incident.state.status === status)
      .filter((incident) => canSeeIncident(caller, incident)).length;
  // listWaiting isn't given the caller, so the right has to be tested here. The set further down
  // counts somebody who waits in two buildings once, while messages and bookings are summed per
  // building.
  const doorCondos = condoIds.filter((condoId) => hasRight(caller, condoId, 'requestRouting.validAwaitingOccupant'));
  return {
    incidentsToValidate: countIncidents(0),
    incidentsOngoing: countIncidents(1),
    unreadMessages: condoIds.reduce((sum, condoId) => sum + countUnreadOfManagement(caller, condoId), 0),
    pendingUsers: new Set(doorCondos.flatMap((condoId) => listWaiting(building, condoId))).size,
    reservationToValidate: condoIds.reduce((sum, condoId) => sum + listToValidate(caller, condoId).length, 0),
  };
};

const feature: Feature = {
  publications: {
    overview: publication([optional(text)], (caller, condoId) => {
      // 'all' serves both as the id of the published summary and as the value from which condosOf
      // works out the buildings.
      const _id = condoId ?? 'all';
      const condoIds = managedCondosOf(caller, _id);
      // Cut to ten before the people are described, so nobody is sent who appears only in older
      // entries.
      const recentActivity = listHistory(caller, condoIds).slice(0, 10);
      const upcomingNews = listNews(caller, condoIds);
      return {
        overview: [{ _id, ...countWaiting(caller, condoIds), upcomingNews, recentActivity }],
        users: describeConcerned(caller, recentActivity),
      };
    }),
    ...pagedPublications({
      'overview-history': {
        // The entries are filtered by rights before listOf gets them, so hidden ones take no place
        // in a page.
        list: (caller, value) =>
          listOf(
            listHistory(caller, managedCondosOf(caller, value)),
            (shown) => ({ enterpriseHistory: shown, users: describeConcerned(caller, shown) }),
            ({ date }) => ({ date }),
          ),
      },
    }),
  },
};
export default feature;
