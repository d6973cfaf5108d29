/*
 * Shows the signed-in user's account as one scrolling page of grouped rows and turns taps into
 * pushed screens, modals or a web view. The role, the user's buildings, the sign-in settings and
 * the documents hook decide which rows appear. Logging out and looking up legal texts run through
 * one shared attempt, whose busy flag drives the spinner. Help and legal addresses both end up in
 * a single page state, and the web view is visible as long as that state isn't empty.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ActionButton } from '~/components/ActionButton';
import DovraAttendanceStatus from '~/components/DovraAttendanceStatus';
import { ProfileInterests } from '~/components/ProfileInterests';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { PvWebView } from '~/components/PvWebView';
import { useCondo, useCondoColors, useUser } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { appConfig } from '~/core/config';
import { useAttempt } from '~/core/hooks';
import { getUserName } from '~/core/people';
import { useCodePushStatus } from '~/core/updates';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { usePublication } from '~/server/meteor';
import { Dovralink } from '~/server/signIn';
import { confirmUpdate } from '~/shell/confirmUpdate';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { canChangePassword } from '../account/accountRules';
import { changeAvatar } from '../account/changeAvatar';
import { findHelp } from '../account/findHelp';
import { findLegalText } from '../account/findLegalText';
import { logOut } from '../account/logOut';
import { useDocumentsScreen } from '../documents/useDocumentsScreen';
import { DetailContact } from './DetailContact';

/**
 * The group draws the border above and below itself, so the last row of each group on this page is
 * given hideBorder.
 */
const Section = ({ children }: { children: ReactNode }) => <View style={styles.section}>{children}</View>;

const PendingUpdate = () => {
  const { update, mandatory } = useCodePushStatus();
  // A mandatory update gets no row here, so this button only ever starts an optional one.
  if (!update || mandatory) return null;
  return (
    <View style={styles.update}>
      <PvImage name="updateIcon" size={wx(24)} />
      <PvText title={t('CP_NEW_UPDATE')} style={[gStyles.text.regular14, gStyles.utils.flex1]} />
      <PvButton borderFlat title={t('CP_INSTALL_NOW')} onPress={confirmUpdate} />
    </View>
  );
};

