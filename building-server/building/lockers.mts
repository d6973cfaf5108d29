import { type Row, table } from './building.mts';
import { condosWith } from './condos.mts';
import { idOf } from './ids.mts';
import { peopleIn } from './people.mts';

export interface Locker extends Row {
  condoId: string;
  door: string;
  /** Whose it is; nobody's while it is free. */
  holderId: string | null;
  sharedWith: string[];
}

const doors = ['A07', 'A14', 'A15', 'B02', 'B03'];

/** One is taken, and shared; the others are free. */
export const lockers = table<Locker>((building) =>
  condosWith(building, 'vecosApi').flatMap((condoId) => {
    const [first, second] = peopleIn(building, condoId);
    return doors.map((door, index) => ({
      _id: idOf(`locker ${door} ${condoId}`),
      condoId,
      door,
      holderId: index === 0 ? (first?._id ?? null) : null,
      sharedWith: index === 0 && second ? [second._id] : [],
    }));
  }),
);
