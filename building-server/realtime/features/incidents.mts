/*
 * Connects devices to the incidents of their buildings: paged feeds, a detail page, badge counts,
 * the steps that managers and declarers take, and the lists that fill the declaration form.
 * Reading passes through canSeeIncident and then describe, which fits an incident to its reader.
 * Changes are checked for shape here and handed to the functions of incidentSteps. The badge and
 * the history rely on the views and the happenings stored with the building.
 */
import type { IncidentAction } from '../../../src/screens/Incidents/incidentService.ts';
import type { ShareData } from '../../../src/screens/Incidents/telling/shareData.ts';
import { countBadge } from '../../building/badges.mts';
import { companies } from '../../building/companies.mts';
import { newestFirst } from '../../building/days.mts';
import {
  incidentAreas,
  incidentDetails,
  incidentPriorities,
  placesFor,
  remindersIn,
} from '../../building/incidents/incidentOffers.mts';
import { findDeclarerPlace, floorsOf, roomsOf } from '../../building/incidents/incidentPlaces.mts';
import {
  addNote,
  assign,
  cancelIntervention,
  decide,
  findIncident,
  planIntervention,
  rate,
  reportIncident,
  writeAbout,
  writeToManagers,
} from '../../building/incidents/incidentSteps.mts';
import {
  canSeeIncident,
  happenings,
  type Incident,
  incidents,
  readHistory,
} from '../../building/incidents/incidents.mts';
import { canOpen, conversations } from '../../building/messages/conversations.mts';
import { managersIn, toPlain, users } from '../../building/people.mts';
import { detailsOfKind, type RequestKind, requestTypes } from '../../building/requests/requestTypes.mts';
import { type Asker, checkCondo, hasRight } from '../../building/rights.mts';
import { rightsIn, roles } from '../../building/roles.mts';
import { addView, viewId, views } from '../../building/views.mts';
import { joinActivity } from '../activity.mts';
import { describePeople } from '../describePerson.mts';
import { type Caller, type Feature, method, publication } from '../feature.mts';
import { condosOf, listOf, pagedPublications } from '../pagedLists.mts';
import { ServerError } from '../serverError.mts';
import { anything, date, flag, list, number, optional, record, type Shape, text } from '../shapes.mts';

/** As the caller may know it: others don't read an occupant's number. */
const describe = (caller: Caller, incident: Incident) => {
  // Managers and the declarer get the phone number; for others it is blanked but stays a text. The
  // history is also replaced by the part that readHistory gives this caller.
  const { declarer } = incident;
  const isClose = caller.user.role === 'manager' || declarer.userId === caller.user._id;
  return {
    ...incident,
    declarer: isClose ? declarer : { ...declarer, phone: '' },
    history: readHistory(caller, incident),
  };
};

/**
 * Shared by the activity feed and the paged lists, so both apply the same rule of who sees what
 * and the same order.
 */
const listSeen = (caller: Caller, condoIds: string[]) =>
  caller.building
    .list(incidents)
    .filter((incident) => condoIds.includes(incident.condoId) && canSeeIncident(caller, incident))
    .sort(newestFirst);

joinActivity({
  module: 'incidents',
  find: listSeen,
  describe: (caller, found) => ({ incidents: found.map((incident) => describe(caller, incident)) }),
});

/** What happened before the building opened has been read. */
const openedAt = new Date();

/** For managers what waits for a decision, for others their own incidents that have moved since they looked. */
countBadge('incident', (asker, condoId) => {
  const { building, user } = asker;
  const here = building.list(incidents).filter((incident) => incident.condoId === condoId);
  // Status 0 is also what the 'incidents-feed-toValidate' list shows, so the two have to change
  // together.
  if (user.role === 'manager')
    return here.filter((incident) => incident.state.status === 0 && canSeeIncident(asker, incident)).length;
  // Only the first history entry is looked at, which is taken as the latest. An incident counts if
  // the caller created it and somebody else made that entry.
  return here.filter(({ _id, createdBy, history: [latest] }) => {
    if (createdBy !== user._id || !latest || latest.userId === user._id) return false;
    // Somebody who never opened the incident is measured against openedAt, so older entries don't
    // light the badge. Calling updateLastViewIncident moves the view forward and clears it.
    return latest.date > (building.get(views, viewId(_id, user._id))?.lastView ?? openedAt);
  }).length;
});