/** The user's own account as earlier versions showed it. */
const OldProfileScreen = ({ push, setButtons }: Pick<ScreenProps, 'push' | 'setButtons'>) => {
  const user = useUser();
  // An empty string stands for no building; the publications and the attendance status below test
  // it for that.
  const condoId = useCondo().id ?? '';
  const { primary } = useCondoColors();
  // Hooks have to run on every render, so the condition sits in the argument: without a building
  // the name passed is an empty string rather than the call being left out.
  usePublication(condoId && 'ged-integration-config', condoId);
  usePublication(condoId && 'buildings-info', condoId);
  const documentsScreen = useDocumentsScreen();
  // This busy flag is the one that both spinners read, so work that should block the page visibly
  // has to go through this attempt.
  const { isBusy, attempt } = useAttempt();
  // Choosing a picture has its own attempt, whose busy flag isn't read, so no spinner covers the
  // page merely because the choice is open. The page's attempt is handed to changeAvatar for the
  // work that should show one.
  const choosing = useAttempt();
  // The address in the web view. Closing the view sets it back to an empty string, which is also
  // what hides it.
  const [page, setPage] = useState('');
  usePictureButtons(setButtons, [
    { value: 'settings', 'aria-label': t('SETTINGS'), onPress: () => showModal({ screen: 'profile.notifications' }) },
  ]);

  // Built before the early return because both forms of the page end with it.
  const logOutRow = (
    <Section>
      <ActionButton hideBorder icon="logout" title={t('LOGOUT')} onPress={() => void attempt(logOut)} />
    </Section>
  );
  // A session that has lost its user can still be left.
  if (!user._id) {
    // The hooks all stand above this return, so their order stays the same when the user appears
    // or goes away. A new hook belongs above it too.
    return (
      <PvPageContent border>
        <PvUserAvatar veryLarge loadingIndicator disableContactBtn style={styles.avatar} />
        {logOutRow}
        <PvSpinner visible={isBusy} />
      </PvPageContent>
    );
  }

  // Managers get the support row and their own FAQ, and lose the interests and misconduct rows.
  const isManager = user.role === 'manager';
  // Calling this during render only makes the handler; the lookup starts on the tap. The page is
  // set after the lookup has resolved, so a failed one leaves the web view closed.
  const openLegalText = (text: Parameters<typeof findLegalText>[0]) => () =>
    void attempt(async () => setPage(await findLegalText(text, condoId, true)));

  // The building row depends on role and count: a manager with one building doesn't get it, a
  // manager with two does, and an occupant gets it even with one. A user without a condos list
  // gets no row in either role. The spinner and the web view stand outside the scroll view, so
  // they don't move with the rows.
  return (
    <PvPageContent border>
      <ScrollView contentContainerStyle={styles.page}>
        <PendingUpdate />
        <View style={styles.avatar}>
          <PvUserAvatar veryLarge loadingIndicator disableContactBtn user={user} />
          <PvTouchable
            aria-label={t('EDIT')}
            onPress={() => void choosing.attempt(() => changeAvatar(attempt))}
            style={[styles.camera, { backgroundColor: primary }]}
          >
            <PvImage name="camera" size={wx(20)} color={getToneOn(primary)} />
          </PvTouchable>
        </View>
        <View style={styles.name}>
          <PvText role="heading" title={getUserName(user)} style={styles.nameText} />
          <PvImageTouchable
            name="edit"
            aria-label={t('EDIT_CONTACT')}
            onPress={() => void showModal({ screen: 'profile.editFullname' })}
          />
        </View>
        {condoId ? <DovraAttendanceStatus condoId={condoId} style={styles.attendance} /> : null}
        {appConfig().isDevelopement && (
          <Section>
            <ActionButton
              hideBorder
              icon="user"
              title="Developement info"
              onPress={() => void push({ screen: 'profile.devInfo' })}
            />
          </Section>
        )}
        <DetailContact
          user={user}
          editable={!Dovralink.hasCustomLogin}
          onPress={() => void push({ screen: 'profile.edit' })}
        />
        {!isManager && <ProfileInterests user={user} onPress={() => void push({ screen: 'profile.interests' })} />}
        {user.condos && !(isManager && user.condos.length === 1) && (
          <Section>
            <ActionButton
              hideBorder
              icon="building"
              title={t('BUILDING')}
              onPress={() => void showModal({ screen: 'profile.buildingList' })}
            />
          </Section>
        )}
        {canChangePassword(user, Dovralink) && (
          <Section>
            <ActionButton
              hideBorder
              icon="lock"
              title={t('CHANGE_PASSWORD')}
              onPress={() => void showModal({ screen: 'profile.editPassword' })}
            />
          </Section>
        )}
        <Section>
          {isManager && (
            <ActionButton icon="support" title={t('SUPPORT')} onPress={() => setPage(findHelp('SUPPORT_LINK'))} />
          )}
          <ActionButton
            icon="FAQ"
            title={t(isManager ? 'FAQ_MA' : 'FAQ')}
            onPress={() => setPage(findHelp(isManager ? 'FAQ_MANAGER' : 'FAQ_OCCUPANT'))}
          />
          {documentsScreen && (
            <ActionButton
              icon="tabbarUsefulDoc"
              title={t('DOCUMENTS')}
              onPress={() => void showModal({ screen: documentsScreen, passProps: { user } })}
            />
          )}
          <ActionButton icon="tabbarUsefulDoc" title={t('CGU')} onPress={openLegalText('cgu_page')} />
          <ActionButton
            hideBorder
            icon="tabbarUsefulDoc"
            title={t('PRIVACY_POLICY')}
            onPress={openLegalText('pp_page')}
          />
        </Section>
        {!isManager && (
          <Section>
            <ActionButton
              hideBorder
              icon="tabbarIncident"
              title={t('LAYOUT__MISCONDUCT')}
              onPress={() => void push({ screen: 'profile.reportMisconduct' })}
            />
          </Section>
        )}
        {logOutRow}
      </ScrollView>
      <PvSpinner visible={isBusy} />
      <PvWebView isVisible={Boolean(page)} source={{ uri: page }} scrollEnabled onClose={() => setPage('')} />
    </PvPageContent>
  );
};
export default OldProfileScreen;

/**
 * The camera button is a circle because its radius of 22 is half of its 44 by 44 size. It is
 * positioned against the avatar's wrapper, which keeps it in the lower right corner of the
 * picture.
 */
const styles = StyleSheet.create({
  page: { gap: wx(16), paddingBottom: wx(24) },
  section: { ...gStyles.border.top, ...gStyles.border.bottom, paddingLeft: wx(8) },
  update: { ...gStyles.border.bottom, flexDirection: 'row', alignItems: 'center', gap: wx(8), padding: wx(16) },
  avatar: { alignSelf: 'center', marginTop: wx(16) },
  camera: {
    ...gStyles.utils.flexCenter,
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 44,
    height: 44,
    borderRadius: 22,
  },
  name: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: wx(8), paddingHorizontal: wx(16) },
  nameText: { ...gStyles.text.bold18, flexShrink: 1, textAlign: 'center' },
  attendance: { alignItems: 'center' },
});
