/*
 * Drives the application's one Apollo client against a server that the tests can stop and start,
 * and checks what is batched, sent again, kept in the cache or dropped from it. The tests share
 * one opened application, so each signs in first and takes back its spies and subscriptions.
 * Requests are observed at the global `fetch`, below all links, so repeated attempts are seen too.
 */
import {
  CreateForumPostDocument,
  DataFromQrCodeDocument,
  EmailNotificationSettingsDocument,
  GetForumListDocument,
  GetHidCardNumberDocument,
  MyFavoritesDocument,
  NewForumPostSubDocument,
  UserReportedContentDocument,
} from '~/graphql';
import { openApplication } from '~/testing/openApplication';
import { VaubanHasEnoughIdentifiers } from '../oneShotQueries';

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  application = await openApplication();
});
afterAll(() => application.close());

const occupant = 'occupant@brightlane.test';
const manager = 'manager@brightlane.test';
const myPosts = { withCount: true, withPinned: false, searchBy: { onlyMine: true } };

/**
 * A function, because the building is known only after a login: a constant would be worked out
 * before `application` exists.
 */
const newPost = (message: string) => ({
  mutation: CreateForumPostDocument,
  variables: { condoList: [application.Meteor.user.condos?.[0] ?? ''], post: { message } },
});

/** The operations of each request made meanwhile. */
const watchRequests = () => {
  const spy = jest.spyOn(globalThis, 'fetch');
  // The spy lets requests through. Each body is an array of operations, so `requests()[0][1]` is
  // the second operation of the first request. Read it before `stop`, which drops the recorded
  // calls.
  const requests = (): Record<string, unknown>[][] =>
    spy.mock.calls.map(([, options]) => JSON.parse(String(options?.body)));
  return { requests, stop: () => spy.mockRestore() };
};

/**
 * Has no limit of its own: a condition that never comes true ends with the timeout of the test.
 */
const waitUntil = async (isTrue: () => boolean) => {
  while (!isTrue()) await new Promise((resolve) => setTimeout(resolve, 20));
};

test('queries asked together leave in one request, with the login', async () => {
  await application.signIn(occupant);
  const { Client } = application.ApolloClient;
  const { requests, stop } = watchRequests();
  const answers = await Promise.all([
    Client.query({ query: MyFavoritesDocument }),
    Client.query({ query: UserReportedContentDocument }),
  ]);
  expect(answers.map(({ data }) => data?.query)).toEqual([[], []]);
  // The comparison covers the whole operation, so an added `extensions` field would fail it; the
  // client turns off `enhancedClientAwareness`, which would send one.
  const sent = { query: expect.any(String), variables: {} };
  expect(requests()).toEqual([
    [
      { ...sent, operationName: 'myFavorites' },
      { ...sent, operationName: 'userReportedContent' },
    ],
  ]);
  stop();
});

test('a query waits for a server that is away; what does something is sent once, and its failure told', async () => {
  await application.signIn(occupant);
  const { Client } = application.ApolloClient;
  const silent = jest.spyOn(console, 'warn').mockReturnValue();
  await application.building.stop();
  const { requests, stop } = watchRequests();
  // Not awaited, since it can't end before the server is back. `network-only` keeps the cache from
  // answering it.
  const answer = Client.query({ query: GetForumListDocument, variables: myPosts, fetchPolicy: 'network-only' });
  await expect(Client.mutate(newPost('Sent once'))).rejects.toThrow();
  await expect(Client.query({ query: DataFromQrCodeDocument, variables: { code: 'desk' } })).rejects.toThrow();
  const phone = { condoId: 'house', deviceId: 'phone' };
  await expect(Client.query({ query: GetHidCardNumberDocument, variables: phone })).rejects.toThrow();
  // Only the forum list counts. The mutation and the two acting queries fail in the retry link
  // before it counts anything, and so reject at once.
  expect(application.ApolloClient.unanswered.value).toBe(1);
  // The waiting query needs no push from here: its next attempt comes by timer, after a third
  // failure for instance within 3 seconds.
  await application.building.start();
  const messages = (await answer).data?.list?.page?.items?.map(({ message }) => message);
  expect(messages).not.toContain('Sent once');
  expect(application.ApolloClient.unanswered.value).toBe(0);
  const sent = requests().flatMap((operations) => operations.map(({ operationName }) => operationName));
  const sentOnce = ['createForumPost', 'dataFromQrCode', 'getHidCardNumber'];
  // Equal arrays mean that each of the three names was sent exactly once, and in this order. The
  // forum list is left out, as the number of its attempts varies.
  expect(sent.filter((name) => sentOnce.includes(String(name)))).toEqual(sentOnce);
  stop();
  silent.mockRestore();
});

