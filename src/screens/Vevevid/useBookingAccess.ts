import { useState } from 'react';
import { showToast } from '~/components/alerts';
import { getSelectedCondoId } from '~/core/buildings';
import { useAttempt, useIsOpen } from '~/core/hooks';
import { tellFailure } from '~/server/errorText';
import { t } from '~/translations';
import { getVeveviDReplayCallForReservation, readReservationDetails } from '../Booking';
import { getReservationAccessPoints, isTokenMissing, type VeveviDAccessPoints } from './vevevidService';

const tellError = (text: string) => showToast({ type: 'error', text });

/** The doors of the user's bookings: asks for them, and has the access made again where that went wrong. */
export const useBookingAccess = (
  condoId: string,
  onAccess: (reservationId: string, access: VeveviDAccessPoints) => void,
) => {
  const [needToRegenerateAccess, setNeedToRegenerate] = useState<Record<string, boolean>>({});
  const mark = (reservationId: string, isNeeded: boolean) =>
    setNeedToRegenerate((marked) => ({ ...marked, [reservationId]: isNeeded }));
  const [askedId, setAskedId] = useState<string>();
  const { isBusy, attempt } = useAttempt();
  const isOpen = useIsOpen();
  const attemptFor = (reservationId: string, run: () => Promise<unknown>) =>
    attempt(() => {
      setAskedId(reservationId);
      return run();
    }, tellFailure);

  const checkForAccessPoints = (reservationId: string) =>
    attemptFor(reservationId, async () => {
      try {
        const access = await getReservationAccessPoints(condoId, reservationId);
        if (isOpen.current && getSelectedCondoId() === condoId) onAccess(reservationId, access);
      } catch (error) {
        if (!isTokenMissing(error)) throw error;
        tellError(t('VEVEVID_TOKEN_NOT_CREATED_ERROR'));
        mark(reservationId, true);
      }
    });

  const onAccessRegenerationPress = (reservationId: string) =>
    attemptFor(reservationId, async () => {
      await getVeveviDReplayCallForReservation(reservationId);
      const details = await readReservationDetails(condoId, reservationId);
      if (!details) return tellError(t('ERROR_OCCURED'));
      const { hasError, isPending } = details.reservation.veveviDReservationStatus ?? {};
      const hasFailed = Boolean(hasError || isPending);
      mark(reservationId, hasFailed);
      if (hasFailed) tellError(t('VEVEVID_TOKEN_NOT_CREATED_ERROR'));
      else showToast({ type: 'success', text: t('VEVEVID_TOKEN_SUCCESSFULLY_CREATED') });
    });

  return {
    needToRegenerateAccess,
    /** The booking for which something is under way. */
    pendingId: isBusy ? askedId : undefined,
    checkForAccessPoints,
    onAccessRegenerationPress,
  };
};
