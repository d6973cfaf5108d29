import { StyleSheet, Text, View } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvCheckboxRow } from '~/components/PvCheckboxRow';
import { PvHeader } from '~/components/PvHeader';
import { PvInputRowLabel } from '~/components/PvInputRowLabel';
import { PvSwitch } from '~/components/PvSwitch';
import { PvText } from '~/components/PvText';
import { RequiredMark } from '~/components/RequiredMark';
import { getCurrencyIcon, getCurrencyWord, parseCentPrice, resaNumberFormat } from '~/core/money';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import {
  changeAmount,
  checkError,
  completeAmount,
  getMaxCredits,
  type RefundChoice,
  type Refunder,
  type RefundKind,
  selectOption,
} from '../refundRules';
import { nameResources } from '../resourceChoice';

interface AmountProps {
  label: string;
  placeholder: string;
  value?: string;
  onChange: (amount?: string) => void;
}

const Amount = ({ label, placeholder, value, onChange }: AmountProps) => (
  <PvInputRowLabel
    required
    label={label}
    placeholder={placeholder}
    value={value ?? ''}
    onChangeText={(typed) => onChange(changeAmount(value, typed))}
    onBlur={() => onChange(completeAmount(value))}
  />
);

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
  const { selectedOption, creditsAmount, tabAmount, forResource, reportCredits } = choice;
  const select = (kind: RefundKind | 'no') => (isTicked: boolean) =>
    onChange(selectOption(refunder, choice, kind, isTicked));
  /** Occupants don't choose how much. */
  const nameOption = (key: string, MAX: string) => {
    const name = t(key, { MAX });
    return isManager ? name : name.replace('max: ', '');
  };
  const resources = nameResources(forResource);

  const renderCreditsSection = (kind: 'perso' | 'pro') => {
    const max = getMaxCredits(refunder, kind, selectedOption);
    const isDisabled = kind === 'pro' && max === 0;
    return (
      <View>
        <PvCheckboxRow
          label={nameOption(
            kind === 'perso' ? 'RESERVATION__REFUND_PERSO_CREDITS' : 'RESERVATION__REFUND_CREDITS',
            resaNumberFormat(max / 100),
          )}
          checked={selectedOption[kind]}
          disabled={isDisabled}
          onSelect={select(kind)}
          style={isDisabled && gStyles.utils.halfOpacity}
        />
        {selectedOption[kind] && isManager && (
          <View style={styles.details}>
            <Amount
              label={t('RESERVATION__CREDIT_S')}
              placeholder={t('RESERVATION__REFUND_CREDIT_PH')}
              value={creditsAmount}
              onChange={(amount) => onChange({ ...choice, creditsAmount: amount })}
            />
            <PvArrowContainer hideBorder paddingHorizontal={16} onPress={onSelectResources}>
              <Text style={gStyles.text.regular14}>
                {t('COMMON_FOR')}
                <RequiredMark />
              </Text>
              <PvText
                title={resources ?? t('RESERVATION__REFUND_FOR_PH')}
                style={[resources ? gStyles.text.regular14 : gStyles.text.gray14, styles.resources]}
              />
            </PvArrowContainer>
            {kind === 'pro' && (
              <PvSwitch
                title={t('RESERVATION__REFUND_REPORT_CREDITS')}
                value={reportCredits}
                onValueChange={(isOn) => onChange({ ...choice, reportCredits: isOn })}
              />
            )}
          </View>
        )}
      </View>
    );
  };

  return (
    <View>
      <PvHeader title={t('RESERVATION__REFUND_OPTIONS')} />
      {offer.canRefundTab && (
        <View>
          <PvCheckboxRow
            label={nameOption('RESERVATION__REFUND_TAB', parseCentPrice(offer.maxTab, currency))}
            checked={selectedOption.tab}
            onSelect={select('tab')}
          />
          {selectedOption.tab && isManager && (
            <View style={styles.details}>
              <Amount
                label={`${getCurrencyIcon(currency)} (${getCurrencyWord(currency)})`}
                placeholder={t('RESERVATION__REFUND_TAB_PH', { currency: getCurrencyIcon(currency) })}
                value={tabAmount}
                onChange={(amount) => onChange({ ...choice, tabAmount: amount })}
              />
            </View>
          )}
        </View>
      )}
      {offer.canBeRefundPerso && renderCreditsSection('perso')}
      {offer.canBeRefunded && renderCreditsSection('pro')}
      <PvCheckboxRow
        label={t('RESERVATION__NO_REFUND')}
        checked={!Object.values(selectedOption).includes(true)}
        onSelect={select('no')}
      />
      {checkError(offer, choice) && <PvText role="alert" title={t('RESERVATION__REFUND_ERROR')} style={styles.error} />}
    </View>
  );
};

const styles = StyleSheet.create({
  details: { ...gStyles.border.bottom, marginLeft: wx(32) },
  resources: { flex: 1, marginLeft: wx(16), textAlign: 'right' },
  error: { ...gStyles.text.regular14, ...gStyles.pv8h16, color: color.status.red },
});
