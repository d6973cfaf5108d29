import { useLayoutEffect, useMemo } from 'react';
import { Condo, useCondo, useUser } from '~/core/buildings';
import {
  type AttendanceConfigFragment,
  useGetBuildingsOccupationQuery,
  useGetNewAttendanceConfigQuery,
  useGetRemainingDaysForUserAndPolicyQuery,
  useMyAttendanceConfigQuery,
} from '~/graphql';
import { getEntityStatusList, useBuildingOccupation } from '~/server/attendance';
import { getMonthRange, shortenStatus } from '../attendanceRules';
import { AttendanceRemainingDays } from '../remainingDays';
import { shareAttendance } from './sharedAttendance';

/** Of a company that has none of its own. */
const noConfig: AttendanceConfigFragment = {
  statusList: [],
  workingDays: null,
  fillInAdvance: null,
  modifyPrevious: null,
  policyRules: [],
};

/** A query is one and the same, and can be changed in the cache, only with the very same variables. */
export const getTypicalWeekVariables = (companyId: string, userId: string) => ({
  companyId,
  for: { id: userId, type: 'user' },
});

interface Shown {
  companyId: string;
  date: string;
  currentMonth: string;
}

/** Asks the server for all that the attendance screens share, and hands it to them. */
export const useAttendanceSources = ({ companyId, date, currentMonth }: Shown) => {
  const condo = useCondo();
  const { id: condoId } = condo;
  const { _id: userId = '' } = useUser();

  const configQuery = useMyAttendanceConfigQuery({ variables: { companyId }, fetchPolicy: 'cache-and-network' });
  const weekQuery = useGetNewAttendanceConfigQuery({
    variables: getTypicalWeekVariables(companyId, userId),
    fetchPolicy: 'cache-and-network',
  });
  const company = configQuery.data;
  const defaultWeek = weekQuery.data?.query?.defaultWeek;
  const config = useMemo(() => {
    if (!company) return undefined;
    const week = (defaultWeek ?? []).map(({ day, status }) => ({
      day: day ?? 0,
      status: (status ?? []).map((one) => shortenStatus(one, condoId)),
    }));
    return { ...noConfig, ...company.query, defaultWeek: week };
  }, [company, defaultWeek, condoId]);

  const days = { condoId, ...getMonthRange(currentMonth) };
  const occupation = useBuildingOccupation(days).data?.query?.attendanceOccupation;

  const condoIds = [condoId, ...Condo.listCondoUserHasRight('attendance.see').filter((id) => id !== condoId)];
  const buildingsOccupation = useGetBuildingsOccupationQuery({
    variables: { condoIds: condoIds.filter((id) => typeof id === 'string'), startDay: date },
    fetchPolicy: 'cache-and-network',
  }).data?.query;

  const policy = config?.policyRules?.[0];
  const remaining = useGetRemainingDaysForUserAndPolicyQuery({
    variables: { policyId: policy?.policyId ?? '', startPeriod: `${currentMonth}-01`, userId },
    skip: !policy?.policyId || policy.periodType === 'weekly',
    fetchPolicy: 'network-only',
  }).data?.query;

  // Before the paint: what was known of another building or company never shows as this one's.
  useLayoutEffect(() => {
    AttendanceRemainingDays.policy = policy;
    shareAttendance({ config });
  }, [config, policy]);
  const statusList = config?.statusList;
  useLayoutEffect(
    () =>
      shareAttendance({
        entityStatusList: getEntityStatusList(statusList ?? [], condo.id, true),
        entityStatusListFiltered: getEntityStatusList(statusList ?? [], condo.id),
      }),
    [statusList, condo],
  );
  useLayoutEffect(
    () => shareAttendance({ occupation: occupation ?? [], buildingsOccupation: buildingsOccupation ?? [] }),
    [occupation, buildingsOccupation],
  );
  useLayoutEffect(() => AttendanceRemainingDays.keep(remaining), [remaining]);

  const isWeekKnown = Boolean(weekQuery.data ?? weekQuery.error);
  return { configQuery, isReady: Boolean(config) && isWeekKnown };
};
