import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ToastHandle } from '~/components/alerts';
import { ContactRow } from '~/components/ContactRow';
import DovraAttendanceStatus from '~/components/DovraAttendanceStatus';
import { DovraFavoriteButton } from '~/components/DovraFavorite';
import { Loaded } from '~/components/Loaded';
import { PvActionSheet, type PvActionSheetHandle } from '~/components/PvActionSheet';
import { PvButton } from '~/components/PvButton';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import { PvToast } from '~/components/PvToast';
import { PvUserAvatar, type PvUserAvatarProps } from '~/components/PvUserAvatar';
import { type Right, useCondo, useUser } from '~/core/buildings';
import { StoreTestBuildings } from '~/core/config';
import { useAttempt, useIsOpen } from '~/core/hooks';
import { getUserName } from '~/core/people';
import { dismissModal, showModal } from '~/navigation/operations';
import type { Contact } from '~/server/contactService';
import { tellFailure } from '~/server/errorText';
import { useRawCollection } from '~/server/meteor';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { openProfile, writeTo } from './contactActions';
import { canOpenProfile, canSeeDetails, canWriteTo, getDetails } from './contactRules';
import { useBlocking } from './useBlocking';
import { useContact } from './useContact';

interface UserContactModalProps {
  userId: string;
  /** Of the avatar that was pressed. */
  avatarProps?: PvUserAvatarProps;
}

/** The card of one person of the building. */
const UserContactModal = ({ userId, avatarProps }: UserContactModalProps) => {
  const condo = useCondo();
  const condoId = condo.id ?? '';
  const viewer = useUser();
  const loaded = useContact(userId, condoId);
  const blocking = useBlocking(userId);
  const sheet = useRef<PvActionSheetHandle>(null);
  const toast = useRef<ToastHandle>(null);
  useRawCollection('sessionRoles'); // draws again when the rights change
  const hasRight = (right: Right) => condo.userHasRight(right);

  const isMe = userId === viewer._id;
  const canReport = StoreTestBuildings.includes(condoId);
  const report = () =>
    showModal({ screen: 'modal.reportContent', passProps: { module: 'users', screenProps: { userId } } });

  const { isBusy, attempt } = useAttempt();
  const isOpen = useIsOpen();
  const write = (contact: Contact) =>
    // The card may have gone by the time it fails.
    attempt(() => writeTo(contact, userId, condoId, isOpen), tellFailure);

  return (
    <View style={styles.card}>
      <View style={styles.bar}>
        <PvImageTouchable name="close" onPress={() => dismissModal()} aria-label={t('CLOSE')} />
        <View style={styles.actions}>
          {canReport && (
            <PvImageTouchable name="reportIcon" onPress={() => sheet.current?.show()} aria-label={t('MORE_OPTIONS')} />
          )}
          <DovraFavoriteButton userId={userId} toastRef={toast} />
        </View>
      </View>
      <Loaded from={loaded}>
        {({ contact, fields }) => (
          <>
            <ScrollView contentContainerStyle={styles.body}>
              <PvUserAvatar forUser={contact} {...avatarProps} veryLarge loadingIndicator disableContactBtn />
              <PvText role="heading" title={getUserName(contact)} style={[gStyles.text.bold18, gStyles.text.center]} />
              <DovraAttendanceStatus condoId={condoId} userId={userId} />
              <View style={styles.details}>
                {canSeeDetails(contact, viewer, hasRight) &&
                  getDetails(contact, fields, condoId).map((detail) => <ContactRow key={detail.icon} {...detail} />)}
              </View>
            </ScrollView>
            <View style={styles.buttons}>
              {canOpenProfile(contact, viewer, hasRight) && (
                <PvButton
                  borderFlat
                  title={t('VIEW_PROFILE')}
                  onPress={() => openProfile(contact, userId, viewer)}
                  style={gStyles.utils.flex1}
                />
              )}
              <PvButton
                title={t('SENT_A_MESSAGE')}
                disabled={!canWriteTo(contact, viewer, hasRight) || isBusy}
                useDisabledStyle
                onPress={() => write(contact)}
                style={gStyles.utils.flex1}
              />
            </View>
          </>
        )}
      </Loaded>
      <PvActionSheet
        ref={sheet}
        header={t('MORE_OPTIONS')}
        items={isMe ? [] : [{ label: 'Report user', action: report }, blocking]}
        destructiveButtonIndex={2}
      />
      <PvToast ref={toast} />
    </View>
  );
};
export default UserContactModal;

const styles = StyleSheet.create({
  card: { flex: 1, backgroundColor: color.background.white },
  bar: { flexDirection: 'row', justifyContent: 'space-between', padding: wx(16) },
  actions: { flexDirection: 'row', gap: wx(20) },
  body: { alignItems: 'center', gap: wx(8), padding: wx(16) },
  details: { alignSelf: 'stretch', marginTop: wx(16) },
  buttons: { flexDirection: 'row', gap: wx(8), padding: wx(16) },
});
