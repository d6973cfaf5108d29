import { filter, map, type Observable, Subject } from 'rxjs';

/**
 * What features tell each other, by name, with the payload. A feature adds its own:
 * `declare module '~/core/events' { interface AppEvents { room_cleaned: { roomId: string } } }`.
 */
export interface AppEvents {
  /** A booking has changed: its id with what the server now says of it, as far as it can still be read. */
  resa_updated: { reservationId: string; goToUpcomming?: boolean; [detail: string]: unknown };
}

const events = new Subject<{ name: keyof AppEvents; payload: unknown }>();

/** Reaches whoever watches the event at this moment. */
export const emitAppEvent = <Name extends keyof AppEvents>(name: Name, payload: AppEvents[Name]) =>
  events.next({ name, payload });

/** Each payload from now on, equal ones too. */
export const watchAppEvent = <Name extends keyof AppEvents>(name: Name) =>
  events.pipe(
    filter((event) => event.name === name),
    map(({ payload }) => payload),
  ) as Observable<AppEvents[Name]>;
