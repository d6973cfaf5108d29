import { Subject } from 'rxjs';
import { getPrevMonthKey } from '~/core/dates';
import { GetListOfVmVisitsDocument, type VmVisitViewFragment } from '~/graphql';
import { ApolloClient } from '~/server/graphql';
import { registerSessionService } from '~/server/session/services';
import { processEvents, type VisitOccurrence } from './visitOccurrences';

/** "upcoming" means the day itself and those that follow. */
type DeletionTarget = 'current' | 'upcoming';
type Rule = (occurrence: VisitOccurrence) => boolean;

/** What goes with a visit that was deleted on a day: that day, the rest of its series, or the visits of its group. */
const findDeleted = ({ key, date, visit }: VisitOccurrence, target: DeletionTarget, isGroup: boolean): Rule => {
  const group = visit?.groupVisitId;
  if (isGroup && group) {
    return (other) => other.visit?.groupVisitId === group && (!other.visit.recurrence || other.date >= date);
  }
  if (target === 'current') return (other) => other.key === key;
  return (other) => other.visit?._id === visit?._id && other.date >= date;
};

/**
 * The visits of a building, read from the server month by month and shared by all lists. Visits that repeat come once,
 * and take place here.
 */
export class CalendarData {
  readonly condoId: string;
  #views = new Map<string, VmVisitViewFragment>();
  /** By month, "YYYY-MM": what takes place then. */
  #months = new Map<string, VisitOccurrence[]>();
  #loading = new Map<string, Promise<void>>();
  #deleted: Rule[] = [];
  readonly #changes = new Subject<'reset' | 'deleted'>();
  /** After a reset, lists read again; after a deletion, they leave out what `isDeleted` says. */
  readonly changes = this.#changes.asObservable();

  constructor(condoId: string) {
    this.condoId = condoId;
  }

  /** What is there already of a month. */
  getKnown(month: string) {
    return this.#months.get(month);
  }

  isDeleted(occurrence: VisitOccurrence) {
    return this.#deleted.some((rule) => rule(occurrence));
  }

  async getMonth(month: string) {
    for (;;) {
      const known = this.#months.get(month);
      if (known) return known;
      // It is asked for again if the calendar was reset meanwhile.
      const loading = this.#loading.get(month) ?? this.#load(month);
      await loading;
    }
  }

  /** Forgets everything, deletions too: the server knows them by now. */
  reset() {
    this.#views = new Map();
    this.#months = new Map();
    this.#loading = new Map();
    this.#deleted = [];
    this.#changes.next('reset');
  }

  delete(occurrence: VisitOccurrence, target: DeletionTarget, isGroup: boolean) {
    this.#deleted.push(findDeleted(occurrence, target, isGroup));
    this.#changes.next('deleted');
  }

  #load(month: string) {
    const loading = this.#read(month, this.#views, this.#months).finally(() => {
      if (this.#loading.get(month) === loading) this.#loading.delete(month);
    });
    this.#loading.set(month, loading);
    return loading;
  }

  async #read(key: string, views: Map<string, VmVisitViewFragment>, months: Map<string, VisitOccurrence[]>) {
    const [year = 0, month = 0] = key.split('-').map(Number);
    const isNext = months.has(getPrevMonthKey(year, month));
    const { data } = await ApolloClient.Client.query({
      query: GetListOfVmVisitsDocument,
      // What began before is known together with the month before.
      variables: { condoId: this.condoId, year, month, ...(isNext && { period: 'future' as const }) },
      fetchPolicy: 'no-cache',
    });
    for (const view of data?.calendar?.items ?? []) views.set(view._id, view);
    months.set(key, await processEvents([...views.values()], key));
  }
}

const calendars = new Map<string, CalendarData>();

export const CalendarService = {
  getCalendar(condoId: string) {
    const calendar = calendars.get(condoId) ?? new CalendarData(condoId);
    calendars.set(condoId, calendar);
    return calendar;
  },
  /** All lists of the building's visits read them again, and keep what they show until then. */
  resetCalendar(condoId: string) {
    calendars.get(condoId)?.reset();
  },
  /** Takes what the server has deleted out of all lists. */
  removeVisit(occurrence: VisitOccurrence, target: DeletionTarget, isGroup = false) {
    calendars.get(occurrence.visit?.condoId ?? '')?.delete(occurrence, target, isGroup);
  },
};

registerSessionService({
  // After a lost connection others may have planned visits, and visitors have come.
  init() {
    for (const calendar of calendars.values()) calendar.reset();
  },
  unload: () => calendars.clear(),
});
