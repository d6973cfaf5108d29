import { DovraTracker } from '~/core/analytics';
import { Condo } from '~/core/buildings';
import { StatsService } from '~/core/reports';
import { forgetDocuments } from '~/platform/documents';
import { companyService } from '~/server/companyService';
import { registerSessionService } from '~/server/session/services';
import { UsersService } from '~/server/usersService';
import { recordSession } from './recordSession';

/** What of the core and of the shared services lives as long as a login. */
export const registerCoreServices = () => {
  registerSessionService({ name: 'users', init: () => UsersService.init(), unload: () => UsersService.unload() });
  registerSessionService({ name: 'company', init: () => companyService.init(), unload: () => companyService.unload() });
  registerSessionService({ name: 'tracker', init: () => DovraTracker.init(), unload: () => DovraTracker.unload() });
  registerSessionService({ name: 'statistics', init: recordSession, unload: () => StatsService.unload() });
  registerSessionService({ leaveDevice: forgetDocuments, forgetUser: () => Condo.unload() });
};
