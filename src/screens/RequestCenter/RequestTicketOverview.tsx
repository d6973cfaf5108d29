import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SlidingSheet } from '~/components/SlidingSheet';
import { KeyboardPlace } from '~/platform/keyboard';
import { gStyles } from '~/theme';
import { HistoryCommentsList } from './components/HistoryCommentsList';
import { RequestCenterCommentInput } from './components/RequestCenterCommentInput';
import { TicketHeader } from './components/TicketHeader';
import { TicketSummary } from './components/TicketSummary';
import type { RequestCenterTicket } from './ticketRules';
import { useTicketActions } from './useTicketActions';
import { useTicketConfig } from './useTicketConfig';

const [half, full] = [0, 1];

/** A ticket with its conversation, which can be drawn up over it. */
export const RequestTicketOverview = ({ ticket }: { ticket: RequestCenterTicket }) => {
  const { _id: ticketId } = ticket;
  const condoId = ticket.condoId ?? '';
  const config = useTicketConfig(condoId);
  const { canManage, canWrite, updateStatus, isChangingStatus, postComment, isPosting } = useTicketActions(ticket);
  const [position, setPosition] = useState(half);
  return (
    <KeyboardPlace style={gStyles.utils.flex1}>
      <TicketHeader
        ticket={ticket}
        config={config}
        canManage={canManage}
        isBusy={isChangingStatus}
        onStatusChange={updateStatus}
      />
      <View style={gStyles.utils.flex1}>
        <View style={styles.upperHalf}>
          <TicketSummary ticket={ticket} settingsId={config.data?.settings?._id} />
        </View>
        <SlidingSheet
          isOpen
          isPartOfScreen
          heights={['50%', '100%']}
          position={position}
          onPositionChange={setPosition}
        >
          <HistoryCommentsList condoId={condoId} ticketId={ticketId} isPosting={isPosting} />
        </SlidingSheet>
      </View>
      <RequestCenterCommentInput
        canManage={canManage}
        thread={ticketId}
        disabled={!canWrite}
        onFocus={() => setPosition(full)}
        onSubmit={postComment}
      />
    </KeyboardPlace>
  );
};

const styles = StyleSheet.create({ upperHalf: { height: '50%' } });
