/*
 * Sends what an occupant told a building to the server, returning the call's result.
 */
import { Meteor } from '~/server/meteor';
import type { CondoField } from './condoRules';

export const saveOccupantBuildingInfo = (condoId: string, info: Record<CondoField, string | null>, userId: string) =>
  Meteor.call('saveOccupantBuildingInfo', condoId, info, userId);
