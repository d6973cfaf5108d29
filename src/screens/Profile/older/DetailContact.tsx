import { StyleSheet, View } from 'react-native';
import { PvHeader } from '~/components/PvHeader';
import { PvImage } from '~/components/PvImage';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import type { UserDocument } from '~/server/meteor/documents';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getPhoneNumbers } from '../profileRules';

interface DetailContactProps {
  user: Pick<UserDocument, 'emails' | 'profile'>;
  editable?: boolean;
  onPress: () => void;
}

/** How to reach somebody. */
export const DetailContact = ({ user: { emails, profile }, editable, onPress }: DetailContactProps) => {
  const { mobile, landline } = getPhoneNumbers(profile);
  const rows = [
    { icon: 'mail', text: emails?.[0]?.address },
    { icon: 'mobile', text: mobile || profile?.tel },
    { icon: 'phone', text: landline || profile?.tel2 },
    { icon: 'tabbarManager', text: profile?.statusToOccupant },
  ].filter(({ text }) => profile && text);
  return (
    <View>
      <View style={styles.header}>
        <PvHeader title={t('CONTACT_DETAILS')} />
        {editable && <PvImageTouchable name="edit" aria-label={t('EDIT_PROFILE')} onPress={onPress} />}
      </View>
      <View style={styles.rows}>
        {rows.map(({ icon, text }, place) => (
          <View key={icon} style={[styles.row, place < rows.length - 1 && gStyles.border.bottom]}>
            <PvImage name={icon} size={wx(24)} />
            <PvText title={text} style={styles.text} />
          </View>
        ))}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingRight: wx(16),
    backgroundColor: color.mainBackground,
  },
  rows: { ...gStyles.border.top, ...gStyles.border.bottom, paddingLeft: wx(16) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(16),
    minHeight: 44,
    paddingVertical: wx(8),
    paddingRight: wx(16),
  },
  text: { ...gStyles.text.regular14, flexShrink: 1, minWidth: 0 }, // a long address breaks, also in a browser
});
