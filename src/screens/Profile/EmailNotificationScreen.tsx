/*
 * Connects the mail half of the profile context to the shared list of switches, so that it works
 * on the same settings and switching function as the profile screen.
 */
import { useProfileContext } from './Context';
import { NotificationPreferences } from './components/NotificationPreferences';

export { ProfileProvider as contextProvider } from './Context';

/** Which notifications come by mail. */
export default function EmailNotificationScreen() {
  const { emailNotifications, mailSettings, switchMail } = useProfileContext();
  return (
    <NotificationPreferences
      notifications={emailNotifications}
      settings={mailSettings}
      details="_DETAILS"
      onSwitch={switchMail}
    />
  );
}
