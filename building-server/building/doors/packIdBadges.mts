import { type Row, table } from '../building.mts';
import { condosWith } from '../condos.mts';
import { idOf } from '../ids.mts';
import { peopleIn } from '../people.mts';

/** What opens the readers of a zone for somebody. */
interface PackIdBadge extends Row {
  userId: string;
  condoId: string;
  displayValue: string;
  status: 'ACTIVE' | 'DELETED';
  zoneName: string;
  type: 'NFC' | 'BLE' | 'NFC_OR_BLE' | 'NFC_AND_BLE';
}

/** The testers' page brings readers of the first two near. */
const zones: Pick<PackIdBadge, 'zoneName' | 'type' | 'status'>[] = [
  { zoneName: 'Main entrance', type: 'NFC_OR_BLE', status: 'ACTIVE' },
  { zoneName: 'Garage', type: 'BLE', status: 'ACTIVE' },
  { zoneName: 'Archive', type: 'NFC', status: 'ACTIVE' },
  { zoneName: 'Roof terrace', type: 'NFC_AND_BLE', status: 'ACTIVE' },
  { zoneName: 'Former bicycle store', type: 'NFC', status: 'DELETED' },
];

const withoutBadges = 'malcolm.reeves@brightlane.test';

/** Everybody has one for each zone, but for somebody who has none. */
export const packIdBadges = table<PackIdBadge>((building) =>
  condosWith(building, 'packID').flatMap((condoId) =>
    peopleIn(building, condoId)
      .filter(({ _id }) => _id !== idOf(withoutBadges))
      .flatMap(({ _id: userId }) =>
        zones.map((zone) => {
          const _id = idOf(`badge for ${zone.zoneName} of ${userId} in ${condoId}`);
          return { _id, userId, condoId, displayValue: `PK-${_id.slice(0, 10).toUpperCase()}`, ...zone };
        }),
      ),
  ),
);

/** The makers of readers count in hexadecimal. */
export const zoneIdOf = (zoneName: string) => Buffer.from(zoneName).toString('hex').toUpperCase();
