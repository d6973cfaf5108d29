import type { Attachment } from '~/server/attachments';
import { getServerStringValue } from '~/server/serverStrings';
import { t } from '~/translations';
import type { Incident, IncidentIntervention } from './incident';
import { getLocation, namePlace } from './incidentDisplayHelpers';

/** Who stands for the report. */
export const getDeclarerId = ({ declarer, participants }: Incident) => declarer?.userId ?? participants?.[0] ?? '';

/** The photos of the report and whatever came with later messages; what was sent to single people stays with them. */
export const getIncidentFiles = ({ history = [] }: Incident): Attachment[] =>
  history.flatMap(({ share }) =>
    Object.values(share ?? {}).flatMap((message) =>
      message && !Array.isArray(message) ? (message.attachments ?? []) : [],
    ),
  );

/** Where it is, as precisely as it is known; `door` is the declarer's. */
export const getZoneInfo = ({ info = {} }: Incident, door = '') => {
  const zone = getServerStringValue('incidentArea', info.zone) ?? '?';
  if (info.location) return getLocation(zone, info.location);
  const { floor, room } = info;
  const places = [namePlace(t('FLOOR'), floor?.name), namePlace(t('OFFICE'), room?.name), namePlace(t('DOOR'), door)];
  return getLocation(zone, ...places);
};

/** The mean of the stars that were given. */
export const getRating = ({ eval: ratings = [] }: Incident) => {
  const given = ratings.filter(({ value }) => value !== 0);
  return given.length > 0 ? given.reduce((sum, { value }) => sum + value, 0) / given.length : 0;
};

const dayLength = 24 * 60 * 60 * 1000;

const isToCome = ({ active, date, undefinedHour }: IncidentIntervention, now: number) =>
  Boolean(active && date && date.getTime() + (undefinedHour ? dayLength : 0) > now);

/** Nothing is solved while somebody is still expected. */
export const canSolveIncident = ({ state }: Incident, now: number) =>
  !Object.values(state?.intervention ?? []).some((intervention) => isToCome(intervention, now));
