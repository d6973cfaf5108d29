import { getWeek } from '~/components/PvCalendar';
import { useCondo } from '~/core/buildings';
import { type DateInput, getBuildingDay } from '~/core/dates';
import { type GetParkingZoneWorkingDaysQuery, useGetParkingZoneWorkingDaysQuery } from '~/graphql';

type ZonesOfDay = NonNullable<GetParkingZoneWorkingDaysQuery['getParkingZoneWorkingDays']>[number];
/** A zone on one day: without a state it can be booked. */
export type ZoneOfDay = NonNullable<ZonesOfDay['zones']>[number];

/** The parking's zones as they stand on a day, by the building's clock, always asked anew. */
export const useAvailableZonesForSelectedDay = (date: DateInput, rangeStart = date, rangeEnd = date) => {
  const { id: condoId } = useCondo();
  const query = useGetParkingZoneWorkingDaysQuery({
    variables: {
      condoId: condoId ?? '',
      startDay: getWeek(getBuildingDay(rangeStart))[0] ?? '',
      endDay: getWeek(getBuildingDay(rangeEnd))[6] ?? '',
    },
    skip: !condoId,
    fetchPolicy: 'network-only',
  });
  const day = query.data?.getParkingZoneWorkingDays?.find((each) => each.date === getBuildingDay(date));
  return { ...query, allZonesForSelectedDay: day?.zones ?? [], state: day?.state };
};
