import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvText } from '~/components/PvText';
import { useUser } from '~/core/buildings';
import { readDate } from '~/core/dates';
import { getUserName } from '~/core/people';
import { color, gStyles, wx } from '~/theme';
import { t, toCurrency } from '~/translations';
import type { RestaurantTicketDetail } from '../restaurantRecords';

const Balance = ({ label, amount = 0 }: { label: string; amount?: number | string }) => (
  <View style={styles.balance}>
    <IconLine text={label}>
      <PvText title={toCurrency(Number(amount))} style={gStyles.text.bold14} />
    </IconLine>
  </View>
);

/** When and for whom a ticket was written, and what it has changed on the account. */
export const TicketFacts = ({ ticket }: { ticket: RestaurantTicketDetail }) => {
  const { date, ticketId, clientAccountNumber, oldBalance, newBalance } = ticket;
  const user = useUser();
  return (
    <View style={styles.block}>
      <PvText role="heading" title={t('CIRCLES__ORDERS_DETAILS')} style={gStyles.text.bold14} />
      {date && <IconLine icon="calendar" text={readDate(date).format(t('DATE_FORMAT_NUMERIC_LONG'))} />}
      <IconLine icon="reception" text={t('REGISTER3', { ticketId })} />
      <PvText role="heading" title={t('CLIENT')} style={[gStyles.text.bold14, styles.apart]} />
      <IconLine
        icon="user"
        iconColor={color.text.primary}
        text={t('BILLED_TO_USERNAME', { username: getUserName(user) })}
      />
      <IconLine icon="document" text={t('ACCOUNT_ID', { accountId: clientAccountNumber })} />
      <Balance label={t('FORMER_BALANCE')} amount={oldBalance} />
      <Balance label={t('NEW_BALANCE')} amount={newBalance} />
    </View>
  );
};

const styles = StyleSheet.create({
  block: { gap: wx(8), marginTop: wx(8), padding: wx(16), backgroundColor: color.background.white },
  // Under the texts that have an icon.
  balance: { paddingLeft: wx(24) },
  apart: { marginTop: wx(16) },
});
