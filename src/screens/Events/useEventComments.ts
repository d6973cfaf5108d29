import { useComments } from '~/components/PvMessageList';
import type { PickedFile, StoredEntry } from '~/server/attachments';
import { Meteor } from '~/server/meteor';
import type { BuildingEvent } from './buildingEvent';

/** The comments of an event. One that is edited down to nothing is deleted. */
export const useEventComments = ({ _id: eventId, condoId }: BuildingEvent) => {
  const { postReply, ...comments } = useComments({
    collection: 'event-comments',
    condoId,
    section: 'user',
    send: (text, files, commentId) =>
      commentId
        ? Meteor.call('editEventComment', condoId, commentId, text, files)
        : Meteor.call('postEventComment', condoId, eventId, text, files),
    remove: (commentId) => Meteor.call('deleteEventComment', condoId, commentId),
  });
  const reply = (text: string, kept: StoredEntry[], picked: PickedFile[], commentId?: string) => {
    const isEmpty = !text.trim() && kept.length + picked.length === 0;
    return isEmpty && commentId ? comments.deleteReply(commentId) : postReply(text, kept, picked, commentId);
  };
  return { ...comments, postReply: reply };
};
