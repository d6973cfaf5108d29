import { act, renderHook } from '@testing-library/react-native';
import { showToast } from '~/components/alerts';
import { Meteor } from '~/server/meteor';
import type { MarketOrder } from '../order';
import { useOrderPayment } from './useOrderPayment';

jest.mock('~/components/alerts', () => ({ ...jest.requireActual('~/components/alerts'), showToast: jest.fn() }));

test.each([
  ['was confirmed', false, 0],
  ['still waits', true, 1],
])('after a lost answer, a card that %s', async (_, need_confirm_cvc, failures) => {
  jest.spyOn(Meteor, 'call').mockImplementation(async (method) => {
    if (method === 'confirmSubscription') throw new Error('Disconnected');
    return { need_confirm_cvc } as never;
  });
  const { result } = await renderHook(() => useOrderPayment({ _id: 'order' } as MarketOrder));
  await act(() => result.current.confirmCvc('123'));
  expect(showToast).toHaveBeenCalledTimes(failures);
});
