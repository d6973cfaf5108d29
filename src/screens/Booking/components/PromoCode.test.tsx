import { fireEvent, render, screen } from '@testing-library/react-native';
import { getResourcesListBySearchCriteria } from '../bookingService';
import { openBookings } from '../testing/openBookings';
import { PromoCode } from './PromoCode';

let bookings: Awaited<ReturnType<typeof openBookings>>;
beforeAll(async () => {
  bookings = await openBookings('occupant@brightlane.test');
});
afterAll(() => bookings.close());

test('a code is judged when its field is left; a check that failed is told and can be repeated', async () => {
  const [applyPromoCode, onCheck] = [jest.fn(), jest.fn()];
  const condo = { id: bookings.london, currency: 'GBP' };
  const [barge] = (await getResourcesListBySearchCriteria(condo.id, { searchText: 'Barge' })) ?? [];
  const props = { condo, resourceId: barge?._id ?? '', isLocked: false };
  await render(<PromoCode {...props} {...{ applyPromoCode, onCheck }} />);
  const type = async (code: string) => {
    await fireEvent.changeText(screen.getByLabelText('Promotional code'), code);
    await fireEvent(screen.getByLabelText('Promotional code'), 'blur');
  };

  const call = jest.spyOn(bookings.Meteor, 'call').mockRejectedValueOnce(new Error('no connection'));
  await type(' WELCOME10 ');
  expect(await screen.findByText('An error has occurred')).toBeOnTheScreen();
  expect(applyPromoCode).not.toHaveBeenCalled();
  expect(onCheck.mock.calls).toEqual([[true], [false]]);
  call.mockRestore();

  await fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  expect(await screen.findByText('WELCOME10: 10.00 percent off')).toBeOnTheScreen();
  expect(applyPromoCode).toHaveBeenLastCalledWith({ code: 'WELCOME10', valid: true, promo: 10, isPercent: true });

  await type('AUTUMN');
  expect(await screen.findByText('The code AUTUMN is invalid')).toBeOnTheScreen();
  expect(screen.queryByText(/WELCOME10/)).toBeNull();

  await type('');
  expect(screen.queryByText(/AUTUMN/)).toBeNull();
  expect(applyPromoCode).toHaveBeenLastCalledWith(undefined);
});
