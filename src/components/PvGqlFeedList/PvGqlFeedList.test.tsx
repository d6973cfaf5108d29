import { ApolloProvider } from '@apollo/client/react';
import { act, render, renderHook, screen, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { GetForumListDocument, useGetUserListQuery } from '~/graphql';
import { ApolloClient } from '~/server/graphql';
import { Meteor } from '~/server/meteor';
import { openApplication } from '~/testing/openApplication';
import { PvGqlFeedList } from '.';
import { usePagedQuery } from './usePagedQuery';

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  application = await openApplication();
});
afterAll(() => application.close());

const observable = { query: GetForumListDocument, variables: {} };

test.each([
  ['null is an empty list', { data: { list: null } }, 'Nothing here'],
  ['a refusal is none', { error: new Error('refused') }, 'An error has occurred'],
])('%s', async (_, answer, text) => {
  const doNothing = jest.fn();
  const query = { loading: false, observable, refetch: doNothing, updateQuery: doNothing };
  const pager = () => ({ ...query, ...answer, subscribeToMore: () => doNothing });
  const noDataText = { title: 'Nothing here' };
  await render(<PvGqlFeedList pager={pager} params={{}} noDataText={noDataText} renderItem={() => null} />);
  expect(await screen.findByText(text)).toBeOnTheScreen();
});

test('a search reads on while a page of the former one is late, and whatever becomes of that', async () => {
  await application.signIn('occupant@brightlane.test');
  const { Client } = ApolloClient;
  const wrapper = ({ children }: PropsWithChildren) => <ApolloProvider client={Client}>{children}</ApolloProvider>;
  const params = { condoId: Meteor.user.condos?.[0], excludeBy: {} };
  const drawn = { scrollToTop() {}, scrollToRow() {} };
  const search = (text: string) => usePagedQuery({ pager: useGetUserListQuery, params, searchBy: { text } }, drawn);
  const { result, rerender } = await renderHook(search, { initialProps: '', wrapper });
  const count = () => result.current.list?.page?.items?.length;
  await waitFor(() => expect(count()).toBe(20));

  const { promise, reject } = Promise.withResolvers<never>();
  const fetch = jest.spyOn(globalThis, 'fetch').mockReturnValueOnce(promise);
  await act(async () => void result.current.loadMore());
  expect(result.current.page).toBe('loading');
  await waitFor(() => expect(fetch).toHaveBeenCalled());
  await rerender('a');
  await waitFor(() => expect(result.current).toMatchObject({ isLoading: false, page: 'idle' }));
  await act(() => result.current.loadMore());
  await waitFor(() => expect(count()).toBe(40));
  await act(async () => reject(new Error('refused')));
  expect(result.current.page).toBe('idle');
});
