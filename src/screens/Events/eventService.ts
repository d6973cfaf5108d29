import { Meteor } from '~/server/meteor';
import type { EventAnswer } from './buildingEvent';

export const respondToEvent = (eventId: string, answer: EventAnswer, isForFollowing: boolean) =>
  Meteor.call('eventResponse', eventId, answer, isForFollowing);
