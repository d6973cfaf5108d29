import { startBuilding } from '../../building-server/startBuilding.cjs';
import { openApplication } from './graphql/testing/application';

let application: Awaited<ReturnType<typeof openApplication>>;
let services: ReturnType<typeof loadServices>;
let findPeople: (text: string) => Promise<{ _id: string }[]>;
let condoId: string;

const loadServices = () => ({
  ...(require('./commentsService') as typeof import('./commentsService')),
  ...(require('./newsService') as typeof import('./newsService')),
  ...(require('./occupantService') as typeof import('./occupantService')),
  ...(require('./oneShotQueries') as typeof import('./oneShotQueries')),
  ...(require('./resourcesService') as typeof import('./resourcesService')),
  ...(require('./rolesService') as typeof import('./rolesService')),
});

beforeAll(async () => {
  jest.spyOn(console, 'warn').mockReturnValue(); // the client logs what the server refuses
  application = await openApplication(await startBuilding());
  services = loadServices();
  await application.signIn('manager@brightlane.test');
  condoId = application.Meteor.user.condos?.[0] ?? '';

  const ask = await application.signInElsewhere('manager@brightlane.test');
  const people = `query ($condoId: String!, $searchBy: UserListQuery!) {
    userList(condoId: $condoId, excludeBy: {}, searchBy: $searchBy) { page { items { _id emails { address } } } }
  }`;
  findPeople = async (text) => (await ask(people, { condoId, searchBy: { text } })).data.userList.page.items;
});
afterAll(() => application.close());

test('a manager invites an occupant, changes the address and takes the occupant out again', async () => {
  const [role] = (await services.getRoleOptions(null, [condoId], { type: 'occupant' })) ?? [];
  const occupant = {
    firstname: 'Ida',
    lastname: 'Brandt',
    email: 'ida@brightlane.test',
    phoneCode: '33',
    phoneCodeLandline: '33',
    condos: [condoId],
    roles: [role?._id],
  };
  await services.saveOccupant(occupant);
  await expect(services.saveOccupant(occupant)).rejects.toMatchObject({ reason: 'Email already exists.' });

  const [ida] = await findPeople('brandt');
  const userId = ida?._id ?? '';
  const numbers = { telephone: '612345678', telCode: '33', tel2: '', tel2Code: '' };
  await services.editOccupantProfile({ userId, email: 'brandt@brightlane.test', ...numbers });
  expect(await findPeople('brandt')).toEqual([{ _id: userId, emails: [{ address: 'brandt@brightlane.test' }] }]);

  await services.removeOccupant(userId, condoId);
  expect(await findPeople('brandt')).toEqual([]);
});

test('who has asked to join a building is in it once a manager agrees', async () => {
  await application.signIn('pending@brightlane.test');
  const userId = application.Meteor.userId ?? '';
  await application.signIn('manager@brightlane.test');
  expect(await findPeople('pablo')).toEqual([]);
  await services.pendingOccupantAction('newResidentUserConfirm', userId, condoId, {});
  expect(await findPeople('pablo')).toMatchObject([{ _id: userId }]);
});

test('news are written, changed, read and taken back', async () => {
  const { Meteor } = application;
  const post = { condoId, title: 'Open doors', description: '' };
  const id = await services.createActuPost(post);
  await Meteor.subscribe('information-feed', { condoId, pageNumber: 0, id: 1 }).wait();
  expect(await services.editActuPost(id, { ...post, title: 'Open gates' })).toBe(id);
  await services.markInfoAsRead(id);
  expect(Meteor.collection('ActuPosts').findOne(id)).toMatchObject({ title: 'Open gates', viewsCount: 1 });
  await services.deleteActuPost(id);
  expect(Meteor.collection('ActuPosts').findOne(id)).toBeUndefined();
});

test('a comment is public unless told otherwise', async () => {
  const { data } = await services.postAcomment('requestCenter', condoId, 'ticket', 'On my way');
  expect(data?.addComment).toMatchObject({ text: 'On my way', channel: 'public', condoId });
});

test('what a form can do without is told where it can be, and replaced where not', async () => {
  const userId = application.Meteor.userId ?? '';
  const ask = (askedId: string) =>
    Promise.all([
      services.VaubanHasEnoughIdentifiers({ condoId: askedId, userIds: [userId] }),
      services.VaubanGetIdentifiersByUserIds({ condoId: askedId, userIds: [userId] }),
      services.getUserGroupsByCondoIdQuery({ condoId: askedId }),
      services.getUserGroupsByUserQuery({ condoIds: [askedId], userId }),
      services.getGedDueAmount({ condoId: askedId, userId }),
      services.getBuildingCreditsPromoSettings(askedId),
      services.getOccupantCreditsForResource(askedId, 'resource'),
    ]);
  expect(await ask(condoId)).toEqual([
    true,
    { [userId]: expect.any(String) },
    expect.arrayContaining([expect.objectContaining({ label: 'Cyclists', companyGroup: false })]),
    [expect.objectContaining({ label: expect.any(String) })],
    expect.objectContaining({ amount: 120.5 }),
    expect.objectContaining({ packForm: expect.arrayContaining([expect.objectContaining({ credits: 1000 })]) }),
    { amount: 0, creditSettings: { creditValue: 1, euroValue: 2 } },
  ]);
  expect(await ask('elsewhere')).toEqual([true, {}, [], [], null, null, null]);
});

test('a role is asked for its rights', async () => {
  const roles = (await services.getRoleOptions(null, null, { type: 'manager' })) ?? [];
  const canWrite = roles.map(({ _id }) => services.buildingHasPermissions(condoId, _id, 'actuality.write'));
  expect(roles.map(({ name }) => name?.en)).toEqual(['Building manager', 'Reception']);
  expect(await Promise.all(canWrite)).toEqual([true, false]);
  await expect(services.buildingHasPermissions('elsewhere', '', 'actuality.write')).rejects.toThrow();
});

test('what can be booked is asked for once at a time, and its star is the one that the server has', async () => {
  const spy = jest.spyOn(globalThis, 'fetch');
  const [[room], again] = await Promise.all([services.getCondoResources(condoId), services.getCondoResources(condoId)]);
  expect(spy).toHaveBeenCalledTimes(1);
  expect(again[0]).toEqual(room);
  await services.getCondoResources(condoId);
  expect(spy).toHaveBeenCalledTimes(2);
  spy.mockRestore();

  const resourceId = room?._id ?? '';
  expect(await services.setResourceAsFavorite(resourceId, true)).toBe(true);
  expect(await services.getResource(condoId, resourceId)).toMatchObject({ _id: resourceId, isFavorite: true });
  expect(await services.setResourceAsFavorite('unknown', true)).toBe(false);
});

test('codes and sensors of the building', async () => {
  const [room] = await services.getCondoResources(condoId);
  expect(await services.getDataFromQrCode('R00')).toMatchObject({ condoId, resourceId: room?._id, spaceId: null });
  expect(await services.getDataFromQrCode('R?')).toBeNull();
  expect(await services.getSensorLocations(condoId)).toContainEqual(expect.objectContaining({ occupied: true }));
  expect(await services.getSensorLocations('elsewhere')).toEqual([]);
});
