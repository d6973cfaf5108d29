import { Subscription } from 'rxjs';
import { toISOShortDate } from '~/core/dates';
import { useSubscribeToObservable } from '~/core/hooks';
import {
  type AttendanceFragment,
  GetAttendanceConfigDocument,
  GetBuildingsOccupationDocument,
  type GetBuildingsOccupationQueryVariables,
  GetUsersAttendanceForDayDocument,
  MyAttendanceConfigDocument,
  SetAttendanceConfigDocument,
  type SetAttendanceConfigMutationVariables,
} from '~/graphql';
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

  /** What can be declared in a building, by the managers' own settings. */
  watchEntityAttendanceConfig(condoId: string) {
    return this.client.watchQuery({
      query: GetAttendanceConfigDocument,
      variables: { condoId },
      fetchPolicy: 'network-only',
      nextFetchPolicy: 'cache-and-network',
    });
  }

  /** Changes what can be declared; whoever follows it sees the change. */
  async saveAttendanceConfig(condoId: string, config: SetAttendanceConfigMutationVariables['config']) {
    const { data } = await this.client.mutate({
      mutation: SetAttendanceConfigDocument,
      variables: { condoId, config },
      update: (cache, { data }) => {
        const query = { query: GetAttendanceConfigDocument, variables: { condoId } };
        cache.updateQuery(query, (known) => (known && data?.mutation ? { ...known, query: data.mutation } : known));
      },
    });
    // The companies' own settings follow from it. They are asked for apart: their failure isn't one of the change.
    this.client.refetchQueries({ include: [MyAttendanceConfigDocument] }).catch(() => undefined);
    return data?.mutation;
  }

  /** How many people are in several buildings, from a day on. */
  async getOtherBuildingsOccupation(variables: GetBuildingsOccupationQueryVariables) {
    const query = { query: GetBuildingsOccupationDocument, variables, fetchPolicy: 'network-only' } as const;
    const { data } = await this.client.query(query);
    return data?.query ?? [];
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
