import { useComments } from '~/components/PvMessageList';
import type { PickedFile, StoredEntry } from '~/server/attachments';
import type { BuildingEvent } from './buildingEvent';
import { createEventComment, deleteEventComment, editEventComment } from './eventService';

/** The comments of an event. One that is edited down to nothing is deleted. */
export const useEventComments = ({ _id: eventId, condoId }: BuildingEvent) => {
  const { postReply, ...comments } = useComments({
    collection: 'event-comments',
    condoId,
    section: 'user',
    send: (text, files, commentId) =>
      commentId ? editEventComment(condoId, commentId, text, files) : createEventComment(condoId, eventId, text, files),
    remove: (commentId) => deleteEventComment(condoId, commentId),
  });
  const reply = (text: string, kept: StoredEntry[], picked: PickedFile[], commentId?: string) => {
    const isEmpty = !text.trim() && kept.length + picked.length === 0;
    return isEmpty && commentId ? comments.deleteReply(commentId) : postReply(text, kept, picked, commentId);
  };
  return { ...comments, postReply: reply };
};
