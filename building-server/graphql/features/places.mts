/*
 * Walks down the parts of a condo: wings, the floors of a wing and the spaces of a floor. Wings
 * are asked for by condo; for the two lower levels checkWing first traces the id back to its
 * condo.
 */
import { floors, spaces, wings } from '../../building/places.mts';
import { checkCondo } from '../../building/rights.mts';
import type { Caller } from '../caller.mts';
import { answer, answerWith, type Feature } from '../feature.mts';

/** Only the people of a building learn what is in it. */
const checkWing = (caller: Caller, wingId: string | undefined) =>
  checkCondo(caller, caller.building.get(wings, wingId)?.condoId ?? '');

/** The parts of a building, one inside the other. */
const feature: Feature = {
  getBuildingByCondo: answerWith('requestCenter.see', ({ condoId }: { condoId: string }, { building }) =>
    building.list(wings).filter((wing) => wing.condoId === condoId),
  ),
  getFloorByBuilding: answer(({ buildingId }: { buildingId: string }, caller) => {
    // What the query calls a building is a wing in the store.
    checkWing(caller, buildingId);
    return caller.building
      .list(floors)
      .filter(({ wingId }) => wingId === buildingId)
      .map((floor) => ({ ...floor, isActive: true }));
  }),
  getSpaceByFloor: answer(({ floorId }: { floorId: string }, caller) => {
    // A floor knows only its wing, and the wing knows the condo, so the check takes two lookups
    // before any space is listed.
    checkWing(caller, caller.building.get(floors, floorId)?.wingId);
    return caller.building
      .list(spaces)
      .filter((space) => space.floorId === floorId)
      .map((space) => ({ ...space, isActive: true, type: 'room' }));
  }),
};
export default feature;