/** The incidents that a list shows, from the newest. */
const feedOf = (status?: Incident['state']['status']) => ({
  list(caller: Caller, value: string, { searchText, incidentDetailIds }: Record<string, unknown>) {
    // Without a search this is an empty text, which is contained in any other, so nothing is
    // filtered out. Both sides go through toPlain, or they wouldn't match.
    const search = typeof searchText === 'string' ? toPlain(searchText.trim()) : '';
    // An empty selection means no filter, not an empty result.
    const kinds = Array.isArray(incidentDetailIds) && incidentDetailIds.length > 0 ? incidentDetailIds : undefined;
    const found = listSeen(caller, condosOf(caller, value))
      .filter(({ state }) => status === undefined || (caller.user.role === 'manager' && state.status === status))
      .filter(({ info }) => !kinds || kinds.includes(info.type))
      .filter(({ info }) => toPlain(`${info.title} ${info.comment} ${info.location ?? ''}`).includes(search));
    return listOf(found, (shown) => ({ incidents: shown.map((incident) => describe(caller, incident)) }));
  },
});

/** Everybody whom an incident's pages name; managers can reach them. */
const describeConcerned = (caller: Caller, incident: Incident) => {
  const { building, user } = caller;
  const { condoId, declarer, createdBy, assignees, eval: ratings } = incident;
  const authors = readHistory(caller, incident).map(({ userId }) => userId);
  // One person can come up several times, for instance as declarer, creator and author. The
  // authors come from the history this caller may read, so entries hidden from them name nobody
  // here.
  const ids = [declarer.userId, createdBy, ...assignees, ...ratings.map(({ userId }) => userId), ...authors];
  return describePeople(caller, ids).map((person) => {
    if (user.role !== 'manager') return person;
    const { floor, room } = findDeclarerPlace(building, condoId, person._id);
    // A missing floor or room becomes an empty part and the separator stays: no floor and room
    // '12' give ' - 12'.
    const door = [floor?.name, room?.name].join(' - ');
    const { emails } = building.get(users, person._id) ?? {};
    // The profile is added for occupants alone, under the building of this incident; other people
    // get just their emails on top.
    return { ...person, emails, ...(person.role === 'occupant' && { condosProfile: { [condoId]: { porte: door } } }) };
  });
};

/** How the occupants' own history says what a manager's says in numbers. */
const titleOf = (kind: number) => {
  // The two ways of reporting have their own titles; other kinds put their number into the key.
  if (kind === happenings.reported) return 'INCIDENTS__TITLE_REPORTED';
  if (kind === happenings.reportedByManager) return 'INCIDENTS__TITLE_MANAGER_REPORTED';
  return `INCIDENT_HISTORIC_TITLE_${kind}`;
};

/**
 * Says to whom a message went, as seen by the reader: the declarer reads 'INCIDENTS__TO_YOU' where
 * others read 'INCIDENTS__DECLARER'. Besides 'all' and 'declarer', a group is the id of a role and
 * gives its English name, or an empty text if there is no such role.
 */
const targetOf = (caller: Caller, { declarer }: Incident, group: string) => {
  if (group === 'all') return 'INCIDENTS__TO_ALL';
  if (group === 'declarer') return declarer.userId === caller.user._id ? 'INCIDENTS__TO_YOU' : 'INCIDENTS__DECLARER';
  return caller.building.get(roles, group)?.name.en ?? '';
};

/**
 * Rebuilds an entry's share as a list of messages: first the entry's own, then the groups whose
 * state is set, then the custom ones. Taking intern out by name keeps it from the groups, so
 * internal notes don't appear in this history. A share with declarer switched on and all switched
 * off gives one message, for the declarer.
 */
const describeHistory = (caller: Caller, incident: Incident) =>
  readHistory(caller, incident).map(({ title, share: { custom = [], intern, ...groups }, message, ...entry }) => ({
    ...entry,
    title: titleOf(title),
    interventionDate: entry.date_interv,
    messages: [
      ...(message ? [{ target: '', comment: message, attachments: [] }] : []),
      ...Object.entries(groups).flatMap(([group, told]) =>
        told && !Array.isArray(told) && told.state ? [{ ...told, target: targetOf(caller, incident, group) }] : [],
      ),
      ...custom.map((told) => ({ ...told, target: 'INCIDENTS__TO_YOU' })),
    ],
  }));

/**
 * Managers and other people need different rights to declare an incident.
 */
const mayDeclare = (asker: Asker, condoId: string) =>
  hasRight(asker, condoId, asker.user.role === 'manager' ? 'incident.autodeclare' : 'incident.declare');

