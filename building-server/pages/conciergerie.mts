/*
 * Asks a user to authorise the concierge service, and sends them back to the caller with a code.
 * The page token in the path says who the user is, which condo it is about and where to return.
 * GET shows the question; POST uses the token up, stores a code for the same user and condo, and
 * leads to the callback.
 */
import { conciergeCodes } from '../building/concierges/conciergerie.mts';
import { condos } from '../building/condos.mts';
import { newId } from '../building/ids.mts';
import { pageTokens, readPageToken } from '../building/pageTokens.mts';
import { nameOf } from '../building/people.mts';
import type { Route } from '../http/routes.mts';
import { documentOf, escapeHtml, pageOf } from './html.mts';
import { leadTo } from './identityProvider.mts';

const title = 'Bien-être à la carte';

const style = `<style>
  body { margin: 0; background: #fff; color: #1c1c1e; font: 16px/1.5 system-ui, sans-serif }
  main { max-width: 400px; margin: auto; padding: 48px 24px }
  h1 { margin: 0 0 16px; font-size: 28px; line-height: 1.2 }
  li { margin-bottom: 8px }
  button { width: 100%; min-height: 48px; margin-top: 24px; border: 0; border-radius: 24px; background: #2f6d5b;
    color: #fff; font: 600 16px/1.2 system-ui, sans-serif; cursor: pointer }
</style>`;

const expired = () => pageOf(title, '<p>This page has been used. Please open the concierge again.</p>');

/**
 * The form posts to its own address, so `allow` gets the same token. Its button is disabled on
 * sending: a second click would send a token that is already used, and show the expired page
 * instead of the way back.
 */
const ask: Route = (building, { path }) => {
  const visit = readPageToken(building, path.token);
  if (!visit?.callback) return expired();
  const place = building.get(condos, visit.condoId)?.name ?? '';
  return documentOf(
    title,
    'en',
    `${style}<main><h1>${title}</h1>
    <p>Hello ${escapeHtml(nameOf(visit.user))}. May the application of ${escapeHtml(place)}</p>
    <ul><li>show you our services and your orders<li>order for you?</ul>
    <form method="post" onsubmit="this.firstElementChild.disabled = true"><button>Authorise</button></form></main>`,
  );
};

/** Sends the user back with a code that is good once, for this person in this building. */
const allow: Route = (building, { path, request }) => {
  const token = building.get(pageTokens, path.token);
  if (!token?.callback) return expired();
  const { userId, condoId, callback } = token;
  // From here on the same token finds nothing, so one page token yields one code.
  building.remove(pageTokens, token._id);
  const code = building.put(conciergeCodes, { _id: newId(), userId, condoId })._id;
  // The code is appended as plain text, so the callback must come without a query of its own.
  // `leadTo` needs the request to see whether the page is in a frame.
  return leadTo(`${callback}?code=${code}`, request);
};

/** The pages of the concierge service itself. */
export const conciergeRoutes: Record<string, Route> = {
  'GET /concierge/access/:token': ask,
  'POST /concierge/access/:token': allow,
  'GET /concierge/terms': () =>
    pageOf(
      'Terms of use',
      `<p>What you order is made for you: please cancel at the desk, a day before at the latest.</p>
      <p>You pay at the desk, unless your company does.</p>`,
    ),
};
