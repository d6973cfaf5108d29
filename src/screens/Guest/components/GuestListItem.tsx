import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import type { GuestFieldSettingsFragment, NewGuestFragment } from '~/graphql';
import { color, gStyles, wx } from '~/theme';
import { getGuestName } from '../guestHelpers';
import { getGuestPhone } from '../guestTexts';

interface GuestListItemProps {
  guest: NewGuestFragment;
  onPress: (guest: NewGuestFragment) => void;
  /** What the building asks of its guests. */
  config?: GuestFieldSettingsFragment | null;
}

export const GuestListItem = ({ guest, onPress, config }: GuestListItemProps) => {
  const email = config?.email?.isEnabled && guest.email;
  const phone = config?.phone?.isEnabled && getGuestPhone(guest);
  return (
    <PvArrowContainer paddingHorizontal={16} onPress={() => onPress(guest)} style={styles.row}>
      <PvUserAvatar forUser={guest} section="user" small disableContactBtn />
      <View style={styles.lines}>
        <PvText title={getGuestName(guest)} numberOfLines={1} style={gStyles.text.bold14} />
        {email ? <IconLine icon="mail" text={email} /> : null}
        {phone ? <IconLine icon="mobile" text={phone} /> : null}
      </View>
    </PvArrowContainer>
  );
};

const styles = StyleSheet.create({
  row: { backgroundColor: color.background.white },
  lines: { flex: 1, gap: wx(4), marginLeft: wx(12) },
});
