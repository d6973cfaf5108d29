import { registerSessionService } from '~/server/session/services';
import { MenuService } from './menus/MenuService';
import { PushNotifications } from './redirections/PushNotifications';
import { PvNavRedirections } from './redirections/PvNavRedirections';
import { MenuShortcutsData } from './shortcuts/MenuShortcutsData';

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
  registerSessionService({ init: () => MenuShortcutsData.init(), unload: () => MenuShortcutsData.unload() });
};
