import type { GetResourcesOptions } from '../../../src/graphql/generated/schema.ts';
import { idOf } from '../../building/ids.mts';
import { daysBetween, isWeekend, today } from '../days.mts';
import { answer, type Feature } from '../feature.mts';

const examples = [
  { name: 'Barge', type: 'meeting', floor: 1, seatsPlaces: 8 },
  { name: 'Lighthouse', type: 'meeting', floor: 2, seatsPlaces: 14 },
  { name: 'Desk 12', type: 'workstation', floor: 1, seatsPlaces: 1 },
  { name: 'Desk 13', type: 'workstation', floor: 1, seatsPlaces: 1 },
];
const dayMinutes = 1440;
const openHours = [0, 1, 2, 3, 4].map((day) => ({ start: day * dayMinutes + 480, end: day * dayMinutes + 1140 }));

const daysOf = ({ day, interval }: GetResourcesOptions) => {
  if (!interval) return [day ?? today()];
  const [first = '', last = ''] = [interval.start, interval.end].map((time) =>
    new Date(time).toISOString().slice(0, 10),
  );
  return daysBetween(first, last);
};

const feature: Feature = {
  getResources: answer(({ condoId, options }: { condoId: string; options?: GetResourcesOptions | null }) =>
    examples
      .map((example, index) => ({
        ...example,
        _id: idOf(`resource ${example.name} ${condoId}`),
        condoId,
        tags: [],
        photos: [],
        includedServices: example.type === 'meeting' ? ['hdmi'] : [],
        priceList: [],
        quantity: 1,
        openHours,
        closedIntervals: [],
        durationMin: 30,
        timeSlotMinutes: 30,
        allowWholeDayBook: example.type === 'workstation',
        isFavorite: false,
        occupied: false,
        mapLocation: { x: 40 + 90 * index, y: 60, width: 70, height: 50, rotation: 0 },
        takenSlots: daysOf(options ?? {}).map((day) => ({ day, takenSlots: [] })),
        slotsByDay: daysOf(options ?? {}).map((day) => ({
          day,
          slots: [
            { start: `${day}T08:00:00Z`, end: `${day}T19:00:00Z`, status: isWeekend(day) ? 'closed' : 'available' },
          ],
        })),
      }))
      .filter(({ _id }) => !options?.resourceIds || options.resourceIds.includes(_id)),
  ),
};
export default feature;
