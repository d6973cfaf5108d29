/*
 * Takes an incident through its life, from the report over the managers' decisions and visits to
 * the rating and the letters of occupants. A step loads the incident through `findIncident` or the
 * stricter `findFor`, then usually hands a new entry to `record`, which stores it and notifies its
 * readers. The status runs from 0 (reported) to 1 (accepted), then 2 (solved), or from 0 to 3
 * (refused); reopening leads from 2 or 3 back to 1. Assigning and rating change the row without an
 * entry or a notice.
 */
import type { IncidentAction } from '../../../src/screens/Incidents/incidentService.ts';
import type { ShareData, ShareGroup } from '../../../src/screens/Incidents/telling/shareData.ts';
import { describeFiles } from '../../graphql/describe.mts';
import type { Building } from '../building.mts';
import { wordsFor } from '../examples.mts';
import { addHistory, type historyActions } from '../history.mts';
import { newId } from '../ids.mts';
import { conversations, startConversation, writeMessage } from '../messages/conversations.mts';
import { notify } from '../notifications.mts';
import { nameOf } from '../people.mts';
import { Refusal } from '../refusal.mts';
import { requestTypeId } from '../requests/requestTypes.mts';
import { type Asker, checkCondo, checkRight, peopleWith } from '../rights.mts';
import { incidentDetails, priorityId } from './incidentOffers.mts';
import { canSeeIncident, type HistoryEntry, happenings, type Incident, incidents, readersOf } from './incidents.mts';

/**
 * Takes `files` out of the message and puts their descriptions under `attachments`, so the history
 * holds no `files` field.
 */
const keepMessage = (building: Building, { files, ...message }: ShareGroup) => ({
  ...message,
  attachments: describeFiles(building, 'incident', files),
});

/** What a manager tells each group, as the history keeps it. */
const keepShare = (building: Building, { custom = [], ...groups }: ShareData): HistoryEntry['share'] => ({
  ...Object.fromEntries(
    Object.entries(groups).flatMap(([group, told]) =>
      told && !Array.isArray(told) ? [[group, keepMessage(building, told)]] : [],
    ),
  ),
  custom: custom.map(({ users, ...told }) => ({ users, ...keepMessage(building, told) })),
});

/**
 * The keys are the numbers in `happenings`, and `Happening` is derived from them. `record`
 * therefore accepts no title that lacks words here: add the words along with a new number.
 */
const words = {
  [happenings.reported]: { en: 'New incident', fr: 'Nouvel incident' },
  [happenings.reportedByManager]: { en: 'New incident', fr: 'Nouvel incident' },
  [happenings.validated]: { en: 'Incident accepted', fr: 'Incident validé' },
  [happenings.refused]: { en: 'Incident rejected', fr: 'Incident refusé' },
  [happenings.interventionPlanned]: { en: 'Somebody is coming', fr: 'Intervention prévue' },
  [happenings.interventionCancelled]: { en: 'Visit cancelled', fr: 'Intervention annulée' },
  [happenings.solved]: { en: 'Incident resolved', fr: 'Incident résolu' },
  [happenings.note]: { en: 'News of an incident', fr: 'Du nouveau sur un incident' },
  [happenings.quote]: { en: 'Quote for an incident', fr: 'Devis pour un incident' },
  [happenings.reopened]: { en: 'Incident reopened', fr: 'Incident rouvert' },
  [happenings.writtenByOccupant]: { en: 'Message about an incident', fr: 'Message sur un incident' },
};
type Happening = keyof typeof words;

/**
 * The text is made once, from the words for the building, and goes to all readers alike, for
 * example "Incident resolved: Broken lamp".
 */
const tell = (asker: Asker, incident: Incident, what: Happening, readers: string[]) => {
  const { _id: postId, condoId, info } = incident;
  const text = `${wordsFor(asker.building, condoId, words[what])}: ${info.title}`;
  notify(asker, readers, { type: 'incident', postId, condoId }, text);
};

/** Writes what happened on top of the incident's history, and tells those whom it addresses. */
const record = (
  asker: Asker,
  incident: Incident,
  { title, ...more }: Partial<HistoryEntry> & { title: Happening },
  changes: Partial<Incident> = {},
) => {
  const now = new Date();
  // The order of the spread matters: `more` may replace the empty share, but title, dates and
  // author come after it and cannot be overridden by a caller.
  const entry: HistoryEntry = { share: {}, ...more, title, date: now, createdAt: now, userId: asker.user._id };
  // Builds a new row and a new array, so the incident passed in stays as it was. The entry goes
  // first because readers of the history rely on newest first, with the report last.
  const changed = { ...incident, ...changes, history: [entry, ...incident.history] };
  // Stored before anybody is told, so that a device which fetches the incident on the notice finds
  // the new entry.
  asker.building.put(incidents, changed);
  tell(asker, changed, title, readersOf(asker.building, changed, entry));
};