/**
 * The right to declare affects only the type 'incident'; the building's other types are listed
 * regardless.
 */
const typesFor = (asker: Asker, condoId: string) =>
  asker.building
    .list(requestTypes)
    .filter((type) => type.condoId === condoId && (type.defaultType !== 'incident' || mayDeclare(asker, condoId)));

/**
 * The record names no fields, so the ShareData type comes from the cast.
 */
const isShare = record({}) as Shape<ShareData>;
const isAction = record({ share: isShare }) as Shape<IncidentAction>;
const isVisit = record({
  share: isShare,
  date: optional(date),
  undefinedHour: optional(flag),
  keeper_intervention: flag,
  intern_intervention: flag,
  extern_intervention: flag,
  extern_details: optional(text),
});

const isReport = record({
  declarer: record({ phone: text }),
  forGmao: flag,
  info: record({ type: text, title: text, comment: text }) as Shape<Incident['info']>,
  share: optional(isShare),
  assignees: optional(list(text)),
  reminder: anything,
});

/**
 * Kept as a plain object so that both letter shapes can spread it; a field added here reaches
 * both.
 */
const letter = {
  condoId: text,
  message: text,
  files: optional(list(anything)),
  details: optional(text),
  type: optional(text),
  priority: optional(text),
};
const isLetter = record(letter);
const isLetterAbout = record({ ...letter, incidentId: text });

/**
 * Serves both intervIncident and osIncident. The number that devices send last must be there to
 * fit the shape, but isn't passed on.
 */
const plan = method([text, isVisit, number], (caller, id, visit) => planIntervention(caller, id, visit));
/**
 * The title is fixed when the method is built, so commentIncident and devisIncident differ only in
 * the kind of entry they add.
 */
const note = (title: 9 | 10) =>
  method([text, record({ share: isShare }), number], (caller, id, { share }) => addNote(caller, id, title, share));

