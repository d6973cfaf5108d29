import { useEffect, useRef, useState } from 'react';
import { filter } from 'rxjs';
import { Alerts } from '~/components/alerts';
import { useUser } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { screenReturnedObserver, showActionModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useIsOnTop } from '~/navigation/useIsOnTop';
import { t } from '~/translations';
import { findDateErrors } from './bookingFormDates';
import type { BookingFormLoad } from './bookingFormLoad';
import { createReservation, editReservation } from './bookingService';
import { setStatsAnalytics } from './bookingStatistics';
import type { BookingFormData } from './bookingTypes';
import { errorHandler, mayHaveBooked } from './reservationFormRules';
import type { BookingFormState } from './useBookingForm';

type Question = Record<'title' | 'message' | 'first' | 'second', string>;

/** Which of two buttons was pressed; nothing when the question was left. */
const ask = ({ title, message, first, second }: Question, canBeLeft = false) =>
  new Promise<'first' | 'second' | undefined>((resolve) => {
    const answer = (choice?: 'first' | 'second') => () => resolve(choice);
    Alerts.custom(title, message, first, answer('first'), second, answer('second'), canBeLeft, answer());
  });

const confirm = async () => {
  const question = { title: t('CONFIRM'), message: t('ARE_YOU_SURE'), first: t('CANCEL'), second: t('OK') };
  return (await ask(question)) === 'second';
};

/** Whether a change is for the whole series; nothing when the user doesn't say. */
const askForSeries = async () => {
  const choice = await ask(
    {
      title: t('RECURRING_EDIT_DIALOG_TITLE'),
      message: t('RECURRING_EDIT_DIALOG_MSG'),
      first: t('ALL_BOOK'),
      second: t('ONLY_THIS_BOOK'),
    },
    true,
  );
  return choice && choice === 'first';
};

/** The end of a day, as new bookings are sent it. */
const toSentForm = (form: BookingFormData): BookingFormData =>
  form.endTime.time === '23:59' ? { ...form, endTime: { ...form.endTime, time: '24:00' } } : form;

/** In milliseconds: between two screens of the checkout, the form comes into view for a moment. */
const checkoutPause = 1000;

/** Tells once when the checkout has ended, also if it was left without a word. */
const useCheckout = (componentId: string) => {
  const end = useRef<() => void>(undefined);
  const isOnTop = useIsOnTop();
  const isFormShown = useRef(isOnTop);
  isFormShown.current = isOnTop;
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const returns = screenReturnedObserver.pipe(filter((returned) => returned === componentId)).subscribe(() => {
      clearTimeout(timer);
      timer = setTimeout(() => isFormShown.current && end.current?.(), checkoutPause);
    });
    return () => {
      returns.unsubscribe();
      clearTimeout(timer);
    };
  }, [componentId]);

  return (reservationId: string, { priceDatas, resource }: BookingFormState) =>
    new Promise<void>((resolve) => {
      end.current = resolve;
      showActionModal({
        screen: 'marketPlace.termsAndConditions',
        title: t('READ_AND_AGREE'),
        passProps: {
          basketId: null,
          reservationId,
          summaryCustom: priceDatas,
          isBook: Boolean(resource.acceptOutsidePayment),
          goToUpcoming: () => resolve(),
        },
      });
    });
};

interface Submission extends Pick<ScreenProps, 'componentId' | 'push'> {
  state: BookingFormState;
  load: BookingFormLoad;
  /** Called once a request has returned, whatever came of it. */
  onDone?: () => void;
}

/** Books, or changes a booking, has it paid where need be, and shows the confirmation. */
export const useBookingSubmission = ({ state, load, onDone, componentId, push }: Submission) => {
  const { form, resource, reservation: booking, priceDatas } = state;
  const { _id: userId, role } = useUser();
  const { isBusy, attempt } = useAttempt();
  const [paymentError, setPaymentError] = useState(false);
  const [bookedId, setBookedId] = useState<string>();
  /** The connection was lost at the last attempt, which may have booked all the same. */
  const isUncertain = useRef(false);
  const pay = useCheckout(componentId);

  const showConfirmation = (reservationId: string) =>
    push({
      screen: 'reservations.bookingConfirmation',
      passProps: {
        reservationId,
        resourceName: resource.name ?? '',
        thirdPartyResource: resource.mail ? 'outlook' : undefined,
        needsValidation: Boolean(resource.needsValidation && role !== 'manager'),
      },
    });

  const send = (isForAll: boolean) =>
    booking
      ? editReservation(booking._id, form, isForAll)
      : createReservation(resource._id, load.condoId, toSentForm(form));

  /** Whether the form's time is still free, after a booking that may have been made. */
  const isStillFree = async () => {
    try {
      const fresh = await state.refreshTakenSlots();
      isUncertain.current = false;
      const { start, end } = findDateErrors(form, { ...state.datesContext, resource: fresh ?? resource });
      return !start && !end;
    } catch (error) {
      console.warn('It isn’t known whether the booking was made', error);
      return false;
    }
  };

  const submit = async () => {
    // It is booked: what is left is to show that.
    if (bookedId) return showConfirmation(bookedId);
    if (isUncertain.current && !(await isStillFree())) {
      if (isUncertain.current) Alerts.alert(t('ERROR_OCCURED'), t('RESERVATION__MAYBE_BOOKED'));
      return undefined;
    }
    setPaymentError(false);
    if (!(await confirm())) return undefined;
    const isForAll = booking?.isRecurring ? await askForSeries() : form.isRecurring;
    if (isForAll === undefined) return undefined;
    const answer = await send(isForAll);
    onDone?.();
    if (typeof answer !== 'string') {
      setPaymentError(Boolean(booking));
      errorHandler(answer, resource);
      isUncertain.current = mayHaveBooked(answer);
      if (isUncertain.current) await isStillFree();
      return undefined;
    }

    setBookedId(answer);
    const validators = resource.validators?.length ? resource.validators : load.contacts;
    const isValidated = !resource.needsValidation || (userId !== undefined && validators.includes(userId));
    if (!booking && priceDatas.isFree && isValidated) setStatsAnalytics(answer, form, resource);
    const isPayable = role === 'occupant' && !booking?.paid && Boolean(priceDatas.summary?.totalWOReduc);
    if (isPayable) await pay(answer, state);
    return showConfirmation(answer);
  };

  return {
    isSubmitting: isBusy,
    /** Nothing can be changed any more. */
    isBooked: bookedId !== undefined,
    paymentError,
    submitForm: () =>
      attempt(async () => {
        await submit();
      }),
  };
};
