/*
 * Draws the payment part of the booking form: the means and promo code, notices about paying
 * elsewhere and about refunds, the way to the refund policy, and the detailed summary.
 * `BookingPayment` decides from the resource, the price and the user's role which of these apply,
 * and passes the rest on to `PaymentChoice`. That one translates between the form's three payment
 * flags and the names used by the means component. Prices are taken ready-made from `priceDatas`;
 * nothing is calculated here.
 */
import type { Ref } from 'react';
import { StyleSheet } from 'react-native';
import { PvHeader } from '~/components/PvHeader';
import { PvRowButton } from '~/components/PvRowButton';
import { PvWarning } from '~/components/PvWarning';
import { ReservationSummaryDetails } from '~/components/ReservationSummary';
import { useCondo, useUser } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { wx } from '~/theme';
import { t } from '~/translations';
import type { BookingFormLoad } from '../bookingFormLoad';
import type { PromoCodeField } from '../promoCodeCheck';
import type { BookingFormState } from '../useBookingForm';
import { PvCompanyCreditTabAndPromo } from './PvCompanyCreditTabAndPromo';

interface BookingPaymentProps extends Pick<ScreenProps, 'push'> {
  state: BookingFormState;
  load: BookingFormLoad;
  /**
   * Hides the notice about the payment location and the summary. The choice of means stays, so
   * what was chosen is still on screen while the dates are put right.
   */
  hasDateError: boolean;
  disabled: boolean;
  /**
   * Passed down unopened to the promo code field, through which the owner of the form can reach
   * the check of a typed code.
   */
  codeField: Ref<PromoCodeField>;
}

/**
 * Joins the form to the means component. Its onChange always delivers all three flags, so they are
 * written together and none keeps an older value.
 */
const PaymentChoice = ({ state, load, disabled, codeField }: Omit<BookingPaymentProps, 'hasDateError' | 'push'>) => {
  const { form, resource, reservation, priceDatas, permissions, reductions, updateForm } = state;
  // An amount that the summary lacks counts as 0. A missing `total` therefore reads as nothing
  // left to pay, which disables the card tile.
  const { total = 0, creditsUsed = 0, tabUsed = 0 } = priceDatas.summary ?? {};
  const condo = useCondo(load.condoId);
  // The code saved with an existing reservation. Once the reservation is paid, the promo part is
  // hidden unless it has a code and this record is valid; then the code is shown, but locked,
  // since `paid` also feeds `forceDisable`. Before payment a valid record is passed on as already
  // applied, which takes away the cross that would clear it.
  const recordedCode = reservation?.reductions?.promoCode;
  return (
    <>
      <PvHeader title={t('RESERVATION__PAYMENT_DETAILS')} containerStyle={styles.header} />
      <PvCompanyCreditTabAndPromo
        availableCredits={reductions.credits}
        availablePersoCredits={reductions.persoCredits}
        companyTab={reductions.tab}
        price={priceDatas.credits}
        selectedMethods={{
          credit: form.payWithCredits,
          persoCredits: form.payWithPersoCredits,
          tab: form.payWithCompanyTab,
        }}
        onChange={({ credit, persoCredits, tab }) =>
          updateForm({ payWithCredits: credit, payWithPersoCredits: persoCredits, payWithCompanyTab: tab })
        }
        hidePersoCredit={!permissions.canUsePersoCredits}
        hideCompanyTab={!permissions.canUseTab}
        hideCredit={!permissions.canUseCredits}
        hidePromoCode={Boolean(reservation?.paid && !(reservation.promoCode && recordedCode?.valid))}
        canUseCard={permissions.canUseCard}
        condo={condo}
        resourceId={resource._id}
        promoCode={state.promoCode}
        alreadyAppliedPromoCode={recordedCode?.valid ? recordedCode : undefined}
        applyPromoCode={state.updatePromoCode}
        codeField={codeField}
        forceDisable={disabled || Boolean(reservation?.paid)}
        leftToPay={total}
        creditsUsed={creditsUsed}
        tabUsed={tabUsed}
      />
    </>
  );
};

/**
 * Credits count only if one of them has a value above 0. The value may be text: "0.5" passes,
 * while "0", missing settings and a text that is no number (NaN) do not.
 */
const isWorth = (settings?: { euroValue: number | string } | null) => Number(settings?.euroValue) > 0;

/** What the booking is paid with, and what becomes of the money if it is rejected or cancelled. */
export const BookingPayment = ({ hasDateError, push, ...choice }: BookingPaymentProps) => {
  // `choice` holds the props without `hasDateError` and `push`, which is just what `PaymentChoice`
  // accepts.
  const { state, load, disabled } = choice;
  const { resource, priceDatas, permissions, enterpriseCreditSettings } = state;
  const { summary, isFree } = priceDatas;
  const { currency } = useCondo(load.condoId);
  // A manager gets neither the choice of means nor the refund warning, but still sees the refund
  // policy, the payment location and the summary where they apply.
  const isManager = useUser().role === 'manager';
  const { acceptOutsidePayment, paymentLocation, needsValidation } = resource;
  // One source is enough: occupant credits of some value, company credits of some value, or the
  // right to use the company tab. It only picks the wording of the warning, not whether the
  // warning is shown.
  const isRefundedInCredits =
    isWorth(load.occupantCreditData) || isWorth(enterpriseCreditSettings) || permissions.canUseCompanyTab;
  // Tests `totalWOReduc` rather than `total`. With 2000 in the first and 0 in the second, the
  // means and the summary stay visible, so a choice that brought the total to 0 can still be
  // undone.
  const isPriced = Boolean(summary?.totalWOReduc);
  // Resources paid for elsewhere never show the choice of means. Their notice tests `total`
  // instead, so it is left out when nothing remains to be paid.
  return (
    <>
      {!isManager && !acceptOutsidePayment && isPriced && <PaymentChoice {...choice} />}
      {acceptOutsidePayment && Boolean(summary?.total) && !hasDateError && (
        <PvWarning text={`${t('PAYMENT_LOCATION')} : ${paymentLocation ?? ''}`} />
      )}
      {!isManager && needsValidation && !acceptOutsidePayment && !isFree && (
        <PvWarning
          text={t(isRefundedInCredits ? 'RESERVATION__WARNING_REFUND_ONLY_CREDITS' : 'RESERVATION__WARNING_NO_REFUND')}
        />
      )}
      {load.refundPolicies && !isFree && (
        <PvRowButton
          title={t('RESERVATION__VIEW_REFUND_POLICY')}
          disabled={disabled}
          onPress={() =>
            push({
              screen: 'reservations.refundPolicy',
              passProps: {
                refundPolicies: load.refundPolicies,
                resourceName: resource.name ?? '',
                currency: currency ?? undefined,
              },
            })
          }
          style={styles.row}
        />
      )}
      {summary && isPriced && !hasDateError && (
        <ReservationSummaryDetails
          items={summary.items}
          allVat={summary.allVat}
          groupedItems={summary.extraServices}
          currency={currency ?? undefined}
        />
      )}
    </>
  );
};

const styles = StyleSheet.create({ header: { paddingTop: wx(24) }, row: { paddingRight: wx(8) } });
