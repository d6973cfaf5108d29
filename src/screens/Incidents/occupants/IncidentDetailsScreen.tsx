/*
 * Shows one incident to an occupant: its facts, the pictures from its history, a way to the full
 * history and, for its creator once it is solved, the rating. The history is loaded here only for
 * its attachments; the history screen gets the incident and loads its own. The mail button leads
 * to the conversation about this incident if there is one, and otherwise to the modal that begins
 * it.
 */
import { useEffect } from 'react';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { usePermission, useUser } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { pushScreen, showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { useOneFromCollection, usePublication } from '~/server/meteor';
import type { CollectionDocument } from '~/server/meteor/documents';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { type Incident, IncidentStatus } from '../incident';
import { getDeclarerId } from '../incidentRules';
import { incidentOffers, incidentService } from '../incidentService';
import { IncidentDetailsStat } from './components/IncidentDetailsStat';
import { IncidentRating } from './components/IncidentRating';
import { useOccupantHistory } from './useOccupantHistory';

/**
 * Adds `messages` to the collections known to the types, so that the conversation below can be
 * looked up by `incidentId` with its fields checked. It has no effect at run time.
 */
declare module '~/server/meteor/documents' {
  interface Collections {
    /** The user's conversations with managers, some of them about an incident. */
    messages: CollectionDocument & { condoId: string; incidentId?: string };
  }
}

/**
 * `fromMessenger` takes the mail button away, as the occupant has come from there already.
 */
interface IncidentDetailsScreenProps extends Pick<ScreenProps, 'setButtons'> {
  incident: Incident;
  fromMessenger?: boolean;
}

/** An incident for its occupants, who write to the managers about it and rate its repair. */
export const IncidentDetailsScreen = ({ incident, fromMessenger, setButtons }: IncidentDetailsScreenProps) => {
  const { _id: incidentId, condoId = '', createdBy, state } = incident;
  const { _id: userId } = useUser();
  const canWrite = usePermission('incident.sendMessage');
  const declarerId = getDeclarerId(incident);
  const declarer = useOneFromCollection('users', declarerId);
  usePublication('messagerie');
  // Found in what the subscription above brings, so it is undefined until that has arrived, and
  // also when nobody has written about this incident.
  const conversation = useOneFromCollection('messages', { incidentId });
  const { data: history = [] } = useOccupantHistory(incident);
  // Serves only to name the declarer's wing. Without a declarer nothing is asked, and the page
  // doesn't wait for the answer: the wing is added when it comes.
  const { data: place } = useLoadable(
    async () => (declarerId ? incidentOffers.getDeclarerBuildingInfo(condoId, declarerId) : undefined),
    [condoId, declarerId],
  );
  // Marks the incident as seen when the page opens, and again only if it comes to show another
  // incident.
  useEffect(() => incidentService.UpdateLastViewIncident(incidentId, true), [incidentId]);

  const openMessenger = () => {
    if (!conversation) {
      return showModal({ screen: 'incidents.message', passProps: { incident } });
    }
    // The building is taken from the conversation itself, not from the incident, whose `condoId`
    // may be missing and is then an empty string.
    const passProps = { type: 'manager', messageId: conversation._id, condoId: conversation.condoId };
    return pushScreen({ screen: 'messenger.conversation', passProps });
  };
  usePictureButtons(setButtons, [
    canWrite && !fromMessenger && { value: 'mail', 'aria-label': t('CONTACT_MANAGER'), onPress: openMessenger },
  ]);

  // Joins all files of all messages into one list in the order of the history: an entry with one
  // file and another with two give three pictures. While the history loads, the list is empty.
  const attachments = history.flatMap(({ messages = [] }) => messages.flatMap((message) => message.attachments ?? []));
  return (
    <PvPageContent border>
      <KeyboardScrollView>
        <IncidentDetailsStat incident={incident} declarer={declarer} wing={place?.building?.label} />
        <PvViewAttachmentCarousel hideFileName attachments={attachments} section="incident" />
        <PvArrowContainer
          borderTop
          paddingHorizontal={16}
          onPress={() =>
            pushScreen({ screen: 'incidents.history', title: t('HISTORY'), passProps: { data: incident } })
          }
        >
          <PvText title={t('HISTORY')} style={gStyles.text.regular16} />
        </PvArrowContainer>
        {state?.status === IncidentStatus.Solved && createdBy === userId && <IncidentRating incident={incident} />}
      </KeyboardScrollView>
    </PvPageContent>
  );
};
