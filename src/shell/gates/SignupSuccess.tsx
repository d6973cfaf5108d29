import { ScrollView, StyleSheet } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { BuildInfo } from '~/core/config';
import { dismissModal } from '~/navigation/operations';
import { Session } from '~/server/session';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface Props {
  /** A signed-in account that waits for its validation, not a sign-up just sent. */
  fromLogin?: boolean;
  validateEmail?: boolean;
}

const waitingMessage = () =>
  [t('OCCUPANT_SIGNUP_MESSAGE1'), t('OCCUPANT_SIGNUP_MESSAGE2'), t('OCCUPANT_SIGNUP_MESSAGE3')].join(' ');

export const SignupSuccess = ({ fromLogin, validateEmail }: Props) => (
  <ScrollView style={styles.page} contentContainerStyle={[styles.content, fromLogin && styles.centered]}>
    <PvImage name="success" size={wx(260)} style={gStyles.utils.alignSelfCenter} />
    <PvText
      title={t('JOINED', { companyName: BuildInfo.NAME })}
      role="heading"
      style={[gStyles.text.bold24, gStyles.text.center, gStyles.mt8]}
    />
    <PvText
      title={validateEmail ? t('OCCUPANT_SIGNUP_MESSAGE_VALIDATE_EMAIL') : waitingMessage()}
      style={[gStyles.text.primary14, gStyles.text.center, styles.message]}
    />
    <PvButton
      borderFlat
      title={t('ACCOUNT_PENDING_BTN')}
      onPress={() => (fromLogin ? Session.logout({ email: '' }) : dismissModal())}
    />
  </ScrollView>
);
export default SignupSuccess;

const styles = StyleSheet.create({
  page: {
    flex: 1,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: color.cardBorder,
    backgroundColor: color.mainBackground,
  },
  content: { paddingHorizontal: wx(16), paddingVertical: wx(48) },
  centered: { flexGrow: 1, justifyContent: 'center' },
  message: { marginTop: wx(24), marginBottom: wx(24), paddingBottom: wx(8) },
});
