import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import type { VmHostFragment } from '~/graphql';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { formatPhoneNumber } from '../visitorTexts';

interface UserPreviewCardProps {
  user: Partial<VmHostFragment>;
  /** "short" names the person; else there is also how to reach them. */
  mode?: 'short';
  /** Only a short card can be changed. */
  onEdit?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Who receives a visitor, or who comes. */
export const UserPreviewCard = ({ user, mode, onEdit, style }: UserPreviewCardProps) => {
  const { firstName, lastName, email } = user;
  const isShort = mode === 'short';
  const phone = formatPhoneNumber(user.phoneNumber ?? '');
  return (
    <View style={[styles.card, style]}>
      <PvUserAvatar forUser={user} small disableContactBtn loadingIndicator />
      <View style={styles.lines}>
        <PvText title={`${firstName ?? ''} ${lastName ?? ''}`} style={gStyles.text.bold14} />
        {email ? <IconLine icon={isShort ? undefined : 'mail'} text={email} /> : null}
        {phone && !isShort ? <IconLine icon="mobile" text={phone} /> : null}
      </View>
      {isShort && onEdit && <PvImageTouchable name="edit" aria-label={t('EDIT_PROFILE')} onPress={onEdit} />}
    </View>
  );
};

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(12),
    padding: wx(16),
    borderRadius: wx(8),
    backgroundColor: color.background.gray,
  },
  lines: { flex: 1, gap: wx(4) },
});
