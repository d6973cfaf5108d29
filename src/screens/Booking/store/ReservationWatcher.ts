import type { Subscription } from 'rxjs';
import { dayStringAddDay } from '~/core/dates';
import { Meteor } from '~/server/meteor';
import type { CollectionDocument } from '~/server/meteor/documents';
import type { ChangedDays, Resources } from './Resources';

declare module '~/server/meteor/documents' {
  interface Collections {
    /** Days on which bookings of a resource have changed; dates are numbers, YYYYMMDD. */
    reservationCalendarDay: CollectionDocument & { date: number; endDate?: number; resourceId?: string };
  }
}

const toDay = (date: number) => String(date).replace(/(\d{4})(\d\d)(\d\d)/, '$1-$2-$3');

/** Keeps the taken slots of the buildings that are on the screen as the server has them. */
export class ReservationWatcher {
  readonly #resources: Resources;
  #changes?: Subscription;

  constructor(resources: Resources) {
    this.#resources = resources;
  }

  /** Follows a building until the function that it gives is called. */
  subscribe(condoId: string) {
    // Documents of a building that is followed anew arrive as changes, so what has changed meanwhile is read too.
    this.#changes ??= Meteor.watchCollection('reservationCalendarDay').subscribe((event) =>
      this.#refresh((event.collection ?? []).map(({ id }) => id)),
    );
    const subscription = Meteor.subscribe('calendar-days-feed', condoId);
    return () => {
      subscription.release();
    };
  }

  /** The user leaves, and the connection with them. */
  unsubscribe() {
    this.#changes?.unsubscribe();
    this.#changes = undefined;
  }

  #refresh(ids: readonly string[]) {
    const documents = Meteor.rawCollection('reservationCalendarDay');
    const condoIds = new Map(this.#resources.getAllFetchedResources().map(({ _id, condoId }) => [_id, condoId]));
    const changes = new Map<string, ChangedDays[]>();
    for (const id of ids) {
      const { resourceId, date, endDate } = documents[id] ?? {};
      const condoId = resourceId && condoIds.get(resourceId);
      if (!condoId || !date) continue;
      const change = { resourceId, startDay: toDay(date), endDay: dayStringAddDay(toDay(endDate ?? date)) };
      changes.set(condoId, [...(changes.get(condoId) ?? []), change]);
    }
    for (const [condoId, changed] of changes) void this.#resources.refreshTakenSlots(condoId, changed);
  }
}
