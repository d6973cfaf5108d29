import { floors, spaces, wings } from '../../building/places.mts';
import { answer, answerWith, type Feature } from '../feature.mts';

/** The parts of a building, one inside the other. */
const feature: Feature = {
  getBuildingByCondo: answerWith('requestCenter.see', ({ condoId }: { condoId: string }, { building }) =>
    building.list(wings).filter((wing) => wing.condoId === condoId),
  ),
  getFloorByBuilding: answer(({ buildingId }: { buildingId: string }, { building }) =>
    building
      .list(floors)
      .filter(({ wingId }) => wingId === buildingId)
      .map((floor) => ({ ...floor, isActive: true })),
  ),
  getSpaceByFloor: answer(({ floorId }: { floorId: string }, { building }) =>
    building
      .list(spaces)
      .filter((space) => space.floorId === floorId)
      .map((space) => ({ ...space, isActive: true, type: 'room' })),
  ),
};
export default feature;
