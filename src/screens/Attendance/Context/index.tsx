import { type ReactNode, useLayoutEffect, useMemo, useState } from 'react';
import { LoadFailure } from '~/components/LoadFailure';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo } from '~/core/buildings';
import { BACKEND_DATE_FORMAT, readDate } from '~/core/dates';
import { useToday } from '~/core/hooks';
import { useCurrentCompany } from '~/server/companyService';
import { getMonthOf } from '../attendanceRules';
import { CompanyChecker } from '../components/CompanyChecker';
import { useRemainingDays } from '../remainingDays';
import { AttendanceContext } from './attendanceContext';
import { shareAttendance, useSharedAttendance } from './sharedAttendance';
import { useAttendanceSources } from './useAttendanceSources';

interface AttendanceProviderProps {
  /** The first attendance screen of a stack: it loads what those that it opens share. */
  isRoot?: boolean;
  /** The day that a link or another screen names. */
  date?: unknown;
  /** A new one each time that the screen is opened. */
  setButtons?: unknown;
  children: ReactNode;
}

const setDate = (date: string) => shareAttendance({ date, month: getMonthOf(date) });
const setMonth = (month: string) => shareAttendance({ month });

/** The text of a link may be anything. */
const isDay = (text: unknown): text is string =>
  typeof text === 'string' && readDate(text).format(BACKEND_DATE_FORMAT) === text;

const useShownDays = () => {
  const today = useToday();
  const date = useSharedAttendance('date') ?? today;
  const currentMonth = useSharedAttendance('month') ?? getMonthOf(date);
  return { date, currentMonth };
};

const AttendanceLoader = ({ children }: Pick<AttendanceProviderProps, 'children'>) => {
  const [companyId] = useCurrentCompany();
  const { configQuery, isReady } = useAttendanceSources({ companyId: companyId ?? '', ...useShownDays() });
  if (isReady) return children;
  if (!configQuery.error) return <PvSpinner visible />;
  return <LoadFailure onRetry={() => configQuery.refetch().catch(() => undefined)} />;
};

const SharedProvider = ({ children }: Pick<AttendanceProviderProps, 'children'>) => {
  const condo = useCondo();
  const config = useSharedAttendance('config');
  const entityStatusList = useSharedAttendance('entityStatusList');
  const entityStatusListFiltered = useSharedAttendance('entityStatusListFiltered');
  const occupation = useSharedAttendance('occupation');
  const buildingsOccupation = useSharedAttendance('buildingsOccupation');
  const { date, currentMonth } = useShownDays();
  const remainingDays = useRemainingDays(currentMonth);
  const [isWeekMode, setWeekMode] = useState(true);

  const buildings = useMemo(() => {
    if (!condo.id) return buildingsOccupation;
    const others = buildingsOccupation.filter(({ _id }) => _id !== condo.id);
    return [...others, { _id: condo.id, attendanceOccupation: occupation }];
  }, [buildingsOccupation, occupation, condo.id]);
  const value = useMemo(
    () => ({
      contextName: 'AttendanceContext',
      config,
      entityStatusList,
      entityStatusListFiltered,
      occupation,
      buildingsOccupation: buildings,
      date,
      currentMonth,
      remainingDays,
      capacityBy: condo.capacityBy,
      isWeekMode,
      setDate,
      setMonth,
      setWeekMode,
    }),
    [
      config,
      entityStatusList,
      entityStatusListFiltered,
      occupation,
      buildings,
      date,
      currentMonth,
      remainingDays,
      condo.capacityBy,
      isWeekMode,
    ],
  );
  return <AttendanceContext value={value}>{children}</AttendanceContext>;
};

/** Stands around every attendance screen, and around My Day. */
const AttendanceProvider = ({ isRoot, date, setButtons, children }: AttendanceProviderProps) => {
  // A link that is followed again leads to its day again.
  useLayoutEffect(() => {
    if (isRoot && isDay(date)) setDate(date);
  }, [isRoot, date, setButtons]);

  return (
    <CompanyChecker>
      <SharedProvider>{isRoot ? <AttendanceLoader>{children}</AttendanceLoader> : children}</SharedProvider>
    </CompanyChecker>
  );
};
export default AttendanceProvider;
