import { ScrollView, StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvButton } from '~/components/PvButton';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import { useAttempt, useLoadable } from '~/core/hooks';
import { openDocumentBytes } from '~/platform/documents';
import { tellFailure } from '~/server/errorText';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { SerenestMenuItem } from './components/SerenestMenuItem';
import { TicketFacts } from './components/TicketFacts';
import { TicketTotals } from './components/TicketTotals';
import type { BalanceHistoryEntry } from './restaurantRecords';
import { getTicketInfos, getTicketInvoice } from './restaurantService';

interface SerenestTransactionDetailScreenProps {
  /** The ticket as the account lists it. */
  tickedInfo: BalanceHistoryEntry;
}

/** What a purchase consisted of, with its invoice. */
const SerenestTransactionDetailScreen = ({ tickedInfo }: SerenestTransactionDetailScreenProps) => {
  const condoId = useCondo().id ?? '';
  const account = { subName: 'serenest', condoId } as const;
  const ticket = useLoadable(() => getTicketInfos(account, tickedInfo), [condoId, tickedInfo.id]);
  const { isBusy, attempt } = useAttempt();
  const openInvoice = () =>
    attempt(async () => {
      const bytes = await getTicketInvoice(account, tickedInfo);
      if (!bytes?.length) throw new Error('The invoice is empty');
      await openDocumentBytes(bytes, `${tickedInfo.siteLabel ?? ''} ${tickedInfo.ticketId}.pdf`);
    }, tellFailure);
  return (
    <PvPageContent border style={gStyles.utils.grayBackgroundFlex}>
      <Loaded from={ticket} empty={<PvEmptyData title={t('ERROR')} />}>
        {(detail) => (
          <>
            <ScrollView style={gStyles.utils.flex1}>
              <View style={styles.head}>
                <PvImage name="tabbarSerenestMenu" size={wx(24)} />
                <PvText
                  title={detail.siteLabel ?? tickedInfo.siteLabel}
                  style={[gStyles.text.bold16, gStyles.utils.flexShrink1]}
                />
              </View>
              {detail.lines?.map((line, index) => (
                <SerenestMenuItem
                  // A ticket may have the same article twice.
                  key={index}
                  line={line}
                  backgroundColor={index % 2 ? color.background.white : color.kesuTextInput}
                />
              ))}
              <TicketTotals ticket={detail} />
              <TicketFacts ticket={detail} />
            </ScrollView>
            <PvButton
              title={t('OPEN_INVOICE_PDF')}
              isLoading={isBusy}
              onPress={() => void openInvoice()}
              style={styles.button}
            />
          </>
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default SerenestTransactionDetailScreen;

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    padding: wx(16),
    backgroundColor: color.background.white,
  },
  button: { margin: wx(16) },
});
