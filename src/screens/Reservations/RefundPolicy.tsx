import { ScrollView, StyleSheet, View } from 'react-native';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import type { RefundSettings } from '~/screens/Booking';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { refundText } from './refundText';

interface RefundPolicyProps {
  resourceName: string;
  refundPolicies?: RefundSettings | null;
  /** A currency's code. */
  currency?: string | null;
}

/** What is given back for a paid booking that is cancelled. */
const RefundPolicy = ({ resourceName, refundPolicies, currency }: RefundPolicyProps) => {
  const { values = [], refundPolicyNote } = refundPolicies ?? {};
  const note = refundPolicyNote?.trim();
  return (
    <PvPageContent border style={gStyles.utils.mainBackgroundFlex}>
      <ScrollView contentContainerStyle={styles.page}>
        <PvText role="heading" title={resourceName} style={gStyles.text.bold14} />
        {note ? <PvText title={note} style={gStyles.text.regular14} /> : null}
        {values.length === 0 && !refundPolicyNote && (
          <PvText title={t('RESERVATION__REFUND_CANCEL_WARNING')} style={gStyles.text.regular14} />
        )}
        {values.length > 0 && (
          <View style={styles.rules}>
            {values.map((rule, place) => (
              <PvText key={place} title={refundText(rule, currency)} style={gStyles.text.regular14} />
            ))}
          </View>
        )}
      </ScrollView>
    </PvPageContent>
  );
};
export default RefundPolicy;

const styles = StyleSheet.create({
  page: { gap: wx(16), padding: wx(16) },
  rules: { gap: wx(8) },
});
