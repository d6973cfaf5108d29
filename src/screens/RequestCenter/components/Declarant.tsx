import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { getUserName } from '~/core/people';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getDeclarantFacts } from '../declarant';
import { machineId } from '../historyRules';
import type { RequestCenterTicket } from '../ticketRules';

/** Who has written the ticket, and how to reach them. */
export const Declarant = ({ ticket }: { ticket: RequestCenterTicket }) => {
  const { declarer } = ticket;
  return (
    <View style={styles.facts}>
      <PvText role="heading" title={t('DECLARANT')} style={gStyles.text.bold14} />
      <View style={styles.fact}>
        <PvUserAvatar xsmall disableContactBtn forUser={declarer ?? undefined} isChatBot={!declarer} />
        <PvText title={getUserName(declarer ?? machineId)} style={styles.text} />
      </View>
      {getDeclarantFacts(ticket).map(({ icon, text }) => (
        <View key={icon} style={styles.fact}>
          <PvImage name={icon} size={wx(24)} color={color.text.primary} />
          <PvText title={text} style={styles.text} />
        </View>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  facts: { gap: wx(8) },
  fact: { flexDirection: 'row', alignItems: 'center', gap: wx(16), minHeight: wx(32) },
  text: { ...gStyles.text.regular14, flexShrink: 1 },
});
