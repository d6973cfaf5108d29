import { getSelectedCondoId } from '~/core/buildings';
import { getMailAddress, getPhoneAddress } from '~/core/people';
import { validatePhone } from '~/core/people/phoneNumber';
import { pushScreen } from '~/navigation/operations';
import { openAddress } from '~/platform/linking';
import { tellFailure } from '~/server/errorText';
import { findConversation } from '~/server/messengerService';
import { Meteor } from '~/server/meteor';
import { createAndOpenIncident } from '~/shell/incidentFlow';
import type { ActiveChannels, Choice } from './directoryEntries';

export const openUrl = (phone: string) => openAddress(getPhoneAddress(phone));
export const sendMail = (email: string) => openAddress(getMailAddress(email));

/** Whether the user has blocked that person. */
export const isBlocked = (userId: string) => Meteor.user.blockedUsers?.includes(userId) ?? false;

/** The numbers that can be called, the mobile one first; nothing for somebody whom the user has blocked. */
export const callUser = (
  userId: string,
  mobile: string | undefined,
  landline: string | undefined,
  canSeeMobile: boolean,
  canSeeLandline: boolean,
): Choice[] | undefined => {
  if (isBlocked(userId)) return undefined;
  return [canSeeMobile && mobile, canSeeLandline && landline]
    .filter((phone): phone is string => Boolean(phone) && validatePhone(phone || undefined))
    .map((phone) => ({ label: phone, action: () => openUrl(phone) }));
};

/** An occupant is written to in the conversation that there is, or in a new one; managers get a request. */
export const sendMessage = async (userId: string, condoId: string, target?: 'occupant') => {
  try {
    if (target !== 'occupant') return await createAndOpenIncident(condoId);
    const passProps = await findConversation([userId], condoId);
    await pushScreen({ screen: 'messenger.conversation', passProps });
  } catch (error) {
    tellFailure(error);
  }
};

interface Person {
  _id: string;
  emails?: { address: string }[];
}

/** The ways to write to somebody of the building. */
export const sendMessageUser = (
  { _id, emails }: Person,
  { canSendEmail, canSendMessenger }: ActiveChannels,
  target?: 'occupant',
): Choice[] | undefined => {
  const condoId = getSelectedCondoId();
  if (!condoId) return undefined;
  const email = emails?.[0]?.address;
  return [
    ...(canSendEmail && email ? [{ label: 'Email', action: () => sendMail(email) }] : []),
    ...(canSendMessenger ? [{ label: 'Messenger', action: () => sendMessage(_id, condoId, target) }] : []),
  ];
};
