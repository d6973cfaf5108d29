import { Alerts } from '~/components/alerts';
import { codePushRestartApp } from '~/core/updates';
import { t } from '~/translations';

/** Installing an update starts the application again, so the user is asked first. */
export const confirmUpdate = () => {
  const title = t('CP_INSTALL_TITLE');
  Alerts.custom(
    title,
    t('CP_INSTALL_MESSAGE'),
    t('CANCEL'),
    () => {},
    t('CP_INSTALL'),
    () => codePushRestartApp(),
    true,
  );
};