/** An incident that the asker may see; another might as well not exist. */
export const findIncident = (asker: Asker, id: string) => {
  const incident = asker.building.get(incidents, id);
  if (!incident || !canSeeIncident(asker, incident)) throw new Refusal('NOT_FOUND', 'Incident not found');
  return incident;
};

type ManagerRight = 'incident.valid' | 'incident.scheduleIntervention' | 'incident.resolve' | 'incident.see';

/** An incident on which a manager may take this step now. */
const findFor = (asker: Asker, id: string, right: ManagerRight, states: Incident['state']['status'][]) => {
  // The order decides which refusal somebody gets: who cannot see the incident hears that it was
  // not found, before role, right or status come into play.
  const incident = findIncident(asker, id);
  if (asker.user.role !== 'manager') throw new Refusal('FORBIDDEN', 'Only managers decide');
  checkRight(asker, incident.condoId, right);
  // Stops a step that came too late. If two managers validate the same report, the second finds
  // status 1 where only 0 is allowed.
  if (!states.includes(incident.state.status)) throw new Refusal('BAD_REQUEST', 'Not possible any more');
  return incident;
};

// A new incident

interface Report {
  declarer: { phone: string };
  forGmao: boolean;
  info: Incident['info'];
  share?: ShareData | null;
  assignees?: string[] | null;
  reminder?: unknown;
}

const listSeers = (building: Building, condoId: string) =>
  peopleWith(building, condoId, 'incident.see').flatMap(({ _id, role }) => (role === 'manager' ? _id : []));

/**
 * One unknown id refuses the whole list. An empty list passes, which lets `assign` clear the
 * assignees.
 */
const checkAssignees = (building: Building, condoId: string, ids: string[]) => {
  const seers = listSeers(building, condoId);
  if (!ids.every((id) => seers.includes(id))) throw new Refusal('BAD_REQUEST', 'Not a manager of this building');
};

/**
 * A manager's own report skips the decision: it starts at status 1 and may bring messages and
 * assignees. An occupant's starts at 0, and its share and assignees are not stored.
 */
export const reportIncident = (asker: Asker, condoId: string, report: Report, files: unknown[]) => {
  const { building, user } = asker;
  const isManager = user.role === 'manager';
  checkRight(asker, condoId, isManager ? 'incident.autodeclare' : 'incident.declare');
  const { info, declarer, forGmao, share, assignees } = report;
  // The kind must belong to this very building. An unknown id gives undefined, which differs from
  // `condoId` too and is refused the same way.
  if (building.get(incidentDetails, info.type)?.condoId !== condoId) throw new Refusal('BAD_REQUEST', 'No such kind');
  checkAssignees(building, condoId, assignees ?? []);
  const now = new Date();
  const title = isManager ? happenings.reportedByManager : happenings.reported;
  const attachments = describeFiles(building, 'incident', files);
  // The declarer's part is written last, so it replaces any declarer message in the manager's
  // share: the report keeps the original comment and files. Spreading false or null adds nothing.
  const entry: HistoryEntry = {
    title,
    date: now,
    createdAt: now,
    userId: user._id,
    share: {
      ...(isManager && share && keepShare(building, share)),
      declarer: { state: true, comment: info.comment, attachments },
    },
  };
  const incident = building.put(incidents, {
    _id: newId(),
    condoId,
    createdAt: now,
    createdBy: user._id,
    declarer: { userId: user._id, phone: declarer.phone, autoDeclare: isManager },
    participants: [user._id],
    forGmao,
    info,
    state: { status: isManager ? 1 : 0, intervention: [] },
    assignees: isManager ? (assignees ?? []) : [],
    reminder: report.reminder === true,
    eval: [],
    history: [entry],
  });
  // An occupant's report is shared with the declarer only, so `readersOf` would find just the
  // reporter. The managers who may see incidents are therefore listed directly.
  const concerned = isManager ? readersOf(building, incident, entry) : listSeers(building, condoId);
  tell(asker, incident, title, concerned);
  writeHistory(asker, incident, 'newIncident');
  return incident._id;
};

/**
 * Writes to a log apart from the incident's own `history`. A new report and the four decisions go
 * there; visits, notes, assignments and ratings do not.
 */
const writeHistory = (asker: Asker, { _id, condoId, info }: Incident, action: keyof typeof historyActions) =>
  addHistory(asker, { condoId, module: 'incident', modulePostId: _id, action, detail: info.title });

// The managers' steps

