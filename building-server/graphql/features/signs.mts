/*
 * Turns the code of a sign into the ids of what it stands for: a resource, a space or a comfort
 * space. Each id first passes allow, so what the caller has no right to looks the same as what the
 * sign doesn't have. Reading a code can also check the caller in for a booking.
 */
import type { Right } from '../../../src/core/buildings/rightNames.ts';
import type { DataFromQrCodeOptions } from '../../../src/graphql/generated/schema.ts';
import { checkIn } from '../../building/bookings/bookingCheckIn.mts';
import { resources } from '../../building/bookings/resources.mts';
import { comfortSpaces } from '../../building/comfortSpaces.mts';
import { locate } from '../../building/places.mts';
import { hasRight } from '../../building/rights.mts';
import { signs } from '../../building/signs.mts';
import { answer, type Feature } from '../feature.mts';

const feature: Feature = {
  /**
   * What the user may open of all that a code stands for. Whoever reads the code of what is booked for them now has come;
   * `forCheckin` is the only resource that will do.
   */
  dataFromQrCode: answer(({ code, options }: { code: string; options?: DataFromQrCodeOptions | null }, caller) => {
    const { building } = caller;
    const sign = building.get(signs, code);
    if (!sign) return null;
    const { condoId } = sign;
    // All the rights named are needed. Otherwise the id becomes undefined and the lookup finds
    // nothing.
    const allow = (id: string | undefined, ...rights: Right[]) =>
      rights.every((right) => hasRight(caller, condoId, right)) ? id : undefined;

    const resource = building.get(resources, allow(sign.resourceId, 'reservation.see'));
    const wantedId = options?.forCheckin;
    // checkIn changes state, so it must not run when the caller asked to check in at a different
    // resource.
    const booking = resource && (!wantedId || wantedId === resource._id) ? checkIn(caller, resource) : undefined;
    if (wantedId && !booking) return null;

    const { space, floor, wing } = locate(building, allow(sign.spaceId, 'requestCenter.see', 'requestCenter.create'));
    const comfort = building.get(comfortSpaces, allow(sign.comfortSpaceId, 'schneiderApi.see'));
    // One of the three is enough for an answer; the fields of the others are then undefined.
    if (!resource && !space && !comfort) return null;
    return {
      condoId,
      reservationId: booking?._id,
      resourceId: resource?._id,
      buildingId: wing?._id,
      floorId: floor?._id,
      spaceId: space?._id,
      schneiderSpaceId: comfort?._id,
      schneiderSpaceLabel: comfort?.label,
    };
  }),
};
export default feature;
