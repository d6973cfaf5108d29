import { registerSessionService } from '~/server/session/services';
import { MenuService } from './menus/MenuService';
import { PushNotifications } from './redirections/PushNotifications';
import { PvNavRedirections } from './redirections/PvNavRedirections';

/** What of the navigation lives as long as a login. */
export const registerNavigationServices = () => {
  registerSessionService({
    name: 'redirections',
    init: () => PvNavRedirections.onUserLogged(),
    unload: () => PvNavRedirections.onUserLoggedOut(),
    leaveDevice: () => PushNotifications.unregisterDevice(),
    pendingCondoId: () => PvNavRedirections.pendingCondoId(),
  });
  PvNavRedirections.start();
  registerSessionService({ name: 'menu', init: () => MenuService.init(), unload: () => MenuService.unload() });
};
