import type { AttachmentReference } from '~/server/attachments';
import { Meteor } from '~/server/meteor';
import type { EventAnswer } from './buildingEvent';

export const respondToEvent = (eventId: string, answer: EventAnswer, isForFollowing: boolean) =>
  Meteor.call('eventResponse', eventId, answer, isForFollowing);

export const createEventComment = (condoId: string, eventId: string, text: string, files: AttachmentReference[]) =>
  Meteor.call('postEventComment', condoId, eventId, text, files);

export const editEventComment = (condoId: string, commentId: string, text: string, files: AttachmentReference[]) =>
  Meteor.call('editEventComment', condoId, commentId, text, files);

export const deleteEventComment = (condoId: string, commentId: string) =>
  Meteor.call('deleteEventComment', condoId, commentId);
