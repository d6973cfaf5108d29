import { getSelectedCondoId } from '~/core/buildings';
import { capitalize } from '~/core/texts';
import { Meteor } from '~/server/meteor';
import { t } from '~/translations';

interface Named {
  profile?: { firstname?: string | null; lastname?: string | null } | null;
}

/** Who acts in place of a person, by the ids that stand for them. */
const namesOfOthers: Partial<Record<string, string>> = {
  pre_reservation: 'RESA__PRE_RESERVATION',
  api_manager_user: 'API_MANAGER_USER',
};

/** A person's full name; `isMe` adds that it is the user. Also the name of who is no person, by the id. */
export const getUserName = (user?: Named | string | null, isMe = false) => {
  if (typeof user === 'string') return t(namesOfOthers[user] ?? 'DEACTIVATED_ACCOUNT');
  if (!user?.profile) return t('DEACTIVATED_ACCOUNT');
  const { firstname, lastname } = user.profile;
  return `${firstname ?? ''} ${lastname ?? ''}${isMe ? ` (${capitalize(t('YOU'))})` : ''}`;
};

/** The id of a person's company in a building; null for somebody without one. */
export const getUserCompanyId = (userId?: string, condoId = getSelectedCondoId()) => {
  if (!condoId) return null;
  const user = (userId && Meteor.rawCollection('users')[userId]) || Meteor.user;
  const companyId = user.companyByCondo?.[condoId];
  return companyId && companyId !== condoId ? companyId : null;
};
