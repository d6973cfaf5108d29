/*
 * Composes the history a building starts with from what its other tables already hold, so that
 * both agree. Each of the functions listed in writeHistory reads one kind of thing, brings it into
 * the shape of Subject and lets tell make the entry. The ids come from building, action, subject
 * and title, so composing the same thing again gives the same id. The entries come back kind by
 * kind, not sorted by date, and aren't put into a table here.
 */
import { bookings } from './bookings/bookings.mts';
import type { Building } from './building.mts';
import { condosWith } from './condos.mts';
import { newestFirst } from './days.mts';
import { type HistoryEntry, shorten } from './history.mts';
import { idOf } from './ids.mts';
import { incidents } from './incidents/incidents.mts';
import { orders } from './market/marketOrders.mts';
import { conversations, isOfManagement, messages } from './messages/conversations.mts';
import { managersIn, nameOf, users } from './people.mts';
import { ads } from './posts/classifieds.mts';
import { events, viewedIdOf } from './posts/events.mts';
import { forumPosts } from './posts/forum.mts';
import { informations } from './posts/informations.mts';

/**
 * The common shape that tell needs. Here createdBy is whoever acted, so callers often replace it.
 */
interface Subject {
  _id: string;
  condoId: string;
  createdBy: string;
  title: string;
  createdAt: Date;
}

const tell = (
  module: HistoryEntry['module'],
  action: HistoryEntry['action'],
  { _id, condoId, createdBy, title, createdAt }: Subject,
): HistoryEntry => ({
  _id: idOf(`history ${condoId} ${action} ${_id} ${title}`),
  condoId,
  userId: createdBy,
  module,
  modulePostId: _id,
  action,
  detail: shorten(title),
  date: createdAt,
});

/**
 * A post in two buildings becomes two, each with its own condoId; one without buildings
 * disappears.
 */
const inEach = <Post extends { condoIds: string[] }>(posts: Post[]) =>
  posts.flatMap((post) => post.condoIds.map((condoId) => ({ ...post, condoId })));

/**
 * A Map keeps the last value set for a key. With the list reversed, the event listed first is set
 * last and so stands for its series.
 */
const tellPosts = (building: Building) => {
  // One entry tells a whole series, and leads to its first event.
  const plans = new Map(
    building
      .list(events)
      .map((event) => [viewedIdOf(event), event] as const)
      .reverse(),
  );
  return [
    ...inEach(building.list(informations)).map((post) => tell('info', 'newInformation', post)),
    ...inEach([...plans.values()]).map((post) => tell('event', 'newEvent', post)),
    ...building.list(ads).map((ad) => tell('ads', 'newAd', ad)),
    ...building.list(forumPosts).map((post) => {
      const action = post.poll ? 'newForumPoll' : 'newForumPost';
      // Forum posts have no title, so the message serves as one and tell shortens it.
      return tell('forum', action, { ...post, createdBy: post.authorId, title: post.message });
    }),
  ];
};

/** What the managers did about an incident, by its state. */
const answers = [undefined, 'validatedIncident', 'solvedIncident', 'rejectedIncident'] as const;

const tellIncidents = (building: Building) =>
  incidents.fixtures(building).flatMap((incident, index) => {
    const report = { ...incident, title: incident.info.title };
    const managers = managersIn(building, incident.condoId);
    // The status is the index: 2 gives solvedIncident, 0 gives no answer. The remainder takes the
    // managers in turn; without managers it is NaN, which finds nobody, and only the report is
    // told.
    const [answer, manager] = [answers[incident.state.status], managers[index % managers.length]];
    // A quarter of the way from the report to now: reported 8 days ago, answered 6 days ago.
    const createdAt = new Date((3 * incident.createdAt.getTime() + Date.now()) / 4);
    return [
      tell('incident', 'newIncident', report),
      ...(answer && manager ? [tell('incident', answer, { ...report, createdBy: manager._id, createdAt })] : []),
    ];
  });

/** A building has very many: the latest meetings will do. */
const tellBookings = (building: Building) =>
  condosWith(building, 'reservations').flatMap((condoId) =>
    building
      .list(bookings)
      .filter((booking) => booking.condoId === condoId && booking.title && !booking.seriesId)
      .sort(newestFirst)
      .slice(0, 3)
      .map((booking) => {
        const action = booking.needValidation ? 'newReservation' : 'newResa';
        return tell('reservation', action, { ...booking, createdBy: booking.bookedBy });
      }),
  );

/** Of each building the latest ones. */
const tellOrders = (building: Building) =>
  condosWith(building, 'marketPlace').flatMap((condoId) =>
    building
      .list(orders)
      .filter((order) => order.condoId === condoId && order.validatedAt && !order.seriesId)
      .sort(newestFirst)
      .slice(0, 4)
      .map((order) => tell('marketplace', 'newMarketPlaceOrder', { ...order, createdBy: order.userId })),
  );

/** What people write to each other is nobody else's business. */
const tellRequests = (building: Building) => {
  // Sorted newest first, the oldest message of a conversation is set last and stays, which is the
  // one that opened it.
  const openings = new Map(
    building
      .list(messages)
      .sort(newestFirst)
      .map((message) => [message.conversationId, message]),
  );
  return building.list(conversations).flatMap((conversation) => {
    const { text: title = '', createdAt } = openings.get(conversation._id) ?? {};
    // Left out are conversations without messages, those between occupants, and those about an
    // incident, which tellIncidents already tells.
    if (!createdAt || !isOfManagement(conversation) || conversation.incidentId) return [];
    return [tell('messenger', 'newMessage', { ...conversation, title, createdAt })];
  });
};

const tellArrivals = (building: Building) =>
  building.list(users).flatMap((user) => {
    const { _id, role, condos, createdAt } = user;
    return condos.flatMap((condoId) => {
      // Nobody lets themselves in: the first other manager is the host, and where there is none
      // the arrival isn't told.
      const host = managersIn(building, condoId).find((manager) => manager._id !== _id);
      if (!host) return [];
      const arrival = { _id, condoId, createdBy: host._id, title: nameOf(user), createdAt };
      return role === 'manager'
        ? [tell('managerList', 'invitedManager', arrival)]
        : [tell('trombi', 'acceptedOccupant', arrival)];
    });
  });

/** The history of what is there from the start. */
export const writeHistory = (building: Building) =>
  [tellPosts, tellIncidents, tellBookings, tellOrders, tellRequests, tellArrivals].flatMap((tellAll) =>
    tellAll(building),
  );
