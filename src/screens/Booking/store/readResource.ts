import { toCondoClock } from '~/core/buildings';
import type { ResourceLightFragmentFragment, ResourceTakenSlotsFragmentFragment } from '~/graphql';
import type { Resource } from '../resourceTypes';

interface Interval {
  start: string | null;
  end: string | null;
}

/** What changes of a resource with every booking. */
type ResourceSlots = Pick<Resource, '_id' | 'takenSlots' | 'slotsByDay'>;

const clockOf = (condoId: string) => {
  const readTime = (instant: string | null) => toCondoClock(new Date(instant ?? Number.NaN), condoId);
  return <Entry extends Interval>(entry: Entry) => ({
    ...entry,
    start: readTime(entry.start),
    end: readTime(entry.end),
  });
};

/** The server sends instants; from here on every date reads the building's clock. */
export const readSlots = (
  condoId: string,
  { _id, takenSlots, slotsByDay }: Pick<ResourceTakenSlotsFragmentFragment, '_id' | 'takenSlots' | 'slotsByDay'>,
) => {
  const placeOnClock = clockOf(condoId);
  const readEntries = <Entry extends Interval>(entries?: readonly Entry[] | null) =>
    (entries ?? []).filter(({ start, end }) => start && end).map(placeOnClock);
  const slots = {
    _id,
    takenSlots: takenSlots?.map((entry) => ({ ...entry, takenSlots: readEntries(entry.takenSlots) })),
    slotsByDay: slotsByDay?.map((entry) => ({ ...entry, slots: readEntries(entry.slots) })),
  };
  // The schema has texts where the server sends one of a few.
  return slots as ResourceSlots;
};

export const readResource = (condoId: string, light: ResourceLightFragmentFragment) =>
  ({
    ...light,
    ...readSlots(condoId, light),
    condoId,
    closedIntervals: light.closedIntervals?.map(clockOf(condoId)),
  }) as Resource;
