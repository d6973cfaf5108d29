import { fromCondoClock, getCondoNow } from '~/core/buildings';
import { dayStringAddDay, dayStringToDate, toISOShortDate } from '~/core/dates';
import { getCondoResources, getCondoTakenSlots, getResource, setResourceAsFavorite } from '~/server/resourcesService';
import type { Resource } from '../resourceTypes';
import { type DayRange, getFirstOf, getLastOf, LoadedDays } from './LoadedDays';
import { RestorableEntity } from './RestorableEntity';
import { readResource, readSlots } from './readResource';
import { Tasks } from './Tasks';

interface SlotOptions {
  /** Whose slots are wanted: "2026-06-01"; otherwise today's come. */
  day?: string;
}

type PartialResource = Pick<Resource, '_id'> & Partial<Resource>;

/** What the server says of several resources at once. */
type ResourceChange =
  | { /** Those that aren't known yet are added. */ fullResources: Resource[] }
  | { /** Those that aren't known yet are left out. */ partialResources: PartialResource[] };

/** Bookings of a resource have changed on these days. */
export interface ChangedDays extends DayRange {
  resourceId: string;
}

/** The news of a day take the place of all that was known of it. */
const mergeDays = <Entry extends { day: string }>(known?: Entry[] | null, incoming?: Entry[] | null) => {
  const days = new Map((known ?? []).map((entry) => [entry.day, entry]));
  for (const entry of incoming ?? []) days.set(entry.day, entry);
  return [...days.values()];
};

/**
 * What can be booked in each building, and when it is taken. Dates read the building's clock. What was loaded once is
 * answered from here, since `ReservationWatcher` keeps it fresh.
 */
export class Resources extends RestorableEntity<Resource[]> {
  readonly #tasks = new Tasks();
  /** Buildings of which the whole list is known, and not just what somebody asked for by its id. */
  readonly #listedCondos = new Set<string>();
  readonly #takenSlotsDays = new LoadedDays();
  readonly #slotsDays = new LoadedDays();
  /** By building, from the first to the last day that was ever asked for: what changes on others concerns nobody. */
  readonly #askedDays = new Map<string, DayRange>();
  /** By building, what is still to be read anew. */
  readonly #changes = new Map<string, ChangedDays[]>();

