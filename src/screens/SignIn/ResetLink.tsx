/*
 * Shows that a reset mail is on its way and lets the user ask for it again. The mail hook does the
 * sending and supplies both the loading state of the resend button and the error box, while the
 * back button dismisses the modal by its component id.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { Alerts } from '~/components/alerts';
import { PvButton } from '~/components/PvButton';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { useResetMail } from './useResetMail';

/**
 * The address is optional: without one the page still shows, but pressing resend sends nothing.
 */
interface ResetLinkProps extends Pick<ScreenProps, 'componentId'> {
  /** Where the link was sent, if it has an account. */
  email?: string;
}

/**
 * Handed to send as its callback. The title is left empty, so the alert consists of its message
 * alone.
 */
const tellSent = () => Alerts.alert('', t('NEW_RESET_LINK_SENT'));

/** Tells where to look for the mail with the reset link, and sends another one. */
export default function ResetLink({ componentId, email }: ResetLinkProps) {
  const { isBusy, hasFailed, send } = useResetMail();
  return (
    <PvPageContent border>
      <PvErrorBox text={hasFailed ? t('ERROR_OCCURED') : ''} />
      <ScrollView contentContainerStyle={styles.page}>
        <PvImage name="mailSent" size={wx(200)} style={gStyles.utils.alignSelfCenter} />
        <PvText title={t('RESENT_MSG')} role="heading" style={[gStyles.text.bold18, gStyles.text.center]} />
        <PvText title={t('RESENT_SEND')} style={[gStyles.text.regular14, gStyles.text.center]} />
        <PvText title={t('RESENT_NOT_SEND')} style={[gStyles.text.gray14, gStyles.text.center]} />
        <PvButton
          borderFlat
          title={t('RESENT_RESEND')}
          isLoading={isBusy}
          style={styles.resend}
          onPress={() => email && send(email, tellSent)}
        />
        <PvButton title={t('RESENT_BACK')} onPress={() => void dismissModal(componentId)} />
      </ScrollView>
    </PvPageContent>
  );
}

/**
 * Growing to the full height centres short content, and content taller than the screen can still
 * scroll.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'center', gap: wx(16), padding: wx(24) },
  resend: { marginTop: wx(16) },
});
