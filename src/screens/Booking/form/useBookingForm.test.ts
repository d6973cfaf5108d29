import { act, renderHook, waitFor } from '@testing-library/react-native';
import { createDateObject } from '~/core/dates';
import * as companyService from '~/server/companyService';
import type { PricePeriod } from '../resourceTypes';
import { Reservation } from '../store/Reservation';
import { at, fillForm, openBookings } from '../testing/openBookings';
import { loadFormData } from './bookingFormLoad';
import { useBookingForm } from './useBookingForm';

test('a series and a code count only at the prices at which the form shows them', async () => {
  const { london, close } = await openBookings('occupant@brightlane.test');
  const { resources } = Reservation.data;
  const room = (await resources.getResources(london)).find(({ name }) => name === 'Barge');
  const load = await loadFormData({ condoId: london, resourceId: room?._id, isManager: false });
  const { result, unmount } = await renderHook(() => useBookingForm(load, { startDate: at(9), endDate: at(10) }));
  await waitFor(() => expect(result.current.isPreparing).toBe(false));
  const charge = (priceInclVat: number) => {
    const priceList: PricePeriod[] = [{ period: 'hour', priceInclVat, priceExclVat: priceInclVat }];
    return act(
      () => void resources.updateResources(london, { partialResources: [{ _id: load.resource._id, priceList }] }),
    );
  };
  const spring = { code: 'SPRING', valid: true, promo: 5, isPercent: false };

  const lastDay = createDateObject(at(9));
  await act(() =>
    result.current.updateForm({ isRecurring: true, recurringFrequency: 'weekly', recurringEnd: lastDay }),
  );
  expect(result.current.request).toMatchObject({ isRecurring: true, recurringFrequency: 'weekly' });

  await charge(2000);
  await act(() => result.current.updatePromoCode(spring));
  const { request, priceDatas } = result.current;
  expect(request).toMatchObject({ isRecurring: false, recurringFrequency: undefined, recurringEnd: undefined });
  expect([request.promoCode, priceDatas.total]).toEqual(['SPRING', 1500]);

  await act(() => result.current.updateForm({ payWithCompanyTab: true }));
  expect([result.current.request.payWithCompanyTab, result.current.reductions.tab > 0]).toEqual([true, true]);
  const refusal = jest.spyOn(companyService, 'getTabAndCredits').mockRejectedValue(new Error('busy'));
  const [startTime, endTime] = [9, 10].map((hour) => createDateObject(new Date(at(hour).getTime() + 86_400_000)));
  await act(() => result.current.updateForm({ startTime, endTime }));
  await waitFor(() => expect(result.current.reductions.tab).toBe(0));
  expect(result.current.request.payWithCompanyTab).toBe(false);
  refusal.mockRestore();

  await charge(0);
  expect(result.current.request).toMatchObject({ isRecurring: true, promoCode: '', payWithCompanyTab: false });
  await charge(2000);
  expect([result.current.request.promoCode, result.current.promoCode]).toEqual(['SPRING', spring]);
  await unmount();
  await close();
});

test('a code that was used up before the booking is paid no longer counts', async () => {
  const { london, book, close } = await openBookings('occupant@brightlane.test');
  const room = (await Reservation.data.resources.getResources(london)).find(({ name }) => name === 'Lighthouse');
  const reservationId = await book(london, room?._id ?? '', fillForm(9, 10, { promoCode: 'WELCOME10' }));
  const load = async () => {
    const { booking } = await loadFormData({ reservationId, isManager: false });
    return [booking?.promoCode, booking?.reductions?.promoCode?.promo];
  };
  expect(await load()).toEqual(['WELCOME10', 10]);
  jest.spyOn(companyService, 'validatePromoCode').mockResolvedValue({ valid: false, promo: 0, isPercent: false });
  expect(await load()).toEqual(['', undefined]);
  await close();
});
