import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSwitch } from '~/components/PvSwitch';
import { ReservationSummary } from '~/components/ReservationSummary';
import { useCondo, useUser } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { BookingFormLoad } from './bookingFormLoad';
import { BookingDates } from './components/BookingDates';
import { BookingOptions } from './components/BookingOptions';
import { BookingPayment } from './components/BookingPayment';
import { BookingPeople } from './components/BookingPeople';
import { ExtraServicesRow } from './components/ExtraServicesRow';
import { useSendingWithCode } from './promoCodeCheck';
import { validateForm } from './reservationFormRules';
import type { BookingFormState } from './useBookingForm';

interface ReservationFormScreenProps extends Pick<ScreenProps, 'push'> {
  state: BookingFormState;
  load: BookingFormLoad;
  submitForm: () => void;
  isSubmitting: boolean;
  /** It has been booked: only the confirmation can still be seen. */
  isBooked: boolean;
  /** The last change has failed. */
  paymentError: boolean;
}

/** Asks for all that a booking needs, and says at each change whether it can be had and what it costs. */
export const ReservationFormScreen = ({ state, load, submitForm, push, ...submission }: ReservationFormScreenProps) => {
  const { isSubmitting, isBooked, paymentError } = submission;
  const { form, request, resource, permissions, priceDatas, dateErrors, updateForm } = state;
  const { type } = resource;
  const { currency } = useCondo(load.condoId);
  const isManager = useUser().role === 'manager';
  const disabled = isSubmitting || isBooked;
  const hasDateError = Boolean(dateErrors.start || dateErrors.end);
  const isValid =
    (!request.isRecurring || request.recurringEnd !== undefined) &&
    validateForm({
      form: request,
      resource,
      priceDatas,
      canUseCard: permissions.canUseCard,
      hasEnoughBadges: state.vaubanHasEnoughIdentifiers,
    });
  const canSubmit = isBooked || (isValid && !hasDateError && !state.isCheckingDay);
  const { summary } = priceDatas;
  const { codeField, isSettling, press } = useSendingWithCode(() => canSubmit && submitForm());

  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      {paymentError && <PvErrorBox text={t('RESERVATION__BOOK_NOT_CREATED')} />}
      <KeyboardScrollView style={gStyles.utils.flex1} contentContainerStyle={gStyles.pb16}>
        <PvHeader title={t('RESERVATION__RESA_DATE_TIME')} />
        <BookingDates state={state} disabled={disabled} />
        <BookingOptions state={state} disabled={disabled} />
        {permissions.canAddParticipants && (isManager || type !== 'edl') && (
          <BookingPeople state={state} load={load} disabled={disabled} />
        )}
        <ExtraServicesRow state={state} load={load} disabled={disabled} />
        {!isManager && type !== 'edl' && type !== 'equipment' && (
          <PvSwitch
            title={t('RESERVATION__DISCLOSED')}
            value={!form.isDisclosed}
            disabled={disabled}
            onValueChange={(isHidden) => updateForm({ isDisclosed: !isHidden })}
            borderBottom
          />
        )}
        <BookingPayment
          state={state}
          load={load}
          hasDateError={hasDateError}
          disabled={disabled}
          push={push}
          codeField={codeField}
        />
      </KeyboardScrollView>
      {summary && summary.totalWOReduc > 0 && !hasDateError && (
        <ReservationSummary
          showDetails={false}
          items={summary.items}
          total={priceDatas.total}
          totalNoReduc={summary.totalWOReduc}
          credits={{ euro: summary.creditsInEuro, credits: summary.creditsUsed }}
          persoCredits={{ euro: summary.persoCreditEuro, credits: summary.persoCreditUsed }}
          tabReduc={summary.tabUsed}
          promoCode={summary.promoCode}
          currency={currency ?? undefined}
          buttonText={t('CONFIRM')}
          disabled={!canSubmit}
          isLoading={isSubmitting || isSettling}
          onPress={press}
        />
      )}
      {priceDatas.isFree && (
        <View style={styles.bar}>
          <PvButton
            title={t('BOOK')}
            disabled={!canSubmit || isSubmitting}
            useDisabledStyle
            isLoading={isSubmitting}
            onPress={submitForm}
          />
        </View>
      )}
    </PvPageContent>
  );
};

const styles = StyleSheet.create({
  bar: { padding: wx(16), borderTopWidth: 1, borderColor: color.cardBorder },
});
