/*
 * Sends the application's queries and mutations one by one, first as a newcomer and then as a
 * manager, and collects those that are refused or answer nothing. Answers are kept by document,
 * because later operations take their variables from earlier ones, so the order of the lists
 * matters. The exported documents are then compared with what ran, so a new one can't go untried.
 * A last test follows a post through the subscription.
 */
import { type DocumentNode, Kind } from 'graphql';
import * as graphql from '~/graphql';
import { openApplication } from '~/testing/openApplication';
import { joiningOperations, type Known, type Operation, operationsOf } from './testing/operations';

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  application = await openApplication();
});
afterAll(() => application.close());

const operationIn = ({ definitions: [definition] }: DocumentNode) => {
  if (definition?.kind !== Kind.OPERATION_DEFINITION) throw new Error('Not an operation');
  return { name: definition.name?.value ?? '', isMutation: definition.operation === 'mutation' };
};

/**
 * A page without items is empty whatever stands beside it: `{ count: 3, page: { items: [] } }`
 * gives true. `0`, `''`, `false` and `{}` count as answers.
 */
const isEmpty = (value: unknown): boolean => {
  if (value === null || (Array.isArray(value) && value.length === 0)) return true;
  const page = typeof value === 'object' && 'page' in value ? value.page : undefined;
  return typeof page === 'object' && page !== null && 'items' in page && isEmpty(page.items);
};

/** What the signed-in user's operations can name, and what they have answered so far. */
const startRun = (companyId = '') => {
  // Reads the user at the time of the call, so a run is started after its login.
  const { _id: userId = '', condos = [] } = application.Meteor.user;
  const answers = new Map<DocumentNode, unknown>();
  const known: Known = {
    condoId: condos.at(-1) ?? '',
    companyId,
    userId,
    // Looked up at each call, so it sees answers that came after `startRun`. A document that
    // hasn't been answered gives `{}`, and its fields read as `undefined`.
    answerOf: (document) => (answers.get(document) ?? {}) as never,
  };
  return { known, answers };
};

/** Runs one after the other; gives the names of those that answer nothing, or why they were refused. */
const runAll = async (operations: Operation[], answers: Map<DocumentNode, unknown>) => {
  const { Client } = application.ApolloClient;
  const empty: string[] = [];
  for (const { document, getVariables, fetchPolicy } of operations) {
    const { name, isMutation } = operationIn(document);
    // Worked out only when the operation's turn comes, since it may need the answers stored just
    // before.
    const variables = getVariables();
    try {
      const { data } = await (isMutation
        ? Client.mutate({ mutation: document, variables })
        : Client.query({ query: document, variables, fetchPolicy }));
      answers.set(document, data);
      // One field with content is enough to pass. An answer without any data counts as empty,
      // because `every` is true for an empty array.
      if (Object.values(data ?? {}).every(isEmpty)) empty.push(name);
    } catch (error) {
      // A refusal doesn't end the run; it is noted as in `ValidateEmail: CombinedGraphQLErrors:
      // token_not_found`, and later operations find no answer of this one.
      empty.push(`${name}: ${error}`);
    }
  }
  return empty;
};

/** Nothing is the right answer: a link never sent, others' sensors, a manager without a rent. */
const rightlyEmpty = [
  'ValidateEmail: CombinedGraphQLErrors: token_not_found',
  'getZebreLocations',
  'getUbigreenLocations',
  'GetUsersPaymentsList',
];

test('every query and mutation is answered, with the variables that the screens send', async () => {
  const said = ['warn' as const, 'error' as const].map((level) => jest.spyOn(console, level).mockReturnValue());
  await application.signIn('newcomer@brightlane.test');
  const newcomer = startRun();
  const joining = joiningOperations(newcomer.known);
  expect(await runAll(joining, newcomer.answers)).toEqual([]);
  // Taken from the newcomer's answers, as the manager's run begins with a map of its own.
  const { getUserCompanyId } = newcomer.known.answerOf(graphql.GetUsersCompanyByCondoDocument);

  await application.Meteor.logout();
  await application.signIn('manager@brightlane.test');
  const manager = startRun(getUserCompanyId ?? '');
  const operations = operationsOf(manager.known);
  // Compares the order too: `rightlyEmpty` has to follow the sequence in which these operations
  // run.
  expect(await runAll(operations, manager.answers)).toEqual(rightlyEmpty);

  const ran = [...operations, ...joining].map(({ document }) => operationIn(document).name);
  const all = Object.entries(graphql).flatMap(([name, value]) =>
    name.endsWith('Document') && 'kind' in value ? operationIn(value as DocumentNode).name : [],
  );
  // The subscription is the one left over, as `runAll` can only query and mutate; the next test
  // opens it.
  expect(all.filter((name) => !ran.includes(name))).toEqual(['NewForumPostSub']);
  // The client's cache complains of answers that lack fields or overwrite what another query has read.
  const complaints = said
    .flatMap(({ mock }) => mock.calls)
    .filter(([text]) => !`${text}`.startsWith('[GraphQL error]'));
  // Refusals are already judged by `runAll`, so their log lines are filtered out. A `[Network
  // error]` line stays and fails the test.
  expect(complaints).toEqual([]);
  for (const spy of said) spy.mockRestore();
});

test('a post that someone publishes reaches the open list of another user, and leaves it when deleted', async () => {
  await application.signIn('occupant@brightlane.test');
  const condoId = application.Meteor.user.condos?.[0] ?? '';
  const changes: string[] = [];
  const subscription = application.ApolloClient.Client.subscribe({
    query: graphql.NewForumPostSubDocument,
    variables: { condoId: [condoId] },
  }).subscribe(({ data }) => changes.push(data?.item?.added?.message ?? `removed ${data?.item?.removed}`));

  const askAsManager = await application.signInElsewhere('manager@brightlane.test');
  const publish = 'mutation ($in: [ID!]!) { createForumPost(condoList: $in, post: { message: "Cake!" }) { _id } }';
  const created = await askAsManager(publish, { in: [condoId] });
  const { _id } = created.data.createForumPost[0];
  await askAsManager('mutation ($id: ID!) { deleteForumPost(postId: $id) }', { id: _id });
  // A fixed wait rather than one for two changes: it also leaves time for an unwanted third to
  // show up.
  await new Promise((resolve) => setTimeout(resolve, 500));
  expect(changes).toEqual(['Cake!', `removed ${_id}`]);
  subscription.unsubscribe();
});
