import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import DovraAttendanceStatus from '~/components/DovraAttendanceStatus';
import { DovraFavoriteComponent } from '~/components/DovraFavorite';
import { IconLine } from '~/components/IconLine';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useCondo } from '~/core/buildings';
import { getUserName } from '~/core/people';
import { getPhoneNumber } from '~/core/people/phoneNumber';
import { useRawCollection } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getCondoNames } from '../personRules';

interface PersonRowProps {
  user: UserDocument;
  /** The buildings to name. */
  condoIds: readonly string[];
  showsLandline?: boolean;
  /** Was invited, and hasn't chosen a password yet. */
  isInvited?: boolean;
  onPress?: () => void;
  /** Buttons at the end of the row. */
  children?: ReactNode;
}

/** Somebody in a list for managers. */
export const PersonRow = ({ user, condoIds, showsLandline, isInvited, onPress, children }: PersonRowProps) => {
  const { id: selectedId } = useCondo();
  const condos = useRawCollection('condos');
  const { emails, profile } = user;
  const lines = [
    { image: 'mail', text: emails?.[0]?.address },
    ...getCondoNames(condoIds, condos).map((text) => ({ image: 'building', text })),
    { image: 'mobile', text: getPhoneNumber(profile?.tel, profile?.telCode) },
    { image: 'phone', text: showsLandline ? getPhoneNumber(profile?.tel2, profile?.tel2Code) : '' },
  ];
  return (
    <PvArrowContainer onPress={onPress} paddingVertical={12} paddingHorizontal={16}>
      <PvUserAvatar forUser={user} medium showOnlineStatus disableContactBtn={!selectedId} style={styles.avatar} />
      <View style={styles.column}>
        <View style={styles.name}>
          <PvText title={getUserName(user)} style={[gStyles.text.bold14, gStyles.utils.flexShrink1]} />
          <DovraFavoriteComponent userId={user._id} />
        </View>
        {selectedId && <DovraAttendanceStatus condoId={selectedId} userId={user._id} />}
        {lines.map(({ image, text }) =>
          text ? <IconLine key={`${image} ${text}`} icon={image} text={text} numberOfLines={2} /> : null,
        )}
        {isInvited && <PvText title={`(${t('WAITING_PASSWORD')})`} style={gStyles.text.gray14} />}
      </View>
      {children}
    </PvArrowContainer>
  );
};

const styles = StyleSheet.create({
  avatar: { alignSelf: 'flex-start' },
  column: { flex: 1, alignSelf: 'flex-start', gap: wx(4), marginLeft: wx(12) },
  name: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
});
