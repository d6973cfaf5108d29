import { useEffect, useRef } from 'react';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { useUser } from '~/core/buildings';
import { useAttempt, useLoadable } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { getVeveviDReplayCallForReservation, useResa } from '~/screens/Booking';
import { useOneFromCollection } from '~/server/meteor';
import { t } from '~/translations';
import { loadBooking } from './bookingDetailsService';
import { ReservationDetailsScreen } from './ReservationDetailsScreen';
import { useBookingActions } from './useBookingActions';

interface ReservationDetailsProps
  extends Pick<ScreenProps, 'componentId' | 'push' | 'forModal' | 'setNavTitle' | 'setButtons'> {
  reservationId: string;
  /** The user has just checked in with the resource's code. */
  checkedIn?: boolean;
  /** What was chosen on the notification that led here: "cancel". */
  actionId?: string;
}

const titles = { cancelled: 'RESERVATION__CANCELLED_BOOKING', rejected: 'RESERVATION__REJECTED_BOOKING' } as const;

/** Everything about a booking, and what the user can do with it. */
const ReservationDetailsScreenContainer = ({
  reservationId,
  checkedIn,
  actionId,
  ...screen
}: ReservationDetailsProps) => {
  const { componentId, push, forModal, setNavTitle, setButtons } = screen;
  const isManager = useUser().role === 'manager';
  const load = useLoadable(() => loadBooking(reservationId, isManager), [reservationId, isManager], {
    componentId,
    refreshOnFocus: true,
  });
  const booking = load.data?.reservation;
  const refundPolicies = useResa(booking?.condoId, 'creditEuroValue', (record) => record?.refundSettings);
  const { isBusy, attempt } = useAttempt();
  const { buttons, dialogs } = useBookingActions({
    booking,
    defaultContacts: load.data?.defaultContacts,
    refundPolicies,
    reload: load.refresh,
    checkedIn,
    actionId,
    componentId,
    push,
    forModal,
    setButtons,
  });

  const title = booking && booking.status in titles ? titles[booking.status as keyof typeof titles] : undefined;
  useEffect(() => {
    if (title) setNavTitle(t(title));
  }, [title, setNavTitle]);

  // A list below this screen learns of what others change.
  const listed = useOneFromCollection('reservations', reservationId);
  const formerlyListed = useRef(listed);
  useEffect(() => {
    if (formerlyListed.current && listed !== formerlyListed.current) void load.refresh();
    formerlyListed.current = listed;
  }, [listed]);

  return (
    <>
      <Loaded from={load} empty={<Pv404NotFound setButtons={setButtons} />}>
        {(loaded) => (
          <ReservationDetailsScreen
            loaded={loaded}
            refundPolicies={refundPolicies}
            push={push}
            isRetryingBadge={isBusy}
            onRetryBadge={() =>
              attempt(async () => {
                await getVeveviDReplayCallForReservation(reservationId);
                await load.refresh();
              })
            }
            buttons={buttons}
          />
        )}
      </Loaded>
      {dialogs}
    </>
  );
};
export default ReservationDetailsScreenContainer;
