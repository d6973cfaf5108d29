import type { AttachmentReference } from '~/server/attachments';
import { Meteor, withoutNulls } from '~/server/meteor';
import { readNewest } from '~/server/pagedPublications';
import type { OccupantHistoryEntry } from './historyRules';
import type { Incident, IncidentPlace } from './incident';
import type {
  DeclarationDetail,
  IncidentArea,
  IncidentDetail,
  IncidentPriority,
  IncidentType,
} from './incidentReferences';
import type { ShareData } from './telling/shareData';

/** What a manager decides: validates, refuses, solves or reopens; the fields may have been corrected on the way. */
export interface IncidentAction {
  share: ShareData;
  title?: string;
  location?: string;
  comment?: string;
  priority?: string;
  type?: string;
  zone?: string;
  floor?: Partial<IncidentPlace> | null;
  room?: Partial<IncidentPlace> | null;
  locationID?: string;
}

export interface InterventionAction {
  share: ShareData;
  date?: Date;
  undefinedHour?: boolean;
  keeper_intervention: boolean;
  intern_intervention: boolean;
  extern_intervention: boolean;
  extern_details: string;
}

interface InterventionCancellation {
  share: ShareData;
  /** Of the intervention that is cancelled. */
  date: Date;
  undefinedHour: false;
}

/** A note or a quote. */
interface IncidentNote {
  share: ShareData;
}

export interface MessageToManagers {
  target: 'manager';
  condoId: string;
  message: string;
  files: AttachmentReference[];
  incidentId?: string;
  details?: string;
  sujet?: string;
  /** The id of a priority. */
  urgent?: string;
  statut: 'Locataire';
  lot: 'nc';
}

type Target = Pick<Incident, '_id'>;

const callForList = async <Entry>(method: string, ...args: unknown[]) =>
  withoutNulls((await Meteor.call<Entry[] | null>(method, ...args)) ?? []);

/** What the form of a new incident says; the server adds who reports it, and when. */
interface IncidentReport {
  declarer: { phone: string };
  forGmao: boolean;
  info: Incident['info'];
  share?: ShareData;
  assignees: string[];
  /** Whether the managers are to be reminded; -1 when nobody was asked. */
  reminder: boolean | -1;
}

/** Gives the id of the new incident. */
export const sendReport = (condoId: string, report: IncidentReport, files: AttachmentReference[]) =>
  Meteor.call<string>('incident-create', condoId, report, files);

/** The ids of the user's newest incidents in a building that say just that. */
export const findReports = async (condoId: string, { info }: IncidentReport) => {
  const newest = await readNewest('incidents', { subscription: 'incidents-feed', condoId, pageSize: 10 });
  return newest
    .filter((incident) => incident.createdBy === Meteor.userId)
    .filter((incident) => incident.info?.title === info?.title && incident.info?.comment === info?.comment)
    .map(({ _id }) => _id);
};

/** The user's rating of an incident that is on the screen, as the server has it now. */
export const readRating = async ({ _id, condoId }: Incident) => {
  // It comes after what the screen follows already, also over a new connection.
  await readNewest('incidents', { subscription: 'incidents-feed', condoId, pageSize: 1 });
  return Meteor.collection('incidents')
    .findOne(_id)
    ?.eval?.find(({ userId }) => userId === Meteor.userId);
};

/** Acts on one incident. Where `hours` stands, the managers are reminded after them; -1 for no reminder. */
export const incidentService = {
  ValidIncident: ({ _id }: Target, action: IncidentAction, hours: number) =>
    Meteor.call('validIncident', _id, action, hours),
  SolvedIncident: ({ _id }: Target, action: IncidentAction) => Meteor.call('solvedIncident', _id, action),
  ReopenIncident: ({ _id }: Target, action: IncidentAction, hours = -1) =>
    Meteor.call('reopenIncident', _id, action, hours),
  CancelIncident: (incident: Incident, action: IncidentAction) =>
    Meteor.call('cancelIncident', incident._id, action, incident),
  CreateIntervIncident: (incidentId: string, intervention: InterventionAction, hours: number) =>
    Meteor.call('intervIncident', incidentId, intervention, hours),
  /** An intervention without a date. */
  CreateOsIncident: (incidentId: string, intervention: InterventionAction, hours: number) =>
    Meteor.call('osIncident', incidentId, intervention, hours),
  CancelIntervIncident: (incidentId: string, cancellation: InterventionCancellation, hours: number) =>
    Meteor.call('cancelIntervIncident', incidentId, cancellation, hours),
  CommentIncident: (incidentId: string, note: IncidentNote, hours: number) =>
    Meteor.call('commentIncident', incidentId, note, hours),
  DevisIncident: (incidentId: string, quote: IncidentNote, hours: number) =>
    Meteor.call('devisIncident', incidentId, quote, hours),
  setAssignees: (incidentId: string, managerIds: string[]) =>
    Meteor.call('incident.setAssignees', incidentId, managerIds),
  /** Gives the id of the conversation. */
  ContactGestionnaireFromIncidents: (message: MessageToManagers) =>
    Meteor.call<string | undefined>('contactGestionnaireFromIncidents', message),
  UpdateLastViewIncident: (incidentId: string, isViewed: boolean) => {
    Meteor.call('updateLastViewIncident', incidentId, isViewed).catch(() => undefined); // it will be seen next time
  },
  updateEvalIncident: (incidentId: string, stars: number, comment: string) =>
    Meteor.call('updateEvalIncident', incidentId, stars, comment),
  updateEvalIncidentOnlyEvalValue: (incidentId: string, stars: number, comment: null) =>
    Meteor.call('updateEvalIncidentOnlyEvalValue', incidentId, stars, comment),
  /** What the user may know of it, from the newest entry. */
  getOccupantHistory: (incidentId: string) => callForList<OccupantHistoryEntry>('get-incident-history', incidentId),
  replyAtIncidentMessage: (reply: object) => Meteor.call('replyAtIncidentMessage', reply),
};

