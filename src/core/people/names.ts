import { getSelectedCondoId } from '~/core/buildings';
import { capitalize } from '~/core/texts';
import { Meteor } from '~/server/meteor';
import { t } from '~/translations';

interface Named {
  profile?: { firstname?: string | null; lastname?: string | null } | null;
}

/** A person's full name; `isMe` adds that it is the user. */
export const getUserName = (user?: Named | null, isMe = false) => {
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
