import { useEffect, useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { PvSpinner } from '~/components/PvSpinner';
import { getSelectedCondoId, useUser } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { type BookingFormLoad, loadFormData } from './bookingFormLoad';
import { ReservationFormScreen } from './ReservationFormScreen';
import { type FormOpening, useBookingForm } from './useBookingForm';
import { useBookingSubmission } from './useBookingSubmission';

interface ReservationFormProps
  extends Pick<ScreenProps, 'componentId' | 'push' | 'forModal' | 'setNavSubtitle'>,
    FormOpening {
  resourceId: string;
  /** The booking to change; without it, a new one is made. */
  reservationId?: string;
  /** Called once each request has returned, whatever came of it. */
  onDone?: () => void;
}

interface LoadedFormProps extends Omit<ReservationFormProps, 'resourceId' | 'reservationId'> {
  load: BookingFormLoad;
}

const LoadedForm = ({ load, onDone, componentId, push, forModal, setNavSubtitle, ...opening }: LoadedFormProps) => {
  const state = useBookingForm(load, opening);
  const submission = useBookingSubmission({ state, load, onDone, componentId, push, forModal });
  const { name } = state.resource;
  useEffect(() => setNavSubtitle(name ?? ''), [name, setNavSubtitle]);
  if (state.isPreparing) return <PvSpinner visible />;
  // Once it is booked, its own booking takes the time.
  const shown = submission.isBooked ? { ...state, dateErrors: {} } : state;
  return <ReservationFormScreen state={shown} load={load} push={push} {...submission} />;
};

/** Books a resource, or changes a booking. It keeps to the building for which it was opened. */
const ReservationFormScreenContainer = ({ resourceId, reservationId, ...props }: ReservationFormProps) => {
  const [condoId] = useState(getSelectedCondoId);
  const isManager = useUser().role === 'manager';
  const load = useLoadable(
    () => loadFormData({ condoId, resourceId, reservationId, isManager }),
    [resourceId, reservationId],
  );
  return <Loaded from={load}>{(data) => <LoadedForm key={data.resource._id} {...props} load={data} />}</Loaded>;
};
export default ReservationFormScreenContainer;
