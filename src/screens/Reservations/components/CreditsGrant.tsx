import { StyleSheet, Text } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvSwitch } from '~/components/PvSwitch';
import { PvText } from '~/components/PvText';
import { RequiredMark } from '~/components/RequiredMark';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { RefundChoice } from '../refundRules';
import { nameResources } from '../resourceChoice';
import { RefundAmount } from './RefundAmount';

interface CreditsGrantProps {
  choice: RefundChoice;
  onChange: (choice: RefundChoice) => void;
  /** Lets the user choose what the credits are good for. */
  onSelectResources: () => void;
}

/** How many credits a manager gives back, and what for. */
export const CreditsGrant = ({ choice, onChange, onSelectResources }: CreditsGrantProps) => {
  const resources = nameResources(choice.forResource);
  return (
    <>
      <RefundAmount
        label={t('RESERVATION__CREDIT_S')}
        placeholder={t('RESERVATION__REFUND_CREDIT_PH')}
        value={choice.creditsAmount}
        onChange={(creditsAmount) => onChange({ ...choice, creditsAmount })}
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
      {choice.selectedOption.pro && (
        <PvSwitch
          title={t('RESERVATION__REFUND_REPORT_CREDITS')}
          value={choice.reportCredits}
          onValueChange={(reportCredits) => onChange({ ...choice, reportCredits })}
        />
      )}
    </>
  );
};

const styles = StyleSheet.create({
  resources: { flex: 1, marginLeft: wx(16), textAlign: 'right' },
});
