import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { notFoundWithLoader, userReconectionLoader } from './wrappers';

interface Props {
  post?: string;
  users?: Record<string, object>;
}

const Post = ({ post = 'by somebody' }: Props) => <Text>{post}</Text>;
const wait = (time: number) => act(() => jest.advanceTimersByTime(time));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a document has two seconds to arrive, and may still come later', async () => {
  const Guarded = notFoundWithLoader<Props>(({ post }) => !post)(Post);
  await render(<Guarded />);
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
  await screen.rerender(<Guarded users={{ zoe: {} }} />); // the author may be on the way again
  expect(screen.queryByText('by somebody')).toBeNull();
  await wait(2100);
  expect(screen.getByText('by somebody')).toBeTruthy();
});