/** What a manager may correct on the way. */
const correct = ({ info }: Incident, given: IncidentAction): Incident['info'] => {
  // Names the nine fields that may change, so that nothing else in `given`, such as its share,
  // gets into `info`.
  const { title, location, comment, priority, type, zone, floor, room, locationID } = given;
  const corrected = { title, location, comment, priority, type, zone, floor, room, locationID };
  // Null and undefined mean unchanged. An empty string is neither, so it does overwrite the old
  // value.
  return { ...info, ...Object.fromEntries(Object.entries(corrected).filter(([, value]) => value != null)) };
};

/**
 * `from` lists the statuses in which a decision is allowed and `to` is the one it leads to:
 * `solve` takes 1 to 2, `reopen` takes 2 or 3 back to 1. Whoever adds a row gets the checks in
 * `decide` with it.
 */
const decisions = {
  validate: { title: happenings.validated, right: 'incident.valid', from: [0], to: 1, action: 'validatedIncident' },
  refuse: { title: happenings.refused, right: 'incident.valid', from: [0], to: 3, action: 'rejectedIncident' },
  solve: { title: happenings.solved, right: 'incident.resolve', from: [1], to: 2, action: 'solvedIncident' },
  reopen: { title: happenings.reopened, right: 'incident.see', from: [2, 3], to: 1, action: 'reopenedIncident' },
} as const;

/**
 * Corrections are applied with each decision, not just on validation. `solvedDate` is set when the
 * incident becomes solved and overwritten with undefined otherwise, so a reopened incident cannot
 * be rated until it is solved again.
 */
export const decide = (asker: Asker, id: string, decision: keyof typeof decisions, given: IncidentAction) => {
  const { title, right, from, to, action } = decisions[decision];
  // Copied because `as const` makes the list readonly, while `findFor` asks for an ordinary array.
  const incident = findFor(asker, id, right, [...from]);
  record(
    asker,
    incident,
    { title, share: keepShare(asker.building, given.share) },
    {
      info: correct(incident, given),
      state: { ...incident.state, status: to },
      solvedDate: to === 2 ? new Date() : undefined,
    },
  );
  writeHistory(asker, incident, action);
};

interface Visit {
  share: ShareData;
  date?: Date | null;
  undefinedHour?: boolean | null;
  /**
   * The three flags are independent, so one visit can bring the keeper, a technician and somebody
   * from outside.
   */
  keeper_intervention: boolean;
  intern_intervention: boolean;
  extern_intervention: boolean;
  /**
   * Becomes the name in the entry, but only together with `extern_intervention`; otherwise the
   * name is left empty.
   */
  extern_details?: string | null;
}

/** Somebody comes to repair, on a day or when it suits. */
export const planIntervention = (asker: Asker, id: string, visit: Visit) => {
  const incident = findFor(asker, id, 'incident.scheduleIntervention', [1]);
  const { date, undefinedHour } = visit;
  // Without a date this stays undefined: the history gets its entry, but no visit is added to the
  // state. `cancelIntervention` searches by date, so it cannot find such a visit.
  const when = date ? { date, undefinedHour: undefinedHour ?? false } : undefined;
  const { state } = incident;
  record(
    asker,
    incident,
    {
      title: happenings.interventionPlanned,
      share: keepShare(asker.building, visit.share),
      intervenantKeeper: visit.keeper_intervention,
      internalTechnician: visit.intern_intervention,
      intervenantOther: visit.extern_intervention,
      intervenantName: visit.extern_intervention ? (visit.extern_details ?? '') : '',
      ...(when && { date_interv: when.date, undefinedHour: when.undefinedHour }),
    },
    when && { state: { ...state, intervention: [...state.intervention, { active: true, ...when }] } },
  );
};

export const cancelIntervention = (asker: Asker, id: string, { share, date }: { share: ShareData; date: Date }) => {
  const incident = findFor(asker, id, 'incident.scheduleIntervention', [1]);
  const { intervention } = incident.state;
  // Visits have no id, so the exact moment identifies one, compared in milliseconds because two
  // Date objects are never equal by themselves. Cancelled visits are passed over, and a second
  // cancellation is refused as not found.
  const cancelled = intervention.find((planned) => planned.active && planned.date.getTime() === date.getTime());
  if (!cancelled) throw new Refusal('NOT_FOUND', 'No such intervention');
  // The visit stays in the list as inactive. Comparing the objects themselves changes just the one
  // found, even if another has the same date.
  const others = intervention.map((planned) => (planned === cancelled ? { ...planned, active: false } : planned));
  record(
    asker,
    incident,
    {
      title: happenings.interventionCancelled,
      share: keepShare(asker.building, share),
      details: date.toISOString(),
      detailsIsDate: true,
      detailsDate: date,
      undefinedHour: cancelled.undefinedHour,
    },
    { state: { ...incident.state, intervention: others } },
  );
};

