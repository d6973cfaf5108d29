import { objectFilter } from '~/core/values';
import type { IconName } from '~/navigation/types';

/** The servers call the same module by several names. */
const sameModules: Partial<Record<string, string>> = {
  actualite: 'actuality',
  actualites: 'actuality',
  classifieds: 'ads',
  forum_forum: 'forum',
  reservation: 'reservations',
  incident: 'incidents',
};

const icons: Partial<Record<string, IconName>> = {
  actuality: 'module-info',
  ads: 'module-ads',
  attendance: 'module-attendance',
  forum: 'module-forum',
  incidents: 'module-incidents',
  notif_emails_marketPlace: 'module-marketplace',
  marketPlace: 'module-marketplace',
  messenger: 'module-messaging',
  msg_gestion: 'module-messaging',
  msg_resident: 'module-messaging',
  newFeed: 'module-home-feed',
  requestCenter_manager: 'module-request-center',
  requestCenter_occupant: 'module-request-center',
  reservations: 'module-reservation',
  usefulDocs: 'module-useful-docs',
  vecosApi: 'module-lockers',
};

/** One name for each module of the notification settings; the request center means something else to each role. */
export const normalizeNotifModuleKey = (key: string, role?: string) => {
  if (key === 'requestCenter') return role === 'occupant' ? 'requestCenter_occupant' : 'requestCenter_manager';
  return sameModules[key] ?? key;
};

export const notifModuleToIcon = (key: string): IconName => icons[normalizeNotifModuleKey(key)] ?? 'notification';

/** The key of a module's label. That of its description ends in "_DETAILS", or for push in "_DETAILS_PN". */
export const getNotifModuleLabel = (key: string, role?: string) =>
  `RECEIVE_NOTIF_${normalizeNotifModuleKey(key, role).toUpperCase()}`;

/** The modules that can be set in a building: the others have no value. */
export const filterSettings = (settings?: object | null): Record<string, boolean> =>
  objectFilter({ ...settings }, (value) => typeof value === 'boolean');
