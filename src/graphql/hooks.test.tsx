/*
 * Tests the query and lazy query hooks against a real Apollo client whose link is under the test's
 * control. Each request is recorded with a subject, and nothing is answered until the test sends a
 * result by the request's index. That makes it possible to check what happens before an answer, to
 * answer out of order and to answer after unmounting.
 */
import { ApolloClient, ApolloLink, gql, InMemoryCache, type TypedDocumentNode } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Subject } from 'rxjs';
import { hookOfLazyQuery, hookOfQuery } from './hooks';

type Floor = { floor: { _id: string; name: string } };
const document: TypedDocumentNode<Floor, { building: string; level?: number }> = gql`
  query Floor($building: ID!, $level: Int) {
    floor(building: $building, level: $level) {
      _id
      name
    }
  }
`;
const useFloorQuery = hookOfQuery(document);
const useFloorLazyQuery = hookOfLazyQuery(document);

/**
 * `__typename` and `_id` form the cache's key for the object. Since the name serves as the id,
 * 'Ground' and 'Roof' are two separate entries.
 */
const floor = (name: string) => ({ floor: { __typename: 'Floor', _id: name, name } });

/**
 * Each call builds a new client with an empty cache, so no answer carries over from one test to
 * the next.
 */
const open = () => {
  const asked: { variables: object; answers: Subject<ApolloLink.Result> }[] = [];
  const link = new ApolloLink(({ variables }) => {
    const answers = new Subject<ApolloLink.Result>();
    asked.push({ variables, answers });
    return answers;
  });
  const client = new ApolloClient({ cache: new InMemoryCache(), link });
  const wrapper = ({ children }: PropsWithChildren) => <ApolloProvider client={client}>{children}</ApolloProvider>;
  // Sends the result and ends the request inside `act`, so that the updates it causes are done
  // when the promise resolves. An index without a request does nothing, and the expectations that
  // follow then fail.
  const answer = (index: number, result: ApolloLink.Result) =>
    act(async () => {
      asked[index]?.answers.next(result);
      asked[index]?.answers.complete();
    });
  return { asked, client, wrapper, answer };
};

test('the completion callback gets the answer, and again what a cache write changes', async () => {
  const { answer, client, wrapper } = open();
  const onCompleted = jest.fn();
  const variables = { building: 'a' };
  await renderHook(() => useFloorQuery({ variables, onCompleted }), { wrapper });
  expect(onCompleted).not.toHaveBeenCalled();
  await answer(0, { data: floor('Ground') });
  await act(async () => {
    // Points the same query and variables at another floor without a request, so a second call of
    // the callback can only come from the cache.
    client.writeQuery({ query: document, variables, data: floor('Roof') as Floor });
  });
  expect(onCompleted.mock.calls.map(([data]) => data.floor.name)).toEqual(['Ground', 'Roof']);
});

test('the error callback gets a failure, once', async () => {
  const { answer, wrapper } = open();
  const onError = jest.fn();
  const onCompleted = jest.fn();
  const hook = await renderHook(() => useFloorQuery({ variables: { building: 'a' }, onError, onCompleted }), {
    wrapper,
  });
  await answer(0, { errors: [{ message: 'No such building' }] });
  // Renders again with the failure still in place; a callback tied to rendering and not to a new
  // failure would be called twice.
  await hook.rerender(undefined);
  expect(onError.mock.calls.map(([error]) => error.message)).toEqual(['No such building']);
  expect(onCompleted).not.toHaveBeenCalled();
});

test('two runs at once each get their own answer, with the variables of the hook and of the run', async () => {
  const { answer, asked, wrapper } = open();
  const { result } = await renderHook(() => useFloorLazyQuery({ variables: { building: 'a' } }), { wrapper });
  const [run] = result.current;
  // The starting value is there for the compiler, which can't tell that the callback in `act`
  // assigns the variable before it is read.
  let first: Promise<unknown> = Promise.resolve();
  let second: Promise<unknown> = Promise.resolve();
  await act(async () => {
    first = run({ variables: { level: 1 } });
    second = run({ variables: { level: 2 } });
  });
  // `building` comes from the hook and `level` from the run, and both requests went out: the
  // second neither replaced nor cancelled the first.
  expect(asked.map(({ variables }) => variables)).toEqual([
    { building: 'a', level: 1 },
    { building: 'a', level: 2 },
  ]);
  // Answered in reverse order, so a hook that gave each run the latest or the first answer to
  // arrive would fail below.
  await answer(1, { data: floor('Second') });
  await answer(0, { data: floor('First') });
  expect(await first).toMatchObject({ data: floor('First') });
  expect(await second).toMatchObject({ data: floor('Second') });
});

test('a run resolves with its failure, and with its answer after the screen has closed', async () => {
  const { answer, wrapper } = open();
  const { result, unmount } = await renderHook(() => useFloorLazyQuery(), { wrapper });
  const [run] = result.current;
  let failed: Promise<unknown> = Promise.resolve();
  await act(async () => {
    failed = run({ variables: { building: 'none' } });
  });
  await answer(0, { errors: [{ message: 'No such building' }] });
  // The promise resolves with an `error` member. If it rejected, this `await` would throw and the
  // test would fail.
  expect(await failed).toMatchObject({ error: { message: 'No such building' } });

  let left: Promise<unknown> = Promise.resolve();
  await act(async () => {
    left = run({ variables: { building: 'a' } });
  });
  // The request is still open at this point. It has index 1 because the failed run above was
  // request 0.
  await unmount();
  await answer(1, { data: floor('Ground') });
  expect(await left).toMatchObject({ data: floor('Ground') });
});
