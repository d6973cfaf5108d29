/*
 * Answers which floors and rooms lie under an area, and where a person sits. The steps are chained
 * by external ids: `incidentAreas` gives a wing `M-` and its id, `floorsOf` matches that and adds
 * the level, and `roomsOf` finds the floor by the result. Changing the form in one place breaks
 * the lookup in the next.
 */
import type { DeclarerBuildingInfo } from '../../../src/screens/Incidents/incidentService.ts';
import type { Building } from '../building.mts';
import { maintenanceOf } from '../condos.mts';
import { wordsFor } from '../examples.mts';
import { chanceOf, idOf } from '../ids.mts';
import { findWingOf, floors, spaces } from '../places.mts';

// The building as its maintenance system knows it.

export const floorsOf = (building: Building, areaExternalId: string) =>
  building
    .list(floors)
    .filter(({ wingId }) => `M-${wingId}` === areaExternalId)
    .map(({ _id, label: name, level }) => ({ _id, name, externalId: `${areaExternalId}-${level}` }));

export const roomsOf = (building: Building, areaExternalId: string, floorExternalId: string) => {
  // An unknown floor gives undefined, so spaces that have a floor id are all left out.
  const floor = floorsOf(building, areaExternalId).find(({ externalId }) => externalId === floorExternalId);
  return building
    .list(spaces)
    .filter(({ floorId }) => floorId === floor?._id)
    .map(({ _id, label: name, code: externalId }) => ({ _id, name, externalId }));
};

/** Where somebody sits or lives in a building. */
export const findDeclarerPlace = (building: Building, condoId: string, userId: string): DeclarerBuildingInfo => {
  const wing = findWingOf(building, userId, condoId);
  const chance = chanceOf(`${userId} ${condoId}`);
  // The chance is fixed for a person and condo and stays below 1, so levels run from 1 to 3 and
  // numbers from 1 to 12. A chance of 0.5 gives level 2 and, as 498 % 12 is 6, number 7: “Room
  // 2.7”.
  const level = 1 + Math.floor(chance * 3);
  const number = 1 + (Math.floor(chance * 997) % 12);
  const name = (words: { en: string; fr: string }) => wordsFor(building, condoId, words);
  const own = {
    ...(wing && { building: { _id: wing._id, label: wing.label } }),
    floor: { _id: idOf(`floor ${level} ${condoId}`), name: name({ en: `Floor ${level}`, fr: `Étage ${level}` }) },
    room: {
      _id: idOf(`room ${level} ${number} ${condoId}`),
      name: name({ en: `Room ${level}.${number}`, fr: `Bureau ${level}.${number}` }),
    },
  };
  // `gmao` needs both a wing, for its external ids, and a maintenance system to read them.
  if (!wing || !maintenanceOf(building, condoId)) return own;
  const floor = { ...own.floor, externalId: `M-${wing._id}-${level}` };
  return { ...own, gmao: { floor, room: { ...own.room, externalId: `${floor.externalId}-${number}` } } };
};
