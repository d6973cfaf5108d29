import { GetRequestCenterTicketListDocument } from '~/graphql';
import { openApplication } from '~/testing/openApplication';
import { postAcomment } from './commentsService';
import { ApolloClient } from './graphql';
import { createActuPost, deleteActuPost, editActuPost, markInfoAsRead } from './newsService';
import {
  createOccupantSender,
  editOccupantProfile,
  getBuildingCreditsPromoSettings,
  getOccupantCreditsForResource,
  pendingOccupantAction,
  removeOccupant,
} from './occupantService';
import {
  getGedDueAmount,
  getUserGroupsByCondoIdQuery,
  getUserGroupsByUserQuery,
  VaubanGetIdentifiersByUserIds,
  VaubanHasEnoughIdentifiers,
} from './oneShotQueries';
import {
  getCondoResources,
  getDataFromQrCode,
  getResource,
  getSensorLocations,
  setResourceAsFavorite,
} from './resourcesService';
import { buildingHasPermissions, getRoleOptions } from './rolesService';

let application: Awaited<ReturnType<typeof openApplication>>;
let findPeople: (text: string) => Promise<{ _id: string }[]>;
let condoId: string;

beforeAll(async () => {
  jest.spyOn(console, 'warn').mockReturnValue(); // the client logs what the server refuses
  application = await openApplication();
  await application.signIn('manager@brightlane.test');
  condoId = application.Meteor.user.condos?.[0] ?? '';

  const ask = await application.signInElsewhere('manager@brightlane.test');
  const people = `query ($condoId: String!, $searchBy: UserListQuery!) {
    userList(condoId: $condoId, excludeBy: {}, searchBy: $searchBy) { page { items { _id } } }
  }`;
  findPeople = async (text) => (await ask(people, { condoId, searchBy: { text } })).data.userList.page.items;
});
afterAll(() => application.close());

test('a manager invites an occupant, changes the address and takes the occupant out again', async () => {
  const [role] = (await getRoleOptions(null, [condoId], { type: 'occupant' })) ?? [];
  const occupant = {
    firstname: 'Ida',
    lastname: 'Brandt',
    email: 'ida@brightlane.test',
    phoneCode: '33',
    phoneCodeLandline: '33',
    condos: [condoId],
    roles: [role?._id],
  };
  const { Meteor } = application;
  const call = Meteor.call.bind(Meteor);
  jest.spyOn(Meteor, 'call').mockImplementationOnce(async (...request) => {
    await call(...request);
    throw new Error('Disconnected'); // the answer got lost
  });
  await createOccupantSender()(occupant);
  await expect(createOccupantSender()(occupant)).rejects.toMatchObject({ reason: 'Email already exists.' });

  const filterCriteria = { activeList: true, userType: 'occupant', searchText: 'brandt' };
  const list = Meteor.subscribe('manager-user-list', { condoId, pageNumber: 0, id: 1, filterCriteria });
  await list.wait();
  const findIda = () => Meteor.collection('users').findOne({ 'profile.lastname': 'Brandt' });
  const userId = findIda()?._id ?? '';
  const numbers = { telephone: '612345678', telCode: '33', tel2: '', tel2Code: '' };
  await editOccupantProfile({ userId, email: 'brandt@brightlane.test', ...numbers });
  expect(findIda()?.emails).toEqual([{ address: 'brandt@brightlane.test' }]);

  await removeOccupant(userId, condoId);
  expect(findIda()).toBeUndefined();
  list.release();
});

test('who has asked to join a building is in it once a manager agrees', async () => {
  await application.signIn('pending@brightlane.test');
  const userId = application.Meteor.userId ?? '';
  await application.signIn('manager@brightlane.test');
  expect(await findPeople('pablo')).toEqual([]);
  await pendingOccupantAction('newResidentUserConfirm', userId, condoId, {});
  expect(await findPeople('pablo')).toMatchObject([{ _id: userId }]);
});

