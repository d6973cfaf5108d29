import { type Row, table } from '../building.mts';
import { condosWith } from '../condos.mts';
import { idOf } from '../ids.mts';
import { peopleIn } from '../people.mts';

/** A card that its maker's server holds ready for somebody's phone. */
interface StidCard extends Row {
  userId: string;
  condoId: string;
  number: string;
  hasExpired: boolean;
}

/** Everybody has two, but for somebody new, who has none; one of the coordinator's has expired. */
export const stidCards = table<StidCard>((building) =>
  condosWith(building, 'stid').flatMap((condoId) =>
    peopleIn(building, condoId)
      .filter(({ _id }) => _id !== idOf('newcomer@brightlane.test'))
      .flatMap(({ _id: userId }) =>
        ['doors', 'car park'].map((use) => {
          const _id = idOf(`card for the ${use} of ${userId} in ${condoId}`);
          const number = Buffer.from(_id).toString('hex').slice(0, 8).toUpperCase();
          const hasExpired = use === 'car park' && userId === idOf('coordinator@brightlane.test');
          return { _id, userId, condoId, number, hasExpired };
        }),
      ),
  ),
);
