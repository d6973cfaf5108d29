import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvCheckboxRow } from '~/components/PvCheckboxRow';
import { PvHeader } from '~/components/PvHeader';
import { PvText } from '~/components/PvText';
import { getCurrencyIcon, getCurrencyWord, parseCentPrice, resaNumberFormat } from '~/core/money';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import {
  checkError,
  getMaxCredits,
  type RefundChoice,
  type Refunder,
  type RefundKind,
  selectOption,
} from '../refundRules';
import { CreditsGrant } from './CreditsGrant';
import { RefundAmount } from './RefundAmount';

interface RefundOptionsProps {
  refunder: Refunder;
  currency?: string | null;
  choice: RefundChoice;
  onChange: (choice: RefundChoice) => void;
  /** Lets the user choose what the credits are good for. */
  onSelectResources: () => void;
}

/** What can be given back for a paid booking. */
export const RefundOptions = ({ refunder, currency, choice, onChange, onSelectResources }: RefundOptionsProps) => {
  const { isManager, offer } = refunder;
  const { selectedOption } = choice;
  const select = (kind: RefundKind | 'no', isTicked: boolean) =>
    onChange(selectOption(refunder, choice, kind, isTicked));

  const renderOption = (kind: RefundKind, label: string, details: ReactNode, isDisabled = false) => (
    <View>
      <PvCheckboxRow
        // Occupants get the whole amount: for them it is no maximum.
        label={isManager ? label : label.replace('max: ', '')}
        checked={selectedOption[kind]}
        disabled={isDisabled}
        onSelect={(isTicked) => select(kind, isTicked)}
        style={isDisabled && gStyles.utils.halfOpacity}
      />
      {selectedOption[kind] && isManager && <View style={styles.details}>{details}</View>}
    </View>
  );
  const sign = getCurrencyIcon(currency);
  const tabAmount = (
    <RefundAmount
      label={`${sign} (${getCurrencyWord(currency)})`}
      placeholder={t('RESERVATION__REFUND_TAB_PH', { currency: sign })}
      value={choice.tabAmount}
      onChange={(amount) => onChange({ ...choice, tabAmount: amount })}
    />
  );
  const grant = <CreditsGrant choice={choice} onChange={onChange} onSelectResources={onSelectResources} />;
  const [maxPerso, maxPro] = (['perso', 'pro'] as const).map((kind) => getMaxCredits(refunder, kind, selectedOption));
  const nameCredits = (key: string, max = 0) => t(key, { MAX: resaNumberFormat(max / 100) });

  return (
    <View>
      <PvHeader title={t('RESERVATION__REFUND_OPTIONS')} />
      {offer.canRefundTab &&
        renderOption('tab', t('RESERVATION__REFUND_TAB', { MAX: parseCentPrice(offer.maxTab, currency) }), tabAmount)}
      {offer.canBeRefundPerso &&
        renderOption('perso', nameCredits('RESERVATION__REFUND_PERSO_CREDITS', maxPerso), grant)}
      {offer.canBeRefunded &&
        renderOption('pro', nameCredits('RESERVATION__REFUND_CREDITS', maxPro), grant, maxPro === 0)}
      <PvCheckboxRow
        label={t('RESERVATION__NO_REFUND')}
        checked={!Object.values(selectedOption).includes(true)}
        onSelect={(isTicked) => select('no', isTicked)}
      />
      {checkError(offer, choice) && <PvText role="alert" title={t('RESERVATION__REFUND_ERROR')} style={styles.error} />}
    </View>
  );
};

const styles = StyleSheet.create({
  details: { ...gStyles.border.bottom, marginLeft: wx(32) },
  error: { ...gStyles.text.regular14, ...gStyles.pv8h16, color: color.status.red },
});
