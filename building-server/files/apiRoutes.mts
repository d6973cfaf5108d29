/*
 * Joins the routes for files and developers with a few of its own into one table, keyed by method
 * and path pattern. An entry written here would replace a spread one with the same key.
 */
import { proveIdentity, readCode } from '../building/identities.mts';
import { drawSign } from '../building/incidents/incidentSigns.mts';
import { pushDevices } from '../building/pushDevices.mts';
import type { Route } from '../http/routes.mts';
import { giveSignInSettings } from '../pages/signInSettings.mts';
import { developerRoutes } from './developerRoutes.mts';
import { fileRoutes } from './fileRoutes.mts';

export const apiRoutes: Record<string, Route> = {
  ...fileRoutes,
  ...developerRoutes,
  'GET /': () => new Response('Open'),
  'GET /img/icons/:name': (_building, { path }) => {
    // "/img/icons/leak.svg" asks for the sign "leak"; a name without a drawing gets a 404.
    const drawing = drawSign((path.name ?? '').replace('.svg', ''));
    return drawing
      ? new Response(drawing, { headers: { 'content-type': 'image/svg+xml' } })
      : new Response('No such sign', { status: 404 });
  },
  'GET /ext-auth': giveSignInSettings,
  'GET /ext-auth/getToken': (_building, { url }) => {
    // An unreadable code may give nothing, and `?? {}` lets that end in the 403 below instead of a
    // thrown error.
    const { address } = readCode(url.searchParams.get('authCode') ?? '') ?? {};
    return address ? new Response(proveIdentity(address)) : new Response('Bad code', { status: 403 });
  },
  'DELETE /notification/unregister-device/:id': (building, { path }) => {
    building.remove(pushDevices, path.id ?? '');
    return new Response();
  },
};
