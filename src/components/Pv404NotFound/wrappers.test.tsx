import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { notFoundWithLoader, userReconectionLoader } from './wrappers';

const pass = (time: number) => act(() => jest.advanceTimersByTime(time));
beforeEach(() => {
  jest.useFakeTimers();
});

test('a missing document gets two seconds before the page says that it is gone', async () => {
  const Post = notFoundWithLoader((props: { post?: string }) => !props.post)(({ post }) => <Text>{post}</Text>);
  const { rerender } = await render(<Post />);
  expect(screen.queryByRole('button')).toBeNull();
  await pass(2000);
  expect(screen.getByRole('button')).toBeOnTheScreen(); // the way back
  await rerender(<Post post="Lifts" />);
  expect(screen.getByText('Lifts')).toBeOnTheScreen();
});

test('an unknown author is waited for once, then done without', async () => {
  interface Props {
    users?: Record<string, object>;
  }
  const Post = userReconectionLoader<Props>(() => 'a')(() => <Text>Lifts</Text>);
  const { rerender } = await render(<Post users={{}} />);
  expect(screen.queryByText('Lifts')).toBeNull();
  await pass(2000);
  expect(screen.getByText('Lifts')).toBeOnTheScreen();
  await rerender(<Post users={{ b: {} }} />);
  expect(screen.getByText('Lifts')).toBeOnTheScreen();
});
