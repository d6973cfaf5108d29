import { toWord } from '~/core/texts';
import type { RequestCenterLocationFragment, RequestCenterTicketHistoryItemFragment } from '~/graphql';
import { t } from '~/translations';
import { everybody } from './peopleChoice';
import { getFloorLabel } from './places';
import { translateLabel } from './ticketTexts';

/** Stands for an outside system that writes tickets, in place of a person's id. */
export const machineId = 'api_manager_user';

/** The person who did something, if it was one: a record may come with what the outside system did, too. */
export const getAuthor = <Person>(id: string | null | undefined, person: Person | null | undefined) =>
  id === machineId ? undefined : (person ?? undefined);

type CondoInfo = Parameters<typeof translateLabel>[1];
type Labelled = { labels?: Parameters<typeof translateLabel>[0] } | null;
type Place = Partial<RequestCenterLocationFragment> | null;
type People = (string | { profile?: { firstname?: string | null; lastname?: string | null } | null })[] | null;

/** What something was before a change and is since; the action says what it is. */
interface Change<Value> {
  from?: Value;
  to?: Value;
}

const getPlaceText = (place?: Place) =>
  [place?.building?.label, place?.floor && getFloorLabel(place.floor), place?.space?.label].filter(Boolean).join(' - ');

const getNames = (people?: People) =>
  (people ?? [])
    .map((person) => {
      if (person === everybody) return toWord(t('ALL_USERS'));
      const { firstname, lastname } = (typeof person === 'object' && person.profile) || {};
      return [firstname, lastname].filter(Boolean).join(' ');
    })
    .join(', ');

const getConsentText = (hasAgreed?: boolean | null) => t(hasAgreed ? 'YES' : 'NO');

/** The key of an action's sentence, with what it names. */
const tell = <Value>(key: string, change: Change<Value>, describe: (value?: Value) => string) =>
  t(`RC_HISTORY_${key}`, { from: describe(change.from), to: describe(change.to) });

const tellPlace = (change: Change<Place>) => {
  if (!getPlaceText(change.to)) return t('RC_HISTORY_LOCATION_REMOVED');
  return tell(getPlaceText(change.from) ? 'LOCATION_CHANGE' : 'LOCATION_CHANGE_TO', change, getPlaceText);
};

const tellSubCategory = (change: Change<Labelled>, getLabel: (value?: Labelled) => string) =>
  tell(change.from ? 'SUB_CATEGORY_CHANGED' : 'SUB_CATEGORY_CHANGED_TO', change, getLabel);

type Entry = Pick<RequestCenterTicketHistoryItemFragment, 'action' | 'extraData'>;

/** What somebody did to a ticket, as the rest of a sentence that begins with the name. */
export const getHistoryLabel = ({ action, extraData }: Entry, condoInfo?: CondoInfo) => {
  const change = extraData ?? {};
  const getLabel = (value?: Labelled) => translateLabel(value?.labels, condoInfo);
  switch (action) {
    case 'CATEGORY_CHANGE':
    case 'SUB_CATEGORY_REMOVED':
    case 'PRIORITY_CHANGE':
      return tell(action, change as Change<Labelled>, getLabel);
    case 'SUB_CATEGORY_CHANGED':
      return tellSubCategory(change as Change<Labelled>, getLabel);
    case 'REQUEST_OPENED':
    case 'REQUEST_SOLVED':
    case 'REQUEST_ARCHIVED':
    case 'REQUEST_PENDING':
      return tell('REQUEST_STATUS_CHANGED', change as Change<Labelled>, (value) => translateLabel(value?.labels));
    case 'ASSIGNEES_ADDED':
    case 'ASSIGNEES_REMOVED':
    case 'WATCHERS_UPDATED':
    case 'WATCHERS_REMOVED':
      return tell(action, change as Change<People>, getNames);
    case 'INTERVENTION_CHANGE':
      return tell(action, change as Change<boolean | null>, getConsentText);
    case 'LOCATION_CHANGE':
      return tellPlace(change as Change<Place>);
    default:
      return t(`RC_HISTORY_${action}`);
  }
};
