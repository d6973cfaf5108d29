import { getUserName } from '~/core/people';
import type { pushScreenFromTab, ScreenRequest, TabRequest, Typed } from '~/navigation/operations';
import type { UserDocument } from '~/server/meteor/documents';
import { getServerStringValue } from '~/server/serverStrings';
import { t } from '~/translations';
import type { EnterpriseHistoryEntry } from './overviewDocument';

const contactActions = ['addedContact', 'removedContact'];
const emergencyActions = ['addedEmergencyContact', 'removedEmergencyContact'];

/** What an entry says: what was done, and to what. `concerned` is the person whom the entry is about, if it is one. */
export const describeActivity = (entry: EnterpriseHistoryEntry, concerned?: UserDocument) => {
  const { module, action, detail: written = '', translatedTitle } = entry;
  const done = getServerStringValue('enterpriseHistoryAction', action) ?? '';
  if (contactActions.includes(action)) {
    const duty =
      getServerStringValue('declarationDetails', written) ?? getServerStringValue('incidentDetails', written);
    return { title: [getUserName(concerned), done, duty].filter(Boolean).join(' '), detail: '' };
  }
  const title = emergencyActions.includes(action) && written ? `${written} ${done}` : done;
  const detail = translatedTitle ? (translatedTitle[t('LANG')] ?? translatedTitle[t('LANG_SHORT')] ?? '') : written;
  return module === 'usefulContact' ? { title: detail, detail: title } : { title, detail };
};

/** A screen over the present one, or a tab, with another screen over it if need be. */
export type ActivityTarget =
  { push: Typed<ScreenRequest> } | { tab: Typed<TabRequest> } | { fromTab: Parameters<typeof pushScreenFromTab>[0] };

/** The number under which the directory knows emergency contacts. */
const emergencyContactType = 2 as const;

/** The directory marks long ids so. */
const getContactId = (id: string) => (id.length > 17 ? `-${id}` : id);

interface Surroundings {
  /** The person whom the entry is about is in the building. */
  isPersonKnown: boolean;
  /** The entry belongs to a single building. */
  hasCondo: boolean;
}

/** Where an entry leads; nowhere when nothing is left to see. */
export const findActivityTarget = (
  { module, action, modulePostId: id, detail }: EnterpriseHistoryEntry,
  { isPersonKnown, hasCondo }: Surroundings,
): ActivityTarget | undefined => {
  const isOneOf = (...actions: string[]) => actions.includes(action);
  switch (module) {
    case 'ads':
      return { push: { screen: 'classifieds.details', passProps: { adsId: id } } };
    case 'forum':
      return { push: { screen: 'forum.details', passProps: { postId: id } } };
    case 'info':
      return { push: { screen: 'informations.detail', passProps: { newsId: id } } };
    case 'event':
      return { push: { screen: 'events.detail', passProps: { postId: id } } };
    case 'incident':
      return { push: { screen: 'incidents.detail', passProps: { incidentId: id } } };
    case 'messenger':
      return { push: { screen: 'messenger.conversation', passProps: { messageId: id } } };
    case 'usefulDocs':
      return { push: { screen: 'usefulDocs.details', passProps: { docId: id, name: detail } } };
    case 'emergencyContact':
    case 'usefulContact': {
      if (isOneOf('removedUsefulContact')) return undefined;
      const tab = 'emergencyContact.index';
      if (!hasCondo) return { tab: { screen: tab } };
      const screenProps = { type: emergencyContactType, contactId: getContactId(id) };
      return { fromTab: { tab, screen: 'emergencyContact.detail', screenProps } };
    }
    case 'reservation': {
      const tab = 'reservations.index';
      if (isOneOf('acceptedResa', 'newResa', 'rejectedResa', 'newReservation')) {
        return { fromTab: { tab, screen: 'reservations.details', screenProps: { reservationId: id } } };
      }
      return isOneOf('addResource', 'newResource', 'editResource', 'deletedResource')
        ? { tab: { screen: tab } }
        : undefined;
    }
    case 'trombi': {
      const tab = 'trombi.managerIndex';
      if (isPersonKnown && isOneOf('invitedOccupant', 'acceptedOccupant')) {
        return { fromTab: { tab, screen: 'trombi.detail', screenProps: { userId: id } } };
      }
      return !isPersonKnown || isOneOf('deletedOccupant', 'rejectedOccupant') ? { tab: { screen: tab } } : undefined;
    }
    case 'managerList': {
      const tab = 'managerList.index';
      if (isPersonKnown && isOneOf('invitedManager')) {
        return { fromTab: { tab, screen: 'managerList.detail', screenProps: { userId: id } } };
      }
      return isOneOf('invitedManager', 'deletedManager') ? { tab: { screen: tab } } : undefined;
    }
    case 'marketplace': {
      if (isOneOf('newMarketPlaceService', 'MarketPlaceServiceEdited')) return undefined;
      const screenProps = { orderId: id, fromOverview: true };
      return { fromTab: { tab: 'marketPlace.managerIndex', screen: 'marketPlace.managerOrderDetails', screenProps } };
    }
    default:
      return undefined;
  }
};
