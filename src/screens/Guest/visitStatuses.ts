import { useEffect, useRef } from 'react';
import { BehaviorSubject, merge } from 'rxjs';
import { getBuildingDay } from '~/core/dates';
import type { NewGuestVisitStatus } from '~/graphql/generated/schema';
import { useStream } from '~/server/meteor';
import { registerSessionService } from '~/server/session/services';
import { readStatuses, saveStatus } from './guestService';
import { type DayStatuses, getDayStatus, type VisitDay } from './visitRules';

/** By visit; those that are missing have yet to be asked for. All lists and details read them here. */
const known = new BehaviorSubject<ReadonlyMap<string, DayStatuses>>(new Map());
/** The visits whose statuses the server didn't give, with their buildings. */
const unread = new BehaviorSubject<ReadonlyMap<string, string>>(new Map());
const changes = merge(known, unread);
registerSessionService({
  unload() {
    known.next(new Map());
    unread.next(new Map());
  },
});

const loadStatuses = async (condoId: string, visitIds: string[]) => {
  const asked = new Set(visitIds);
  unread.next(new Map([...unread.value].filter(([id]) => !asked.has(id))));
  try {
    const answer = await readStatuses(condoId, visitIds);
    const statuses = new Map(visitIds.map((id): [string, DayStatuses] => [id, {}]));
    for (const { visitId, day, status } of answer) {
      if (visitId && day && status)
        statuses.set(visitId, { ...statuses.get(visitId), [day]: status as NewGuestVisitStatus });
    }
    known.next(new Map([...known.value, ...statuses]));
  } catch {
    unread.next(new Map([...unread.value, ...visitIds.map((id): [string, string] => [id, condoId])]));
  }
};

/** Asks again for all statuses of a building that are missing. */
export const retryStatuses = (condoId: string) =>
  loadStatuses(
    condoId,
    [...unread.value].flatMap(([id, condo]) => (condo === condoId ? id : [])),
  );

/** Asks the server once for the statuses of each visit that comes to be shown, also for those that are known. */
export const useVisitStatuses = (condoId: string, visits: readonly { _id: string }[]) => {
  const asked = useRef(new Set<string>());
  useEffect(() => {
    const isMissing = (id: string) => !asked.current.has(id) || unread.value.has(id);
    const missing = [...new Set(visits.map(({ _id }) => _id))].filter(isMissing);
    if (missing.length === 0) return;
    for (const id of missing) asked.current.add(id);
    void loadStatuses(condoId, missing);
  }, [visits]);
  const hasFailed = useStream(unread, () => visits.some(({ _id }) => unread.value.has(_id)));
  return { statuses: useStream(known, () => known.value), hasFailed };
};

type Day = Pick<VisitDay, '_id' | 'condoId' | 'startDate'>;

const readDayStatus = ({ _id, startDate }: Day) => {
  const noted = known.value.get(_id);
  if (noted) return getDayStatus(noted, startDate, getBuildingDay());
  return unread.value.has(_id) ? null : undefined;
};

/** How a visit stands on its day: undefined until the server has told, null when it didn't. */
export const useDayStatus = (visit: Day) => useStream(changes, () => readDayStatus(visit));

const note = ({ _id, startDate }: Day, status?: NewGuestVisitStatus) =>
  known.next(new Map(known.value).set(_id, { ...known.value.get(_id), [startDate]: status }));

/** Notes how a visit stands on its day. It shows at once, until refused. */
export const setDayStatus = async (visit: Day, status: NewGuestVisitStatus) => {
  const { _id: visitId, condoId, startDate: day } = visit;
  const former = known.value.get(visitId)?.[day];
  note(visit, status);
  try {
    await saveStatus({ condoId: condoId ?? '', visitId, day, status });
  } catch (error) {
    note(visit, former);
    void loadStatuses(condoId ?? '', [visitId]); // it may have arrived; the question waits for the connection
    throw error;
  }
};
