import type { AttachmentReference } from '~/server/attachments';
import { Meteor } from '~/server/meteor';
import { readNewest } from '~/server/pagedPublications';
import { sendChange } from '~/server/sendOnce';
import type { BuildingEventInput, EventAnswer } from './buildingEvent';

export const respondToEvent = (eventId: string, answer: EventAnswer, isForFollowing: boolean) =>
  sendChange(() => Meteor.call('eventResponse', eventId, answer, isForFollowing));

export const createEventComment = (condoId: string, eventId: string, text: string, files: AttachmentReference[]) =>
  Meteor.call('postEventComment', condoId, eventId, text, files);

export const editEventComment = (condoId: string, commentId: string, text: string, files: AttachmentReference[]) =>
  Meteor.call('editEventComment', condoId, commentId, text, files);

export const deleteEventComment = (condoId: string, commentId: string) =>
  Meteor.call('deleteEventComment', condoId, commentId);

/** The ids of the user's events in a building that have this title and begin then. */
export const findEvents = async (condoId: string | undefined, { title, startDate, startHour }: BuildingEventInput) => {
  const [day, month, year] = startDate.split('/').map(Number);
  const ofMonth = Meteor.subscribe('monthly-events', year, month, condoId);
  try {
    await ofMonth.wait();
    // It comes after what the calendar follows already, also over a new connection.
    await readNewest('ActuPosts', { subscription: 'information-feed', condoId, pageSize: 1 });
    return Meteor.collection('events')
      .find({ createdBy: Meteor.userId, title, 'start.year': year, 'start.month': month, 'start.day': day })
      .fetch()
      .filter(({ start }) => startHour === '-1' || start.hour === startHour)
      .map(({ _id }) => _id);
  } finally {
    ofMonth.release();
  }
};
