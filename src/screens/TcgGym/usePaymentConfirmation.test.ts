import { act, renderHook } from '@testing-library/react-native';
import { usePaymentConfirmation } from './usePaymentConfirmation';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const end = async (...answers: (string | undefined)[]) => {
  const effects = { confirm: jest.fn(), onConfirmed: jest.fn(), close: jest.fn() };
  for (const status of answers) {
    if (status) effects.confirm.mockResolvedValueOnce({ status });
    else effects.confirm.mockRejectedValueOnce(new Error('The server is away'));
  }
  const { result, unmount } = await renderHook(() => usePaymentConfirmation(effects));
  await act(() => result.current.startConfirming());
  return { ...effects, result, unmount };
};
const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

test.each(['paid', 'refused'])(
  'a payment is asked for once, and the page says "%s" before it closes',
  async (status) => {
    const { confirm, onConfirmed, close, result } = await end(status);
    await pass(2.9);
    expect(confirm).not.toHaveBeenCalled();
    await pass(0.2);
    expect(result.current.step).toBe(status);
    expect(onConfirmed).toHaveBeenCalledTimes(1);
    await pass(4.5);
    expect(close).not.toHaveBeenCalled();
    await pass(10);
    expect([confirm.mock.calls.length, close.mock.calls.length]).toEqual([1, 1]);
  },
);

test('nobody is told that an unanswered payment has failed; it can be asked for again', async () => {
  const { close, result } = await end(undefined, 'paid');
  await pass(60);
  expect(result.current.step).toBe('unanswered');
  expect(close).not.toHaveBeenCalled();
  await act(() => result.current.startConfirming());
  await pass(3.1);
  expect(result.current.step).toBe('paid');
});

test('a page that the user closes asks and closes nothing later, but what was paid is read', async () => {
  const { confirm, onConfirmed, close, unmount } = await end('paid');
  await unmount();
  await pass(60);
  expect([confirm, close, onConfirmed].map(({ mock }) => mock.calls.length)).toEqual([0, 0, 1]);
});

test('so is what was paid on a page that is closed at its receipt', async () => {
  const onConfirmed = jest.fn();
  const { unmount } = await renderHook(() =>
    usePaymentConfirmation({ confirm: jest.fn(), onConfirmed, close: jest.fn() }),
  );
  await unmount();
  expect(onConfirmed).toHaveBeenCalledTimes(1);
});
