import type { Route } from '../http/routes.mts';
import { circlesRoutes } from './circles.mts';
import { conciergeRoutes } from './conciergerie.mts';
import { partnerPageRoutes } from './partnerPages.mts';
import { restaurantAccountRoutes } from './restaurantAccounts.mts';
import { restaurantOrderRoutes } from './restaurantOrders.mts';
import { saltoKsServerRoutes } from './saltoKsServer.mts';
import { stidServerRoutes } from './stidServer.mts';
import { tableRoutes } from './tables.mts';
import { tcgGymRoutes } from './tcgGym.mts';
import { vevevidApplicationRoutes } from './vevevidApplication.mts';

/** The servers of partners whose services the application calls or shows, a path for each. */
export const partnerServerRoutes: Record<string, Route> = {
  ...circlesRoutes,
  ...conciergeRoutes,
  ...partnerPageRoutes,
  ...restaurantOrderRoutes,
  ...restaurantAccountRoutes,
  ...saltoKsServerRoutes,
  ...stidServerRoutes,
  ...tableRoutes,
  ...tcgGymRoutes,
  ...vevevidApplicationRoutes,
};
