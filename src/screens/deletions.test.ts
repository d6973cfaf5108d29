import { renderHook } from '@testing-library/react-native';
import { showToast } from '~/components/alerts';
import { getBuildingDay } from '~/core/dates';
import {
  GetForumListDocument,
  GetKesuListDocument,
  GetListOfVisitsDocument,
  GetListOfVmVisitsDocument,
} from '~/graphql';
import { postAcomment } from '~/server/commentsService';
import { ApolloClient } from '~/server/graphql';
import { removeManager } from '~/server/managerService';
import { createConversation, readThread, removeMessage } from '~/server/messengerService';
import { channel, Meteor } from '~/server/meteor';
import type { CollectionName } from '~/server/meteor/documents';
import { deleteActuPost } from '~/server/newsService';
import { removeOccupant } from '~/server/occupantService';
import { readNewest } from '~/server/pagedPublications';
import { openApplication } from '~/testing/openApplication';
import { deleteAds } from './Classifieds/classifiedsService';
import { deleteEmergencyContact } from './CompaniesDirectory/directoryService';
import type { ForumPost } from './Forum/forumRules';
import { deleteForum, forumService } from './Forum/forumService';
import { useForumComments } from './Forum/useForumComments';
import { deleteVisit } from './Guest/visitDeletion';
import { getVisitDays } from './Guest/visitRules';
import { deleteComment, deletePost } from './Kesu/kesuService';
import { deleteVisit as deleteVisitorDay } from './VisitorManagement/detail/visitDeletion';
import { processEvents } from './VisitorManagement/visitOccurrences';
import { removeCreditCard, removePaymentMethod } from './Wallet/walletService';

jest.mock('~/components/alerts', () => ({ ...jest.requireActual('~/components/alerts'), showToast: jest.fn() }));

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  application = await openApplication();
});
afterAll(() => application.close());

/** The server does what it is asked next, and the answer gets lost. */
const loseAnswer = () => {
  const { Client } = ApolloClient;
  const [mutate, call] = [Client.mutate.bind(Client), Meteor.call.bind(Meteor)];
  const spies = [
    jest.spyOn(Client, 'mutate').mockImplementationOnce(async (options) => {
      await mutate(options);
      throw new TypeError('Failed to fetch');
    }),
    jest.spyOn(Meteor, 'call').mockImplementationOnce(async (...request) => {
      await call(...request);
      Meteor.reconnect();
      throw new Error('Disconnected');
    }),
  ];
  return () => {
    for (const spy of spies) spy.mockRestore();
  };
};

type List<Thing> = (condoId: string) => Promise<readonly (Thing | null)[] | null | undefined>;

/** Finds such a thing in one of the user's buildings, and gives what deletes it. */
const deletionOf =
  <Thing>(list: List<Thing>, remove: (thing: Thing, condoId: string) => Promise<unknown>) =>
  async () => {
    for (const condoId of Meteor.user.condos ?? []) {
      const thing = (await list(condoId).catch(() => []))?.[0];
      if (thing) return () => remove(thing, condoId);
    }
    throw new Error('There is nothing to delete');
  };

const today = getBuildingDay();
const [year = 0, month = 0] = today.split('-').map(Number);
const fetchPolicy = 'no-cache';
const listNewest =
  (collection: CollectionName, subscription: string): List<{ _id: string }> =>
  (condoId) =>
    readNewest(collection, { subscription, condoId, pageSize: 5 });

const listForum = async (condoId: string) => {
  const variables = { condoId, withCount: false, withPinned: false };
  const { data } = await ApolloClient.Client.query({ query: GetForumListDocument, variables, fetchPolicy });
  return data?.list?.page?.items;
};
const listFeed = async (condoId: string) => {
  const variables = { condoId, searchBy: { tags: null } };
  const { data } = await ApolloClient.Client.query({ query: GetKesuListDocument, variables, fetchPolicy });
  return data?.list?.page?.items;
};

const listPeople =
  (userType: string): List<{ _id: string }> =>
  (condoId) => {
    const search = { condoId, pageNumber: 0, id: 1, filterCriteria: { activeList: true, userType, searchText: '' } };
    return Meteor.readPublication('manager-user-list', [search], () => {
      const people = Meteor.collection('users').find().fetch();
      return people.filter(
        ({ _id, role, condos }) => _id !== Meteor.userId && role === userType && condos?.includes(condoId),
      );
    });
  };
const removePerson =
  (remove: (userId: string, condoId: string) => Promise<unknown>) =>
  ({ _id }: { _id: string }, condoId: string) =>
    remove(_id, condoId);

