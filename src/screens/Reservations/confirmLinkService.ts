import { Meteor } from '~/server/meteor';

/** Keeps a booking where nobody was seen. False when there is none to keep, and after a failure. */
export const confirmPresence = (token: string) =>
  Meteor.call<boolean>('confirm-reservation-with-no-occupation', token).catch(() => false);
