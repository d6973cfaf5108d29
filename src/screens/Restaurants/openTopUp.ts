import { showToast } from '~/components/alerts';
import { buildSettings } from '~/core/config';
import { showModal } from '~/navigation/operations';
import { openApplication } from '~/platform/otherApplications';
import { t } from '~/translations';
import type { Account } from './restaurantService';

/** Opens the page on which the account is topped up, or the application that does it for exalt. */
export const openTopUp = async ({ subName, condoId }: Account) => {
  if (subName !== 'exalt') {
    await showModal({ screen: 'soHappy.rechargeLink', passProps: { moduleSubName: subName, condoId } });
    return;
  }
  try {
    await openApplication({ address: buildSettings().foodiTopUpLink });
  } catch {
    showToast({ type: 'error', text: t('ERROR_OCCURED') });
  }
};
