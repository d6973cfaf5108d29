import { getMailAddress, getPhoneAddress } from '~/core/people';
import { openAddress } from '~/platform/linking';
import { color } from '~/theme';
import { t } from '~/translations';
import { IncidentStatus } from './incident';

/** The columns of the managers' board. */
export const columnsLabel = [
  {
    type: t('INCIDENTS_TO_VALIDATE'),
    title: t('INCIDENT_TO_VALIDATE'),
    color: color.status.toValidate,
    status: IncidentStatus.ToValidate,
    subscription: 'incidents-feed-toValidate',
  },
  {
    type: t('INCIDENTS_TO_PROCESS'),
    title: t('INCIDENT_TO_PROCESS'),
    color: color.status.yellow,
    status: IncidentStatus.OnGoing,
    subscription: 'incidents-feed-toDealt',
  },
  {
    type: t('INCIDENTS_RESOLVED'),
    title: t('INCIDENT_RESOLVED'),
    color: color.status.green,
    status: IncidentStatus.Solved,
    subscription: 'incidents-feed-fixed',
  },
  {
    type: t('INCIDENTS_NOT_VALIDATED'),
    title: t('INCIDENT_NOT_VALIDATED'),
    color: color.status.red,
    status: IncidentStatus.NotValidated,
    subscription: 'incidents-feed-notValidated',
  },
] as const;

const pages: Partial<Record<string, number>> = { validate: 0, on_going: 1, private: 3 };

/** The column that the managers' overview or a link asks for. */
export const getBoardColumn = (page = '') => pages[page] ?? 0;

export const incidentTitleFromStatus = (status?: number) =>
  columnsLabel.find((column) => column.status === status)?.type ?? '';

/** The title of a column, for one incident in it. */
export const chooseTitle = (columnTitle: string) => columnsLabel.find(({ type }) => type === columnTitle)?.title ?? '';

const groupTexts: Partial<Record<string, string>> = {
  all: t('ALL_USERS'),
  declarer: t('DECLARER'),
  intern: t('INTERNALLY_ONLY'),
};

/** What a group of readers is called; nothing for a role, whose name stands in the server's table "defaultRights". */
export const getViewableStatus = (group: string) => groupTexts[group];

/** The first part always stands, the others when there is something in them. */
export const getLocation = (first: string, ...others: (string | null | undefined)[]) =>
  [first, ...others.filter(Boolean)].join(' - ');

/** A floor, a room or a door; names such as "3" or "B12" need the word for what they name. */
export const namePlace = (word: string, name = '') => (/\p{L}{2}/u.test(name) || !name ? name : `${word} ${name}`);

export const onMailPress = ({ emails }: { emails?: { address: string }[] }) =>
  openAddress(getMailAddress(emails?.[0]?.address ?? ''));

export const onPhonePress = (phone: string) => openAddress(getPhoneAddress(phone));
