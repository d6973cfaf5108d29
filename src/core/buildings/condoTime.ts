import { Meteor } from '~/server/meteor';

/** How far a building's clocks are from UTC, in minutes east; null when the server doesn't say. */
export const getCondoTimeOffset = async (condoId: string) =>
  Meteor.call<{ offset: number }>('get-condo-time', condoId).catch(() => null);
