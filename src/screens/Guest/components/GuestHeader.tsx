import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import type { NewGuestFragment } from '~/graphql';
import { color, gStyles, wx } from '~/theme';
import { getGuestName, isDeleted } from '../guestHelpers';

/** Whom the pages below are about. */
export const GuestHeader = ({ guest }: { guest?: NewGuestFragment | null }) => (
  <View style={styles.header}>
    <PvUserAvatar
      forUser={isDeleted(guest) ? undefined : (guest ?? undefined)}
      section="user"
      enormous
      disableContactBtn
      loadingIndicator
    />
    <PvText role="heading" title={getGuestName(guest)} style={[gStyles.text.bold18, styles.name]} />
  </View>
);

const styles = StyleSheet.create({
  header: { alignItems: 'center', gap: wx(12), padding: wx(16), backgroundColor: color.background.white },
  name: { textAlign: 'center' },
});
