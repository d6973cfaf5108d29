import { getDoubtText } from '~/server/errorText';
import { isRefusal } from '~/server/failures';
import type { UserDocument } from '~/server/meteor/documents';
import { findAccounts, pendingOccupantAction } from '~/server/occupantService';
import { createSenders } from '~/server/sendOnce';
import { t } from '~/translations';

const isListed = async ({ _id, emails }: UserDocument, condoId: string, activeList: boolean, roleId?: string) => {
  const filter = { userType: 'occupant', activeList, roleId };
  return (await findAccounts(emails?.[0]?.address ?? '', condoId, filter)).some((found) => found._id === _id);
};

/** Others wait for a company, not for a building. */
export const hasAsked = ({ pendings = [] }: UserDocument) => pendings.length > 0;

/** The text of a failure. Another manager may have decided since the user saw who waits. */
export const explainDecision = async (failure: unknown, user: UserDocument, condoIds: readonly string[]) => {
  const otherwise = t('ERROR_OCCUPANT_ACTION');
  if (!isRefusal(failure)) return getDoubtText(failure, otherwise);
  const isWaiting = await Promise.all(condoIds.map((condoId) => isListed(user, condoId, false))).then(
    (places) => places.includes(true),
    () => true,
  );
  return isWaiting ? otherwise : t('CHANGED_MEANWHILE');
};

/** Gives what lets somebody into a building, with that role. */
export const createAcceptance = () => {
  const sendOnce = createSenders<string>();
  return (user: UserDocument, condoId: string, roleId?: string) => {
    const action = hasAsked(user) ? 'newResidentUserConfirm' : 'accept-company-user';
    const roles = roleId ? { [condoId]: roleId } : undefined;
    return sendOnce({
      choice: [user._id, condoId, roleId],
      send: () => pendingOccupantAction(action, user._id, condoId, roles).then(() => user._id),
      look: async () => ((await isListed(user, condoId, true, roleId)) ? [user._id] : []),
      known: () => [],
    });
  };
};

/** Gives what refuses somebody in these buildings; without a selected one, a company's newcomer in all at once. */
export const createRefusal = () => {
  const sendOnce = createSenders<string>();
  return (user: UserDocument, condoIds: readonly string[], selectedId: string | null | undefined) => {
    const action = hasAsked(user) ? 'newResidentUserDeny' : 'deny-company-user';
    return sendOnce({
      choice: [user._id, condoIds],
      send: () =>
        pendingOccupantAction(action, user._id, hasAsked(user) ? condoIds[0] : selectedId).then(() => user._id),
      look: async () => {
        const waiting = await Promise.all(condoIds.map((condoId) => isListed(user, condoId, false)));
        return waiting.includes(true) ? [] : [user._id];
      },
      known: () => [],
    });
  };
};
