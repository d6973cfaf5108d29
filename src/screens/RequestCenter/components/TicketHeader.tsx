import { StyleSheet, View } from 'react-native';
import { BottomSelectInput } from '~/components/BottomSelectInput';
import { LoadFailure } from '~/components/LoadFailure';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { useCondo, useCondoColors, useUser } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { RequestCenterTicket } from '../ticketRules';
import { translateLabel } from '../ticketTexts';
import type { useTicketConfig } from '../useTicketConfig';
import { PvStatusSquare } from './PvStatusSquare';
import { TicketCategory } from './TicketCategory';
import { TicketPriority } from './TicketPriority';
import { getNextStatusOptions } from './ticketOptions';

interface TicketHeaderProps {
  ticket: RequestCenterTicket;
  /** Of the ticket's building. */
  config: Pick<ReturnType<typeof useTicketConfig>, 'data' | 'error' | 'refetch'>;
  /** The user deals with the building's tickets. */
  canManage: boolean;
  /** Another status is on its way. */
  isBusy: boolean;
  onStatusChange: (value: number) => void;
}

/** What a ticket is about, how urgent it is and how far along; managers move it on from here. */
export const TicketHeader = ({ ticket, config, canManage, isBusy, onStatusChange }: TicketHeaderProps) => {
  const { title, status, category, priority, condoId } = ticket;
  const { info } = useCondo(condoId);
  const { primary } = useCondoColors();
  const isManager = useUser().role === 'manager';
  const square = status && (
    <PvStatusSquare size={40} status={{ color: status.color ?? '', label: translateLabel(status.labels) }} />
  );
  const retry = () => void config.refetch().catch(() => undefined);

  return (
    <View style={styles.row}>
      {isManager && canManage ? (
        <BottomSelectInput<number>
          modalTitle={t('STATUS')}
          placeholder={t('SELECT')}
          disabled={isBusy}
          isLoading={!config.data}
          options={getNextStatusOptions(config.data?.statuses, status?.value)}
          value={status?.value ?? undefined}
          onChange={(value) => value && value !== status?.value && onStatusChange(value)}
          renderBody={config.error && !config.data ? () => <LoadFailure isFooter onRetry={retry} /> : undefined}
          renderTrigger={() => (
            <View style={isBusy && gStyles.utils.halfOpacity}>
              {square}
              <View style={[styles.mark, { backgroundColor: primary }]}>
                <PvImage name="edit" size={wx(16)} color={getToneOn(primary)} aria-label={t('STATUS')} />
              </View>
            </View>
          )}
        />
      ) : (
        square
      )}
      <View style={styles.middle}>
        <PvText role="heading" title={title} numberOfLines={1} style={gStyles.text.bold16} />
        <TicketCategory category={category} info={info} iconSize={14} />
      </View>
      {isManager && <TicketPriority priority={priority} info={info} size={28} />}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(16), paddingVertical: wx(12), paddingHorizontal: wx(16) },
  middle: { flex: 1, gap: wx(4) },
  mark: {
    ...gStyles.utils.flexCenter,
    position: 'absolute',
    right: wx(-8),
    bottom: wx(-8),
    width: wx(24),
    height: wx(24),
    borderRadius: wx(12),
  },
});
