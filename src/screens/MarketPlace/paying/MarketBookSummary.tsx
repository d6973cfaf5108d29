import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { PvWarning } from '~/components/PvWarning';
import { useCondo, useUser } from '~/core/buildings';
import { DateFormat, getLocalDate } from '~/core/dates';
import { dismissModal } from '~/navigation/operations';
import { KeyboardScrollView } from '~/platform/keyboard';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { ReceiptLine, ReceiptProps, ReceiptSummary } from '../checkout';
import { getVariantTitle, type MarketService } from '../service';
import type { UserTransaction } from '../transaction';
import { PurchaseLine } from './components/PurchaseLine';
import { TotalRows } from './components/TotalRows';
import {
  chooseBillingDetails,
  getBalance,
  getBillingLines,
  getReductionNotes,
  getTransactionNumber,
} from './receiptRules';
import { getNetPrice, getReductionRows, getTotalRows, label } from './totals';
import { useReceipt } from './useReceipt';

const Fact = ({ name, lines }: { name: string; lines: readonly string[] }) => (
  <View style={styles.fact}>
    <PvText title={name} style={[gStyles.text.regular14, styles.name]} />
    <View style={gStyles.utils.flex1}>
      {lines.map((line, place) => (
        <PvText key={place} title={line} style={gStyles.text.bold14} />
      ))}
    </View>
  </View>
);

interface BoughtProps {
  lines: readonly ReceiptLine[];
  services: readonly MarketService[];
}

const Bought = ({ lines, services }: BoughtProps) => {
  const { currency } = useCondo();
  return lines.map((line, place) => {
    const where = line.pay_outside_platform && line.payment_location;
    return (
      <View key={line.marketReservationsId ?? place} style={styles.line}>
        <PurchaseLine
          title={(line.serviceId && getVariantTitle(services, line.serviceId)) || line.title || ''}
          quantity={line.quantity}
          description={line.description}
          excerptLength={line.serviceId ? 30 : 60}
          notes={[...getReductionNotes(line, currency), ...(where ? [{ text: label('PAYMENT_LOCATION', where) }] : [])]}
          price={getNetPrice(line, currency)}
        />
      </View>
    );
  });
};

interface SummaryProps {
  summary: ReceiptSummary;
  transaction?: UserTransaction;
  services: readonly MarketService[];
  isBook?: boolean;
}

const Summary = ({ summary, transaction, services, isBook }: SummaryProps) => {
  const { currency } = useCondo();
  const lines = isBook ? summary.services.filter((line) => line.pay_outside_platform) : summary.services;
  const taken = { ...summary, allCodeReduc: transaction?.allCodeReduc || summary.allCodeReduc };
  const balance = getBalance({ ...summary, services: lines }, transaction);
  return (
    <>
      <Bought lines={lines} services={services} />
      <TotalRows rows={[...getTotalRows(lines, currency), ...getReductionRows(taken, balance, currency)]} />
    </>
  );
};

/** The receipt of a purchase. */
const MarketBookSummary = (receipt: ReceiptProps) => {
  const { isBook, dismissAll, fromWallet, isLate, goToUpcoming, products, bookingDate, billingAddress, address } =
    receipt;
  const condo = useCondo();
  const { profile } = useUser();
  const { loads, summary, transaction, services } = useReceipt(receipt);

  useEffect(
    () => () => {
      const leave = async () => {
        if (dismissAll && !fromWallet && !isLate) await dismissModal(); // the one beneath
        goToUpcoming?.();
      };
      void leave();
    },
    [],
  );

  const number = getTransactionNumber(transaction, receipt.transactionNumber ?? receipt.transactionId);
  const billed = getBillingLines({
    details: chooseBillingDetails(billingAddress, transaction),
    name: [profile?.firstname, profile?.lastname].filter(Boolean).join(' '),
    address,
    condo,
  });
  const productLines = products?.map((product) => ({
    ...product,
    title: product.name === 'COMPANIES__INVOICE_CREDITS' ? t(product.name) : (product.title ?? ''),
  }));
  return (
    <PvPageContent border>
      <Loaded from={loads}>
        {(productLines || summary) && (
          <KeyboardScrollView contentContainerStyle={styles.page}>
            {dismissAll && (
              <View style={styles.thanks}>
                <PvText role="heading" title={t(isBook ? 'THANK_BOOKING' : 'THANK_PURCHASE')} style={styles.title} />
                <PvText title={t('YOU_WILL_RECEIVE_EMAIL')} style={[gStyles.text.gray14, gStyles.text.center]} />
              </View>
            )}
            <Fact name={t('BOOKING_DATE')} lines={[getLocalDate(bookingDate ?? new Date(), DateFormat.DATE)]} />
            {!isBook && number !== '' && <Fact name={t('TRANSACTION_NUMBER')} lines={[number]} />}
            <Fact name={t('BILLED_TO')} lines={billed} />
            <PvHeader title={t('TRANSACTION')} containerStyle={styles.header} />
            {productLines ? (
              <>
                <Bought lines={productLines} services={services} />
                <TotalRows rows={getTotalRows(productLines, condo.currency)} />
              </>
            ) : (
              summary && <Summary {...{ summary, transaction, services, isBook }} />
            )}
            {isBook && <PvWarning text={t('PAY_FOR_YOUR_BOOKING')} />}
          </KeyboardScrollView>
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default MarketBookSummary;

const styles = StyleSheet.create({
  page: { paddingVertical: wx(16) },
  thanks: { gap: wx(8), marginHorizontal: wx(16), marginBottom: wx(24) },
  title: { ...gStyles.text.bold20, textAlign: 'center' },
  fact: { flexDirection: 'row', gap: wx(16), marginHorizontal: wx(16), marginBottom: wx(12) },
  name: { width: '40%' },
  header: { marginTop: wx(8), backgroundColor: color.background.gray },
  line: { ...gStyles.border.bottom, flexDirection: 'row', marginHorizontal: wx(16), paddingVertical: wx(12) },
});
