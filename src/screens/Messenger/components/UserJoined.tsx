import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { getUserName } from '~/core/people';
import type { UserDocument } from '~/server/meteor/documents';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { bubbleWidth } from './bubbleStyles';

/** Tells that somebody has been added to the conversation. */
export const UserJoined = ({ user }: { user?: UserDocument }) =>
  user ? (
    <View role="article" style={styles.box}>
      <PvText title={`${getUserName(user)} ${t('HAS_BEEN_ADDED')}`} style={styles.text} />
      <PvText title={`${t('SAY_HI')} ${user.profile?.firstname ?? ''}`} style={styles.text} />
    </View>
  ) : null;

const styles = StyleSheet.create({
  box: {
    alignSelf: 'center',
    justifyContent: 'center',
    width: bubbleWidth,
    minHeight: 44,
    marginBottom: wx(16),
    padding: wx(8),
    borderRadius: wx(8),
    backgroundColor: color.background.gray,
  },
  text: { ...gStyles.text.gray14, textAlign: 'center' },
});
