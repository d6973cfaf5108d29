import { useEffect, useRef } from 'react';
import { ScrollView } from 'react-native';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { PvMessageList, useComments } from '~/components/PvMessageList';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { usePermission } from '~/core/buildings';
import { StoreTestBuildings } from '~/core/config';
import { showModal } from '~/navigation/operations';
import { KeyboardPlace } from '~/platform/keyboard';
import { reportReading } from '~/server/newsService';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { createEventComment, deleteEventComment, editEventComment } from '../eventService';
import { type EventOptionsProps, useEventOptions } from '../useEventOptions';
import { EventBlock } from './EventBlock';

interface EventDetailProps extends EventOptionsProps {
  focusKeyboard?: boolean;
}

/** The event with its comments, where it takes any. */
export const EventDetail = ({ event, focusKeyboard, ...context }: EventDetailProps) => {
  const { _id: eventId, condoId } = event;
  const canDeleteEvent = usePermission('actuality.delete', condoId);
  const options = useEventOptions({ event, ...context });
  const thread = { subscription: 'event-comments', queryParam: eventId, queryParamName: 'postId' };
  const { comments, saving, postReply, deleteReply } = useComments({
    thread,
    collection: 'event-comments',
    condoId,
    section: 'user',
    removesEmptied: true,
    create: (text, files) => createEventComment(condoId, eventId, text, files),
    edit: (commentId, text, files) => editEventComment(condoId, commentId, text, files),
    remove: (commentId) => deleteEventComment(condoId, commentId),
  });
  const sheet = useRef<{ showSelector(): void }>(null);

  useEffect(() => reportReading('info.readEvent', event), []);
  usePictureButtons(context.setButtons, [
    { value: 'moreHoriz', 'aria-label': t('EVENT_OPTIONS'), onPress: () => sheet.current?.showSelector() },
  ]);

  const block = (
    <EventBlock
      event={event}
      author={context.author}
      onShowParticipants={() => showModal({ screen: 'events.participants', passProps: { eventId } })}
    />
  );
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      {event.allowComment ? (
        <KeyboardPlace style={gStyles.utils.flex1}>
          <PvMessageList
            showInput
            {...thread}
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
