import { act, render, screen } from '@testing-library/react-native';
import { MessageTime } from './MessageTime';

test('the time of a message passes while its reader looks on', async () => {
  jest.useFakeTimers({ now: new Date('2026-06-10T08:00:20Z') });
  await render(<MessageTime date={new Date('2026-06-10T08:00:10Z')} />);
  expect(screen.getByText('a few seconds ago')).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(5 * 60_000));
  expect(screen.getByText('5 minutes ago')).toBeTruthy();
});