test('a query whose answer got lost while the phone slept is asked again with the next connection', async () => {
  await application.signIn(occupant);
  const fetch = jest.spyOn(globalThis, 'fetch').mockImplementationOnce(() => new Promise(() => {}));
  const answer = application.ApolloClient.Client.query({ query: MyFavoritesDocument, fetchPolicy: 'network-only' });
  // The request must be out before the link is reset. Otherwise the query could start on the new
  // transport, and the `fetch` that never answers would swallow that attempt instead.
  await waitUntil(() => fetch.mock.calls.length === 1);
  await application.ApolloClient.resetLink();
  expect((await answer).data).toEqual({ query: [] });
  fetch.mockRestore();
});

test('the badges left for a booking are counted anew each time', async () => {
  await application.signIn(occupant);
  const { Meteor } = application;
  const people = { condoId: Meteor.user.condos?.[0] ?? '', userIds: [Meteor.userId ?? ''] };
  const { requests, stop } = watchRequests();
  // One after the other on purpose: asked together, both could leave in a single request, and the
  // count of 2 would no longer show that the cache was passed over.
  for (const _ of ['opened', 'opened again']) await VaubanHasEnoughIdentifiers(people);
  expect(requests()).toHaveLength(2);
  stop();
});

test('open lists live on after a change of user, and show nothing of the one before', async () => {
  await application.signIn(occupant);
  const { Client } = application.ApolloClient;
  const condoId = application.Meteor.user.condos?.[0] ?? '';
  const variables = { condoId };
  const seen: (string | undefined)[] = [];
  const list = Client.watchQuery({ query: EmailNotificationSettingsDocument, variables }).subscribe(({ data }) => {
    seen.push(data?.emailNotificationSettings?._id);
  });
  await waitUntil(() => seen.at(-1) !== undefined);
  const ofOccupant = seen.at(-1);

  await application.Meteor.logout();
  await application.signIn(manager);
  // After the reset the list may report no data for a while, so `undefined` is passed over as well
  // as the former user's id.
  await waitUntil(() => ![undefined, ofOccupant].includes(seen.at(-1)));
  expect(JSON.stringify(Client.extract())).not.toContain(`${ofOccupant}`);
  list.unsubscribe();
});

test('someone who is only back keeps the cache, open lists are asked again, and live changes go on', async () => {
  await application.signIn(occupant);
  const { Client } = application.ApolloClient;
  await Client.query({ query: MyFavoritesDocument });
  const counts: (number | null | undefined)[] = [];
  const list = Client.watchQuery({ query: GetForumListDocument, variables: myPosts }).subscribe(({ data }) => {
    counts.push(data?.list?.count);
  });
  const live: unknown[] = [];
  const changes = Client.subscribe({
    query: NewForumPostSubDocument,
    variables: { condoId: application.Meteor.user.condos ?? [] },
  }).subscribe(({ data }) => live.push(data?.item?.added?.message));
  await waitUntil(() => typeof counts.at(-1) === 'number');
  const before = counts.at(-1) ?? 0;
  await Client.mutate(newPost('While away'));

  await application.ApolloClient.resetLink();
  expect(Client.readQuery({ query: MyFavoritesDocument })).toEqual({ query: [] });
  // Has to come before the posts below: the wait is for exactly one more, say 3 after 2, and
  // further posts of the same user could carry the count past it.
  await waitUntil(() => counts.at(-1) === before + 1);
  // The subscription moves to the new transport without saying when it is ready, and a post
  // published earlier may be missed. So posts are repeated until one arrives, and their number is
  // open.
  while (!live.includes('Back again')) await Client.mutate(newPost('Back again'));
  list.unsubscribe();
  changes.unsubscribe();
});
