import { pushDevices } from '../building/pushDevices.mts';
import type { Route } from '../http/routes.mts';
import { fileRoutes } from './fileRoutes.mts';

export const apiRoutes: Record<string, Route> = {
  ...fileRoutes,
  'GET /': () => new Response('Open'),
  // No identity provider: everybody signs in with a password.
  'GET /ext-auth': () => Response.json({}),
  'DELETE /notification/unregister-device/:id': (building, { path }) => {
    building.remove(pushDevices, path.id ?? '');
    return new Response();
  },
};
