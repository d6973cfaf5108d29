import { useState } from 'react';
import { Alerts } from '~/components/alerts';
import { setBlocked } from '~/server/contactService';
import { Meteor } from '~/server/meteor';
import { t } from '~/translations';

/** Blocks somebody, or takes it back, once the user has confirmed it. */
export const useBlocking = (userId: string) => {
  const [isBlocked, setIsBlocked] = useState(() => Meteor.user.blockedUsers?.includes(userId) ?? false);
  const change = async () => {
    try {
      await setBlocked(userId, !isBlocked);
    } catch (error) {
      console.warn('A user was not blocked or unblocked', error);
      return;
    }
    const text = t(isBlocked ? 'UNBLOCK_USER_SUCCESS' : 'BLOCK_USER_SUCCESS');
    Alerts.success(200, t('SUCCESS'), text, () => setIsBlocked(!isBlocked));
  };
  return {
    label: t(isBlocked ? 'UNBLOCK_USER' : 'BLOCK_USER'),
    action: () => Alerts.confirm(t('CONFIRM'), t(isBlocked ? 'UNBLOCK_USER_CONFIRM' : 'BLOCK_USER_CONFIRM'), change),
  };
};
