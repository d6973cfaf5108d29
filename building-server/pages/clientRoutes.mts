/*
 * Gathers the pages of the client's web application into one table of routes. The tables are
 * spread one after another, so a later entry replaces an earlier one with the same key. A request
 * that matches none of them falls through to the client's page in `openLocalBuilding`.
 */
import type { Route } from '../http/routes.mts';
import { captchaRoutes } from './captcha.mts';
import { pageOf } from './html.mts';
import { mapViewerRoutes } from './mapViewers.mts';
import { pluginPageRoutes } from './partnerPages.mts';
import { partnerRoutes } from './partners.mts';
import { paymentRoutes } from './payment.mts';
import { loginEndRoutes } from './restaurantAccounts.mts';
import { signRoutes } from './signs.mts';
import { testerRoutes } from './testers.mts';

const giveTerms: Route = () =>
  pageOf(
    'Terms of service',
    `<p>Be kind to your neighbours, and cancel the rooms that you do not need.</p>
    <p>What you write in the building can be read by the people of the building.</p>`,
  );
const givePrivacyPolicy: Route = () =>
  pageOf(
    'Privacy policy',
    `<p>The building keeps what you tell it in memory, and forgets it when it closes.</p>
    <p>Nothing leaves this machine.</p>`,
  );

/** The pages of the client's web application that the application opens. */
export const clientRoutes: Record<string, Route> = {
  ...captchaRoutes,
  ...loginEndRoutes,
  ...mapViewerRoutes,
  ...partnerRoutes,
  ...paymentRoutes,
  ...pluginPageRoutes,
  ...signRoutes,
  ...testerRoutes,
  'GET /terms-of-service{/*}?': giveTerms,
  'GET /privacy-policy{/*}?': givePrivacyPolicy,
  // Without a key the application sends no analytics.
  'GET /server-config.json': () => Response.json({}),
};
