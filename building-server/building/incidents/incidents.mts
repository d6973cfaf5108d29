/*
 * Describes the stored incident, fills the table with examples and decides who may know what. Each
 * history entry carries a `share` with one message per group, and `readShare` reduces it to what
 * one person may read. For occupants, the visibility of an incident, the history they get and the
 * notices sent to them all rest on that function, so a change there moves all three. Managers go
 * by their role and rights instead.
 */
import type { Incident as IncidentDocument, ShareMessage } from '../../../src/screens/Incidents/incident.ts';
import { type Building, type Row, table } from '../building.mts';
import { condosWith } from '../condos.mts';
import { attachExamples, wordsFor, writtenAt } from '../examples.mts';
import { idOf } from '../ids.mts';
import { managersIn, peopleIn } from '../people.mts';
import { requestTypeId } from '../requests/requestTypes.mts';
import { type Asker, hasRight } from '../rights.mts';
import { userRoles } from '../roles.mts';
import { incidentArchive } from './incidentArchive.mts';
import { type IncidentExample, incidentExamples } from './incidentExamples.mts';
import { incidentAreas, incidentDetailId, priorityId } from './incidentOffers.mts';

/** What happened to an incident, by the number that devices know it by. */
export const happenings = {
  reported: 2,
  reportedByManager: 3,
  validated: 4,
  refused: 5,
  interventionPlanned: 6,
  interventionCancelled: 7,
  solved: 8,
  note: 9,
  quote: 10,
  reopened: 11,
  writtenByOccupant: 12,
} as const;

type DocumentEntry = NonNullable<IncidentDocument['history']>[number];
/**
 * Makes these four fields required, so code that reads the history need not check them for null.
 */
export interface HistoryEntry extends DocumentEntry {
  date: Date;
  createdAt: Date;
  userId: string;
  share: NonNullable<DocumentEntry['share']>;
}

/**
 * Left out of the shared type because the interface declares them again below, as required fields.
 */
type Known = 'condoId' | 'createdAt' | 'createdBy' | 'info' | 'eval' | 'assignees';
/** Something broken in a building, from its report to its repair. */
export interface Incident extends Row, Omit<IncidentDocument, '_id' | Known | 'history' | 'state' | 'declarer'> {
  condoId: string;
  createdAt: Date;
  createdBy: string;
  declarer: { userId: string; phone: string; autoDeclare?: boolean };
  info: NonNullable<IncidentDocument['info']> & { type: string; title: string; comment: string };
  /**
   * 0 is reported, 1 accepted, 2 solved and 3 refused. Cancelled visits stay in `intervention`
   * with `active` off.
   */
  state: { status: 0 | 1 | 2 | 3; intervention: { active: boolean; date: Date; undefinedHour: boolean }[] };
  assignees: string[];
  eval: NonNullable<IncidentDocument['eval']>;
  /** From the newest entry; the last one is the report, whose files stand under `declarer`. */
  history: HistoryEntry[];
}

/**
 * Keyed by the status that the answer goes with; 0 has none, as nobody has answered yet.
 */
const answers = {
  en: { 1: 'We are on it.', 2: 'It works again. Thank you for telling us.', 3: 'We can’t do anything about this.' },
  fr: { 1: 'Nous nous en occupons.', 2: 'C’est réparé. Merci de l’avoir signalé.', 3: 'Nous n’y pouvons rien.' },
};

type Example = Pick<IncidentExample, 'kind' | 'area' | 'status' | 'pictures'> & {
  title: string;
  text: string;
  location: string;
  createdAt: Date;
  /**
   * Beyond the order, it decides the id, the reporter, the manager and the priority of an example,
   * so renumbering changes all of these.
   */
  index: number;
};

const examplesIn = (building: Building, condoId: string): Example[] => [
  ...incidentExamples.map((example, index) => {
    const { title, text, place: location } = wordsFor(building, condoId, example);
    return { ...example, title, text, location, index, createdAt: writtenAt(index * 4 + 2) };
  }),
  ...(condoId === idOf('Canal Yard')
    ? incidentArchive.flatMap(({ status, lines }) =>
        lines.map(([kind, area, title, location], line) => {
          // Starts after the written examples, so that no id meets theirs. Lines at the same place
          // in different groups get numbers close together, which mixes the statuses in time.
          const index = incidentExamples.length + line * incidentArchive.length + status;
          return { kind, area, status, title, text: `${title}.`, location, index, createdAt: writtenAt(index + 32) };
        }),
      )
    : []),
];

/**
 * A point on the way from `since` to now, so never in the future for a past date. For a report ten
 * days old, 0.2 gives eight days ago and 0.5 five days ago, which keeps the answer before the
 * solution.
 */
const pointInTime = (since: Date, part: number) => new Date(since.getTime() + part * (Date.now() - since.getTime()));

