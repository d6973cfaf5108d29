import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LiveView } from '~/components/LiveView';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { useCondoColors } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { dismissAllModals, popToRoot, pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { ResultBadge } from './components/ResultBadge';

interface BookingConfirmationProps extends Pick<ScreenProps, 'setButtons' | 'setCloseFn'> {
  reservationId: string;
  resourceName: string;
  /** The checkout was left: the booking is lost if it isn't paid later. */
  isUnpaid?: boolean;
  /** A manager has yet to validate it. */
  needsValidation?: boolean;
  /** "outlook" for a resource with a mailbox, which answers by e-mail. */
  thirdPartyResource?: string;
}

/** The form that led here may stand in a modal. */
const returnToRoot = async () => {
  await dismissAllModals();
  return popToRoot();
};

/** Ends a booking: says whether it stands or still waits for somebody, and leads to it. */
const BookingConfirmation = ({ reservationId, resourceName, ...props }: BookingConfirmationProps) => {
  const { isUnpaid, needsValidation, thirdPartyResource, setButtons, setCloseFn } = props;
  const { primary } = useCondoColors();
  const { isBusy, attempt } = useAttempt();
  const finish = () => attempt(returnToRoot);
  useDoneButton(setButtons, finish, { disabled: isBusy });
  // The phone's back key would lead to the form that has just been sent.
  useEffect(() => setCloseFn(() => void returnToRoot()), [setCloseFn]);

  const viewBooking = () =>
    attempt(async () => {
      await returnToRoot();
      return pushScreen({ screen: 'reservations.details', passProps: { reservationId } });
    });

  const getResult = () => {
    if (isUnpaid)
      return { tone: color.status.yellow, title: resourceName, subtitle: t('RESERVATION__PENDING_PAYMENT') };
    if (needsValidation) {
      const subtitle = t('BOOKING_REQUEST_RECEIVED_SUB_VALIDATION');
      return { tone: color.status.yellow, title: t('BOOKING_REQUEST_RECEIVED'), subtitle };
    }
    if (thirdPartyResource === 'outlook') {
      return { tone: primary, title: t('BOOKING_REQUEST_RECEIVED'), subtitle: t('BOOKING_REQUEST_RECEIVED_SUB') };
    }
    return { tone: color.status.green, title: resourceName, subtitle: t('IS_BOOKED') };
  };
  const { tone, title, subtitle } = getResult();

  return (
    <PvPageContent border style={gStyles.utils.mainBackgroundFlex}>
      <ScrollView contentContainerStyle={styles.result}>
        <ResultBadge picture="tick" backgroundColor={tone} />
        <LiveView role="status" text={`${title}\n${subtitle}`} style={styles.texts}>
          <PvText role="heading" title={title} style={[gStyles.text.bold20, gStyles.text.center]} />
          <PvText title={subtitle} style={[gStyles.text.regular16, gStyles.text.center]} />
        </LiveView>
      </ScrollView>
      <View style={gStyles.p16}>
        <PvButton title={t('VIEW_BOOKING_DETAIL')} disabled={isBusy} onPress={viewBooking} />
      </View>
    </PvPageContent>
  );
};
export default BookingConfirmation;

const styles = StyleSheet.create({
  result: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: wx(24), padding: wx(24) },
  texts: { gap: wx(8), maxWidth: '100%' }, // in browsers a long word would run out of the screen
});
