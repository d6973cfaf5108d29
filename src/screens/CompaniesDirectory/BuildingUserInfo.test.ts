import { Condo } from '~/core/buildings';
import { Meteor } from '~/server/meteor';
import { BuildingUserInfo } from './BuildingUserInfo';
import { getCondoProfile } from './detailLines';
import { BuildingUserType, type ManagerEntry, type OccupantEntry } from './directoryEntries';
import { filterManager, toManagerEntry, toUnregisteredEntry } from './managerEntries';

const { OCCUPANT, MANAGER, EMERGENCY_CONTACT, COMPANY } = BuildingUserType;
const known = { companies: {}, companyNames: { looms: { name: 'Looms' } } };

const amelie: OccupantEntry = {
  _id: 'amelie',
  profile: { firstname: 'Amélie', lastname: 'Roux', tel2Code: '33', tel2: '612345678' },
  emails: [{ address: 'amelie@example.test' }],
  condosProfile: { home: { company: 'looms', jobTitle: 'Weaver', departement: 'Cloth', office: '12', porte: '' } },
  preferences: { home: { messagerie: true } },
};
const manager: ManagerEntry = { _id: 'marion', profile: { role: 'Front desk' }, emails: amelie.emails };
const viewer = {
  _id: 'me',
  role: 'occupant',
  blockedUsers: ['enemy'],
  companyByCondo: { home: 'looms' },
  lastCondoId: 'home',
};

const signIn = (change: object = {}) => {
  jest.spyOn(Meteor, 'user', 'get').mockReturnValue({ ...viewer, ...change } as typeof Meteor.user);
  jest.spyOn(Meteor, 'userId', 'get').mockReturnValue('me');
};
beforeEach(() => {
  signIn();
  jest
    .spyOn(Meteor, 'rawCollection')
    .mockImplementation(
      (name) => (name === 'sessionRoles' ? { home: { 'home.messenger.writeToManager': true } } : {}) as never,
    );
});
afterEach(() => jest.restoreAllMocks());

test('a row tells what the building’s lists show, a lone mobile number among the mobile ones', () => {
  const tell = (modulesAvailable: object) =>
    BuildingUserInfo[OCCUPANT]
      ._previewInfo({ user: amelie, condo: Condo.get('home'), ...known, modulesAvailable })
      .map(({ image, value }) => `${image} ${value}`);
  expect(tell({ company: true, phone: true, fixedPhone: true, department: true, porte: true })).toEqual([
    'mobile +33 612345678',
    'departmentTrombi Cloth',
    'company Looms',
  ]);
  expect(tell({})).toEqual([]);
});

test.each([
  [{ jobTitle: true, company: true }, 'Weaver - Looms'],
  [{ jobTitle: true }, 'Weaver'],
  [{ company: true }, 'Looms'],
  [{}, ''],
])('with the fields %j, somebody is %p', (userProfileAvailable, title) => {
  const entry = { user: amelie, condo: Condo.get('home'), ...known, userProfileAvailable };
  expect(BuildingUserInfo[OCCUPANT]._title(entry)).toBe(title);
});

test('an own page names offices and floors, and leaves out what is empty or hidden', () => {
  const fields = { email: true, department: true, company: true, office: true, porte: true, etage: false };
  const lines = getCondoProfile(amelie, 'home', fields, () => 'Looms');
  expect(lines.map(({ text }) => text)).toEqual(['Cloth', 'Looms', 'Office N° 12']);
});

const allRights = { email: true, trombiRightWrite: true, messengerSend: true };

test.each([
  ['a neighbour', OCCUPANT, amelie, {}, allRights, 'mail messenger'],
  ['a neighbour whose address is hidden', OCCUPANT, amelie, {}, { ...allRights, email: false }, 'messenger'],
  ['a neighbour who wants no messages', OCCUPANT, { ...amelie, preferences: {} }, {}, allRights, 'mail'],
  ['a blocked neighbour', OCCUPANT, { ...amelie, _id: 'enemy' }, {}, allRights, 'mail'],
  ['oneself', OCCUPANT, { ...amelie, _id: 'me' }, {}, allRights, 'mail'],
  ['a neighbour, by a manager', OCCUPANT, amelie, { role: 'manager' }, allRights, 'mail'],
  ['a manager, without a right', MANAGER, manager, {}, {}, 'mail'],
  ['a manager', MANAGER, manager, {}, allRights, 'mail messenger'],
  ['a blocked manager without an address', MANAGER, { _id: 'enemy', profile: {} }, {}, allRights, ''],
])('%s can be written to by the ways that are open', (_, type, user, change, userRights, ways) => {
  signIn(change);
  const active = BuildingUserInfo[type]._sendMessageIsActive({ user, writeToResident: true, userRights });
  expect([active.canSendEmail && 'mail', active.canSendMessenger && 'messenger'].filter(Boolean).join(' ')).toBe(ways);
});

test('occupants edit their own company, managers each, and who may only delete a contact does that', () => {
  const offer = (type: BuildingUserType, user: object, userRights: object) =>
    BuildingUserInfo[type]._getActionOptions({
      user: user as never,
      userRights: userRights as never,
      componentId: '',
    }).actionsOptions;
  const [own, other] = ['looms', 'mills'].map((companyId) => ({ _id: companyId, name: '', companyId }));
  const canEdit = () => [own, other].map((company) => offer(COMPANY, company ?? {}, { canEditCompany: true }).length);
  expect(canEdit()).toEqual([1, 0]);
  signIn({ role: 'manager' });
  expect(canEdit()).toEqual([1, 1]);
  const contact = offer(EMERGENCY_CONTACT, { _id: 'c', condos: [] }, { deleteEmergencyContact: true });
  expect(contact.map(({ label }) => label)).toEqual(['Delete']);
});

test('managers are found by name and duty, whatever the accents and signs, with or without an account', () => {
  const entries = [
    toUnregisteredEntry({ _id: 'u', condoId: 'home', firstname: 'Hé', lastname: 'Li', function: 'Porter (night)' }),
    toManagerEntry({ _id: 'm', profile: { firstname: 'Marion', lastname: 'Keller', statusToOccupant: 'Desk' } }),
  ];
  const find = (text: string) => filterManager(entries, text).map(({ _id }) => _id);
  expect(['', 'HE LI', '(', 'desk', 'nobody'].map(find)).toEqual([['u', 'm'], ['u'], ['u'], ['m'], []]);
});
