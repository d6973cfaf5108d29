import { type FileEntry, isStored } from '~/components/FileTile';
import { type Attachment, type PickedFile, parseAttachments } from '~/server/attachments';
import { isUserZone, splitLocation } from './form/placeChoices';
import type { Incident, IncidentPlace } from './incident';
import type { IncidentAction } from './incidentService';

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

export const getNewFiles = ({ files }: MainActionDraft) => files.filter((file): file is PickedFile => !isStored(file));

/** The building's maintenance system takes care of it. */
export const isMaintained = ({ forGmao, info }: Incident) => Boolean(forGmao || info?.locationID);

/** Another part of the building has other floors and rooms. The declarer's own place stays where it is. */
export const chooseZone = (incident: Incident, zoneId: string): Partial<MainActionDraft> =>
  isMaintained(incident) && !isUserZone(incident.info?.place)
    ? { zoneId, floor: undefined, room: undefined }
    : { zoneId };

/** Whether the incident says enough for any decision. */
export const isDraftComplete = (incident: Incident, { title, location, description, floor, room }: MainActionDraft) => {
  const { info = {} } = incident;
  if (!title || !location || !description) return false;
  if (isUserZone(info.place)) {
    const place = splitLocation(location);
    return Boolean(place.floor && place.room);
  }
  if (!isMaintained(incident)) return true;
  return Boolean((floor || !info.floor) && (room || !info.room || info.place === 'other'));
};

/** What is sent of the chosen floor and room; without them, the location is as it was written. */
const getPlaceFields = (
  location: string,
  floor?: Partial<IncidentPlace>,
  room?: Partial<IncidentPlace>,
): Partial<IncidentAction> => {
  if (room) {
    const names = [floor?.name, room.name].filter(Boolean).join(' - ');
    return { ...(floor && { floor }), room, location: names, locationID: room.externalId };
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
