/*
 * Serves pages that greet whoever a page token stands for. The token comes either in the address
 * of /page/:partner or, in base64, in the form posted to /saml, and both ways end in greet. The
 * plugin page is the step before such a post: it tells its host that it is ready, waits for a
 * message with settings, and submits the context it gets to the endpoint named there.
 */
import type { Building } from '../building/building.mts';
import { condos } from '../building/condos.mts';
import { linksFor } from '../building/homeLinks.mts';
import { readPageToken } from '../building/pageTokens.mts';
import { nameOf } from '../building/people.mts';
import type { Asker } from '../building/rights.mts';
import { readForm } from '../http/answer.mts';
import type { Route } from '../http/routes.mts';
import { escapeHtml, pageOf } from './html.mts';

/** From the address that a building links to, or from an integration's name: "Todotoday community". */
const namePartner = (asker: Asker, condoId: string, partner: string) => {
  // A home link with exactly this address gives its own label. Otherwise the name is taken apart
  // into words: "dailyLunch-club" becomes "dailyLunch club", then "daily Lunch club", and in the
  // end "Daily lunch club".
  const link = linksFor(asker, condoId).find((one) => one.link === partner);
  const words = partner
    .replace(/\W+/g, ' ')
    .replace(/[a-z](?=[A-Z])/g, '$& ')
    .toLowerCase()
    .trim();
  return link?.label ?? words.charAt(0).toUpperCase() + words.slice(1);
};

/** Whom a token stands for, in words. */
const greet = (building: Building, token: string | null) => {
  const visit = readPageToken(building, token);
  if (!visit) return pageOf('Partner', '<p>Nobody is signed in.</p>');
  const { user, condoId, purpose } = visit;
  // A building that can't be found leaves the place empty, and the greeting still works.
  const place = building.get(condos, condoId)?.name ?? '';
  return pageOf(
    escapeHtml(namePartner({ building, user }, condoId, purpose)),
    `<p>Signed in: ${escapeHtml(nameOf(user))}</p><p>From: ${escapeHtml(place)}</p>`,
  );
};

/**
 * Each key becomes a path of its own, so canteen answers at /canteen. The texts go into the HTML
 * as they are, so a < or & here has to be written as HTML.
 */
const plainPages: Record<string, [title: string, text: string]> = {
  canteen: ['Canteen', 'Today: barley soup, pollack with beans, apple crumble.'],
  cleaning: ['Dry cleaning', 'Shirts are ready the next evening.'],
  ledger: ['House ledger', 'Heating: 4,120. Lifts: 980.'],
};

/** The pages of partners whom buildings link to. */
export const partnerPageRoutes: Record<string, Route> = {
  ...Object.fromEntries(
    Object.entries(plainPages).map(([path, [title, text]]) => [`GET /${path}`, () => pageOf(title, `<p>${text}</p>`)]),
  ),
  'GET /page/:partner': (building, { url }) => greet(building, url.searchParams.get('token')),
  'GET /application/:partner': (_building, { path }) =>
    pageOf('Partner’s application', `<p>${escapeHtml(path.partner ?? '')} is open.</p>`),
  'GET /store/:partner': (_building, { path }) =>
    pageOf('Store', `<p>Get ${escapeHtml(path.partner ?? '')} for your phone.</p>`),
  'POST /saml': async (building, { request }) => {
    // The decoded field is read as a page token itself, not as an XML document.
    const { SAMLResponse = '' } = await readForm(request);
    return greet(building, Buffer.from(String(SAMLResponse), 'base64').toString());
  },
};

/** A page of the client's web application: it asks for its settings, and says what it gets. */
export const pluginPageRoutes: Record<string, Route> = {
  'GET /plugin/unique-link': () =>
    pageOf(
      'Partner',
      `<p role="status">Signing you in...</p>
      <script>
        addEventListener('message', (event) => {
          if (typeof event.data !== 'string' || !event.data.startsWith('{')) return;
          const { name, data, config } = JSON.parse(event.data);
          if (!data) return;
          const form = document.createElement('form');
          form.method = 'post';
          form.action = data.entityEndpoint;
          const field = document.createElement('input');
          field.type = 'hidden';
          field.name = 'SAMLResponse';
          field.value = data.context;
          form.append(field);
          document.body.append(form);
          document.querySelector('[role=status]').textContent = 'Going to ' + (config?.label ?? name);
          form.submit();
        });
        addEventListener('load', () => window.ReactNativeWebView?.postMessage('ulink:ready'));
      </script>`,
    ),
};