test.each([
  ['an ad', 'manager', deletionOf(listNewest('ClassifiedsAds', 'ads-feed'), ({ _id }) => deleteAds(_id))],
  ['news', 'manager', deletionOf(listNewest('ActuPosts', 'information-feed'), ({ _id }) => deleteActuPost(_id))],
  [
    'an event',
    'manager',
    deletionOf(
      (condoId) =>
        Meteor.readPublication('monthly-events', [year, month, condoId], () =>
          Meteor.collection('events').find().fetch(),
        ),
      ({ _id }) => deleteActuPost(_id),
    ),
  ],
  ['a forum post', 'manager', deletionOf(listForum, ({ _id }) => deleteForum(_id))],
  [
    'a comment of the forum',
    'manager',
    deletionOf(
      async (condoId) => {
        const [post] = (await listForum(condoId)) ?? [];
        if (!post) return [];
        const reply = { postId: post._id, comment: 'Same here', commentDate: 0, filesId: [] };
        const commentId = await forumService.createForumReply(reply, condoId);
        const { result, unmount } = await renderHook(() => useForumComments(post as ForumPost));
        await unmount();
        return [{ commentId, result }];
      },
      ({ commentId, result }) => result.current.deleteReply(commentId),
    ),
  ],
  ['a post of the feed', 'manager', deletionOf(listFeed, ({ _id }, condoId) => deletePost(_id, condoId, false))],
  [
    'a comment of the feed',
    'manager',
    deletionOf(
      async (condoId) => {
        const [post] = (await listFeed(condoId)) ?? [];
        const { data } = await postAcomment('kesu', condoId, post?._id ?? '', 'Same here');
        return [data?.addComment ?? null];
      },
      ({ _id }) => deleteComment(_id),
    ),
  ],
  [
    'a message',
    'occupant',
    deletionOf(
      async (condoId) => {
        const conversationId = await createConversation(condoId, [Meteor.userId ?? ''], 'Note to self');
        return (await readThread(conversationId)).map(({ _id }) => ({ _id, conversationId }));
      },
      ({ _id, conversationId }) => removeMessage(_id, conversationId),
    ),
  ],
  [
    'one day of a guest’s visits',
    'occupant',
    deletionOf(
      async (condoId) => {
        const variables = { condoId, year, month };
        const { data } = await ApolloClient.Client.query({ query: GetListOfVisitsDocument, variables, fetchPolicy });
        const visits = (data?.getListOfVisits?.items ?? []).flatMap((visit) => (visit?.recurrence ? visit : []));
        return getVisitDays(visits, today);
      },
      (visit) => deleteVisit(visit, true),
    ),
  ],
  [
    'one day of a visitor’s visits',
    'manager',
    deletionOf(
      async (condoId) => {
        const variables = { condoId, year, month };
        const { data } = await ApolloClient.Client.query({ query: GetListOfVmVisitsDocument, variables, fetchPolicy });
        const views = (data?.calendar?.items ?? []).filter(({ visit }) => visit?.recurrence);
        return (await processEvents(views, today.slice(0, 7))).filter(({ date }) => date >= today);
      },
      (visit) => deleteVisitorDay(visit, { label: '', target: 'current' }),
    ),
  ],
  [
    'a useful contact',
    'manager',
    deletionOf(
      (condoId) =>
        Meteor.readPublication('emergencyContacts', [condoId], () =>
          Meteor.collection('emergencyContact').find({ 'condos.id': condoId }).fetch(),
        ),
      ({ _id }, condoId) => deleteEmergencyContact(condoId, _id),
    ),
  ],
  [
    'a means of payment',
    'occupant',
    deletionOf(
      (condoId) =>
        Meteor.readPublication(channel.gePayzenAlias, [condoId], () =>
          Meteor.collection('usersPayzen').find({ condoId }).fetch(),
        ),
      (method) => removePaymentMethod(method),
    ),
  ],
  [
    'a card',
    'everything',
    deletionOf(
      () => Meteor.readPublication(channel.creditCard, [], () => Meteor.collection('usersCreditCard').find().fetch()),
      ({ _id }) => removeCreditCard(_id),
    ),
  ],
  ['an occupant’s place in a building', 'manager', deletionOf(listPeople('occupant'), removePerson(removeOccupant))],
  ['a manager’s place in a building', 'manager', deletionOf(listPeople('manager'), removePerson(removeManager))],
])('%s is deleted though the answer gets lost, and isn’t missed when it is deleted again', async (_, user, find) => {
  await application.signIn(`${user}@brightlane.test`);
  const remove = await find();
  const restore = loseAnswer();
  await remove();
  restore();
  await remove();
  expect(showToast).not.toHaveBeenCalled();
});
