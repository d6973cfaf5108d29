import { getWeek } from '~/components/PvCalendar';
import { useCondo } from '~/core/buildings';
import { BACKEND_DATE_FORMAT, createDovraDate, type DateInput } from '~/core/dates';
import { type GetParkingZoneWorkingDaysQuery, useGetParkingZoneWorkingDaysQuery } from '~/graphql';

type ZonesOfDay = NonNullable<GetParkingZoneWorkingDaysQuery['getParkingZoneWorkingDays']>[number];
/** A zone on one day: without a state it can be booked. */
export type ZoneOfDay = NonNullable<ZonesOfDay['zones']>[number];

/** The parking's zones as they stand on a day, by the building's clock, always asked anew. */
export const useAvailableZonesForSelectedDay = (date: DateInput, rangeStart = date, rangeEnd = date) => {
  const { id: condoId } = useCondo();
  const toDay = (value: DateInput) => createDovraDate(value).format(BACKEND_DATE_FORMAT);
  const { data, loading, refetch } = useGetParkingZoneWorkingDaysQuery({
    variables: {
      condoId: condoId ?? '',
      startDay: getWeek(toDay(rangeStart))[0] ?? '',
      endDay: getWeek(toDay(rangeEnd))[6] ?? '',
    },
    skip: !condoId,
    fetchPolicy: 'network-only',
  });
  const day = data?.getParkingZoneWorkingDays?.find((each) => each.date === toDay(date));
  return { allZonesForSelectedDay: day?.zones ?? [], state: day?.state, loading, refetch };
};
