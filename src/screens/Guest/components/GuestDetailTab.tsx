import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import type { GuestFieldSettingsFragment, NewGuestFragment } from '~/graphql';
import { gStyles, wx } from '~/theme';
import { ITEM_HEIGHT } from '../guestHelpers';
import { getGuestPhone, getGuestTypeText, getLanguageText } from '../guestTexts';

interface GuestDetailTabProps {
  guest: NewGuestFragment;
  /** What the building asks of its guests. */
  config?: GuestFieldSettingsFragment | null;
}

/** What is known of a guest. */
export const GuestDetailTab = ({ guest, config }: GuestDetailTabProps) => {
  const facts = [
    { icon: 'mail', text: guest.email },
    { icon: 'mobile', text: config?.phone?.isEnabled && getGuestPhone(guest) },
    { icon: 'company', text: guest.company },
    { icon: 'tabbarGuest', text: config?.guestType?.isEnabled && getGuestTypeText(guest) },
    { icon: 'languages', text: config?.language?.isEnabled && getLanguageText(guest) },
  ];
  return facts.map(({ icon, text }) =>
    text ? (
      <View key={icon} style={styles.row}>
        <PvImage name={icon} size={wx(24)} />
        <PvText title={text} style={styles.text} />
      </View>
    ) : null,
  );
};

const styles = StyleSheet.create({
  row: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(16),
    minHeight: ITEM_HEIGHT,
    paddingVertical: wx(8),
    marginHorizontal: wx(16),
  },
  text: { ...gStyles.text.regular14, flexShrink: 1, minWidth: 0 }, // a long address breaks, also in a browser
});
