import { StyleSheet, View } from 'react-native';
import { PvStatus } from '~/components/PvStatus';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import type { UsersPaymentsTypeFragment } from '~/graphql';
import { color, gStyles, wx } from '~/theme';
import { getInvoiceTitle, getIssueDay, getPeriod, getStatusText, getTotal } from './invoiceTexts';

export const InvoiceItem = ({ invoice }: { invoice: UsersPaymentsTypeFragment }) => {
  const { currency } = useCondo();
  const { type, creditNoteTitle, status } = invoice;
  const [title, period] = [getInvoiceTitle(invoice), getPeriod(invoice)];
  return (
    <View style={styles.row}>
      <View style={styles.facts}>
        {title !== '' && <PvText title={title} numberOfLines={1} style={gStyles.text.bold14} />}
        {type === 'creditnote' && Boolean(creditNoteTitle) && (
          <PvText title={creditNoteTitle} numberOfLines={1} style={gStyles.text.bold14} />
        )}
        <PvText title={getIssueDay(invoice)} style={gStyles.text.gray12} />
        {period && <PvText title={period} style={gStyles.text.gray12} />}
        {status && <PvStatus tag={status} text={getStatusText(status)} textStyle={gStyles.text.regular10} />}
      </View>
      <PvText title={getTotal(invoice, currency)} style={gStyles.text.bold14} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    paddingVertical: wx(12),
    paddingHorizontal: wx(16),
    backgroundColor: color.mainBackground,
  },
  facts: { flex: 1, gap: wx(4) },
});
