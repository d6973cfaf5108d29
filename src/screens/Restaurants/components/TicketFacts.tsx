import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { useUser } from '~/core/buildings';
import { readDate } from '~/core/dates';
import { getUserName } from '~/core/people';
import { color, gStyles, wx } from '~/theme';
import { t, toCurrency } from '~/translations';
import type { RestaurantTicketDetail } from '../restaurantRecords';

interface FactProps {
  icon?: string;
  text: string;
  /** Stands out behind the text. */
  amount?: string;
}

const Fact = ({ icon, text, amount }: FactProps) => (
  <View style={styles.fact}>
    {icon ? <PvImage name={icon} size={wx(16)} color={color.text.primary} /> : <View style={styles.noIcon} />}
    <PvText title={text} style={[gStyles.text.regular14, gStyles.utils.flexShrink1]} />
    {amount && <PvText title={amount} style={gStyles.text.bold14} />}
  </View>
);

/** When and for whom a ticket was written, and what it has changed on the account. */
export const TicketFacts = ({ ticket }: { ticket: RestaurantTicketDetail }) => {
  const { date, ticketId, clientAccountNumber, oldBalance = 0, newBalance = 0 } = ticket;
  const user = useUser();
  return (
    <View style={styles.block}>
      <PvText role="heading" title={t('CIRCLES__ORDERS_DETAILS')} style={gStyles.text.bold14} />
      <Fact icon="calendar" text={readDate(date).format(t('DATE_FORMAT_NUMERIC_LONG'))} />
      <Fact icon="reception" text={t('REGISTER3', { ticketId })} />
      <PvText role="heading" title={t('CLIENT')} style={[gStyles.text.bold14, styles.apart]} />
      <Fact icon="user" text={t('BILLED_TO_USERNAME', { username: getUserName(user) })} />
      <Fact icon="document" text={t('ACCOUNT_ID', { accountId: clientAccountNumber })} />
      <Fact text={t('FORMER_BALANCE')} amount={toCurrency(Number(oldBalance))} />
      <Fact text={t('NEW_BALANCE')} amount={toCurrency(Number(newBalance))} />
    </View>
  );
};

const styles = StyleSheet.create({
  block: { gap: wx(8), marginTop: wx(8), padding: wx(16), backgroundColor: color.background.white },
  fact: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  noIcon: { width: wx(16) },
  apart: { marginTop: wx(16) },
});
