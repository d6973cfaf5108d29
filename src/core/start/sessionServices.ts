import { DovraTracker } from '~/core/analytics';
import { getSelectedCondoId } from '~/core/buildings';
import { StatsService } from '~/core/reports';
import { Meteor } from '~/server/meteor';
import { registerSessionService } from '~/server/session/services';

const startStatistics = async () => {
  await StatsService.load(getSelectedCondoId(), Meteor);
  await StatsService.addRecord('user.session');
};

/** What of the core lives as long as a login. */
export const registerCoreServices = () => {
  registerSessionService({ name: 'tracker', init: () => DovraTracker.init(), unload: () => DovraTracker.unload() });
  registerSessionService({ name: 'statistics', init: startStatistics, unload: () => StatsService.unload() });
};
