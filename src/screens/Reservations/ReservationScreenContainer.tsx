import { useCondo, useUser } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { Reservation, useResa } from '~/screens/Booking';
import type { BookingFeedOptions } from './bookingFeedRules';
import { ReservationScreen } from './ReservationScreen';

interface ReservationsProps extends Pick<ScreenProps, 'push' | 'setButtons'> {
  /** "myReservations" opens the user's own bookings. */
  selectedTab?: string;
  /** Of the building's bookings, for managers. */
  filters?: BookingFeedOptions;
}

/** The bookings of a building. */
const ReservationScreenContainer = (props: ReservationsProps) => {
  const { id: condoId } = useCondo();
  const isManager = useUser().role === 'manager';
  const typeCount = useResa(condoId, 'resaFilterOptions', (options) => options?.typeOptions?.length ?? 0);
  // The tabs read these from the store, and say themselves what they lack.
  useLoadable(async () => {
    const { resaFilterOptions, creditEuroValue } = Reservation.data;
    if (condoId) {
      await Promise.all([
        resaFilterOptions.getResaFilterOptions(condoId),
        creditEuroValue.getCreditsEurovalue(condoId),
      ]);
    }
  }, [condoId]);

  return <ReservationScreen {...props} isManager={isManager} typeCount={typeCount} />;
};
export default ReservationScreenContainer;
