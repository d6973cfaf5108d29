import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { setDeviceZone } from '~/core/dates/testing/deviceZone';
import { Meteor } from '~/server/meteor';
import { useSearchStart } from './useSearchStart';

const toTime = (date: Date) => date.toTimeString().slice(0, 5);

test("a search for now begins at the building's next quarter of an hour, and never in the past", async () => {
  jest.useFakeTimers({ now: new Date('2026-06-01T09:01:30Z') });
  setDeviceZone('America/New_York');
  jest.spyOn(Meteor, 'rawCollection').mockReturnValue({ home: { info: { timezone: 'Europe/London' } } } as never);
  const watch = jest.spyOn(AppState, 'addEventListener');
  const { result, rerender } = await renderHook((startDate?: Date) => useSearchStart('home', startDate));
  const first = result.current;
  expect(toTime(first)).toBe('10:15');
  await act(() => jest.advanceTimersByTime(14 * 60_000));
  expect(result.current).toBe(first);
  await act(() => jest.advanceTimersByTime(60_000));
  expect(toTime(result.current)).toBe('10:30');
  jest.setSystemTime(new Date('2026-06-01T16:01:30Z')); // the phone was asleep, and its timers too
  await act(() => watch.mock.lastCall?.[1]('active'));
  expect(toTime(result.current)).toBe('17:15');

  const wanted = new Date(2026, 5, 1, 14);
  await rerender(wanted);
  await act(() => jest.advanceTimersByTime(3_600_000));
  expect(result.current).toBe(wanted);
});
