/*
 * Follows the building's booking feed and calls `onChange` for changes in its collection, starting
 * once the feed has loaded and ending on unmount.
 */
import { useEffect, useEffectEvent } from 'react';
import type { CondoId } from '~/core/buildings';
import { Meteor } from '~/server/meteor';
import { usePublication } from '~/server/meteor/hooks';

/** Tells when somebody has booked in the building, or changed a booking. */
export const useBookedDays = (condoId: CondoId, onChange: () => void) => {
  const { isLoading } = usePublication(condoId && 'calendar-days-feed', condoId);
  // Calls the latest `onChange`, so a new function from the caller doesn't renew the subscription.
  const tell = useEffectEvent(onChange);
  useEffect(() => {
    if (isLoading) return;
    const changes = Meteor.watchCollection('reservationCalendarDay').subscribe(() => tell());
    return () => changes.unsubscribe();
  }, [isLoading]);
};
