import { type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ToastHandle } from '~/components/alerts';
import { ContactRow } from '~/components/ContactRow';
import DovraAttendanceStatus from '~/components/DovraAttendanceStatus';
import { DovraFavoriteButton } from '~/components/DovraFavorite';
import { PvHeader } from '~/components/PvHeader';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { PvToast } from '~/components/PvToast';
import { PvUserAvatar, type PvUserAvatarProps } from '~/components/PvUserAvatar';
import { useCondo } from '~/core/buildings';
import { getUserName } from '~/core/people';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import type { UserDocument } from '~/server/meteor/documents';
import { editOccupantProfile } from '~/server/occupantService';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getContactLines } from '../personRules';

interface PersonPageProps extends Pick<ScreenProps, 'setButtons'>, Pick<PvUserAvatarProps, 'xlarge' | 'veryLarge'> {
  user: UserDocument;
  canEdit: boolean;
  /** What follows on how to reach them. */
  children?: ReactNode;
}

/** Somebody's page as managers see it. */
export const PersonPage = ({ user, canEdit, children, setButtons, ...avatarSize }: PersonPageProps) => {
  const { id: selectedId } = useCondo();
  const toast = useRef<ToastHandle>(null);
  useEffect(() => {
    setButtons([<DovraFavoriteButton key="favorite" userId={user._id} toastRef={toast} />]);
  }, [setButtons, user._id]);

  const editName = () => showModal({ screen: 'profile.editFullname', passProps: { user } });
  const editContact = () =>
    showModal({
      screen: 'profile.edit',
      passProps: { user, hideStatusField: true, updateProfile: editOccupantProfile },
    });
  const lines = getContactLines(user);
  return (
    <PvPageContent border>
      <ScrollView contentContainerStyle={gStyles.pb24}>
        <View style={styles.head}>
          <PvUserAvatar forUser={user} {...avatarSize} disableContactBtn loadingIndicator />
          <View style={styles.name}>
            <PvText
              role="heading"
              title={getUserName(user)}
              style={[gStyles.text.bold18, gStyles.text.center, gStyles.utils.flexShrink1]}
            />
            {canEdit && <PvImageTouchable name="edit" aria-label={t('EDIT_CONTACT')} onPress={editName} />}
          </View>
          {selectedId && <DovraAttendanceStatus condoId={selectedId} userId={user._id} />}
        </View>
        <View style={styles.section}>
          <PvHeader title={t('CONTACT_DETAILS')} />
          {canEdit && <PvImageTouchable name="edit" aria-label={t('EDIT_PROFILE')} onPress={editContact} />}
        </View>
        <View style={styles.rows}>
          {lines.map(({ image, ...line }, place) => (
            <ContactRow
              key={image}
              icon={image}
              {...line}
              style={[gStyles.pr16, place < lines.length - 1 && gStyles.border.bottom]}
            />
          ))}
        </View>
        {children}
      </ScrollView>
      <PvToast ref={toast} />
    </PvPageContent>
  );
};

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: wx(8), padding: wx(16) },
  name: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  section: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingRight: wx(16),
    backgroundColor: color.mainBackground,
  },
  rows: { ...gStyles.border.top, ...gStyles.border.bottom, paddingLeft: wx(16) },
});
