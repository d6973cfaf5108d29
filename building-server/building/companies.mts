/*
 * Places a fixed set of tenant companies in the region's buildings, taking as many as each one's
 * number says.
 */
import { type Row, table } from './building.mts';
import { condos } from './condos.mts';
import { idOf } from './ids.mts';

interface Company extends Row {
  name: string;
  condoIds: string[];
}

/** Companies with the number of buildings that they rent in, from the first. */
const fixtures: [name: string, buildings: number][] = [
  ['Aldergate Insurance', 4],
  ['Nordlys Energi', 1],
  ['Okonkwo & Partners Architects', 1],
  ['Pixelgarten', 4],
  ['Kestrel Robotics', 2],
  ['Compagnie lyonnaise de thé et de café', 3],
];

/**
 * A number beyond the buildings that exist takes them all: with a single building, 4 still gives
 * just that one.
 */
export const companies = table<Company>((building) => {
  const condoIds = building.list(condos).map(({ _id }) => _id);
  return fixtures.map(([name, buildings]) => ({ _id: idOf(name), name, condoIds: condoIds.slice(0, buildings) }));
});
