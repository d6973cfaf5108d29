import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Loaded } from './Loaded';

const retry = jest.fn(async () => undefined);
const load = (state: object) => ({ data: undefined, isLoading: false, hasFailed: false, retry, ...state });
const query = (state: object) => ({ data: undefined, refetch: retry, ...state });
const publication = (state: object = {}) => ({ isLoading: false, hasFailed: false, retry, ...state });
const error = new Error('refused');

const faces = { loading: 'Loading', failure: 'An error has occurred', empty: 'Nothing', content: 'Content' };

test.each<[string, Parameters<typeof Loaded>[0]['from'], keyof typeof faces]>([
  ['a first load', load({ isLoading: true }), 'loading'],
  ['a failed load', load({ hasFailed: true }), 'failure'],
  ['data', load({ data: ['desk'] }), 'content'],
  ['an empty list', load({ data: [] }), 'empty'],
  ['no answer to show', load({ data: null }), 'empty'],
  ['data that are being renewed', load({ data: ['desk'], isLoading: true }), 'content'],
  ['data that could not be renewed', load({ data: ['desk'], hasFailed: true }), 'content'],
  ['data of the former building', load({ data: ['desk'], isLoading: true, isOutdated: true }), 'loading'],
  ['a query under way', query({}), 'loading'],
  ['a failed query', query({ error }), 'failure'],
  ['an answered query', query({ data: { desks: [] } }), 'content'],
  ['a publication under way', publication({ isLoading: true }), 'loading'],
  ['a publication that is there', publication(), 'content'],
  ['a source that still loads', [publication(), query({})], 'loading'],
  ['a source that has failed', [publication({ isLoading: true }), query({ error })], 'failure'],
])('%s', async (_, from, face) => {
  await render(
    <Loaded from={from} empty={<Text>{faces.empty}</Text>} loading={<Text>{faces.loading}</Text>}>
      <Text>{faces.content}</Text>
    </Loaded>,
  );
  const shown = Object.values(faces).filter((text) => screen.queryByText(text));
  expect(shown).toEqual([faces[face]]);
});

test('another try asks for what has failed only, and the content gets the data of each source', async () => {
  const other = jest.fn();
  const people = { ...load({ data: ['Ada'] }), retry: other };
  const { rerender } = await render(<Loaded from={[people, query({ error })]}>{null}</Loaded>);
  await fireEvent.press(screen.getByText('Retry'));
  expect([retry.mock.calls.length, other.mock.calls.length]).toEqual([1, 0]);
  const rooms = { ...query({}), data: { count: 7 } };
  await rerender(<Loaded from={[people, rooms]}>{([names, { count }]) => <Text>{`${names} ${count}`}</Text>}</Loaded>);
  expect(screen.getByText('Ada 7')).toBeTruthy();
});