/**
 * 9 is `happenings.note` and 10 is `happenings.quote`. The status stays at 1, and occupants see
 * the entry only if its share addresses them or they wrote it.
 */
export const addNote = (asker: Asker, id: string, title: 9 | 10, share: ShareData) => {
  const incident = findFor(asker, id, 'incident.valid', [1]);
  record(asker, incident, { title, share: keepShare(asker.building, share) });
};

export const assign = (asker: Asker, id: string, managerIds: string[]) => {
  // All four statuses are allowed, so this call is there for the checks on visibility, role and
  // right. The new list then replaces the old one as a whole.
  const incident = findFor(asker, id, 'incident.see', [0, 1, 2, 3]);
  checkAssignees(asker.building, incident.condoId, managerIds);
  asker.building.update(incidents, id, { assignees: managerIds });
};

// The occupants' part

/** One rating by whoever reported it, once it is solved; its comment may follow. */
export const rate = (asker: Asker, id: string, stars: number, comment: string | null) => {
  const incident = findIncident(asker, id);
  const { condoId, createdBy, solvedDate, eval: ratings } = incident;
  checkRight(asker, condoId, 'incident.vote');
  const userId = asker.user._id;
  // `decide` sets `solvedDate` on solving and clears it on reopening, so its presence shows that
  // the incident is solved now.
  if (createdBy !== userId || !solvedDate) throw new Refusal('FORBIDDEN', 'Not yours to rate');
  if (!Number.isInteger(stars) || stars < 0 || stars > 5) throw new Refusal('BAD_REQUEST', 'Five stars at most');
  const given = ratings.find((rating) => rating.userId === userId);
  // A second call is accepted only if it adds a comment to a rating that has none. After 4 stars
  // without words, a call with 2 stars and "Quick work" keeps the 4 and adds the words; a third
  // call is refused.
  if (given && (given.comment !== null || comment === null)) throw new Refusal('BAD_REQUEST', 'Rated already');
  const rating = { userId, value: given?.value || stars, comment };
  // The old rating is filtered out before the new one is added, so each person has one at most.
  asker.building.update(incidents, id, { eval: [...ratings.filter((one) => one !== given), rating] });
};

interface Letter {
  condoId: string;
  message: string;
  files?: unknown[] | null;
  /** What it is about: the id of a detail. */
  details?: string | null;
  type?: string | null;
  priority?: string | null;
}

/** Writes to the managers of a building; the conversation can belong to an incident. */
export const writeToManagers = (asker: Asker, letter: Letter, incidentId?: string, section = 'messenger') => {
  const { condoId, message, files, details, type, priority } = letter;
  checkCondo(asker, condoId);
  // A letter without a type falls back to the building's request type for incidents, and a missing
  // or empty subject becomes a dash. `incidentId` is added only when given; `writeAbout` later
  // finds the conversation by it.
  return startConversation(asker, {
    condoId,
    target: 'manager',
    participants: [],
    text: message,
    attachments: describeFiles(asker.building, section, files),
    incidentType: type ?? requestTypeId(condoId, 'incident'),
    subject: details || '-',
    urgent: priority === priorityId('urgent'),
    ...(incidentId && { incidentId }),
  });
};

/** Writes about an incident, into its conversation if there is one. */
export const writeAbout = (asker: Asker, letter: Letter, incidentId: string) => {
  const { building, user } = asker;
  const incident = findIncident(asker, incidentId);
  const { condoId, info, state } = incident;
  checkRight(asker, condoId, 'incident.sendMessage');
  const attachments = describeFiles(building, 'messenger', letter.files);
  // The writer must take part in it: a conversation that others hold about the same incident is
  // not reused.
  const existing = building.find(
    conversations,
    (one) => one.incidentId === incidentId && one.participants.includes(user._id),
  );
  if (existing) writeMessage(asker, existing, { text: letter.message, attachments });
  // The incident's own values replace whatever the letter says about building, subject, type and
  // priority. Mind the names: `details` takes the id of the detail, which the incident keeps as
  // `info.type`.
  const about = { ...letter, condoId, details: info.type, type: info.incidentTypeId, priority: info.priority };
  const conversationId = existing?._id ?? writeToManagers(asker, about, incidentId);
  // Until the managers have decided, the report is what their history begins with.
  if (state.status !== 0) {
    // `intern` reaches only managers with the right to see incidents. `readShare` leaves that
    // group out for everybody else, and the writer still finds the entry as its author.
    const share = { intern: { state: true, comment: letter.message, attachments } };
    record(asker, incident, {
      title: happenings.writtenByOccupant,
      message: letter.message,
      name: nameOf(user),
      share,
    });
  }
  return conversationId;
};
