import { type FileEntry, isStored } from '~/components/FileTile';
import { type Attachment, type PickedFile, parseAttachments } from '~/server/attachments';
import { type Incident, type IncidentPlace, IncidentStatus } from '../incident';
import type { IncidentAction } from '../incidentService';
import { isUserZone, splitLocation } from '../reporting/placeChoices';

export type Decision = 'validation' | 'refusal' | 'resolution' | 'reopening';

/** What the manager may correct while deciding. */
export interface MainActionDraft {
  title: string;
  location: string;
  description: string;
  priorityId: string;
  typeId: string;
  zoneId: string;
  /** As the maintenance system knows them. */
  floor?: Partial<IncidentPlace>;
  room?: Partial<IncidentPlace>;
  /** Those of the report, and new ones. */
  files: FileEntry[];
}

/** What the maintenance system offers to choose from. Without any, the location is written. */
export interface MaintainedPlaces {
  floors?: IncidentPlace[];
  /** Of the chosen floor; none until there is one. */
  rooms?: IncidentPlace[];
  isLoading: boolean;
}

/** The files of the report, which stays the first entry until a manager has decided. */
export const getReportFiles = ({ history = [] }: Incident): Attachment[] => {
  const { all, declarer, intern } = history[0]?.share ?? {};
  return [all, declarer, intern].flatMap((message) => message?.attachments ?? []);
};

export const startDraft = (incident: Incident): MainActionDraft => {
  const { info = {} } = incident;
  return {
    title: info.title ?? '',
    location: info.location ?? '',
    description: info.comment ?? '',
    priorityId: info.priority ?? '',
    typeId: info.type ?? '',
    zoneId: info.zone ?? '',
    floor: info.floor ?? undefined,
    room: info.room ?? undefined,
    files: parseAttachments(getReportFiles(incident), 'incident'),
  };
};

const outcomes: Record<Decision, IncidentStatus> = {
  validation: IncidentStatus.OnGoing,
  refusal: IncidentStatus.NotValidated,
  resolution: IncidentStatus.Solved,
  reopening: IncidentStatus.OnGoing,
};

/** Whether the incident is as the decision makes it: somebody else's may have been another, or corrected something else. */
export const isDecided = (decision: Decision, draft: MainActionDraft, incident: Incident) => {
  const present = startDraft(incident);
  const corrected = ['title', 'description', 'priorityId', 'typeId', 'zoneId'] as const;
  return incident.state?.status === outcomes[decision] && corrected.every((field) => present[field] === draft[field]);
};

export const getNewFiles = ({ files }: MainActionDraft) => files.filter((file): file is PickedFile => !isStored(file));

/** The building's maintenance system takes care of it. */
export const isMaintained = ({ forGmao, info }: Incident) => Boolean(forGmao || info?.locationID);

type DraftPlaces = Pick<MainActionDraft, 'floor' | 'room'>;

const namePlaces = ({ floor, room }: DraftPlaces) => [floor?.name, room?.name].filter(Boolean).join(' - ');

/** A location that only names the floor and the room goes with them; other words stay. */
export const changePlaces = (draft: MainActionDraft, places: DraftPlaces): Partial<MainActionDraft> => ({
  ...places,
  location: draft.location === namePlaces(draft) ? namePlaces(places) : draft.location,
});

/** Another part of the building has other floors and rooms. The declarer's own place stays where it is. */
export const chooseZone = (incident: Incident, draft: MainActionDraft, zoneId: string): Partial<MainActionDraft> => {
  if (zoneId === draft.zoneId || !isMaintained(incident) || isUserZone(incident.info?.place)) return { zoneId };
  const { floor, room } = zoneId === incident.info?.zone ? startDraft(incident) : {};
  return { zoneId, ...changePlaces(draft, { floor, room }) };
};

/** Whether the incident says enough for any decision. A floor and a room are asked for where there are some to choose. */
export const isDraftComplete = (
  incident: Incident,
  { title, location, description, floor, room }: MainActionDraft,
  { floors, rooms }: Pick<MaintainedPlaces, 'floors' | 'rooms'>,
) => {
  const { info = {} } = incident;
  if (!title || !location || !description) return false;
  if (isUserZone(info.place)) {
    const place = splitLocation(location);
    return Boolean(place.floor && place.room);
  }
  return Boolean((floor || !info.floor || !floors) && (room || !info.room || !rooms || info.place === 'other'));
};

/** What is sent of the chosen floor and room; without them, the location is as it was written. */
const getPlaceFields = (
  location: string,
  floor?: Partial<IncidentPlace>,
  room?: Partial<IncidentPlace>,
): Partial<IncidentAction> => {
  if (room) {
    return { ...(floor && { floor }), room, location: namePlaces({ floor, room }), locationID: room.externalId };
  }
  return floor ? { floor, location: location || floor.name, locationID: floor.externalId } : {};
};

export const readDraft = ({ title, location, description, floor, room, ...ids }: MainActionDraft) => ({
  title,
  location,
  comment: description,
  priority: ids.priorityId,
  type: ids.typeId,
  zone: ids.zoneId,
  ...getPlaceFields(location, floor, room),
});
