import { Subscription } from 'rxjs';
import { toISOShortDate } from '~/core/dates';
import { useSubscribeToObservable } from '~/core/hooks';
import { type AttendanceFragment, GetUsersAttendanceForDayDocument } from '~/graphql';
import { GQLBaseClass } from '../GQLBaseClass';
import { ApolloClient } from '../graphql';
import { registerSessionService } from '../session/services';

const records = 'WA';

interface Group {
  condoId: string;
  day: string;
  userIds: string[];
}

/** Knows where people are on a day. All who are asked about in one go are asked for together, and then followed. */
class AttendanceServiceBase extends GQLBaseClass {
  /** Those to ask about, by building and day. */
  readonly #waiting = new Map<string, Group>();
  #queries = new Subscription();

  /** Somebody's attendance in a building on a day; null until it is known. */
  watchAttendance(condoId: string, userId: string, day = toISOShortDate(new Date())) {
    const id = `${condoId}-${day}-${userId}`;
    if (!this.checkCacheExists(records, id)) {
      this.createCache(records, id, null);
      this.#ask(condoId, day, userId);
    }
    return this.getObservable<AttendanceFragment | null>(records, id);
  }

  unload() {
    this._unload([records]);
    this.#waiting.clear();
    this.#queries.unsubscribe();
    this.#queries = new Subscription();
  }

  #ask(condoId: string, day: string, userId: string) {
    if (this.#waiting.size === 0) setTimeout(() => this.#askForAll());
    const key = `${condoId}-${day}`;
    const group: Group = this.#waiting.get(key) ?? { condoId, day, userIds: [] };
    group.userIds.push(userId);
    this.#waiting.set(key, group);
  }

  #askForAll() {
    const groups = [...this.#waiting.values()];
    this.#waiting.clear();
    for (const variables of groups) {
      const { condoId, day } = variables;
      const query = this.client.watchQuery({
        query: GetUsersAttendanceForDayDocument,
        variables,
        fetchPolicy: 'network-only',
      });
      this.#queries.add(
        query.subscribe(({ data, dataState }) => {
          if (dataState !== 'complete') return;
          for (const record of data.query ?? [])
            this.updateCache(records, `${condoId}-${day}-${record.userId}`, record);
        }),
      );
    }
  }
}

export const attendanceService = new AttendanceServiceBase(ApolloClient.Client);
registerSessionService({ name: 'attendance', unload: () => attendanceService.unload() });

export const useAttendance = (condoId: string, userId: string, day?: string) =>
  useSubscribeToObservable(attendanceService.watchAttendance(condoId, userId, day));