test('news are written, changed, read and taken back', async () => {
  const { Meteor } = application;
  const post = { condoId, title: 'Open doors', description: '' };
  const id = await createActuPost(post);
  await Meteor.subscribe('information-feed', { condoId, pageNumber: 0, id: 1 }).wait();
  const call = jest.spyOn(Meteor, 'call');
  const changed = { ...post, title: 'Open gates' };
  expect(await editActuPost(id, changed)).toBe(id);
  expect(call).toHaveBeenLastCalledWith('module-actu-edit-post', id, changed); // only events have a series
  await markInfoAsRead(id);
  expect(Meteor.collection('ActuPosts').findOne(id)).toMatchObject({ title: 'Open gates', viewsCount: 1 });
  await deleteActuPost(id);
  expect(call).toHaveBeenLastCalledWith('module-actu-post-delete', id);
  expect(Meteor.collection('ActuPosts').findOne(id)).toBeUndefined();
});

test('a comment is public unless told otherwise', async () => {
  const { data: known } = await ApolloClient.Client.query({
    query: GetRequestCenterTicketListDocument,
    variables: { condoId, pageSize: 1 },
  });
  const ticketId = known?.list?.page?.items?.[0]?._id ?? '';
  const { data } = await postAcomment('requestCenter', condoId, ticketId, 'On my way');
  expect(data?.addComment).toMatchObject({ text: 'On my way', channel: 'public', condoId });
});

test('what a form can do without is told where it can be, and replaced where not', async () => {
  const userId = application.Meteor.userId ?? '';
  const ask = (askedId: string) =>
    Promise.all([
      VaubanHasEnoughIdentifiers({ condoId: askedId, userIds: [userId] }),
      VaubanGetIdentifiersByUserIds({ condoId: askedId, userIds: [userId] }),
      getUserGroupsByCondoIdQuery({ condoId: askedId }),
      getUserGroupsByUserQuery({ condoIds: [askedId], userId }),
      getGedDueAmount({ condoId: askedId, userId }),
      getBuildingCreditsPromoSettings(askedId),
      getOccupantCreditsForResource(askedId, 'resource'),
    ]);
  expect(await ask(condoId)).toEqual([
    true,
    { [userId]: expect.any(String) },
    expect.arrayContaining([expect.objectContaining({ label: 'Cyclists', companyGroup: false })]),
    [expect.objectContaining({ label: expect.any(String) })],
    expect.objectContaining({ amount: 150.5 }),
    expect.objectContaining({ packForm: expect.arrayContaining([expect.objectContaining({ credits: 1000 })]) }),
    { amount: 0, creditSettings: { creditValue: 1, euroValue: 2 } },
  ]);
  expect(await ask('elsewhere')).toEqual([true, {}, [], [], null, null, null]);
});

test('a role is asked for its rights', async () => {
  const roles = (await getRoleOptions(null, null, { type: 'manager' })) ?? [];
  const canWrite = roles.map(({ _id }) => buildingHasPermissions(condoId, _id, 'actuality.write'));
  expect(roles.map(({ name }) => name?.en)).toEqual(['Building manager', 'Reception', 'Assistant']);
  expect(await Promise.all(canWrite)).toEqual([true, false, false]);
  await expect(buildingHasPermissions('elsewhere', '', 'actuality.write')).rejects.toThrow();
});

test('what can be booked is asked for once at a time, and its star is the one that the server has', async () => {
  const spy = jest.spyOn(globalThis, 'fetch');
  const [[room], again] = await Promise.all([getCondoResources(condoId), getCondoResources(condoId)]);
  expect(spy).toHaveBeenCalledTimes(1);
  expect(again[0]).toEqual(room);
  await getCondoResources(condoId);
  expect(spy).toHaveBeenCalledTimes(2);
  spy.mockRestore();

  const resourceId = room?._id ?? '';
  expect(await setResourceAsFavorite(resourceId, true)).toBe(true);
  expect(await getResource(condoId, resourceId)).toMatchObject({ _id: resourceId, isFavorite: true });
  expect(await setResourceAsFavorite('unknown', true)).toBe(false);
});

test('codes and sensors of the building', async () => {
  const [room] = await getCondoResources(condoId);
  expect(await getDataFromQrCode('R00')).toMatchObject({ condoId, resourceId: room?._id, spaceId: null });
  expect(await getDataFromQrCode('R?')).toBeNull();
  expect(await getSensorLocations(condoId)).toContainEqual(expect.objectContaining({ occupied: true }));
  expect(await getSensorLocations('elsewhere')).toEqual([]);
});
