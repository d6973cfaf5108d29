import { useEffect, useRef, useState } from 'react';
import { filter } from 'rxjs';
import { Alerts } from '~/components/alerts';
import { changeToCondo, useUser } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { createMerger } from '~/core/values/merge';
import { screenReturnedObserver, showActionModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useIsOnTop } from '~/navigation/useIsOnTop';
import { readNow } from '~/server/othersChanges';
import { createSender, SendingDoubt, sendChange } from '~/server/sendOnce';
import { t } from '~/translations';
import { setStatsAnalytics } from '../booked/bookingStatistics';
import { createReservation, editReservation, readReservationDetails } from '../bookingService';
import type { Booking, BookingFormData } from '../bookingTypes';
import type { BookingFormLoad } from './bookingFormLoad';
import { errorHandler, generateInitialForm, listBookingsOf } from './reservationFormRules';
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

const times = ['startTime', 'endTime', 'isAllDay', 'isHalfDay'] as const;

/** What others may change meanwhile without changing the price that the form has shown. */
const readShared = (booking: Booking) => {
  const { title, message, participants, externalParticipants, participantsCount, ...form } = generateInitialForm({
    reservation: booking,
  });
  const { startTime, endTime, isAllDay, isHalfDay } = form;
  const shared = { title, message, participants, externalParticipants, participantsCount };
  return booking.isFree ? { ...shared, startTime, endTime, isAllDay, isHalfDay } : shared;
};

/** Whoever booked, whom it is for and the managers may change a booking side by side. */
const createBookingMerger = (booking: Booking, { isHalfDay }: BookingFormData) => {
  const shared: Partial<BookingFormData> = readShared(booking);
  // Half days follow from the hours: the form may know of one that the booking doesn't call so.
  const opened = 'isHalfDay' in shared ? { ...shared, isHalfDay } : shared;
  const merge = createMerger(opened, times);
  return async (form: BookingFormData): Promise<BookingFormData> => {
    const edited = Object.fromEntries(Object.keys(opened).map((key) => [key, form[key as keyof BookingFormData]]));
    const stored = (await readNow(() => readReservationDetails('', booking._id)))?.reservation;
    const isFree = booking.isFree && stored?.isFree;
    return { ...form, ...merge(edited, stored && readShared({ ...stored, isFree })) };
  };
};

/** The end of a day, as new bookings are sent it. */
const toSentForm = (form: BookingFormData): BookingFormData =>
  form.endTime.time === '23:59' ? { ...form, endTime: { ...form.endTime, time: '24:00' } } : form;

/** In milliseconds: between two screens of the checkout, the form comes into view for a moment. */
const checkoutPause = 1000;

/** Tells once when the checkout has ended, also if it was left without a word, and whether it was left unpaid. */
const useCheckout = ({ componentId, forModal }: Pick<ScreenProps, 'componentId' | 'forModal'>) => {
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
    new Promise<boolean>((resolve) => {
      end.current = () => resolve(false);
      showActionModal({
        screen: 'marketPlace.termsAndConditions',
        title: t('READ_AND_AGREE'),
        passProps: {
          forModal,
          basketId: null,
          reservationId,
          summaryCustom: priceDatas,
          isBook: Boolean(resource.acceptOutsidePayment),
          // The token is that of a payment which wasn't made.
          goToUpcoming: (paymentToken?: string) => resolve(Boolean(paymentToken) && !resource.acceptOutsidePayment),
        },
      });
    });
};

interface Submission extends Pick<ScreenProps, 'componentId' | 'push' | 'forModal'> {
  state: BookingFormState;
  load: BookingFormLoad;
  /** Called once a request has returned, whatever came of it. */
  onDone?: () => void;
}

/** Books, or changes a booking, has it paid where need be, and shows the confirmation. */
export const useBookingSubmission = ({ state, load, onDone, push, ...screen }: Submission) => {
  const { request: form, resource, reservation: booking, priceDatas } = state;
  const { _id: userId, role } = useUser();
  const { isBusy, attempt } = useAttempt();
  const [paymentError, setPaymentError] = useState(false);
  const [bookedId, setBookedId] = useState<string>();
  const [sendOnce] = useState(createSender<string>);
  const [merge] = useState(() => booking && createBookingMerger(booking, form));
  const pay = useCheckout(screen);

  const showConfirmation = (reservationId: string, isUnpaid = false) =>
    push({
      screen: 'reservations.bookingConfirmation',
      passProps: {
        reservationId,
        isUnpaid,
        resourceName: resource.name ?? '',
        thirdPartyResource: resource.mail ? 'outlook' : undefined,
        needsValidation: Boolean(resource.needsValidation && role !== 'manager'),
      },
    });

  const read = async (request: Promise<unknown>) => {
    const answer = await request;
    onDone?.();
    if (typeof answer === 'string') return answer;
    throw answer;
  };

  /** Gives nothing when the user has been told why it wasn't booked. */
  const book = async (isForAll: boolean) => {
    const bookedFor = form.bookedFor ?? userId;
    const listOwn = (source: typeof resource) => listBookingsOf(bookedFor, source, form);
    try {
      if (booking && merge) {
        const merged = await merge(form);
        return await sendChange(() => read(editReservation(booking._id, merged, isForAll)));
      }
      return await sendOnce({
        choice: { ...form, bookedFor },
        send: () => read(createReservation(resource._id, load.condoId, toSentForm(form))),
        look: async () => listOwn((await state.refreshTakenSlots()) ?? resource),
        known: () => listOwn(resource),
      });
    } catch (failure) {
      setPaymentError(Boolean(booking) && !(failure instanceof SendingDoubt));
      errorHandler(failure, resource);
      return undefined;
    }
  };

  /** What follows once there is a booking: the checkout, where it has to be paid, and the confirmation. */
  const finish = async (reservationId: string) => {
    setBookedId(reservationId);
    const validators = resource.validators?.length ? resource.validators : load.contacts;
    const isValidated = !resource.needsValidation || (userId !== undefined && validators.includes(userId));
    if (!booking && priceDatas.isFree && isValidated) setStatsAnalytics(reservationId, form, resource);
    const isPayable = role === 'occupant' && !booking?.paid && Boolean(priceDatas.summary?.totalWOReduc);
    // A link may have led here from another building, and the checkout is that of the selected one.
    if (isPayable) changeToCondo(load.condoId);
    const isUnpaid = isPayable && (await pay(reservationId, state));
    return showConfirmation(reservationId, isUnpaid);
  };

  const submit = async () => {
    // It is booked: what is left is to show that.
    if (bookedId) return showConfirmation(bookedId);
    setPaymentError(false);
    if (!(await confirm())) return undefined;
    const isForAll = booking?.isRecurring ? await askForSeries() : form.isRecurring;
    if (isForAll === undefined) return undefined;
    const reservationId = await book(isForAll);
    return reservationId && finish(reservationId);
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
