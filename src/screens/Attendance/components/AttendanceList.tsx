import { useMemo } from 'react';
import { PvGqlFeedList } from '~/components/PvGqlFeedList';
import { useCondo, usePermission, useUser } from '~/core/buildings';
import { type UserAttendanceFragment, useUserAttendanceListQuery } from '~/graphql';
import { useCurrentCompany } from '~/server/companyService';
import { useFavoriteList } from '~/server/usersService';
import { t } from '~/translations';
import type { AttendanceStatusId } from '../attendanceTypes';
import { goToReservation } from '../goToReservation';
import { AttendanceCard } from './AttendanceCard';

interface AttendanceListProps {
  /** In lower case and without accents. */
  query: string;
  /** "YYYY-MM-DD" */
  date: string;
  onlyFavorites: boolean;
  /** Null for all. */
  selectedStatus: AttendanceStatusId | null;
}

const openReservation = (reservationId: string) => void goToReservation({ reservationId });

/** Who of the user's company works where on a day. */
export const AttendanceList = ({ query, date, onlyFavorites, selectedStatus }: AttendanceListProps) => {
  const { id: condoId } = useCondo();
  const { _id: userId, role } = useUser();
  const [companyId] = useCurrentCompany();
  const [favorites] = useFavoriteList();
  const canSeeAll = usePermission('reservation.seeAll');
  const canOpen = role === 'manager' && canSeeAll;
  const userList = onlyFavorites ? favorites : undefined;
  const searchBy = useMemo(
    () => ({ text: query, startDay: date, status: selectedStatus, companyId, userList }),
    [query, date, selectedStatus, companyId, userList],
  );
  return (
    <PvGqlFeedList<UserAttendanceFragment>
      pager={useUserAttendanceListQuery}
      params={{ condoId }}
      searchBy={searchBy}
      filter={({ _id }) => _id !== userId}
      relativeSpinner
      extraData={canOpen}
      noDataText={{ title: t('FLEX_OFFICE_NO_ATTENDANCE'), subtitle: t('FLEX_OFFICE_NO_ATTENDANCE_SUB') }}
      noFilterResultsText={t('NO_BREAK_RESULT')}
      renderItem={({ item }) => <AttendanceCard item={item} canOpen={canOpen} goToReservation={openReservation} />}
    />
  );
};
