import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';

const showPreferences = () => showModal({ screen: 'profile.notifications', passProps: { onlyNotifications: true } });

/** Leads to what the user is notified of; there is no list of notifications. */
const NotificationCenterScreen = ({ setButtons }: Pick<ScreenProps, 'setButtons'>) => {
  usePictureButtons(setButtons, [{ value: 'settings', 'aria-label': t('SETTINGS'), onPress: showPreferences }]);
  return (
    <PvPageContent border>
      <PvEmptyData title={t('NOTIFICATION_CENTER_EMPTY')} subtitle={t('NOTIFICATION_CENTER_EMPTY_SUB')} />
    </PvPageContent>
  );
};
export default NotificationCenterScreen;
