import { useRef } from 'react';
import { ScrollView } from 'react-native';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { PvMessageList, useComments } from '~/components/PvMessageList';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { usePermission } from '~/core/buildings';
import { StoreTestBuildings } from '~/core/config';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardPlace } from '~/platform/keyboard';
import type { UserDocument } from '~/server/meteor/documents';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { createEventComment, deleteEventComment, editEventComment } from '../eventService';
import { type EventOptionsProps, useEventOptions } from '../useEventOptions';
import { EventBlock } from './EventBlock';

export interface EventDetailProps extends Omit<EventOptionsProps, 'author'>, Pick<ScreenProps, 'setButtons'> {
  users: Record<string, UserDocument>;
  focusKeyboard?: boolean;
}

/** The event with its comments, where it takes any. */
export const EventDetail = ({ event, users, focusKeyboard, setButtons, ...actions }: EventDetailProps) => {
  const { _id: eventId, condoId, createdBy } = event;
  const author = users[createdBy];
  const canDeleteEvent = usePermission('actuality.delete', condoId);
  const options = useEventOptions({ event, author, ...actions });
  const { comments, saving, postReply, deleteReply } = useComments({
    collection: 'event-comments',
    condoId,
    section: 'user',
    removesEmptied: true,
    send: (text, files, commentId) =>
      commentId ? editEventComment(condoId, commentId, text, files) : createEventComment(condoId, eventId, text, files),
    remove: (commentId) => deleteEventComment(condoId, commentId),
  });
  const sheet = useRef<{ showSelector(): void }>(null);

  usePictureButtons(setButtons, [
    { value: 'moreHoriz', 'aria-label': t('EVENT_OPTIONS'), onPress: () => sheet.current?.showSelector() },
  ]);

  const block = (
    <EventBlock
      event={event}
      author={author}
      onShowParticipants={() => showModal({ screen: 'events.participants', passProps: { eventId } })}
    />
  );
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      {event.allowComment ? (
        <KeyboardPlace style={gStyles.utils.flex1}>
          <PvMessageList
            showInput
            subscription="event-comments"
            queryParam={eventId}
            queryParamName="postId"
            condoId={condoId}
            comments={comments}
            watchCollections={['event-comments']}
            extraData={event}
            section="user"
            canWriteMessage
            canEditMessage
            canDeleteMessage={canDeleteEvent}
            enableReport={StoreTestBuildings.includes(condoId)}
            inputPlaceholder={t('WRITE_A_COMMENT')}
            focusKeyboard={focusKeyboard}
            takesEmptied
            onReply={postReply}
            onDelete={deleteReply}
          >
            {block}
          </PvMessageList>
        </KeyboardPlace>
      ) : (
        <ScrollView>{block}</ScrollView>
      )}
      <PvSpinner visible={saving} />
      <DovraActionSheet ref={sheet} title={t('EVENT_OPTIONS')} {...options} />
    </PvPageContent>
  );
};
