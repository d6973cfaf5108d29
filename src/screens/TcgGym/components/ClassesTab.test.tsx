import { act, screen } from '@testing-library/react-native';
import { openScreen } from '~/testing/openScreen';

test('whoever comes back the next morning sees that day’s classes', async () => {
  await openScreen('dizEruveroruRar.regularindex', {}, 'everything@brightlane.test');
  await screen.findByText(/^Upcoming classes \(/);
  await act(() => {
    jest.setSystemTime(new Date(Date.now() + 86_400_000).setUTCHours(6));
    return jest.advanceTimersByTimeAsync(60_000);
  });
  await screen.findByText(/^Upcoming classes \([1-9]/);
});
