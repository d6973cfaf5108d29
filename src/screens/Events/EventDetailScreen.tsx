import { useEffect } from 'react';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { userReconectionLoader } from '~/components/Pv404NotFound/wrappers';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo, useUser } from '~/core/buildings';
import { StatsService } from '~/core/reports';
import type { ScreenProps } from '~/navigation/types';
import { useOneFromCollection, usePublication, useRawCollection } from '~/server/meteor';
import { deleteActuPost, markInfoAsRead } from '~/server/newsService';
import { useBlockedContent } from '~/server/usersService';
import { useDeletion } from '~/shell/useDeletion';
import { EventDetail, type EventDetailProps } from './components/EventDetail';

interface EventDetailScreenProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  postId: string;
  /** Opens with the cursor in the comment field. */
  focusKeyboard?: boolean;
}

const EventWithAuthor = userReconectionLoader<EventDetailProps>(({ event }) => event.createdBy)(EventDetail);

/** One event, with who comes and the comments. */
const EventDetailScreen = ({ postId, focusKeyboard, componentId, setButtons }: EventDetailScreenProps) => {
  const publication = usePublication('event-detail', postId);
  usePublication('event-participants', postId);
  const event = useOneFromCollection('events-detail', postId);
  const users = useRawCollection('users');
  const isCondoKnown = useCondo(event?.condoId).valid;
  const isBlocked = useBlockedContent(postId);
  const isManager = useUser().role === 'manager';
  const { isDeleting, deleteAndLeave } = useDeletion(componentId);

  const hasCome = event !== undefined;
  useEffect(() => {
    if (!hasCome) return;
    const tags = { objectId: postId, objectLabel: event.title };
    markInfoAsRead(postId)
      .then(() => (isManager ? undefined : StatsService.addRecord('info.readEvent', { tags })))
      .catch(() => undefined); // it is marked the next time
  }, [postId, hasCome]);

  const deleteEvent = (withOthers?: boolean, wholeSeries?: boolean) =>
    deleteAndLeave(() => deleteActuPost(postId, withOthers, wholeSeries));

  if (isBlocked) return <Pv404NotFound setButtons={setButtons} />;
  if (event && isCondoKnown) {
    return (
      <>
        <EventWithAuthor {...{ event, users, focusKeyboard, componentId, setButtons }} onDelete={deleteEvent} />
        <PvSpinner visible={isDeleting} />
      </>
    );
  }
  if (event || isDeleting) return <PvSpinner visible />;
  return (
    <Loaded from={publication}>
      <Pv404NotFound setButtons={setButtons} />
    </Loaded>
  );
};
export default EventDetailScreen;
