import { Alerts } from '~/components/alerts';
import { appConfig } from '~/core/config';
import { hasStoreUpdate, startStoreUpdate } from '~/platform/storeUpdates';
import { IS_IOS } from '~/theme';
import { t } from '~/translations';

let isUpdatePending = false;

const install = () => {
  startStoreUpdate().catch((error) => console.warn('The store did not open', error));
};

/** Newer versions of the whole application, from the phone's store. */
export const InAppUpdates = {
  /** Offers the newer version, if there is one. */
  async checkStoreUpdate() {
    if (appConfig().isDevelopement) return;
    try {
      if (!(await hasStoreUpdate())) return;
    } catch (error) {
      console.warn('The store was not asked for a newer version', error);
      return;
    }
    isUpdatePending = IS_IOS;
    Alerts.confirm(t('UPDATE_APP'), t('TEXT_UPDATE_APP'), install);
  },

  /** Whether the store's page takes the place of every restart. Android updates by itself, so never there. */
  isPending: () => isUpdatePending,

  /** Opens the application's page in the App Store. */
  installIos() {
    if (IS_IOS) install();
  },
};
