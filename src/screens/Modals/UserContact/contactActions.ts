import { dismissAllModals, popToRoot, pushScreenFromTab } from '~/navigation/operations';
import { createIncident } from '~/screens/Incidents';
import type { Contact } from '~/server/contactService';
import { findConversation } from '~/server/messengerService';
import type { Viewer } from './contactRules';

const leaveCard = async () => {
  await popToRoot();
  await dismissAllModals();
};

export const openProfile = async (contact: Contact, userId: string, viewer: Viewer) => {
  const isManager = contact.role === 'manager';
  await leaveCard();
  if (viewer.role !== 'manager') {
    // The page that opens needs the directory too; the card itself does without it.
    const { BuildingUserType } = await import('~/screens/CompaniesDirectory');
    const type = isManager ? BuildingUserType.MANAGER : BuildingUserType.OCCUPANT;
    return pushScreenFromTab({ tab: 'trombi.index', screen: 'screen.userDetails', screenProps: { userId, type } });
  }
  return isManager
    ? pushScreenFromTab({ tab: 'managerList.index', screen: 'managerList.detail', screenProps: { userId } })
    : pushScreenFromTab({ tab: 'trombi.managerIndex', screen: 'trombi.detail', screenProps: { userId } });
};

const openConversation = (screenProps: Record<string, unknown>) =>
  pushScreenFromTab({ tab: 'messenger.index', screen: 'messenger.conversation', screenProps });

/** Managers are written to with a request, everybody else in the conversation that there is, or in a new one. */
export const writeTo = async (
  { role }: Contact,
  userId: string,
  condoId: string,
  isCardOpen: Readonly<{ current: boolean }>,
) => {
  if (role !== 'manager') {
    const conversation = await findConversation([userId], condoId);
    if (!isCardOpen.current) return;
    await leaveCard();
    return openConversation(conversation);
  }
  await leaveCard();
  const created = await createIncident(condoId);
  if (!created) return;
  const { incidentId, messageId } = created;
  if (incidentId) {
    await pushScreenFromTab({ tab: 'incidents.index', screen: 'incidents.detail', screenProps: { incidentId } });
  } else if (messageId) {
    await openConversation({ messageId, condoId: created.condoId });
  }
  await created.close();
};
