/*
 * Puts together the card with the price: optional details, the total, the deductions with the
 * balance, the privacy acknowledgement and the button. The amounts come ready from the caller;
 * nothing here checks that the deductions lead from totalNoReduc to total. The card holds no
 * state, so acceptance and loading have to be passed in again when they change.
 */
import { StyleSheet, View } from 'react-native';
import { parseCentPrice } from '~/core/money';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvButton } from '../PvButton';
import { PvImage } from '../PvImage';
import { PvText } from '../PvText';
import { Acknowledgement } from './Acknowledgement';
import { ReservationSummaryDetails, type SummaryDetails } from './ReservationSummaryDetails';
import { SummaryRow } from './SummaryRow';
import { type Deductions, listDeductions } from './summaryTexts';

export { ReservationSummaryDetails } from './ReservationSummaryDetails';
export { SummaryRow } from './SummaryRow';
export type { SummaryLine, SummaryVat } from './summaryTypes';

interface ReservationSummaryProps extends SummaryDetails, Deductions {
  /** What is left to pay, in cents. */
  total: number;
  /** The price before anything was taken off it. */
  totalNoReduc?: number;
  /** Follows the word "Total". */
  service?: string;
  /**
   * Even when true, details appear only if at least one of their lists has entries.
   */
  showDetails?: boolean;
  showTaxesText?: boolean;
  /** Asks to acknowledge the privacy policy. Whoever insists on it disables the button meanwhile. */
  showCGVSection?: boolean;
  /**
   * Counts as not accepted when it is missing.
   */
  acceptedCGV?: boolean;
  /**
   * The acknowledgement is drawn only if both this and showCGV are given, whatever showCGVSection
   * says.
   */
  setAcceptedCGV?: (isAccepted: boolean) => void;
  /** Opens the privacy policy. */
  showCGV?: () => void;
  /** Without it there is no button. */
  onPress?: () => void;
  buttonText?: string;
  disabled?: boolean;
  /**
   * Disables the button as well, so it can't be pressed again meanwhile.
   */
  isLoading?: boolean;
}

/** Closes a page on which something is paid for: the total, what is taken off it, what is left, and the button. */
export const ReservationSummary = ({
  total,
  totalNoReduc,
  service = '',
  currency,
  ...props
}: ReservationSummaryProps) => {
  // The rest stays together in props because listDeductions takes its fields from there. The
  // currency was taken out above, so it has to be added again in that call.
  const { items, groupedItems, allVat, showDetails = true, showTaxesText = true } = props;
  const { showCGVSection, acceptedCGV, setAcceptedCGV, showCGV } = props;
  const { onPress, buttonText, disabled = false, isLoading = false } = props;
  // Without this check, empty lists would leave a heading with nothing under it.
  const hasDetails = showDetails && [items, groupedItems, allVat].some((list) => list?.length);
  // Deductions are listed only if they changed the price. With 3000 before and 3000 now, even a
  // valid promo code gets no row; with 3000 before and 0 now, the rows and a balance appear.
  const isReduced = Boolean(totalNoReduc) && totalNoReduc !== total;
  // The first row shows the price before deductions, or the total where that is missing or zero.
  // The balance passes false as its last argument, and so reads £0.00 rather than "-" when
  // everything is covered.
  return (
    <View style={styles.card}>
      {hasDetails && <ReservationSummaryDetails {...{ items, groupedItems, allVat, currency }} />}
      <View style={styles.content}>
        <SummaryRow
          label={`${t('RESERVATION__SUMMARY_TOTAL')} ${service}`.trim()}
          amount={parseCentPrice(totalNoReduc || total, currency)}
          look="total"
        >
          {showTaxesText && (
            <View style={styles.taxes}>
              <PvImage name="tickGreen" size={wx(16)} />
              <PvText
                title={t('INCLUDES_TAXES_AND_CHARGES')}
                style={[gStyles.text.gray12, gStyles.utils.flexShrink1]}
              />
            </View>
          )}
        </SummaryRow>
        {isReduced && (
          <>
            {listDeductions({ ...props, currency }).map(({ id, label, amount }) => (
              <SummaryRow key={id} label={label} amount={`- ${amount}`} look="light" />
            ))}
            <View style={gStyles.border.bottom} />
            <SummaryRow
              label={`${t('RESERVATION__SUMMARY_PAY_REMAIN')} ${service}`.trim()}
              amount={parseCentPrice(total, currency, null, false)}
              look="total"
            />
          </>
        )}
        {showCGVSection && setAcceptedCGV && showCGV && (
          <Acknowledgement isGiven={Boolean(acceptedCGV)} onChange={setAcceptedCGV} onOpen={showCGV} />
        )}
        {onPress && (
          <PvButton
            title={buttonText}
            disabled={disabled || isLoading}
            useDisabledStyle
            isLoading={isLoading}
            onPress={() => onPress()}
          />
        )}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  card: {
    ...gStyles.utils.borderRadiusTop8,
    ...gStyles.utils.shadowMedium,
    marginTop: wx(-8),
    backgroundColor: color.mainBackground,
  },
  content: { gap: wx(12), padding: wx(16) },
  taxes: { flexDirection: 'row', alignItems: 'center', gap: wx(4) },
});
