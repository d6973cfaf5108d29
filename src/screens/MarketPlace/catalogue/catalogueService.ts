import { Meteor } from '~/server/meteor';
import type { MarketService } from '../service';

/** The ids of a building's services in the order in which it shows them. */
export const getServicesOrder = async (condoId: string) => {
  const answer = await Meteor.call<{ order?: string[] } | null>('getMarketPlaceServicesOrder', condoId);
  return answer?.order ?? [];
};

/** The user has had these services before their eyes. Nobody waits for it. */
export const updateLastViewMPService = (services: readonly MarketService[]) =>
  void Meteor.call('updateLastViewMPService', Meteor.userId, services).catch(() => undefined);
