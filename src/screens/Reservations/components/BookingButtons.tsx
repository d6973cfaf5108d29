import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { color, wx } from '~/theme';
import { t } from '~/translations';
import type { BookingActions } from '../bookingActions';

/** What is being sent. */
export type BookingWork = 'reject' | 'validate' | 'confirmPayment' | 'cancel';

interface BookingButtonsProps {
  actions: BookingActions;
  /** While it lasts, nothing else can begin. */
  work?: BookingWork;
  onFinishPayment: () => void;
  onReject: () => void;
  onValidate: () => void;
  onConfirmPayment: () => void;
  onCancel: () => void;
  onCheckIn: () => void;
  onAddToCalendar: () => void;
}

/** What the user can do with a booking, under its details. */
export const BookingButtons = ({ actions, work, ...handlers }: BookingButtonsProps) => {
  const disabled = work !== undefined;
  const stateOf = (name: BookingWork) => ({ disabled, useDisabledStyle: true, isLoading: work === name });
  return (
    <View style={styles.buttons}>
      {actions.finishPayment && (
        <PvButton title={t('RESERVATION__FINISH_PAYMENT')} disabled={disabled} onPress={handlers.onFinishPayment} />
      )}
      {actions.decide && (
        <>
          <PvButton borderFlat title={t('RESERVATION__REJECT')} {...stateOf('reject')} onPress={handlers.onReject} />
          <PvButton title={t('VALIDATE')} {...stateOf('validate')} onPress={handlers.onValidate} />
        </>
      )}
      {actions.confirmPayment && (
        <PvButton title={t('PAYEMENT_MADE')} {...stateOf('confirmPayment')} onPress={handlers.onConfirmPayment} />
      )}
      {actions.cancel && (
        <PvButton
          borderFlat
          title={t('RESERVATION__CANCEL_BOOKING')}
          {...stateOf('cancel')}
          onPress={handlers.onCancel}
        />
      )}
      {actions.checkIn && (
        <PvButton
          iconName="qrCode"
          iconColor={color.text.whiteText}
          title={t('RESA_CHECKIN')}
          disabled={disabled}
          onPress={handlers.onCheckIn}
        />
      )}
      {actions.addToCalendar && (
        <PvButton title={t('RESERVATION__ADD_TO_CALENDAR')} disabled={disabled} onPress={handlers.onAddToCalendar} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  buttons: { gap: wx(8), padding: wx(16) },
});
