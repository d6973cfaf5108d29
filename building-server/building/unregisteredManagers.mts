import { type Row, table } from './building.mts';
import { condos } from './condos.mts';
import { idOf } from './ids.mts';

/** Somebody whom the people of a building can turn to, without an account of their own. */
interface UnregisteredManager extends Row {
  condoId: string;
  firstname: string;
  lastname: string;
  /** What occupants are told that the manager does. */
  function: string;
  phone: string;
  pictureId?: string | null;
}

const fixtures: Omit<UnregisteredManager, '_id' | 'condoId'>[] = [
  { firstname: 'Hector', lastname: 'Blackwood', function: 'Caretaker', phone: '+44 7400123461' },
  { firstname: 'Sunniva', lastname: 'Dahl', function: 'Night porter', phone: '+44 2079460772' },
];

export const unregisteredManagers = table<UnregisteredManager>((building) =>
  building
    .list(condos)
    .filter(({ info }) => info?.countryIso === 'GB')
    .flatMap(({ _id: condoId }) =>
      fixtures.map((contact) => ({ ...contact, _id: idOf(`${contact.lastname} ${condoId}`), condoId })),
    ),
);
