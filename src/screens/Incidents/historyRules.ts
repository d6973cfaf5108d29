import { DateFormat, getLocalDate } from '~/core/dates';
import { capitalize, toWord } from '~/core/texts';
import type { Attachment } from '~/server/attachments';
import { getServerStringValue } from '~/server/serverStrings';
import { t } from '~/translations';
import type { Incident, IncidentHistoryEntry, Intervenants } from './incident';
import { getViewableStatus } from './incidentDisplayHelpers';

/** What happened, as occupants are told. */
export interface OccupantHistoryEntry
  extends Intervenants,
    Pick<IncidentHistoryEntry, 'createdAt' | 'details' | 'detailsIsDate' | 'detailsDate' | 'undefinedHour'> {
  /** A text key. */
  title: string;
  messages?: { target?: string; comment?: string; attachments?: Attachment[] }[];
  interventionDate?: Date;
}

interface Intervention extends Intervenants, Pick<IncidentHistoryEntry, 'details' | 'detailsDate' | 'undefinedHour'> {
  plannedDate?: Date;
  isCancelled?: boolean;
}

const nameIntervenants = (entry: Intervenants) => {
  const { intervenantKeeper, internalTechnician, intervenantOther, intervenantName } = entry;
  const other = intervenantName ? `'${intervenantName}'` : t('OTHER_INTERVENENT');
  return [
    intervenantKeeper && t('KEEPER'),
    internalTechnician && t('INCIDENTS__INTERN_INTERVENTION'),
    intervenantOther && other,
  ].filter(Boolean);
};

/** Who comes and when, or that nobody does; `toClock` gives a date that reads the building's time. */
export const describeIntervention = (entry: Intervention, toClock: (date: Date) => Date) => {
  const { plannedDate, details, isCancelled, detailsDate, undefinedHour } = entry;
  const say = (date?: Date) =>
    date ? getLocalDate(toClock(date), undefinedHour ? DateFormat.DATE : DateFormat.DATE_WITH_TXT, '') : '';
  const who = nameIntervenants(entry);
  const lines = who.length > 0 ? [{ icon: 'profile', text: `${t('TECHNICIAN')} : ${who.join(', ')}` }] : [];
  if (!details) {
    return plannedDate ? [...lines, { icon: 'calendar', text: `${t('PROGRAMMED_ON')} ${say(plannedDate)}` }] : lines;
  }
  if (lines.length > 0) return lines;
  if (!isCancelled) return [{ icon: 'profile', text: details }];
  return [{ icon: 'calendar', text: `${t('INTERVENTION_SCHEDULED')}${say(detailsDate)}${t('WAS_CANCELED')}` }];
};

const targetTexts: Partial<Record<string, string>> = {
  INCIDENTS__TO_ALL: t('MANAGER_TO_RESIDENT'),
  INCIDENTS__DECLARER: t('INCIDENTS__DECLARER'),
  INCIDENTS__TO_YOU: t('MANAGER_TO_YOU'),
};

/** Who writes to whom, for an occupant; `title` is that of the entry, and `isDeclarer` whether the user reported it. */
export const getOccupantHeading = (title: string, target = '', isDeclarer = false) => {
  if (title === 'INCIDENTS__TITLE_REPORTED') {
    return t(isDeclarer ? 'YOU_TO_MANAGER' : 'INCIDENT_OCCUPANT_TO_BUILDING_MANAGER');
  }
  if (!target) return '';
  return targetTexts[target] ?? `${t('MANAGER_TO')} ${toWord(target)}`;
};

export interface HistoryMessage {
  key: string;
  /** Without it only the files are shown. */
  heading?: string;
  comment?: string;
  attachments?: Attachment[];
}

/** The last kind of entry that managers write. */
const lastOfManagers = 11;

const getManagerHeading = (group: string, kind: number) => {
  if (!(kind <= lastOfManagers)) return t('INCIDENT_OCCUPANT_TO_BUILDING_MANAGER');
  return group ? `${t('BUILDING_MANAGER')} > ${toWord(group)}` : t('INCIDENT_MESSAGE_FROM_BUILDING_MANAGER');
};

const nameGroup = (key: string) => getViewableStatus(key) ?? getServerStringValue('defaultRights', key, true) ?? '';

/** What an entry told whom, for managers. */
export const getManagerMessages = (
  { title: kind, message, name, share = {} }: IncidentHistoryEntry,
  { declarer }: Incident,
): HistoryMessage[] => {
  if (message) return [{ key: 'message', heading: capitalize(name), comment: message }];
  const told = Object.entries(share).filter(([, group]) => (Array.isArray(group) ? group[0] : group?.state));
  return told.flatMap(([key, group], place): HistoryMessage[] => {
    if (!group || (key === 'declarer' && declarer?.autoDeclare)) return [];
    if (Array.isArray(group)) {
      const files = group.flatMap(({ attachments = [] }) => attachments);
      return files.length > 0 ? [{ key, attachments: files }] : [];
    }
    const groupName = nameGroup(key);
    const heading = place === 0 ? capitalize(groupName) : getManagerHeading(groupName, kind);
    return [{ key, heading, comment: group.comment, attachments: group.attachments }];
  });
};
