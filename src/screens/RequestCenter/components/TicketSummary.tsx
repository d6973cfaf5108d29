import { ScrollView, StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useCondo } from '~/core/buildings';
import { getUserName } from '~/core/people';
import { getPunctuationRule } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { machineId } from '../historyRules';
import type { RequestCenterTicket } from '../ticketRules';
import { formatSubmittedDate } from '../ticketTexts';
import { DeletionNotice } from './DeletionNotice';
import { TicketFiles } from './TicketFiles';

interface TicketSummaryProps {
  ticket: RequestCenterTicket;
  /** Of the building's request center, once they are known. */
  settingsId?: string;
}

/** Who asked for what, and when. */
export const TicketSummary = ({ ticket, settingsId }: TicketSummaryProps) => {
  const { declarer, createdAt, description, attachments } = ticket;
  const condoId = ticket.condoId ?? '';
  const { info } = useCondo(condoId);
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <View style={styles.line}>
        <PvUserAvatar xsmall disableContactBtn forUser={declarer ?? undefined} isChatBot={!declarer} />
        <PvText
          title={getUserName(declarer ?? machineId)}
          numberOfLines={1}
          style={[gStyles.text.regular14, gStyles.utils.flexShrink1]}
        />
      </View>
      <View style={styles.line}>
        <PvImage name="clock" size={wx(24)} />
        <PvText title={formatSubmittedDate(createdAt, true, info?.timezone)} style={gStyles.text.regular14} />
      </View>
      <View style={styles.description}>
        <PvText title={t('DESCRIPTION') + getPunctuationRule(':')} style={gStyles.text.bold14} />
        <PvText hyperlink title={description?.trim()} style={gStyles.text.regular14} />
      </View>
      <TicketFiles attachments={attachments} />
      {attachments?.length && settingsId ? (
        <DeletionNotice condoId={condoId} settingsId={settingsId} fileCount={attachments.length} />
      ) : null}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  content: { gap: wx(8), padding: wx(16), paddingTop: wx(8) },
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  description: { gap: wx(4) },
});
