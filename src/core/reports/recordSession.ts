import { getSelectedCondoId } from '~/core/buildings';
import { Meteor } from '~/server/meteor';
import { StatsService } from './StatsService';

/** The user has come to the selected building: from now on the records are about it. */
export const recordSession = async () => {
  await StatsService.load(getSelectedCondoId(), Meteor);
  await StatsService.addRecord('user.session');
};
