import { render, screen } from '@testing-library/react-native';
import { openApplication } from '~/testing/openApplication';
import { PvGqlFeedList } from '.';

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  application = await openApplication();
});
afterAll(() => application.close());

test.each([
  ['null is an empty list', { data: { list: null } }, 'Nothing here'],
  ['a refusal is none', { error: new Error('refused') }, 'An error has occurred'],
])('%s', async (_, answer, text) => {
  const doNothing = jest.fn();
  const query = { loading: false, fetchMore: doNothing, refetch: doNothing, updateQuery: doNothing };
  const pager = () => ({ ...query, ...answer, subscribeToMore: () => doNothing });
  const noDataText = { title: 'Nothing here' };
  await render(<PvGqlFeedList pager={pager} params={{}} noDataText={noDataText} renderItem={() => null} />);
  expect(await screen.findByText(text)).toBeOnTheScreen();
});
