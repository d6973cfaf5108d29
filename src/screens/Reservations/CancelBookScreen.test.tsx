import { act, fireEvent, render, screen } from '@testing-library/react-native';
import * as navigation from '~/navigation/operations';
import {
  type Booking,
  cancelPaidReservation,
  getReservationListDatas,
  type RefundOffer,
  reservationRefundPolicy,
} from '~/screens/Booking';
import { getTabAndCredits } from '~/server/companyService';
import { openApplication } from '~/testing/openApplication';
import CancelBookScreen, { type CancelBookResult } from './CancelBookScreen';

let application: Awaited<ReturnType<typeof openApplication>>;
beforeEach(async () => {
  jest.spyOn(navigation, 'dismissModal').mockResolvedValue(true);
  application = await openApplication();
});
afterEach(() => application.close());

const open = async (reservation: Booking, offer: RefundOffer, cancellationType: 'cancelled' | 'rejected') => {
  const onDone = jest.fn<unknown, [CancelBookResult | null]>();
  const { unmount } = await render(
    <CancelBookScreen
      reservation={reservation}
      refundData={offer}
      cancellationType={cancellationType}
      componentId=""
      push={async () => true}
      onDone={onDone}
    />,
  );
  // The server answers in order: the suggestions are there by then.
  await act(() => reservationRefundPolicy(reservation._id));
  return { answers: () => onDone.mock.calls.map(([answer]) => answer), unmount };
};
const option = (name: RegExp) => screen.getByRole('checkbox', { name });
const confirm = () => screen.getByRole('button', { name: 'Confirm cancellation' });

const signIn = async (email: string) => {
  await application.signIn(email);
  await application.Meteor.subscribe('default').wait();
};

test('an occupant gets back what a cancelled booking has cost', async () => {
  await signIn('occupant@brightlane.test');
  const paid = (await getReservationListDatas('upcoming')).find(({ title }) => title === 'Budget round');
  if (!paid) throw new Error('There is no paid booking');
  const offer = await reservationRefundPolicy(paid._id);
  const countCredits = async () => (await getTabAndCredits(paid.condoId, paid.resourceId)).credits ?? 0;
  const before = await countCredits();

  const { answers, unmount } = await open(paid, offer, 'cancelled');
  await fireEvent.press(option(/with credits/));
  await fireEvent.changeText(screen.getByLabelText(/information for the manager/), 'We have no budget');
  await fireEvent.press(confirm());
  const [answer] = answers();
  expect(answer?.note).toBe('We have no budget');
  expect(await cancelPaidReservation(paid._id, answer?.note, answer?.refundData)).toBeTruthy();
  expect(await countCredits()).toBe(before + 32);
  await unmount();
  expect(answers()).toEqual([answer, null]);
});

test('a manager can neither refund too much nor for nothing, and may suggest another desk', async () => {
  await signIn('manager@brightlane.test');
  const bookings = await getReservationListDatas('upcoming-manage');
  // At night, when some booking always runs, no other desk is open.
  const isByDay = ({ startTime: { time = '' } }: Booking) => time >= '07:00' && time < '12:00';
  const desk = bookings.find(
    (booking) => booking.isFree && booking.__resource?.type === 'workstation' && isByDay(booking),
  );
  if (!desk) throw new Error('There is no booked desk');
  const persoCredits = { maxCredits: 1000, creditEuroValue: 200 };
  const offer = { canBeRefundPerso: true, canRefundTab: true, priceToRefund: 2000, maxTab: 2000, persoCredits };

  const { answers } = await open(desk, offer, 'rejected');
  await fireEvent.press(option(/personal credits/));
  expect(confirm()).toBeDisabled(); // for which resources?
  await fireEvent.press(option(/company tab/));
  await fireEvent.press(option(/personal credits/));
  const tab = screen.getByLabelText(/pounds|euros/i);
  await fireEvent.changeText(tab, '20,01');
  expect(confirm()).toBeDisabled();
  expect(screen.getByRole('alert')).toBeTruthy();
  await fireEvent.changeText(tab, '19,5');
  await fireEvent(tab, 'blur');
  const [suggestion] = screen.getAllByRole('checkbox', { name: /^(Desk|Bureau) \d+/ });
  await fireEvent.press(suggestion as NonNullable<typeof suggestion>);
  await fireEvent.press(confirm());
  expect(answers()).toEqual([
    {
      refundData: { isPerso: false, tab: { amount: '19.50' } },
      selectedResourceSuggestion: expect.objectContaining({ type: 'workstation' }),
    },
  ]);
});
