import type { DataFromQrCodeOptions, GetResourcesOptions } from '../../../src/graphql/generated/schema.ts';
import { daysBetween, isWeekend, today } from '../../building/days.mts';
import { locate, spaces } from '../../building/places.mts';
import { favouriteResourceId, favouriteResources, type Resource, resources } from '../../building/resources.mts';
import { checkRight } from '../../building/rights.mts';
import { type Caller, refusal } from '../caller.mts';
import { answer, answerWith, type Feature } from '../feature.mts';

const dayMinutes = 1440;
const openHours = [0, 1, 2, 3, 4].map((day) => ({ start: day * dayMinutes + 480, end: day * dayMinutes + 1140 }));

const daysOf = ({ day, interval }: GetResourcesOptions) => {
  if (!interval) return [day ?? today()];
  // The end is the midnight after the last day.
  const [first = '', last = ''] = [interval.start, interval.end - 1].map((time) =>
    new Date(time).toISOString().slice(0, 10),
  );
  return daysBetween(first, last);
};

const describe = ({ building, user }: Caller, resource: Resource, options: GetResourcesOptions) => {
  const { code, ...details } = resource;
  const place = Number(code.slice(-1));
  return {
    ...details,
    tags: [],
    photos: [],
    includedServices: resource.type === 'meeting' ? ['hdmi'] : [],
    priceList: [],
    quantity: 1,
    openHours,
    closedIntervals: [],
    durationMin: 30,
    timeSlotMinutes: 30,
    allowWholeDayBook: resource.type === 'workstation',
    isFavorite: Boolean(building.get(favouriteResources, favouriteResourceId(user._id, resource._id))),
    occupied: false,
    mapLocation: { x: 40 + 90 * place, y: 60, width: 70, height: 50, rotation: 0 },
    takenSlots: daysOf(options).map((day) => ({ day, takenSlots: [] })),
    slotsByDay: daysOf(options).map((day) => ({
      day,
      slots: [{ start: `${day}T08:00:00Z`, end: `${day}T19:00:00Z`, status: isWeekend(day) ? 'closed' : 'available' }],
    })),
  };
};

const feature: Feature = {
  getResources: answerWith(
    'reservation.see',
    ({ condoId, options }: { condoId: string; options?: GetResourcesOptions | null }, caller) =>
      caller.building
        .list(resources)
        .filter((resource) => resource.condoId === condoId)
        .filter(({ _id }) => !options?.resourceIds || options.resourceIds.includes(_id))
        .map((resource) => describe(caller, resource, options ?? {})),
  ),
  toggleResourceAsFavorite: answer(
    ({ resourceId, isFavorite }: { resourceId: string; isFavorite: boolean }, caller) => {
      const { building, user } = caller;
      const resource = building.get(resources, resourceId);
      if (!resource) throw refusal('NOT_FOUND', 'No such resource');
      checkRight(caller, resource.condoId, 'reservation.see');
      const _id = favouriteResourceId(user._id, resourceId);
      if (isFavorite) building.put(favouriteResources, { _id });
      else building.remove(favouriteResources, _id);
      return { _id: resourceId, isFavorite };
    },
  ),
  dataFromQrCode: answer(({ code }: { code: string; options?: DataFromQrCodeOptions | null }, { building, user }) => {
    const resource = building.find(resources, (one) => [one.code, one._id].includes(code));
    const { space, floor, wing } = locate(building, building.find(spaces, (one) => one.code === code)?._id);
    const condoId = resource?.condoId ?? wing?.condoId;
    if (!condoId || !user.condos.includes(condoId)) throw refusal('NOT_FOUND', 'An unknown code');
    return { condoId, resourceId: resource?._id, buildingId: wing?._id, floorId: floor?._id, spaceId: space?._id };
  }),
};
export default feature;
