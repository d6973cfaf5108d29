/*
 * Joins the four stores of booking data with the watcher that refreshes taken slots. A store that
 * has news calls `onDomainUpdate`, which hands all four to each registered callback; the end of
 * the session empties them.
 */
import { registerSessionService } from '~/server/session/services';
import { ReservationHelpers } from '../availability/reservationHelpers';
import { ResaCreditsEuroValue } from './ResaCreditsEuroValue';
import { ResaFilterOptions } from './ResaFilterOptions';
import { ResaMaxCapacity } from './ResaMaxCapacity';
import { ReservationWatcher } from './ReservationWatcher';
import { Resources } from './Resources';

class ReservationStore {
  readonly helpers = ReservationHelpers;
  readonly data = {
    resources: new Resources('RESOURCES', () => this.onDomainUpdate()),
    creditEuroValue: new ResaCreditsEuroValue('RESA_EURO_CREDIT_VALUE', () => this.onDomainUpdate()),
    resaFilterOptions: new ResaFilterOptions('RESA_FILTER_OPTIONS', () => this.onDomainUpdate()),
    resaMaxCapacity: new ResaMaxCapacity('RISA_MAX_CAPACITY', () => this.onDomainUpdate()),
  };
  /**
   * Must stay below `data`: fields are initialized in order, and this one reads `resources` from
   * it.
   */
  readonly watcher = new ReservationWatcher(this.data.resources);
  readonly onChangeCallBacks = new Map<string, (data: ReservationStore['data']) => void>();

  /** Called with everything whenever a domain has something new. */
  appendOnChangeCallBack(key: string, callBack: (data: ReservationStore['data']) => void) {
    // A key holds one callback, so a second one under the same key replaces the first.
    this.onChangeCallBacks.set(key, callBack);
  }

  removeOnChangeCallBack(key: string) {
    this.onChangeCallBacks.delete(key);
  }

  onDomainUpdate() {
    // Goes through a copy, so a callback that is added during the round waits for the next one.
    for (const callBack of [...this.onChangeCallBacks.values()]) callBack(this.data);
  }

  forget() {
    // Stops the watcher first, so no change starts a refresh of stores that are being emptied.
    // Callbacks stay registered.
    this.watcher.unsubscribe();
    for (const domain of Object.values(this.data)) domain.forget();
  }
}

/** What the application knows of the bookable things of each building, for as long as somebody is signed in. */
export const Reservation = new ReservationStore();

registerSessionService({ unload: () => Reservation.forget() });