const feature: Feature = {
  publications: {
    ...pagedPublications({
      'incidents-feed': feedOf(),
      'incidents-feed-toValidate': feedOf(0),
      'incidents-feed-toDealt': feedOf(1),
      'incidents-feed-fixed': feedOf(2),
      'incidents-feed-notValidated': feedOf(3),
    }),
    'manager-incident-details': publication([text], (caller, id) => {
      // An unknown incident and one the caller may not see both give empty lists and no error.
      const incident = caller.building.get(incidents, id);
      const seen = incident && canSeeIncident(caller, incident) ? [incident] : [];
      return {
        incidents: seen.map((one) => describe(caller, one)),
        users: seen.flatMap((one) => describeConcerned(caller, one)),
      };
    }),
    'manager-contact-management': publication([optional(text)], ({ building, user }, condoId) => ({
      condoContact: remindersIn(building).filter(
        (reminders) => user.condos.includes(reminders.condoId) && (!condoId || reminders.condoId === condoId),
      ),
    })),
    messagerie: publication([], (caller) => ({
      messages: caller.building
        .list(conversations)
        .filter((conversation) => canOpen(caller, conversation))
        .map(({ _id, condoId, incidentId }) => ({ _id, condoId, incidentId })),
    })),
  },
  methods: {
    'incident-create': method([text, isReport, list(anything)], (caller, condoId, report, files) =>
      reportIncident(caller, condoId, report, files),
    ),
    addIncidentToMessageList: method([isLetterAbout], (caller, letter) => {
      // The building is taken from the stored incident and spread after the letter, so it wins
      // over the condoId the device sent.
      const { _id, createdBy, condoId } = findIncident(caller, letter.incidentId);
      if (createdBy !== caller.user._id) throw new ServerError(403, 'Not yours');
      return writeToManagers(caller, { ...letter, condoId }, _id, 'incident');
    }),
    addMessageGestionnaire: method([isLetter], (caller, letter) => writeToManagers(caller, letter)),
    contactGestionnaireFromIncidents: method([isLetterAbout], (caller, letter) =>
      writeAbout(caller, letter, letter.incidentId),
    ),
    validIncident: method([text, isAction, number], (caller, id, action) => decide(caller, id, 'validate', action)),
    /** The device's own copy of the incident comes along, and isn't trusted. */
    cancelIncident: method([text, isAction], (caller, id, action) => decide(caller, id, 'refuse', action)),
    solvedIncident: method([text, isAction], (caller, id, action) => decide(caller, id, 'solve', action)),
    reopenIncident: method([text, isAction, number], (caller, id, action) => decide(caller, id, 'reopen', action)),
    intervIncident: plan,
    osIncident: plan,
    cancelIntervIncident: method([text, record({ share: isShare, date }), number], (caller, id, cancellation) =>
      cancelIntervention(caller, id, cancellation),
    ),
    commentIncident: note(happenings.note),
    devisIncident: note(happenings.quote),
    'incident.setAssignees': method([text, list(text)], (caller, id, managerIds) => assign(caller, id, managerIds)),
    updateLastViewIncident: method([text, flag], (caller, id) => {
      // The incident is looked up first, and the view is stored under the id found.
      addView(caller.building, findIncident(caller, id)._id, caller.user._id);
    }),
    updateEvalIncidentOnlyEvalValue: method([text, number], (caller, id, stars) => rate(caller, id, stars, null)),
    updateEvalIncident: method([text, number, text], (caller, id, stars, comment) => rate(caller, id, stars, comment)),

    'get-incident-type': method([text], (caller, condoId) => {
      checkCondo(caller, condoId);
      return typesFor(caller, condoId);
    }),
    'get-incident-detail': method([optional(text), optional(flag)], (caller, condoId) => {
      // Without a building the details of all the caller's buildings are given.
      const condoIds = condosOf(caller, condoId ?? 'all');
      return caller.building.list(incidentDetails).filter((detail) => condoIds.includes(detail.condoId));
    }),
    'get-incident-priority': method([text], ({ building }) => building.list(incidentPriorities)),
    'get-incident-area': method([text], (caller, condoId) => {
      checkCondo(caller, condoId);
      return caller.building.list(incidentAreas).filter((area) => area.condoId === condoId);
    }),
    'get-incident-places': method([text, optional(text)], ({ building }, _condoId, kind) =>
      placesFor(building, kind ?? ''),
    ),
    'get-declaration-details': method([text, text], (caller, condoId) => {
      checkCondo(caller, condoId);
      return {
        messengerSet: typesFor(caller, condoId).map(({ _id: id, defaultType }) => ({
          id,
          declarationDetailIds: detailsOfKind(defaultType as RequestKind),
        })),
      };
    }),
    'get-incident-history': method([text], (caller, id) => describeHistory(caller, findIncident(caller, id))),
    'get-allowed-managers': method([list(text), text], (caller, condoIds, right) => {
      // All buildings are checked before people are looked up, so one refused building fails the
      // whole call and no partial answer goes out.
      for (const condoId of condoIds) checkCondo(caller, condoId);
      // The right is looked up per building: a manager who holds it in one of two buildings is
      // listed under that one only.
      const mayThere = (condoId: string) =>
        managersIn(caller.building, condoId).filter(({ _id }) =>
          rightsIn(caller.building, _id, condoId).includes(right),
        );
      const describeThere = (condoId: string) =>
        describePeople(
          caller,
          mayThere(condoId).map(({ _id }) => _id),
        );
      // A building where nobody holds the right still has its key, with an empty list.
      return Object.fromEntries(condoIds.map((condoId) => [condoId, describeThere(condoId)]));
    }),
    'incidentInfo.getDeclarerBuildingInfo': method([text, text, optional(text)], (caller, condoId, userId) => {
      checkCondo(caller, condoId);
      return findDeclarerPlace(caller.building, condoId, userId);
    }),
    'incidentInfo.getFloorByBuildingId': method([text, text, text], (caller, _integration, condoId, area) => {
      checkCondo(caller, condoId);
      return floorsOf(caller.building, area);
    }),
    'incidentInfo.getRoomByFloorId': method([text, text, text, text], (caller, _integration, condoId, floor, area) => {
      // The device sends the floor before the area, while roomsOf takes the area first. Both are
      // texts, so the compiler wouldn't notice them being swapped.
      checkCondo(caller, condoId);
      return roomsOf(caller.building, area, floor);
    }),
    'companies-get-users-company-name': method([text, list(text)], (caller, condoId, userIds) => {
      checkCondo(caller, condoId);
      // A person can belong to a different company in each building, so the company id is read for
      // this building and then turned into a name.
      const companyOf = (id: string) =>
        caller.building.get(companies, caller.building.get(users, id)?.companyByCondo?.[condoId])?.name;
      // People without a company here are left out: of two ids where only the first has one, the
      // result holds one key.
      return Object.fromEntries(userIds.flatMap((id) => (companyOf(id) ? [[id, { name: companyOf(id) }]] : [])));
    }),
  },
};
export default feature;
