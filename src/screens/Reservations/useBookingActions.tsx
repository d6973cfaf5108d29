import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Alerts } from '~/components/alerts';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { PvAlertInput, type PvAlertInputHandle } from '~/components/PvAlertInput';
import { useCondoColors, useUser } from '~/core/buildings';
import { useAttempt, useMinute } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { addResaToCalendar, type Booking, handleReservationCancellation } from '~/screens/Booking';
import { getErrorText } from '~/server/errorText';
import { NavigationButton } from '~/shell/NavigationButton';
import { t } from '~/translations';
import { type BookingRules, findBookingActions } from './bookingActions';
import { confirmPayment, rejectBooking, validateBooking } from './bookingDecisions';
import { BookingButtons, type BookingWork } from './components/BookingButtons';
import { useCheckIn } from './useCheckIn';

interface BookingActionsOptions
  extends BookingRules,
    Pick<ScreenProps, 'componentId' | 'push' | 'setButtons' | 'forModal'> {
  /** Nothing until it has been loaded. */
  booking?: Booking;
  /** Loads the booking again, quietly. */
  reload: () => unknown;
  /** The user comes from the scanner, which has checked them in. */
  checkedIn?: boolean;
  /** What was chosen on the notification that led here. */
  actionId?: string;
}

/**
 * What the user can do with a booking: `buttons` for the end of its details, `dialogs` for beside them, and the button to
 * edit in the top bar. For a component that stays while the details are loaded again.
 */
export const useBookingActions = ({ booking, reload, ...options }: BookingActionsOptions) => {
  const { defaultContacts, refundPolicies, componentId, push, setButtons, forModal, checkedIn, actionId } = options;
  const { _id = '', role } = useUser();
  const user = { _id, role };
  useMinute(); // check-in begins and ends
  const colors = useCondoColors();
  const prompt = useRef<PvAlertInputHandle>(null);
  const editSheet = useRef<{ showSelector(): void }>(null);
  const paymentSheet = useRef<{ showSelector(): void }>(null);
  const { isBusy, attempt } = useAttempt();
  const [work, setWork] = useState<BookingWork>();
  const { finishCheckIn, confirmation } = useCheckIn(booking?.resourceId ?? undefined, checkedIn, forModal);
  const actions = booking && findBookingActions(booking, user, { defaultContacts, refundPolicies });

  const run = (name: BookingWork, send: () => unknown) =>
    attempt(async () => {
      setWork(name);
      try {
        await send();
      } catch (error) {
        Alerts.standard(t('ERROR_OCCURED'), getErrorText(error, t('UNKNOWN_ERROR')));
      }
    });
  const change = (name: BookingWork, send: (current: Booking) => unknown) =>
    run(name, async () => {
      if (booking) await send(booking);
      await reload();
    });

  /** What is chosen in the question is an action like the others: nothing else goes on beside it. */
  const ask: PvAlertInputHandle['show'] = (title, content, placeholder, buttons, displayInput) => {
    const guarded = buttons.map(({ onPress, ...button }) => ({
      ...button,
      onPress: onPress && ((note?: string) => void change('cancel', () => onPress(note))),
    }));
    prompt.current?.show(title, content, placeholder, guarded, displayInput);
  };
  const cancel = () => {
    if (!booking) return;
    const question = { show: ask, hide: async () => prompt.current?.hide() };
    return run('cancel', () =>
      handleReservationCancellation(refundPolicies, booking, user, question, colors, () => void reload(), componentId),
    );
  };

  const openForm = () =>
    push({
      screen: 'reservations.form',
      passProps: { resourceId: booking?.__resource?._id ?? booking?.resourceId ?? '', reservationId: booking?._id },
    });

  const edit = useEffectEvent(() => (actions?.choosesEdit ? editSheet.current?.showSelector() : openForm()));
  const canEdit = Boolean(actions?.edit);
  useEffect(() => {
    setButtons(canEdit ? [<NavigationButton key="edit" value={t('EDIT')} onPress={() => edit()} />] : []);
  }, [setButtons, canEdit]);

  const hasOfferedCancel = useRef(false);
  const offerCancel = useEffectEvent(() => {
    if (hasOfferedCancel.current) return;
    hasOfferedCancel.current = true;
    void cancel();
  });
  const isCancelAsked = actionId === 'cancel' && Boolean(actions?.cancel);
  useEffect(() => {
    if (isCancelAsked) offerCancel();
  }, [isCancelAsked]);

  const buttons = actions && (
    <BookingButtons
      actions={actions}
      work={isBusy ? work : undefined}
      onFinishPayment={openForm}
      onReject={() => change('reject', rejectBooking)}
      onValidate={() => change('validate', validateBooking)}
      onConfirmPayment={() => paymentSheet.current?.showSelector()}
      onCancel={cancel}
      onCheckIn={finishCheckIn}
      onAddToCalendar={() => addResaToCalendar(booking)}
    />
  );
  const dialogs = (
    <>
      <PvAlertInput ref={prompt} />
      <DovraActionSheet
        ref={editSheet}
        title={t('EDIT_RESERVATION')}
        actions={[
          { label: t('RESERVATION__FINISH_PAYMENT'), action: openForm },
          { label: t('EDIT'), action: openForm },
        ]}
      />
      <DovraActionSheet
        ref={paymentSheet}
        title={t('PAYEMENT_MADE_MSG')}
        actions={[{ label: t('YES'), action: () => change('confirmPayment', confirmPayment) }]}
      />
      {confirmation}
    </>
  );
  return { buttons, dialogs };
};
