import { useProfileContext } from './Context';
import { NotificationPreferences } from './components/NotificationPreferences';

export { ProfileProvider as contextProvider } from './Context';

/** Which notifications reach the user's devices. */
export default function PushNotificationScreen() {
  const { pushNotifications, pnSettings, switchPn } = useProfileContext();
  return (
    <NotificationPreferences
      notifications={pushNotifications}
      settings={pnSettings}
      details="_DETAILS_PN"
      onSwitch={switchPn}
    />
  );
}
