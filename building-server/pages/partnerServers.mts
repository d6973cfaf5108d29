import type { Route } from '../http/routes.mts';
import { saltoKsServerRoutes } from './saltoKsServer.mts';
import { stidServerRoutes } from './stidServer.mts';
import { tableRoutes } from './tables.mts';
import { vevevidApplicationRoutes } from './vevevidApplication.mts';

/** The servers of partners whose services the application calls or shows, a path for each. */
export const partnerServerRoutes: Record<string, Route> = {
  ...saltoKsServerRoutes,
  ...stidServerRoutes,
  ...tableRoutes,
  ...vevevidApplicationRoutes,
};
