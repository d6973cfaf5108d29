import { ScrollView, StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvCondoInput } from '~/components/PvCondoInput';
import { PvPageContent } from '~/components/PvPageContent';
import { PvRowButton } from '~/components/PvRowButton';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { isModuleAvailable, usePermission } from '~/core/buildings';
import { useToggleEmailNotificationsMutation, useTogglePushNotificationsMutation } from '~/graphql';
import type { ScreenProps } from '~/navigation/types';
import { togglePreferenceFromSetting } from '~/server/userService';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { useAccountDeletion } from '../account/useAccountDeletion';
import { useOfferText } from '../useOfferText';
import { useStoredSwitches } from '../useSwitches';
import { checkAppPnActive, getAccess, getMailTopics, isAnyMailOn } from './notificationTopics';
import { SettingSwitch, type SettingSwitchProps } from './SettingSwitch';
import { readChoices } from './settingRules';
import { useStoredNotifications } from './useStoredNotifications';

interface NotificationScreenProps extends Pick<ScreenProps, 'push'> {
  /** Without what others see of the user. */
  onlyNotifications?: boolean;
}

/** Every switch of the screen, with what the server does when it is turned. */
const useSettings = (stored: ReturnType<typeof useStoredNotifications>) => {
  const { isManager, condo, mailFlags, residents, pushDocument } = stored;
  const condoId = condo.id ?? '';
  const [toggleMail] = useToggleEmailNotificationsMutation();
  const [togglePush] = useTogglePushNotificationsMutation();
  const isNew = !isManager && Boolean(residents);
  const known = {
    ...readChoices(residents, condoId),
    push: checkAppPnActive(pushDocument, condo).pushNotification,
    mail: isAnyMailOn(mailFlags ?? (isNew ? {} : undefined), getMailTopics(isManager, getAccess(condoId))),
  };
  return useStoredSwitches(condoId, known, async (name, value) => {
    const all = { variables: { condoId, notification: 'all', value } } as const;
    if (name === 'push') await togglePush(all);
    else if (name === 'mail') await toggleMail(all);
    else await togglePreferenceFromSetting(condoId, { [name]: value });
  });
};

const OfferSwitch = (state: Pick<SettingSwitchProps, 'value' | 'onValueChange'>) => (
  <SettingSwitch title={t('CONFIGURE_CUSTOM_EMAIL')} description={useOfferText()} {...state} />
);

/** What the user is notified of, and who finds them, in the selected building. */
const NotificationScreen = ({ onlyNotifications, push }: NotificationScreenProps) => {
  const stored = useStoredNotifications();
  const { isManager, condo, condoIds } = stored;
  const condoId = condo.id ?? '';
  const [settings, turn] = useSettings(stored);
  const isInDirectory = usePermission('trombi.visibleInTrombi');
  const deletion = useAccountDeletion();
  const hasChoices = !isManager && !onlyNotifications;
  const switchOf = (name: keyof typeof settings) => ({
    value: settings[name],
    onValueChange: (value: boolean) => void turn(name, value),
  });

  return (
    <PvPageContent border>
      <Loaded from={stored}>
        <ScrollView contentContainerStyle={styles.page}>
          {(condoIds.length !== 1 || !condoId) && (
            <View style={gStyles.ph16}>
              <PvCondoInput required condoIds={condoIds} selectedCondo={condoId} />
            </View>
          )}
          {condoId ? (
            <>
              {hasChoices && isModuleAvailable('customEmailReengagment', condoId) && (
                <OfferSwitch {...switchOf('customEmailReengagment')} />
              )}
              {hasChoices && (
                <SettingSwitch
                  title={t('MESSENGER_SWITCH')}
                  description={t('CONFIGURE_MESSENGER_SWITCH_DESC')}
                  {...switchOf('messagerie')}
                />
              )}
              {hasChoices && isInDirectory && (
                <SettingSwitch
                  title={t('TROMBI_SWITCH')}
                  description={t('TROMBI_SWITCH_DESC')}
                  {...switchOf('trombi')}
                />
              )}
              <SettingSwitch
                title={t('PUSH_NOTIFICATIONS')}
                description={t('CONFIGURE_PUSH_NOTIFICATIONS_DESC')}
                {...switchOf('push')}
              >
                <PvRowButton
                  title={t('CONFIGURE_PUSH_NOTIFICATIONS')}
                  onPress={() => void push({ screen: 'profile.pushNotifications_old' })}
                />
                <PvRowButton
                  title={t('COMMON__TROUBLESHOOTING')}
                  onPress={() => void push({ screen: 'profile.troubleshootNotifications_old' })}
                />
              </SettingSwitch>
              <SettingSwitch
                title={t('EMAIL_NOTIFICATIONS')}
                description={t('CONFIGURE_EMAIL_NOTIFICATIONS_DESC')}
                {...switchOf('mail')}
              >
                <PvRowButton
                  title={t('CONFIGURE_EMAIL_NOTIFICATIONS')}
                  onPress={() => void push({ screen: 'profile.emailNotifications_old' })}
                />
              </SettingSwitch>
              {deletion.canDelete && (
                <PvTouchable onPress={deletion.askToDelete} style={styles.deletion}>
                  <PvText title={t('COMMON__DELETE_MY_ACCOUNT')} style={styles.red} />
                </PvTouchable>
              )}
            </>
          ) : null}
        </ScrollView>
      </Loaded>
      {deletion.overlay}
    </PvPageContent>
  );
};
export default NotificationScreen;

const styles = StyleSheet.create({
  page: { gap: wx(24), paddingVertical: wx(16) },
  deletion: { ...gStyles.border.top, ...gStyles.border.bottom, minHeight: 44, justifyContent: 'center' },
  red: { ...gStyles.text.regular14, color: color.status.red, textAlign: 'center' },
});
