import { wait } from '~/core/values';
import { dismissAllModals, popToRoot } from '~/navigation/operations';
import { restartApplication } from '~/platform/updates';
import { t } from '~/translations';
import { InAppUpdates } from './InAppUpdates';

const closeScreens = async () => {
  await dismissAllModals();
  await popToRoot();
};

/**
 * Starts the application again, on the newest update that was installed. `recover`: after a crash. Where the store has
 * a newer version, its page opens instead.
 */
export const codePushRestartApp = async (recover = false) => {
  // After a crash the navigator may never answer.
  await Promise.race([closeScreens().catch(() => undefined), wait(1000)]);
  if (InAppUpdates.isPending()) InAppUpdates.installIos();
  else await restartApplication(t(recover ? 'COMMON__RECOVER_APP' : 'COMMON__INSTALLING_UPDATE'));
};
