/*
 * Starts a conversation from a choice of recipients. The picker hands the chosen people to a
 * function that goes one of two ways: to the form of a request for the managers, or to a
 * conversation with the chosen occupants. Both ways answer with a boolean, which goes back to the
 * picker.
 */
import { Alerts } from '~/components/alerts';
import type { PeopleSection } from '~/components/peoplePicker';
import { isModuleAvailable } from '~/core/buildings';
import { pushScreen, showModal } from '~/navigation/operations';
import { createIncident } from '~/screens/Incidents';
import { getErrorText } from '~/server/errorText';
import { findConversation } from '~/server/messengerService';
import { Meteor } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';
import { t } from '~/translations';

/** Stands for all managers of the building among the recipients. */
const managers = 'MANAGER';

/** A first message to the managers is a request. False when the user leaves its form. */
const writeToManagers = async (condoId: string) => {
  const created = await createIncident(condoId, true);
  if (!created) return false;
  const { messageId, incidentId } = created;
  // Without a message there is no conversation to show, and the form is merely closed.
  if (messageId) {
    await pushScreen({
      screen: 'messenger.conversation',
      passProps: { messageId, condoId: created.condoId, incidentId },
    });
  }
  // Comes after the push has been awaited, so the conversation is already opened when the form
  // goes.
  await created.close();
  return true;
};

const writeToOccupants = async (condoId: string, participants: string[]) => {
  try {
    // What is found is passed on whole as the props of the conversation screen.
    const passProps = await findConversation(participants, condoId);
    await pushScreen({ screen: 'messenger.conversation', passProps });
    return true;
  } catch (error) {
    // Failures of the search and of opening the screen both end here, and the choice isn't lost.
    Alerts.alert(t('ERROR_OCCURED'), getErrorText(error));
    return false;
  }
};

/** Lets the user choose recipients, who lie over what they lead to: false keeps them open. */
export const chooseRecipients = (condoId: string, mayWriteToManagers: boolean) => {
  const toManagers: PeopleSection = {
    title: t('MANAGER'),
    data: [{ label: t('MANAGER'), code: managers, exclusive: true, nextButtonText: t('NEXT') }],
  };
  const start = (people: UserDocument[]) => {
    const ids = people.map(({ _id }) => _id);
    // Choosing nobody counts as done, and nothing is opened.
    if (ids.length === 0) return true;
    // The managers' entry wins: once it is among the ids, the others are not used.
    return ids.includes(managers) ? writeToManagers(condoId) : writeToOccupants(condoId, ids);
  };
  return showModal({
    screen: 'modal.addPeople',
    title: t('RECIPIENTS'),
    passProps: {
      type: 'messenger',
      condoId,
      participants: [Meteor.userId ?? ''],
      prependItems: [
        ...(mayWriteToManagers && isModuleAvailable('messengerGestionnaire', condoId) ? [toManagers] : []),
        { title: t('OCCUPANTS') },
      ],
      onDone: start,
    },
  });
};
