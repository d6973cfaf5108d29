import { act, render, renderHook, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { BehaviorSubject, Subject } from 'rxjs';
import { publishReturn } from '~/navigation/operations';
import { raindrop, useAttempt, useLoadable, useSubscribeToObservable, useToday } from '.';

test('a stream gives its present value at once, then the next ones, then its error', async () => {
  const stream = new BehaviorSubject('a');
  const { result } = await renderHook(() => useSubscribeToObservable(stream));
  expect(result.current).toEqual(['a', false, undefined]);
  await act(() => stream.next('b'));
  expect(result.current).toEqual(['b', false, undefined]);
  await act(() => stream.error('lost'));
  expect(result.current).toEqual([undefined, false, 'lost']);
});

test.each([
  [undefined, true],
  [0, true],
  [false, true],
  ['kept', false],
])('with %p at first, a stream that is still silent is loading: %p', async (initial, isLoading) => {
  const stream = new Subject<unknown>();
  const { result } = await renderHook(() => useSubscribeToObservable(stream, initial));
  await act(() => stream.next(initial));
  expect(result.current).toEqual([initial, isLoading, undefined]);
});

test('another stream takes the place of the former, whose value stays until then', async () => {
  const [former, next] = [new BehaviorSubject('a'), new Subject<string>()];
  const { result, rerender } = await renderHook((stream: Subject<string>) => useSubscribeToObservable(stream), {
    initialProps: former,
  });
  await rerender(next);
  expect(result.current).toEqual(['a', false, undefined]);
  expect(former.observed).toBe(false);
});

/** A loader whose answers come when the test says so; an error makes it fail. */
const openLoader = () => {
  const answers: ((data: unknown) => void)[] = [];
  const loader = jest.fn(async () => {
    const data = await new Promise<unknown>((resolve) => answers.push(resolve));
    if (data instanceof Error) throw data;
    return data;
  });
  return { loader, answer: (index: number, data: unknown) => act(async () => answers[index]?.(data)) };
};

test('a refresh during a load follows it, and keeps the data meanwhile', async () => {
  const { loader, answer } = openLoader();
  const { result } = await renderHook(() => useLoadable(loader));
  await act(() => result.current.refresh());
  await act(() => result.current.refresh());
  expect(loader).toHaveBeenCalledTimes(1);
  expect(result.current).toMatchObject({ isLoading: true, isRefreshing: false });
  await answer(0, 'a');
  expect(result.current).toMatchObject({ data: 'a', isLoading: false, isRefreshing: true });
  await answer(1, 'b');
  expect(result.current).toMatchObject({ data: 'b', isLoading: false, isRefreshing: false });
  expect(loader).toHaveBeenCalledTimes(2);
});

test('a failure is told until the next try; data that it was to renew stay, those of the former building go', async () => {
  const silent = jest.spyOn(console, 'warn').mockReturnValue();
  const { loader, answer } = openLoader();
  const { result, rerender } = await renderHook((condoId: string) => useLoadable(loader, [condoId]), {
    initialProps: 'office',
  });
  await answer(0, 'office');
  await act(async () => void result.current.refresh());
  await answer(1, new Error('Disconnected'));
  expect(result.current).toMatchObject({ data: 'office', hasFailed: true, isRefreshing: false });
  await rerender('home');
  expect(result.current).toMatchObject({ data: 'office', isOutdated: true, isLoading: true, hasFailed: false });
  await answer(2, new Error('Disconnected'));
  expect(result.current).toMatchObject({ data: undefined, hasFailed: true, isLoading: false });
  await act(async () => void result.current.retry());
  expect(result.current).toMatchObject({ hasFailed: false, isLoading: true });
  await answer(3, 'home');
  expect(result.current).toMatchObject({ data: 'home', isOutdated: false, hasFailed: false });
  silent.mockRestore();
});

test('a late answer for the former building does not replace that of the next', async () => {
  const { loader, answer } = openLoader();
  const { result, rerender } = await renderHook((condoId: string) => useLoadable(loader, [condoId]), {
    initialProps: 'office',
  });
  await rerender('home');
  await answer(1, 'home');
  await answer(0, 'office');
  expect(result.current).toMatchObject({ data: 'home', isLoading: false });
});

test('a screen that comes back into view loads again, where asked to', async () => {
  const { loader } = openLoader();
  await renderHook(() => useLoadable(loader, [], { componentId: 'screen-1', refreshOnFocus: true }));
  await renderHook(() => useLoadable(loader, [], { componentId: 'screen-1' }));
  await act(() => publishReturn('screen-2'));
  expect(loader).toHaveBeenCalledTimes(2);
  await act(() => publishReturn('screen-1'));
  expect(loader).toHaveBeenCalledTimes(3);
});

test('loaded data can be changed on the spot', async () => {
  const record = await renderHook(() => useLoadable(async () => ({ a: 0, b: 2 })));
  await act(async () => record.result.current.mutate({ a: 1 }));
  expect(record.result.current.data).toEqual({ a: 1, b: 2 });
  expect(() => record.result.current.updateItem('a', 1, {})).toThrow('Cannot mutate item with id 1');

  const ids = [7, 42, 8, 42];
  const list = await renderHook(() => useLoadable(async () => ids.map((_id) => ({ resource: { _id } }))));
  await act(async () => list.result.current.updateItem('resource._id', 42, 'new'));
  expect(list.result.current.data).toEqual([{ resource: { _id: 7 } }, 'new', { resource: { _id: 8 } }]);
});

test('a failed attempt is told, or thrown where nobody tells it; then the next one can begin', async () => {
  const { result } = await renderHook(() => useAttempt());
  const failure = new Error('Refused');
  const fail = () => Promise.reject(failure);
  const tell = jest.fn(() => true); // leads nowhere, whatever it gives
  await act(() => result.current.attempt(fail, tell));
  expect(tell.mock.calls).toEqual([[failure]]);
  expect(result.current.isBusy).toBe(false);
  await act(() => expect(result.current.attempt(fail)).rejects.toBe(failure));
  const next = jest.fn(async () => true);
  await act(() => result.current.attempt(next, tell));
  expect(next).toHaveBeenCalledTimes(1);
  expect(tell).toHaveBeenCalledTimes(1);
  expect(result.current.isBusy).toBe(true);
});

test('a screen pours properties over those that it was opened with', async () => {
  interface Props {
    filter: string;
    day: string;
    pour(extra: object): void;
  }
  let pour = (_extra: object) => {};
  const Screen = raindrop(() => ({ filter: 'all', day: 'today' }))((props: Props) => {
    pour = props.pour;
    return <Text>{`${props.filter} ${props.day}`}</Text>;
  });
  await render(<Screen day="monday" />);
  expect(screen.getByText('all monday')).toBeTruthy();
  await act(async () => pour({ filter: 'mine' }));
  expect(screen.getByText('mine monday')).toBeTruthy();
  await act(async () => pour({ day: 'friday' }));
  expect(screen.getByText('all friday')).toBeTruthy();
});

test('what is open at midnight learns that today is another day', async () => {
  jest.useFakeTimers({ now: new Date(2026, 11, 31, 23, 59, 30) });
  const { result } = await renderHook(useToday);
  expect(result.current).toBe('2026-12-31');
  await act(() => jest.advanceTimersByTime(30_000));
  expect(result.current).toBe('2027-01-01');
  jest.useRealTimers();
});
