/*
 * Draws the profile as groups of rows and starts what each row leads to. Rows push a screen, show
 * a modal, run a task or set the address of the web view that lies over the page. Notification
 * switches come from the context that ProfileProvider fills, so this screen holds no copy of them.
 * Its own state is the web address and the version label, while tasks run through attempt, whose
 * busy flag shows the spinner.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import DovraAttendanceStatus from '~/components/DovraAttendanceStatus';
import type { IconName } from '~/components/designSystem/Icon';
import { ListItemButton } from '~/components/designSystem/ListItemButton';
import { PageContainer } from '~/components/designSystem/PageContainer';
import { PlayButton } from '~/components/designSystem/PlayButton';
import { UserAvatar } from '~/components/designSystem/UserAvatar';
import { PvSpinner } from '~/components/PvSpinner';
import { PvWebView } from '~/components/PvWebView';
import { useCondo, useUser } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { getUserName } from '~/core/people';
import { getVersionLabel } from '~/core/updates';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { device } from '~/platform/device';
import { space } from '~/theme/design';
import { t } from '~/translations';
import { changeAvatar } from './account/changeAvatar';
import { findHelp } from './account/findHelp';
import { findLegalText } from './account/findLegalText';
import { logOut } from './account/logOut';
import { useAccountDeletion } from './account/useAccountDeletion';
import { useProfileContext } from './Context';
import { ContactDetails } from './components/ContactDetails';
import { Group } from './components/Group';
import { Heading } from './components/Heading';
import { ListItemStatic } from './components/ListItemStatic';
import { NotificationGroup } from './components/NotificationGroup';
import { PreferenceGroup } from './components/PreferenceGroup';
import { useDocumentsScreen } from './documents/useDocumentsScreen';

export { ProfileProvider as contextProvider } from './Context';

interface RowProps {
  icon: IconName;
  label: string;
  onPress: () => void;
}

/**
 * Renames icon to iconStart; the label and the press handler pass through as they are.
 */
const Row = ({ icon, ...row }: RowProps) => (
  <ListItemButton variant="chevron" appearance="plain" iconStart={icon} {...row} />
);

/** The installed version, and on developers' devices the update that runs on it. */
const useVersion = () => {
  const [update, setUpdate] = useState('');
  // The void matters: an effect may return nothing or a cleanup function, and without it the
  // promise would be returned.
  useEffect(() => void getVersionLabel().then(setUpdate), []);
  // Without an update label the text ends after the version. With version 2.4.0 and label "v17" it
  // reads "v2.4.0 rev 17".
  return `v${device.applicationVersion}${update && ` rev ${update.replace('v', '')}`}`;
};

/** The user's own account: what others know of them, what they hear of, what they may read, and the ways out. */
export default function ProfileScreen({ push }: Pick<ScreenProps, 'push'>) {
  const user = useUser();
  const condoId = useCondo().id ?? '';
  // allPn and allMail are true as long as no settings have come, so each group also gets isReady,
  // which depends on the data itself.
  const { allPn, allMail, pnSettings, mailSettings, switchPn, switchMail } = useProfileContext();
  const documentsScreen = useDocumentsScreen();
  const version = useVersion();
  const deletion = useAccountDeletion();
  // The spinner at the bottom follows this one. It is also passed to changeAvatar, so the part of
  // the change that runs through it can show the spinner.
  const { isBusy, attempt } = useAttempt();
  // Wraps the whole change of the picture. Its busy flag isn't read, so this attempt by itself
  // brings up no spinner here.
  const choosing = useAttempt();
  // The address shown in the web view. Empty means closed, which is why onClose sets it back to an
  // empty string.
  const [page, setPage] = useState('');

  // Decides three things below: managers get no PreferenceGroup, and their help row has another
  // label and another address.
  const isManager = user.role === 'manager';
  // Returns the press handler, so calling it while drawing fetches nothing. The address is looked
  // up on the press, and if that fails setPage isn't reached and the web view stays closed.
  const openLegalText = (text: Parameters<typeof findLegalText>[0]) => () =>
    void attempt(async () => setPage(await findLegalText(text, condoId)));

  // The spinner, the web view and the overlay for deleting the account stand beside the page
  // container, not inside its content. The overlay is drawn whether or not the delete button is
  // shown.
  return (
    <>
      <PageContainer iphoneXMargin>
        <View style={styles.identity}>
          <UserAvatar user={user} size="xl" onEdit={() => void choosing.attempt(() => changeAvatar(attempt))} />
          <Heading title={getUserName(user)} style={styles.name} />
          <DovraAttendanceStatus condoId={condoId} iconSize={24} />
        </View>
        <ContactDetails user={user} onEdit={() => void push({ screen: 'profile.edit' })} />
        <NotificationGroup
          icon="notification"
          label={t('PUSH_NOTIFICATIONS')}
          isOn={allPn}
          isReady={Boolean(pnSettings.data)}
          onSwitch={(isOn) => void switchPn('all', isOn)}
          onConfigure={() => void push({ screen: 'profile.pushNotifications' })}
          onTroubleshoot={() => void push({ screen: 'profile.troubleshootNotifications' })}
        />
        <NotificationGroup
          icon="email"
          label={t('EMAIL_NOTIFICATIONS')}
          isOn={allMail}
          isReady={Boolean(mailSettings.data)}
          onSwitch={(isOn) => void switchMail('all', isOn)}
          onConfigure={() => void push({ screen: 'profile.emailNotifications' })}
        />
        {!isManager && <PreferenceGroup />}
        <Group>
          <Row
            icon="lock"
            label={t('CHANGE_PASSWORD')}
            onPress={() => void showModal({ screen: 'profile.editPassword' })}
          />
        </Group>
        <Group>
          <Row
            icon="module-support"
            label={t(isManager ? 'FAQ_MA' : 'FAQ')}
            onPress={() => setPage(findHelp(isManager ? 'SUPPORT_LINK' : 'FAQ_OCCUPANT'))}
          />
          {documentsScreen && (
            <Row icon="file-document" label={t('DOCUMENTS')} onPress={() => void push({ screen: documentsScreen })} />
          )}
          <Row icon="file-document" label={t('CGU')} onPress={openLegalText('cgu_page')} />
          <Row icon="file-document" label={t('PRIVACY_POLICY')} onPress={openLegalText('pp_page')} />
        </Group>
        <Group>
          <Row icon="logout" label={t('LOGOUT')} onPress={() => void attempt(logOut)} />
        </Group>
        <Group>
          <Row
            icon="report"
            label={t('LAYOUT__MISCONDUCT')}
            onPress={() => void push({ screen: 'profile.reportMisconduct' })}
          />
          <ListItemStatic appearance="plain" label={t('COMMON__APP_VERSION')} value={version} />
        </Group>
        {deletion.canDelete && (
          <PlayButton tone="danger" label={t('COMMON__DELETE_MY_ACCOUNT')} onPress={deletion.askToDelete} />
        )}
      </PageContainer>
      <PvSpinner visible={isBusy} />
      <PvWebView isVisible={Boolean(page)} source={{ uri: page }} scrollEnabled onClose={() => setPage('')} />
      {deletion.overlay}
    </>
  );
}

/**
 * alignItems centres the name as a block; textAlign is what centres the lines of a long name that
 * wraps.
 */
const styles = StyleSheet.create({
  identity: { alignItems: 'center', gap: space('2xs') },
  name: { textAlign: 'center' },
});
