import { getSelectedCondoId } from '~/core/buildings';
import { StatsService } from '~/core/reports';
import { Meteor } from '~/server/meteor';

/** The user has come to the selected building: from now on the records are about it. */
export const recordSession = async () => {
  await StatsService.load(getSelectedCondoId(), Meteor);
  await StatsService.addRecord('user.session');
};
