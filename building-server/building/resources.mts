import { type Row, table } from './building.mts';
import { condos, condosWith } from './condos.mts';
import { idOf } from './ids.mts';

/** Something that can be booked. */
export interface Resource extends Row {
  condoId: string;
  name: string;
  type: string;
  floor: number;
  seatsPlaces: number;
  /** On a sign beside it, as a code that phones read. */
  code: string;
}

const examples = [
  { name: 'Barge', type: 'meeting', floor: 1, seatsPlaces: 8 },
  { name: 'Lighthouse', type: 'meeting', floor: 2, seatsPlaces: 14 },
  { name: 'Desk 12', type: 'workstation', floor: 1, seatsPlaces: 1 },
  { name: 'Desk 13', type: 'workstation', floor: 1, seatsPlaces: 1 },
];

/** A residence has rooms to study in, and nothing else. */
const studyRooms = examples.filter(({ type }) => type === 'meeting');

export const resources = table<Resource>((building) =>
  condosWith(building, 'reservations').flatMap((condoId, place) =>
    (building.get(condos, condoId)?.type === 'etudiante' ? studyRooms : examples).map((example, index) => ({
      ...example,
      _id: idOf(`resource ${example.name} ${condoId}`),
      condoId,
      code: `R${place}${index}`,
    })),
  ),
);

/** What somebody has starred. */
export const favouriteResources = table<Row>();
export const favouriteResourceId = (userId: string, resourceId: string) => `${userId} ${resourceId}`;

/** Tells whether a place is taken. */
export interface Sensor extends Row {
  condoId: string;
  /** Whose it is; a building has those of one provider. */
  provider: string;
  name: string;
  floor: number;
  occupied: boolean;
}

const providers = ['wxSolutions', 'zebre', 'ubigreen'];

export const sensors = table<Sensor>((building) =>
  condosWith(building, 'reservations').flatMap((condoId, place) =>
    ['Booth 1', 'Booth 2', 'Sofa corner'].map((name, index) => ({
      _id: idOf(`sensor ${name} ${condoId}`),
      condoId,
      provider: providers[place % providers.length] ?? '',
      name,
      floor: 1,
      occupied: index === 0,
    })),
  ),
);