  getResources(condoId: string, options: SlotOptions = {}) {
    return this.#tasks.run(`list ${condoId}`, async () => {
      const { day } = options;
      const isKnown = this.#listedCondos.has(condoId) && (!day || this.#slotsDays.has(condoId, day));
      return isKnown ? this.#getList(condoId) : this.fetchAndStoreResources(condoId, options);
    });
  }

  /** Nothing when there is no such resource, or the server refuses it. */
  async getResourceById(condoId: string, resourceId: string, options: SlotOptions = {}, force = false) {
    const known = this.getAllFetchedResources().find(({ _id }) => _id === resourceId);
    const isKnown = !options.day || this.isResourceSlotsDaylFetched(resourceId, condoId, options.day);
    return known && isKnown && !force ? known : this.fetchAndStoreOneResource(condoId, resourceId, options);
  }

  /** The resources of a building, with what is taken from the start's day to the end's. */
  getCondoResourcesWithTakenSlots(condoId: string, start: Date, end: Date) {
    const [startDay, endDay] = [toISOShortDate(start), toISOShortDate(end)];
    return this.#tasks.run(`slots ${condoId}`, async () => {
      const listed = this.getResources(condoId);
      if (!this.#takenSlotsDays.has(condoId, startDay, endDay)) {
        // Both are on their way at once: on a slow network each request takes its time.
        await this.#loadTakenSlots(condoId, { startDay, endDay }, undefined, listed);
        this.#takenSlotsDays.add(condoId, startDay, endDay);
        this.#slotsDays.add(condoId, startDay);
      }
      await listed;
      return [...this.#getList(condoId)];
    });
  }

  /** The same for one resource; with `force` the server is asked in any case. */
  getResourceWithTakenSlots(condoId: string, resourceId: string, start: Date, end: Date, force = false) {
    const [startDay, endDay] = [toISOShortDate(start), toISOShortDate(end)];
    return this.#tasks.run(`slots ${resourceId}`, async () => {
      const isKnown = [condoId, resourceId].some((id) => this.#takenSlotsDays.has(id, startDay, endDay));
      if (force || !isKnown) {
        await this.#loadTakenSlots(condoId, { startDay, endDay }, [resourceId]);
        this.#takenSlotsDays.add(resourceId, startDay, endDay);
      }
      return this.#getList(condoId).find(({ _id }) => _id === resourceId);
    });
  }

  /** Reads anew what somebody has booked, changed or cancelled, in one request for all that has changed meanwhile. */
  refreshTakenSlots(condoId: string, changes: readonly ChangedDays[]) {
    this.#changes.set(condoId, [...(this.#changes.get(condoId) ?? []), ...changes]);
    return this.#tasks.run(`changes ${condoId}`, async () => {
      const due = this.#changes.get(condoId) ?? [];
      this.#changes.delete(condoId);
      const asked = this.#askedDays.get(condoId);
      if (!asked) return;
      const concerned = due.filter(({ startDay, endDay }) => startDay <= asked.endDay && asked.startDay <= endDay);
      if (concerned.length === 0) return;

      const days = {
        startDay: getLastOf([asked.startDay, getFirstOf(concerned.map(({ startDay }) => startDay))]),
        endDay: getFirstOf([asked.endDay, getLastOf(concerned.map(({ endDay }) => endDay))]),
      };
      try {
        await this.#loadTakenSlots(condoId, days, [...new Set(concerned.map(({ resourceId }) => resourceId))]);
      } catch (error) {
        console.warn('Changed bookings could not be read', error);
        this.#forgetDays();
      }
    });
  }

  updateResources(condoId: string, change: ResourceChange) {
    const known = this.#getList(condoId);
    const [incoming, isFull] =
      'fullResources' in change ? [change.fullResources, true] : [change.partialResources, false];
    const resources = new Map(known.map((resource) => [resource._id, resource]));
    for (const record of incoming) {
      const former = resources.get(record._id);
      if (former) {
        const slotsByDay = mergeDays(former.slotsByDay, record.slotsByDay);
        const takenSlots = mergeDays(former.takenSlots, record.takenSlots);
        resources.set(record._id, { ...former, ...record, slotsByDay, takenSlots });
      } else if (isFull) {
        resources.set(record._id, record as Resource);
      }
    }
    // An empty list is news of a building that nothing was known of.
    const isNew = isFull && !this.data[condoId];
    const hasChanged = resources.size > known.length || known.some((record) => resources.get(record._id) !== record);
    if (!isNew && !hasChanged) return known;
    return this.store({ [condoId]: [...resources.values()] })[condoId] ?? [];
  }

  /** Answers whether the resource is starred now: as before when the server refuses. */
  async setResourceAsFavorite(condoId: string, resourceId: string, wanted: boolean) {
    const isFavorite = await this.ask(setResourceAsFavorite(resourceId, wanted));
    this.updateResources(condoId, { partialResources: [{ _id: resourceId, isFavorite }] });
    return isFavorite;
  }

  async fetchAndStoreResources(condoId: string, options: SlotOptions = {}) {
    this.#noteDays(condoId, options.day);
    const answer = await this.ask(getCondoResources(condoId, options));
    const fullResources = answer.map((light) => readResource(condoId, light));
    const resources = this.updateResources(condoId, { fullResources });
    this.#listedCondos.add(condoId);
    if (options.day && resources.length > 0) this.#slotsDays.add(condoId, options.day);
    return resources;
  }

  async fetchAndStoreOneResource(condoId: string, resourceId: string, options: SlotOptions = {}) {
    this.#noteDays(condoId, options.day);
    const light = await this.ask(getResource(condoId, resourceId, options));
    if (!light) return undefined;
    const resources = this.updateResources(condoId, { fullResources: [readResource(condoId, light)] });
    return resources.find(({ _id }) => _id === resourceId);
  }

  getAllFetchedResources() {
    return Object.values(this.data).flatMap((resources) => resources ?? []);
  }

  isResourceSlotsDaylFetched(resourceId: string, condoId: string, day: string) {
    const resource = this.getAllFetchedResources().find(({ _id }) => _id === resourceId);
    return this.#slotsDays.has(condoId, day) || Boolean(resource?.slotsByDay?.some((entry) => entry.day === day));
  }

  override forget() {
    this.#listedCondos.clear();
    this.#askedDays.clear();
    this.#changes.clear();
    this.#forgetDays();
    super.forget();
  }

  #forgetDays() {
    this.#takenSlotsDays.clear();
    this.#slotsDays.clear();
  }

  #getList(condoId: string) {
    return this.data[condoId] ?? [];
  }

  #noteDays(condoId: string, startDay = toISOShortDate(getCondoNow(condoId)), endDay = startDay) {
    const asked = this.#askedDays.get(condoId) ?? { startDay, endDay };
    this.#askedDays.set(condoId, {
      startDay: getFirstOf([startDay, asked.startDay]),
      endDay: getLastOf([endDay, asked.endDay]),
    });
  }

  /** The slots of resources that aren't known are dropped, so those that are still `listed` are awaited. */
  async #loadTakenSlots(
    condoId: string,
    { startDay, endDay }: DayRange,
    resourceIds?: string[],
    listed?: Promise<unknown>,
  ) {
    this.#noteDays(condoId, startDay, endDay);
    const [start = 0, end = 0] = [startDay, dayStringAddDay(endDay)].map((day) =>
      fromCondoClock(dayStringToDate(day), condoId).getTime(),
    );
    const options = { resourceIds, interval: { start, end }, day: startDay };
    const [answer] = await Promise.all([this.ask(getCondoTakenSlots(condoId, options)), listed]);
    this.updateResources(condoId, { partialResources: answer.map((resource) => readSlots(condoId, resource)) });
  }
}
