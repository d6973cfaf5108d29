import { registerSessionService } from '~/server/session/services';
import { MenuService } from './menus/MenuService';

/** What of the navigation lives as long as a login. */
export const registerNavigationServices = () => {
  registerSessionService({ name: 'menu', init: () => MenuService.init(), unload: () => MenuService.unload() });
};