const createIncidents = (building: Building): Incident[] =>
  condosWith(building, 'incidents').flatMap((condoId) => {
    const occupants = peopleIn(building, condoId).filter(({ role }) => role === 'occupant');
    const managers = managersIn(building, condoId);
    const areas = building.list(incidentAreas).filter((area) => area.condoId === condoId);
    return examplesIn(building, condoId).map(
      ({ kind, area, status, title, text, location, createdAt, index, ...example }) => {
        // Where a maintenance system knows parts of the building instead, each has such places.
        const zone = areas.find(({ defaultArea }) => defaultArea === area) ?? areas[index % areas.length];
        // Steps of seven spread the reports: with ten occupants, the first three come from places
        // 0, 7 and 4. In a building without occupants the remainder is NaN, the lookup finds
        // nobody and the id is empty.
        const userId = occupants[(index * 7) % occupants.length]?._id ?? '';
        const managerId = managers[index % managers.length]?._id ?? '';
        const attachments = attachExamples('incident', example);
        const entry = (what: number, author: string, date: Date, share: HistoryEntry['share']): HistoryEntry => ({
          title: what,
          date,
          createdAt: date,
          userId: author,
          share,
        });
        const told = (comment: string): ShareMessage => ({ state: true, comment, attachments: [] });
        const report = entry(happenings.reported, userId, createdAt, { declarer: { ...told(text), attachments } });
        const [answeredAt, solvedDate] = [pointInTime(createdAt, 0.2), pointInTime(createdAt, 0.5)];
        // Addressed to the declarer and to all, so an answered example is visible to other
        // occupants with the right to see incidents. An unanswered one is shared with its reporter
        // alone.
        const says = (answer: 1 | 2 | 3) => {
          const message = told(wordsFor(building, condoId, answers)[answer]);
          return { declarer: message, all: message };
        };
        // Newest first, with the report at the end, as `readHistory` expects. A solved example has
        // three entries: solved, validated and report; one with status 0 keeps just the report.
        const history = [
          status === 2 && entry(happenings.solved, managerId, solvedDate, says(2)),
          status === 3 && entry(happenings.refused, managerId, answeredAt, says(3)),
          (status === 1 || status === 2) && entry(happenings.validated, managerId, answeredAt, says(1)),
          report,
        ].filter((step) => step !== false);
        return {
          _id: idOf(`incident ${condoId} ${index}`),
          condoId,
          createdBy: userId,
          createdAt,
          declarer: { userId, phone: '' },
          participants: [userId],
          forGmao: false,
          info: {
            incidentTypeId: requestTypeId(condoId, 'incident'),
            type: incidentDetailId(kind, condoId),
            priority: priorityId((['normal', 'urgent', 'patient'] as const)[index % 3] ?? 'normal'),
            zone: zone?._id,
            title,
            comment: text,
            location,
            place: 'other',
            interventionConsent: true,
          },
          state: { status, intervention: [] },
          assignees: status === 1 ? [managerId] : [],
          eval: status === 2 && index % 2 === 0 ? [{ userId, value: 4, comment: null }] : [],
          ...(status === 2 && { solvedDate }),
          history,
        };
      },
    );
  });
export const incidents = table(createIncidents);

// Who knows what

/** Whether a group takes in somebody; the managers' own messages are for managers only. */
const isAddressed = ({ building, user }: Asker, { condoId, declarer }: Incident, group: string) => {
  // `all` and `declarer` are special names; any other group is compared with the person's role in
  // this building. Somebody without a role there matches none.
  if (group === 'all') return true;
  if (group === 'declarer') return declarer.userId === user._id;
  return building.get(userRoles, user._id)?.roles[condoId] === group;
};

/** What of an entry somebody may read. */
const readShare = (asker: Asker, incident: Incident, { share }: HistoryEntry): HistoryEntry['share'] => {
  // Passes over messages that are switched off, the managers' internal one and the `custom` list,
  // which is an array and is handled next.
  const read = Object.entries(share).filter(
    ([group, message]) =>
      message && !Array.isArray(message) && message.state && group !== 'intern' && isAddressed(asker, incident, group),
  );
  const own = (share.custom ?? []).filter(({ state, users }) => state && users?.includes(asker.user._id));
  // `custom` must be absent rather than empty when nothing is meant for the reader: callers take
  // any key in the result as a sign that the person was told something.
  return { ...Object.fromEntries(read), ...(own.length > 0 && { custom: own }) };
};

const isOwn = ({ user }: Asker, { createdBy, declarer }: Incident) =>
  createdBy === user._id || declarer.userId === user._id;

/**
 * Occupants see these only if the entry tells them something or is their own. Other steps, such as
 * a planned visit, stay in their history even without a message.
 */
const hidden: number[] = [happenings.note, happenings.quote, happenings.writtenByOccupant];

/** All of it for managers; for occupants what they were told, with what they know to have happened. */
export const readHistory = (asker: Asker, incident: Incident) => {
  if (asker.user.role === 'manager') return incident.history;
  return incident.history.flatMap((entry, place) => {
    // Relies on the order from newest to oldest: the last entry is the report.
    const isReport = place === incident.history.length - 1;
    const { declarer } = entry.share;
    // Whoever knows of an incident sees its photos.
    const share = { ...(isReport && declarer && { declarer }), ...readShare(asker, incident, entry) };
    const isTold = Object.keys(share).length > 0 || entry.userId === asker.user._id;
    // An empty array makes `flatMap` drop the entry. Otherwise a copy with the reduced share is
    // returned, so the stored entry keeps its full one.
    return isTold || !hidden.includes(entry.title) ? { ...entry, share } : [];
  });
};

/** Managers know them all, others their own and those that they were told of. */
export const canSeeIncident = (asker: Asker, incident: Incident) =>
  hasRight(asker, incident.condoId, 'incident.see') &&
  (asker.user.role === 'manager' ||
    isOwn(asker, incident) ||
    incident.history.some((entry) => Object.keys(readShare(asker, incident, entry)).length > 0));

/** Everybody whom an entry tells something, managers included. */
export const readersOf = (building: Building, incident: Incident, entry: HistoryEntry) =>
  peopleIn(building, incident.condoId)
    .filter((user) =>
      user.role === 'manager'
        ? entry.share.intern?.state && hasRight({ building, user }, incident.condoId, 'incident.see')
        : Object.keys(readShare({ building, user }, incident, entry)).length > 0,
    )
    .map(({ _id }) => _id);
