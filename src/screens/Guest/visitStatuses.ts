import { useEffect, useRef, useState } from 'react';
import { BehaviorSubject } from 'rxjs';
import { getBuildingDay } from '~/core/dates';
import { GetVisitStatusDocument, UpdateVisitStatusDocument } from '~/graphql';
import type { NewGuestVisitStatus } from '~/graphql/generated/schema';
import { ApolloClient } from '~/server/graphql';
import { useStream } from '~/server/meteor';
import { registerSessionService } from '~/server/session/services';
import { type DayStatuses, getDayStatus, type VisitDay } from './visitRules';

/** By visit; those that are missing have yet to be asked for. All lists and details read them here. */
const known = new BehaviorSubject<ReadonlyMap<string, DayStatuses>>(new Map());
registerSessionService({ unload: () => known.next(new Map()) });

const loadStatuses = async (condoId: string, visitIds: string[]) => {
  const { data } = await ApolloClient.Client.query({
    query: GetVisitStatusDocument,
    variables: { condoId, visitIds },
    fetchPolicy: 'no-cache',
  });
  const statuses = new Map(visitIds.map((id): [string, DayStatuses] => [id, {}]));
  for (const { visitId, day, status } of data?.getVisitStatus ?? []) {
    if (visitId && day && status)
      statuses.set(visitId, { ...statuses.get(visitId), [day]: status as NewGuestVisitStatus });
  }
  known.next(new Map([...known.value, ...statuses]));
};

/** Asks the server once for the statuses of each visit that comes to be shown, also for those that are known. */
export const useVisitStatuses = (condoId: string, visits: readonly { _id: string }[]) => {
  const asked = useRef(new Set<string>());
  const [hasFailed, setFailed] = useState(false);
  const ask = async () => {
    const missing = [...new Set(visits.map(({ _id }) => _id))].filter((id) => !asked.current.has(id));
    if (missing.length === 0) return;
    for (const id of missing) asked.current.add(id);
    setFailed(false);
    try {
      await loadStatuses(condoId, missing);
    } catch {
      for (const id of missing) asked.current.delete(id);
      setFailed(true);
    }
  };
  useEffect(() => void ask(), [visits]);
  return { statuses: useStream(known, () => known.value), hasFailed, retry: ask };
};

type Day = Pick<VisitDay, '_id' | 'condoId' | 'startDate'>;

const readDayStatus = ({ _id, startDate }: Day) => {
  const noted = known.value.get(_id);
  return noted && getDayStatus(noted, startDate, getBuildingDay());
};

/** How a visit stands on its day; nothing until the server has told. */
export const useDayStatus = (visit: Day) => useStream(known, () => readDayStatus(visit));

const note = ({ _id, startDate }: Day, status?: NewGuestVisitStatus) =>
  known.next(new Map(known.value).set(_id, { ...known.value.get(_id), [startDate]: status }));

/** Notes how a visit stands on its day. It shows at once, until refused. */
export const setDayStatus = async (visit: Day, status: NewGuestVisitStatus) => {
  const { _id: visitId, condoId, startDate: day } = visit;
  const former = known.value.get(visitId)?.[day];
  note(visit, status);
  try {
    await ApolloClient.Client.mutate({
      mutation: UpdateVisitStatusDocument,
      variables: { condoId: condoId ?? '', visitId, day, status },
    });
  } catch (error) {
    note(visit, former);
    throw error;
  }
};
