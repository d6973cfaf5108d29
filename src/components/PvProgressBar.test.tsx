import { act, render, screen } from '@testing-library/react-native';
import { increaseProgress, loadStore } from '~/core/state';
import { PvProgressBar } from './PvProgressBar';

const report = (...progress: Parameters<typeof increaseProgress>) =>
  act(() => void loadStore().dispatch(increaseProgress(...progress)));
const pass = (time: number) => act(() => jest.advanceTimersByTime(time));

beforeEach(() => {
  jest.useFakeTimers();
});

test('the banner follows an upload, then says for a while that the server works on it', async () => {
  await render(<PvProgressBar />);
  expect(screen.toJSON()).toBeNull();
  await report(45, true, 'image/png');
  expect(screen.getByRole('progressbar')).toHaveProp('aria-valuenow', 45);
  await report(1, false, 'image/png');
  await report(0.2, true, 'video/mp4'); // another one is still on the way
  await pass(5000);
  expect(screen.getByRole('progressbar')).toBeOnTheScreen();
  await report(1, false, 'video/mp4');
  await pass(2000);
  expect(screen.getByText('Your video is being processed')).toBeOnTheScreen();
  await pass(8000);
  expect(screen.toJSON()).toBeNull();
});

test('a file too small for a report shows nothing', async () => {
  await render(<PvProgressBar />);
  await report(1, false, 'image/png');
  await pass(3000);
  expect(screen.toJSON()).toBeNull();
});
