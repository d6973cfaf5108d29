import { dayStringAddMonth, getBuildingDay, groupVisitByDay } from '~/core/dates';
import type { VmVisitStatusFragment } from '~/graphql';
import type { GqlListState, PagedListSource } from '~/server/gqlLists';
import { type CalendarData, CalendarService } from './CalendarService';
import type { VisitOccurrence } from './visitOccurrences';
import { formatSearchName } from './visitorManagementHelpers';
import { getByStatusOcurrences, getOcurrences, type VisitSource } from './visitSources';
import { readStatuses } from './visitStatusService';

export interface VisitFilter {
  /** "YYYY-MM-DD": the first day. With a status, the only one. */
  startDate: string;
  text?: string;
  /** "checkedIn", "checkedOut" or "onSite". */
  status?: string;
  visitorId?: string;
}

const pageSize = 20;
const monthsAhead = 6;

let nextKey = 0;

/** The visits of a building from a day on, page by page, with how each day stands. */
export class VisitList implements PagedListSource<VisitOccurrence> {
  readonly #calendar: CalendarData;
  readonly #listeners = new Set<() => void>();
  #filter: VisitFilter;
  #source: VisitSource;
  /** Given by the source, and not shown yet. */
  #ahead: VisitOccurrence[] = [];
  #read: VisitOccurrence[] = [];
  /** As many rows of before stand until they were read again. */
  #standing = 0;
  #loading?: Promise<void>;
  /** By the keys of the visits; null where nothing was noted. */
  readonly #statuses = new Map<string, VmVisitStatusFragment | null>();
  #state: GqlListState<VisitOccurrence> = {
    status: 'created',
    empty: false,
    hasMore: true,
    hasFailed: false,
    items: [],
    key: `visits ${nextKey++}`,
  };

  constructor(condoId: string, filter: VisitFilter) {
    this.#calendar = CalendarService.getCalendar(condoId);
    this.#filter = filter;
    this.#source = this.#createSource();
  }

  get state() {
    return this.#state;
  }

  readonly onChange = (listener: () => void) => {
    this.#listeners.add(listener);
    return () => {
      this.#listeners.delete(listener);
    };
  };

  /** Follows the building's calendar until the answered function is called. What is known stands while it is renewed. */
  open() {
    const changes = this.#calendar.changes.subscribe((change) => {
      if (change === 'reset') void this.#readAgain();
      else this.#leaveOutDeleted();
    });
    const known = this.#calendar.getKnown(this.#filter.startDate.slice(0, 7));
    if (known) {
      const { startDate } = this.#filter;
      this.#change({ items: this.#choose(known.filter(({ date }) => date >= startDate)).slice(0, pageSize) });
      this.#calendar.reset();
    }
    return () => {
      changes.unsubscribe();
      this.#begin(); // what is still being read is no longer wanted
    };
  }

  /** Begins anew when something else is asked for. */
  show(filter: VisitFilter) {
    if (JSON.stringify(filter) === JSON.stringify(this.#filter)) return;
    this.#filter = filter;
    this.#begin();
    this.#change({ status: 'created', hasMore: true, hasFailed: false, items: [] });
    void this.loadNextPage();
  }

  loadNextPage() {
    if (this.#loading || !this.#state.hasMore) return this.#loading ?? Promise.resolve();
    const loading = this.#loadPage(this.#source).finally(() => {
      if (this.#loading === loading) this.#loading = undefined;
    });
    this.#loading = loading;
    return loading;
  }

  async refetch() {
    this.#calendar.reset();
    await this.#loading;
  }

  #createSource() {
    const { startDate, status } = this.#filter;
    return status
      ? getByStatusOcurrences(this.#calendar, startDate, status)
      : getOcurrences(this.#calendar, startDate, dayStringAddMonth(startDate, monthsAhead));
  }

  #begin() {
    this.#source = this.#createSource();
    this.#ahead = [];
    this.#read = [];
    this.#standing = 0;
    this.#loading = undefined;
  }

  #readAgain() {
    this.#begin();
    this.#standing = this.#state.items.length;
    this.#change({ hasMore: true, hasFailed: false });
    return this.loadNextPage();
  }

  async #loadPage(source: VisitSource) {
    const goal = Math.max(this.#read.length + pageSize, this.#standing);
    this.#change({ status: 'loading', hasFailed: false });
    try {
      while (this.#read.length < goal) {
        if (this.#ahead.length === 0) {
          const found = await source();
          if (source !== this.#source) return;
          if (!found) {
            this.#standing = 0;
            this.#change({ status: 'ready', hasMore: false, items: this.#read });
            return;
          }
          this.#ahead = this.#choose(found);
        }
        this.#take(goal - this.#read.length);
      }
      this.#standing = 0;
      this.#change({ status: 'ready', items: this.#read });
    } catch (error) {
      if (source !== this.#source) return;
      console.warn('Visits were not loaded', error);
      this.#change({ status: 'ready', hasFailed: true });
    }
  }

  #choose(visits: readonly VisitOccurrence[]) {
    const { text = '', visitorId } = this.#filter;
    const name = formatSearchName(text);
    return visits.filter(
      (visit) =>
        (!name || visit.searchName?.includes(name)) &&
        (!visitorId || visit.visitor?._id === visitorId) &&
        !this.#calendar.isDeleted(visit),
    );
  }

  /** Shows the next ones at once, though the page may not be full yet: the next month may take its time. */
  #take(count: number) {
    const today = getBuildingDay();
    const page = this.#ahead.splice(0, count);
    for (const visit of page) {
      if (visit.status) this.#statuses.set(visit.key, visit.status);
      else if (visit.date > today) this.#statuses.set(visit.key, null); // nothing can be noted about it yet
    }
    this.#read = [...this.#read, ...page.map(this.#withStatus)];
    if (this.#read.length >= this.#standing) this.#change({ items: this.#read });
    void this.#askStatuses(page.filter(({ date, status }) => !status && date <= today));
  }

  readonly #withStatus = (visit: VisitOccurrence): VisitOccurrence => {
    const status = this.#statuses.get(visit.key);
    return status === visit.status ? visit : { ...visit, status };
  };

  async #askStatuses(visits: readonly VisitOccurrence[]) {
    if (visits.length === 0) return;
    const ask = async ([day, ofDay]: [string, VisitOccurrence[]]) => {
      const visitViewIds = ofDay.map(({ _id }) => _id);
      const records = await readStatuses({ condoId: this.#calendar.condoId, day, visitViewIds });
      for (const { _id, key } of ofDay) {
        this.#statuses.set(key, records.find(({ visitViewId }) => visitViewId === _id) ?? null);
      }
    };
    const answers = await Promise.allSettled(Object.entries(groupVisitByDay(visits)).map(ask));
    for (const answer of answers) {
      if (answer.status === 'rejected') console.warn('The statuses of a day were not loaded', answer.reason);
    }
    this.#read = this.#read.map(this.#withStatus);
    this.#change({ items: this.#state.items.map(this.#withStatus) });
  }

  #leaveOutDeleted() {
    const isThere = (visit: VisitOccurrence) => !this.#calendar.isDeleted(visit);
    this.#ahead = this.#ahead.filter(isThere);
    this.#read = this.#read.filter(isThere);
    const items = this.#state.items.filter(isThere);
    if (items.length === this.#state.items.length) return;
    this.#change({ items });
    if (items.length < pageSize) void this.loadNextPage();
  }

  #change(change: Partial<GqlListState<VisitOccurrence>>) {
    const next = { ...this.#state, ...change };
    this.#state = { ...next, empty: next.items.length === 0 && !next.hasMore };
    for (const listener of this.#listeners) listener();
  }
}
