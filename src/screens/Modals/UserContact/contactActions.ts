import { dismissAllModals, popToRoot, pushScreenFromTab } from '~/navigation/operations';
import { createIncident } from '~/screens/Incidents';
import type { Contact } from '~/server/contactService';
import { findConversation } from '~/server/messengerService';
import { Meteor } from '~/server/meteor';
import type { Viewer } from './contactRules';

/** The kinds of people in the directory's own numbers. */
const directoryKinds = { occupant: 0, manager: 1 } as const;

const leaveCard = async () => {
  await popToRoot();
  await dismissAllModals();
};

export const openProfile = async (contact: Contact, userId: string, viewer: Viewer) => {
  const isManager = contact.role === 'manager';
  const user = Meteor.rawCollection(isManager ? 'bd-managers' : 'bdUser')[userId];
  await leaveCard();
  if (viewer.role !== 'manager') {
    const type = directoryKinds[isManager ? 'manager' : 'occupant'];
    return pushScreenFromTab({
      tab: 'trombi.index',
      screen: 'screen.userDetails',
      screenProps: { userId, type, user },
    });
  }
  return isManager
    ? pushScreenFromTab({ tab: 'managerList.index', screen: 'managerList.detail', screenProps: { userId } })
    : pushScreenFromTab({ tab: 'trombi.managerIndex', screen: 'trombi.detail', screenProps: { userId } });
};

const openConversation = (screenProps: Record<string, unknown>) =>
  pushScreenFromTab({ tab: 'messenger.index', screen: 'messenger.conversation', screenProps });

/** Managers are written to with a request, everybody else in the conversation that there is, or in a new one. */
export const writeTo = async ({ role }: Contact, userId: string, condoId: string) => {
  if (role !== 'manager') {
    const conversation = await findConversation([userId], condoId);
    await leaveCard();
    return openConversation(conversation);
  }
  await leaveCard();
  const created = await createIncident(condoId);
  if (!created) return;
  const { incidentId, messageId } = created;
  if (incidentId) {
    await pushScreenFromTab({ tab: 'incidents.index', screen: 'incidents.detail', screenProps: { incidentId } });
  } else {
    await openConversation({ messageId, condoId: created.condoId });
  }
  await created.close();
};
