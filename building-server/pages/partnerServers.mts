import type { Route } from '../http/routes.mts';
import { circlesRoutes } from './circles.mts';
import { conciergeRoutes } from './conciergerie.mts';
import { partnerPageRoutes } from './partnerPages.mts';
import { saltoKsServerRoutes } from './saltoKsServer.mts';
import { stidServerRoutes } from './stidServer.mts';
import { tableRoutes } from './tables.mts';
import { vevevidApplicationRoutes } from './vevevidApplication.mts';

/** The servers of partners whose services the application calls or shows, a path for each. */
export const partnerServerRoutes: Record<string, Route> = {
  ...circlesRoutes,
  ...conciergeRoutes,
  ...partnerPageRoutes,
  ...saltoKsServerRoutes,
  ...stidServerRoutes,
  ...tableRoutes,
  ...vevevidApplicationRoutes,
};
