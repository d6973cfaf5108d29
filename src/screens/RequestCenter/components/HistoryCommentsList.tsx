import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvSpinner } from '~/components/PvSpinner';
import { RowList, type RowListHandle } from '~/components/RowList';
import { useCondo, usePermission } from '~/core/buildings';
import type { CommentFragment } from '~/graphql';
import { wx } from '~/theme';
import type { ConversationEntry } from '../ticketConversation';
import { useConversation } from '../useConversation';
import { HistoryEntry } from './HistoryEntry';
import { TicketComment } from './TicketComment';

interface HistoryCommentsListProps {
  /** The ticket's building. */
  condoId: string;
  ticketId: string;
  /** A comment is being sent. */
  isPosting: boolean;
}

const isComment = (entry: ConversationEntry): entry is CommentFragment => entry.__typename === 'Comment';

const SmallSpinner = () => <PvSpinner visible isRelative size={wx(14)} containerStyle={styles.spinner} />;

/** A ticket's comments and its history as one conversation, the newest at the bottom. */
export const HistoryCommentsList = ({ condoId, ticketId, isPosting }: HistoryCommentsListProps) => {
  const { info } = useCondo(condoId);
  const canSeeNotes = usePermission('requestCenter.manageTickets', condoId);
  const { conversation, readOn } = useConversation(condoId, ticketId, canSeeNotes);
  const list = useRef<RowListHandle>(null);
  useEffect(() => {
    if (isPosting) list.current?.scrollToTop();
  }, [isPosting]);

  return (
    <Loaded from={conversation} loading={<SmallSpinner />}>
      {(entries) => (
        <RowList
          ref={list}
          testID="ticket-conversation"
          inverted
          data={entries}
          keyExtractor={({ _id }) => _id}
          ListHeaderComponent={isPosting ? <SmallSpinner /> : null}
          onEndReached={() => void readOn()}
          extraData={info}
          renderItem={({ item }) =>
            isComment(item) ? (
              <TicketComment comment={item} timezone={info?.timezone} />
            ) : (
              <HistoryEntry entry={item} info={info} />
            )
          }
        />
      )}
    </Loaded>
  );
};

const styles = StyleSheet.create({ spinner: { flex: 0, padding: wx(8) } });
