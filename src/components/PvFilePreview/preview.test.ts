import { act, renderHook } from '@testing-library/react-native';
import { getPictureSize, type SizeLimits } from './previewSize';
import { useRetries } from './useRetries';

test.each<[width: number, height: number, SizeLimits, shownWidth: number, shownHeight: number]>([
  [1600, 800, {}, 1600, 800],
  [1600, 800, { width: 400 }, 400, 200],
  [1600, 800, { width: 400, height: 100 }, 200, 100],
  [100, 50, { width: 400 }, 400, 200],
  [100, 50, { width: 400, loadingWidth: 80 }, 100, 50],
  [100, 50, { width: 400, loadingWidth: 80, stretchWidth: true }, 400, 200],
  [1600, 800, { width: 400, fixedSize: 86 }, 86, 86],
])('a picture of %d by %d within %j is drawn at %d by %d', (width, height, limits, shownWidth, shownHeight) => {
  expect(getPictureSize({ width, height }, limits)).toEqual({ width: shownWidth, height: shownHeight });
});

test('a picture that fails is asked for five times more, three seconds apart', async () => {
  jest.useFakeTimers();
  const { result } = await renderHook(useRetries);
  const fail = () => act(() => result.current.onError());
  const pass = (time: number) => act(() => jest.advanceTimersByTime(time));
  for (let tries = 0; tries < 5; tries++) {
    await fail();
    await pass(2900);
    expect(result.current.tries).toBe(tries);
    await pass(100);
    expect(result.current).toMatchObject({ tries: tries + 1, isGivenUp: false });
  }
  await fail();
  expect(result.current.isGivenUp).toBe(true);
});
