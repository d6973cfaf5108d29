/*
 * Joins spaces, bookable resources and comfort spaces into one table of signs, keyed by code.
 * Resources come first and are matched to a space and a comfort space; the spaces that none of
 * them claimed follow, then at most one comfort space for each building with schneiderApi. Both
 * later steps filter against the bookable signs, so those have to be built before them.
 */
import { resources } from './bookings/resources.mts';
import { type Row, table } from './building.mts';
import { comfortSpaces } from './comfortSpaces.mts';
import { condosWith } from './condos.mts';
import { codeOf, locate, spaces } from './places.mts';

/** Hangs where something can be booked, reported or set. Its id is the code that phones read. */
interface Sign extends Row {
  condoId: string;
  label: string;
  resourceId?: string;
  spaceId?: string;
  comfortSpaceId?: string;
}

export const signs = table<Sign>((building) => {
  const places = building.list(spaces).flatMap((space) => {
    const { floor, wing } = locate(building, space._id);
    // A space without a floor or an active wing gets no sign, nor can a resource be linked to it.
    return floor && wing?.isActive ? { ...space, condoId: wing.condoId, floor: floor.label } : [];
  });
  const bookable = building.list(resources).map(({ code, condoId, name: label, _id: resourceId }) => {
    // Rooms match by building and exact label, so a label changed on one side only breaks the
    // link.
    const isSame = (room: { condoId: string; label: string }) => room.condoId === condoId && room.label === label;
    const spaceId = places.find(isSame)?._id;
    const comfortSpaceId = spaceId && building.find(comfortSpaces, isSame)?._id;
    return { _id: code, condoId, label, resourceId, spaceId, comfortSpaceId };
  });
  const others = places
    .filter(({ _id }) => !bookable.some(({ spaceId }) => spaceId === _id))
    .map(({ code, condoId, label, floor, _id: spaceId }) => ({
      _id: code,
      condoId,
      label: `${label}, ${floor.toLowerCase()}`,
      spaceId,
    }));
  // One room of each building can't be booked: its code only leads to its light, air and blinds.
  const onlySet = condosWith(building, 'schneiderApi').flatMap((condoId, place) => {
    const names = bookable.filter((sign) => sign.condoId === condoId).map(({ label }) => label);
    const room = building.find(comfortSpaces, (one) => one.condoId === condoId && !names.includes(one.label));
    return room ? { _id: codeOf(building, 'SM', place, 9), condoId, label: room.label, comfortSpaceId: room._id } : [];
  });
  return [...bookable, ...others, ...onlySet];
});
