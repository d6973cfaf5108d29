/*
 * Checks the timing of the two loader wrappers with fake timers: one waits for a document before
 * showing the not-found page, the other waits for a user before showing the screen anyway. Each
 * test looks shortly before and after the two-second limit, or changes the props once the screen
 * is drawn.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text, TextInput } from 'react-native';
import { notFoundWithLoader, userReconectionLoader } from './wrappers';

interface Props {
  post?: string;
  users?: Record<string, object>;
}

const Post = ({ post = 'by somebody' }: Props) => <Text>{post}</Text>;
/**
 * Inside `act`, so that the state change made by the timer is drawn before the next check.
 */
const wait = (time: number) => act(() => jest.advanceTimersByTime(time));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a document has two seconds to arrive, and may still come later', async () => {
  const Guarded = notFoundWithLoader<Props>(({ post }) => !post)(Post);
  await render(<Guarded />);
  // 1900 ms is still within the limit; the next 200 make 2100, just past it.
  await wait(1900);
  expect(screen.queryByRole('heading')).toBeNull();
  await wait(200);
  expect(screen.getByRole('heading', { name: 'Not found' })).toBeTruthy();
  await screen.rerender(<Guarded post="Lift maintenance" />);
  expect(screen.getByText('Lift maintenance')).toBeTruthy();
});

test('a screen waits two seconds for its author, then shows without', async () => {
  const Guarded = userReconectionLoader<Props>(() => 'ada')(Post);
  await render(<Guarded users={{}} />);
  await wait(1900);
  expect(screen.queryByText('by somebody')).toBeNull();
  await wait(200);
  expect(screen.getByText('by somebody')).toBeTruthy();
});

// In the first case the author is missing and the time limit draws the screen; in the second the
// author is there, so it is drawn without waiting.
test.each([
  ['has left before it opened', {}, 2100],
  ['leaves while it is read', { ada: {} }, 0],
])('what is written on a screen stays when somebody else comes and its author %s', async (_, users, time) => {
  const Guarded = userReconectionLoader<Props>(() => 'ada')(() => <TextInput aria-label="Comment" />);
  await render(<Guarded users={users} />);
  await wait(time);
  const field = screen.getByLabelText('Comment');
  await screen.rerender(<Guarded users={{ zoe: {} }} />);
  // The same instance, not merely an equal field: a remount would lose what was typed.
  expect(screen.queryByLabelText('Comment')).toBe(field);
});
