import { act, renderHook } from '@testing-library/react-native';
import { readList } from '~/core/storage';

jest.mock('~/core/storage', () => ({ ...jest.requireActual('~/core/storage'), readList: jest.fn() }));

test('a picture drawn before the remembered proportions are read still gets them', async () => {
  let answer = (_: [string, number][]) => {};
  const reading = new Promise<[string, number][]>((resolve) => {
    answer = resolve;
  });
  jest.mocked(readList).mockReturnValue(reading);
  const { usePictureRatio } = await import('./pictureRatios');
  const { result } = await renderHook(() => usePictureRatio('wide'));
  expect(result.current.ratio).toBe(1);
  await act(async () => answer([['wide', 1.5]]));
  expect(result.current.ratio).toBe(1.5);
  await act(() => result.current.learn({ width: 200, height: 100 }));
  expect(result.current.ratio).toBe(2);
});