// What a building offers to choose from

/** A place of a building, such as "home"; its label stands in "value-en" and the like. */
export interface PlaceKind {
  defaultPlace: string;
  picto?: string;
  [label: `value-${string}`]: string | undefined;
}

interface RequestDetails {
  messengerSet?: { id: string; declarationDetailIds?: string[] }[];
}

/** Where somebody works or lives; `gmao` has what the maintenance system calls these places. */
export interface DeclarerBuildingInfo {
  building?: { _id: string; label?: string };
  floor?: IncidentPlace;
  room?: IncidentPlace;
  gmao?: { floor?: IncidentPlace; room?: IncidentPlace };
}

interface AllowedManager {
  _id: string;
  profile?: { firstname?: string; lastname?: string };
}

/** Floors and rooms go back with the report as they came. */
const callForPlaces = async (method: string, ...args: unknown[]) =>
  ((await Meteor.call<(IncidentPlace | null)[] | null>(method, ...args)) ?? []).filter((place) => place !== null);

export const incidentOffers = {
  getTypes: (condoId: string) => callForList<IncidentType>('get-incident-type', condoId),
  getDetails: (condoId: string) => callForList<IncidentDetail>('get-incident-detail', condoId),
  /** Without a building, those of all the user's buildings. */
  getDetailsForManagers: (condoId: string | null) => callForList<IncidentDetail>('get-incident-detail', condoId, true),
  getPriorities: (condoId: string) => callForList<IncidentPriority>('get-incident-priority', condoId),
  getAreas: (condoId: string) => callForList<IncidentArea>('get-incident-area', condoId),
  /** `kind` is the building's type, or the integration of the chosen detail. */
  getPlaces: (condoId: string, kind?: string) => callForList<PlaceKind>('get-incident-places', condoId, kind),
  /** The details that a request of this type offers. */
  getDeclarationDetailIds: async (condoId: string, typeId: string): Promise<DeclarationDetail['_id'][]> => {
    const answer = withoutNulls(await Meteor.call<RequestDetails | null>('get-declaration-details', condoId, typeId));
    return answer?.messengerSet?.find(({ id }) => id === typeId)?.declarationDetailIds ?? [];
  },
  /** The managers of a building who see its incidents. */
  getAllowedManagers: async (condoId: string) => {
    const managers = await Meteor.call<Record<string, AllowedManager[]> | null>(
      'get-allowed-managers',
      [condoId],
      'incident.see',
    );
    return withoutNulls(managers)?.[condoId] ?? [];
  },
  /** Nothing where the building doesn't know. */
  getDeclarerBuildingInfo: async (condoId: string, userId: string, integrationId = '') => {
    const info = await Meteor.call<DeclarerBuildingInfo | null>(
      'incidentInfo.getDeclarerBuildingInfo',
      condoId,
      userId,
      integrationId,
    );
    return info ?? undefined;
  },
  getFloors: (integrationId: string, condoId: string, areaExternalId: string) =>
    callForPlaces('incidentInfo.getFloorByBuildingId', integrationId, condoId, areaExternalId),
  getRooms: (integrationId: string, condoId: string, floorExternalId: string, areaExternalId: string) =>
    callForPlaces('incidentInfo.getRoomByFloorId', integrationId, condoId, floorExternalId, areaExternalId),
  /** The name of the company that somebody works for in the building. */
  getCompanyName: async (condoId: string, userId: string) => {
    const companies = await Meteor.call<Record<string, { name?: string }> | null>(
      'companies-get-users-company-name',
      condoId,
      [userId],
    );
    return Object.values(withoutNulls(companies) ?? {})[0]?.name;
  },
};
