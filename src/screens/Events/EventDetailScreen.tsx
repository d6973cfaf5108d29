import { PvSpinner } from '~/components/PvSpinner';
import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { useOneFromCollection, usePublication } from '~/server/meteor';
import { PostPage } from '~/shell/PostPage';
import { EventDetail } from './components/EventDetail';

interface EventDetailScreenProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  postId: string;
  /** Opens with the cursor in the comment field. */
  focusKeyboard?: boolean;
}

/** One event, with who comes and the comments. */
const EventDetailScreen = ({ postId, focusKeyboard, ...chrome }: EventDetailScreenProps) => {
  const publication = usePublication('event-detail', postId);
  usePublication('event-participants', postId);
  const event = useOneFromCollection('events-detail', postId);
  const isCondoKnown = useCondo(event?.condoId).valid;
  if (event && !isCondoKnown) return <PvSpinner visible />;
  return (
    <PostPage {...chrome} postId={postId} from={{ ...publication, data: event }}>
      {(known, context) => <EventDetail {...context} event={known} focusKeyboard={focusKeyboard} />}
    </PostPage>
  );
};
export default EventDetailScreen;
