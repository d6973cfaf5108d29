import { useComments } from '~/components/PvMessageList';
import { Meteor } from '~/server/meteor';
import type { BuildingEvent } from './buildingEvent';

/** The comments of an event. One that is edited down to nothing is deleted. */
export const useEventComments = ({ _id: eventId, condoId }: BuildingEvent) =>
  useComments({
    collection: 'event-comments',
    condoId,
    section: 'user',
    removesEmptied: true,
    send: (text, files, commentId) =>
      commentId
        ? Meteor.call('editEventComment', condoId, commentId, text, files)
        : Meteor.call('postEventComment', condoId, eventId, text, files),
    remove: (commentId) => Meteor.call('deleteEventComment', condoId, commentId),
  });
