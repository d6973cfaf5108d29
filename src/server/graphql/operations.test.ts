import { CombinedGraphQLErrors } from '@apollo/client';
import { type DocumentNode, Kind } from 'graphql';
import * as graphql from '~/graphql';
import { startBuilding } from '../../../building-server/startBuilding.cjs';
import { openApplication } from './testing/application';
import { joiningOperations, type Operation, operationsOf } from './testing/operations';

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  application = await openApplication(await startBuilding());
});
afterAll(() => application.close());

const operationIn = ({ definitions: [definition] }: DocumentNode) => {
  if (definition?.kind !== Kind.OPERATION_DEFINITION) throw new Error('Not an operation');
  return { name: definition.name?.value ?? '', isMutation: definition.operation === 'mutation' };
};

const send = ({ document, variables }: Operation) => {
  const { Client } = application.ApolloClient;
  return operationIn(document).isMutation
    ? Client.mutate({ mutation: document, variables })
    : Client.query({ query: document, variables });
};

const isEmpty = (value: unknown): boolean => {
  if (value === null || (Array.isArray(value) && value.length === 0)) return true;
  const page = typeof value === 'object' && 'page' in value ? value.page : undefined;
  return typeof page === 'object' && page !== null && 'items' in page && isEmpty(page.items);
};

/** Refusals that are the right answer: what the building can't do yet, and a link that was never sent. */
const expectedCodes = ['NOT_READY', 'token_not_found'];

/** Runs one after the other; gives the names of those that answer nothing. */
const runAll = async (operations: Operation[]) => {
  const empty: string[] = [];
  for (const operation of operations) {
    const { name } = operationIn(operation.document);
    try {
      const { data } = await send(operation);
      if (Object.values(data ?? {}).every(isEmpty)) empty.push(name);
    } catch (error) {
      const codes = CombinedGraphQLErrors.is(error) ? error.errors.map(({ extensions }) => extensions?.code) : [];
      if (!codes.some((code) => expectedCodes.includes(String(code)))) throw new Error(`${name}: ${error}`);
      empty.push(name);
    }
  }
  return empty;
};

const findKnown = async () => {
  const { Client } = application.ApolloClient;
  const { Meteor } = application;
  const { _id: userId = '', condos: [condoId = ''] = [] } = Meteor.user;
  const people = await Client.query({
    query: graphql.GetUserListDocument,
    variables: { condoId, excludeBy: {}, searchBy: { role: 'occupant' } },
  });
  const roles = await Client.query({
    query: graphql.GetRoleListDocument,
    variables: { searchBy: { type: 'occupant' } },
  });
  const posts = await Client.mutate({
    mutation: graphql.CreateForumPostDocument,
    variables: { condoList: [condoId, condoId], post: { message: 'Lunch?' }, poll: { inputs: ['Yes', 'No'] } },
  });
  const [postId = '', pollId = ''] = posts.data?.createForumPost?.map(({ _id }) => _id) ?? [];
  const comment = await Client.mutate({
    mutation: graphql.AddCommentDocument,
    variables: { module: 'kesu', postId, text: 'Yes!', condoId },
  });
  return {
    condoId,
    userId,
    companyId: 'company-1',
    colleagueId: people.data?.list?.page?.items?.[0]?._id ?? '',
    roleId: roles.data?.getRoleList?.[0]?._id ?? '',
    postId,
    pollId,
    commentId: comment.data?.addComment?._id ?? '',
  };
};

test('every query and mutation runs with the variables that the screens send', async () => {
  const said = ['warn' as const, 'error' as const].map((level) => jest.spyOn(console, level).mockReturnValue());
  await application.signIn('manager@brightlane.test');
  const operations = operationsOf(await findKnown());
  const empty = await runAll(operations);

  await application.Meteor.logout();
  await application.signIn('newcomer@brightlane.test');
  const { data } = await application.ApolloClient.Client.query({
    query: graphql.GetBuildingsForSignupDomainsDocument,
    variables: { currentSubDomain: '' },
  });
  const { _id = '', companies } = data?.getBuildingsForSignupDomains?.[0] ?? {};
  const joining = joiningOperations(_id, companies?.[0]?._id ?? '');
  expect(await runAll(joining)).toEqual([]);

  const ran = [...operations, ...joining].map(({ document }) => operationIn(document).name);
  const all = Object.entries(graphql).flatMap(([name, value]) =>
    name.endsWith('Document') && 'kind' in value ? operationIn(value as DocumentNode).name : [],
  );
  expect(all.filter((name) => !ran.includes(name))).toEqual(['NewForumPostSub']);
  // The client's cache complains of answers that lack fields or overwrite what another query has read.
  const complaints = said
    .flatMap(({ mock }) => mock.calls)
    .filter(([text]) => !`${text}`.startsWith('[GraphQL error]'));
  expect(complaints).toEqual([]);
  for (const spy of said) spy.mockRestore();
  console.info(`${empty.length} of ${all.length} operations still answer nothing: ${empty.join(' ')}`);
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
  await new Promise((resolve) => setTimeout(resolve, 500));
  expect(changes).toEqual(['Cake!', `removed ${_id}`]);
  subscription.unsubscribe();
});
