/*
 * Follows people, companies and useful contacts through the directory as signed-in users of
 * different roles meet them. One building is opened for all tests and they change it as they go,
 * so their order matters: someone still waiting in an early test is let in by the next, and
 * preferences or removals stay in force. Results are read both from what a device holds and
 * straight from the building's store.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { companyEntries } from '../../building/companyEntries.mts';
import { idOf } from '../../building/ids.mts';
import { letters } from '../../building/letters.mts';
import { findByAddress, type User, users } from '../../building/people.mts';
import { rightsIn } from '../../building/roles.mts';
import { usefulContacts } from '../../building/usefulContacts.mts';
import { openForTests, type SignedIn } from '../testBuilding.mts';

const { building, signIn } = await openForTests();
const [brightlane, canal, quai, showcase, weaver] = [
  'Brightlane House',
  'Canal Yard',
  'Quai Lumière',
  'Showcase House',
  'Weaver Court',
].map(idOf) as [string, string, string, string, string];

/**
 * Looks the person up on each call, and `waiting` does so too, so an assertion made after a change
 * reads the present record and not an earlier one.
 */
const find = (email: string) => findByAddress(building, email) as User;
const waiting = () => find('duncan.pryce@brightlane.test');
const refused = { error: 403 };

/**
 * Subscribes to the first page of a paged list and gives the ids on it. The random id gives each
 * call a collection of its own, named `publication@id`, so earlier pages held by the same device
 * don't mix in. Values of the page without an `itemId` are skipped, and no page at all gives an
 * empty list.
 */
const listOf = async (device: SignedIn, publication: string, condoId: string, filterCriteria: object) => {
  const id = Math.random();
  await device.subscribe(publication, { condoId, pageNumber: 0, filterCriteria, id });
  const [page = {}] = device.held(`${publication}@${id}`);
  return Object.values(page).flatMap((entry) => (entry as { itemId?: string }).itemId ?? []);
};

test('the directory gives occupants what a building shows of its people, and nobody who hides', async () => {
  const occupant = await signIn('occupant');
  const criteria = { type: 'building-directory[hack]', name: 'theo' };
  const [found = ''] = await listOf(occupant, 'condo-users', brightlane, criteria);
  const seen = occupant.held('bd-users').find(({ id }) => id === found);
  // The page holds only ids; the person's details arrive separately in 'bd-users'. The number must
  // equal the stored one, and the profile must cover only the building that was asked about.
  assert.equal(seen?.profile && (seen.profile as { tel?: string }).tel, find('traveller@brightlane.test').profile.tel);
  assert.deepEqual(Object.keys(seen?.condosProfile as object), [brightlane]);
  const managers = await listOf(occupant, 'condo-users', brightlane, { ...criteria, name: 'marion' });
  const traveller = await signIn('traveller');
  await traveller.call('changeMyResidentPreferences', brightlane, { trombi: false });
  // `managers` was fetched before the traveller hid, with a manager's name, and is empty for that
  // reason alone. The second list repeats the search that found the traveller above and now finds
  // nobody.
  assert.deepEqual([managers, await listOf(occupant, 'condo-users', brightlane, criteria)], [[], []]);
});

test('only managers with the right there read the managers’ lists', async () => {
  const [occupant, assistant, portfolio] = [
    await signIn('occupant'),
    await signIn('assistant'),
    await signIn('portfolio'),
  ];
  // `activeList: false` asks for those who still wait to be let in.
  const criteria = { userType: 'occupant', activeList: false };
  await assert.rejects(listOf(occupant, 'manager-user-list', brightlane, criteria), refused);
  await assert.rejects(listOf(assistant, 'manager-user-list', canal, criteria), refused);
  await assert.rejects(assistant.subscribe('managerSide-occupant-details', waiting()._id), refused);
  // 'all' stands in the place of a building's id and searches across buildings. The capitals show
  // that case doesn't matter.
  const found = await listOf(portfolio, 'manager-user-list', 'all', { ...criteria, searchText: 'PRYCE' });
  assert.deepEqual(found, [waiting()._id]);
});

test('who waits has no rights yet, and is let in with an occupants’ role of that building alone', async () => {
  const portfolio = await signIn('portfolio');
  const { _id } = waiting();
  // Being on a building's waiting list gives no rights there, not even to see the directory.
  assert.deepEqual(rightsIn(building, _id, canal), []);
  // The role is sent under the building's id, as each building is decided on separately.
  const accept = (condoId: string, role: string) =>
    portfolio.call('newResidentUserConfirm', _id, condoId, { [condoId]: idOf(`role ${role}`) });
  // Both roles exist but aren't open to an occupant of this building, so the request is refused as
  // malformed, with 400 and not 403. The person must still be waiting afterwards, or the
  // acceptance below would fail.
  await assert.rejects(accept(canal, 'manager'), { error: 400 });
  await assert.rejects(accept(canal, 'coordinator'), { error: 400 });
  await accept(canal, 'contractor');
  await portfolio.call('newResidentUserDeny', _id, weaver);
  // One acceptance and one refusal empty the waiting list, and only the accepted building becomes
  // a membership.
  assert.deepEqual([waiting().condos, waiting().pendings], [[canal], []]);
  // Members can't be refused any more.
  await assert.rejects(portfolio.call('newResidentUserDeny', _id, canal), { error: 404 });
  assert.ok(rightsIn(building, _id, canal).includes('trombi.see'));
});

test('who named a company waits in its buildings, and is refused in all that a manager has at once', async () => {
  const manager = await signIn('manager');
  const named = () => find('roisin.mahony@brightlane.test');
  await manager.subscribe('default');
  const badgeOf = (condoId: string) => manager.held('gestionnaireBadges').find(({ id }) => id === condoId)?.newUser;
  const before = badgeOf(brightlane);
  // Awaited only after the call, but set up before it, so that a change arriving early isn't
  // missed.
  const changed = manager.nextChange('gestionnaireBadges');
  // Null in place of a building refuses the person in all buildings of this manager at once.
  await manager.call('deny-company-user', named()._id, null);
  await changed;
  // The badge is compared with its earlier value, so the test doesn't depend on how many others
  // are waiting.
  assert.deepEqual([named().companyPendings, badgeOf(brightlane)], [[], Number(before) - 1]);
});

test('whoever leaves a building can do nothing there any more', async () => {
  const [manager, assistant] = [await signIn('manager'), await signIn('assistant')];
  // The assistant signed in before being removed. The refusal below therefore shows that rights
  // are looked up at each call and not kept from sign-in.
  await manager.call('removeManagerFromCondo', assistant.id, brightlane);
  const remove = assistant.call('removeOccupantFromCondo', find('occupant@brightlane.test')._id, brightlane);
  await assert.rejects(remove, refused);
});

test('an invited occupant comes in by choosing a password, and a deferred letter waits for its hour', async () => {
  const manager = await signIn('manager');
  // One hour from now, in milliseconds.
  const start = Date.now() + 3_600_000;
  const record = {
    firstname: 'Noor',
    lastname: 'Haas',
    email: 'Noor.Haas@brightlane.test',
    phone: null,
    phoneCode: '33',
    landline: null,
    phoneCodeLandline: '33',
    condos: [quai],
    roles: [idOf('role occupant')],
    company: [idOf('Pixelgarten')],
    building: [''],
    deferredRegistration: true,
    deferredRegistrationDate: start,
  };
  await manager.call('createNewOccupantFromManagerSide', record);
  // The same record again is turned down because its address is already taken.
  await assert.rejects(manager.call('createNewOccupantFromManagerSide', record), { reason: 'Email already exists.' });
  // The address was entered with capitals and is found in lower case.
  const invited = () => find('noor.haas@brightlane.test');
  // An invitation only puts the building among the pending ones; membership waits for the
  // password. Even so, the managers' active list already shows the newcomer, in first place.
  assert.deepEqual([invited().condos, invited().pendings], [[], [quai]]);
  const active = await listOf(manager, 'manager-user-list', quai, { userType: 'occupant', activeList: true });
  assert.equal(active[0], invited()._id);

  // The letter is stored at once, but with the deferred hour as its `sentAt`. Its id serves as the
  // token with which the password is chosen.
  const letter = building.list(letters).at(-1);
  assert.deepEqual([letter?.userId, letter?.sentAt.getTime()], [invited()._id, start]);
  await manager.call('setPasswordForOccupant', { userId: invited()._id, pwd: 'building', token: letter?._id });
  const newcomer = await signIn('noor.haas');
  // Choosing the password turns the pending building into a membership and ties the newcomer to
  // the invited company there.
  assert.deepEqual([invited().condos, invited().companyByCondo], [[quai], { [quai]: idOf('Pixelgarten') }]);
  await newcomer.subscribe('default');
  assert.equal(newcomer.held('condos').length, 1);
});

test('a company is edited by its own people or by managers, and only they see it inactive', async () => {
  const [coordinator, occupant] = [await signIn('coordinator'), await signIn('occupant')];
  const companyId = find('coordinator@brightlane.test').companyByCondo?.[brightlane];
  // Two entries of one building, the coordinator's own company and another, so that only the
  // company differs between the refused and the accepted edit.
  const own = building.find(companyEntries, (entry) => entry.condoId === brightlane && entry.companyId === companyId);
  const other = building.find(companyEntries, (entry) => entry.condoId === brightlane && entry.companyId !== companyId);
  const day = { opened: false, hours: [] };
  const days = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'];
  // Starts from the stored entry, as a client would that sends back what it was shown, and changes
  // its status to inactive.
  const edit = {
    ...own,
    directoryId: own?._id,
    status: false,
    globalHours: null,
    openingHours: Object.fromEntries(days.map((name) => [name, day])),
  };
  await assert.rejects(coordinator.call('companiesDirectory.edit', { ...edit, directoryId: other?._id }), refused);
  await coordinator.call('companiesDirectory.edit', edit);
  const inactive = { type: 'building-directory[hack]', filter: 'inactive' };
  // The coordinator may edit the entry and so finds it among the inactive ones. The occupant asks
  // the same and gets an empty list, not an error.
  assert.deepEqual(await listOf(coordinator, 'companiesDirectory-feed', brightlane, inactive), [own?._id]);
  assert.deepEqual(await listOf(occupant, 'companiesDirectory-feed', brightlane, inactive), []);
});

test('a useful contact changes only where the manager may do that', async () => {
  const manager = await signIn('manager');
  await manager.subscribe('emergencyContacts', brightlane);
  const shown = manager.held('emergencyContact');
  assert.deepEqual(shown.map(({ id }) => id.length).sort(), [17, 17, 25]);
  const controlRoom = () => building.find(usefulContacts, ({ lastName }) => lastName === 'room');
  // The defaults only satisfy the types; if the contact were missing, the calls below would fail
  // on an empty id.
  const { _id = '', condos = [], ...contact } = controlRoom() ?? {};
  const [first] = condos;
  // Weaver Court isn't this manager's, and keeps its hours.
  await manager.call('submitEmergencyContact', _id, { ...contact, condos: [{ ...first, id: quai }] }, '');
  // The manager sent one building, yet two remain: the list replaces entries only where this
  // manager has a say, so the one for Weaver Court is kept next to the new one.
  assert.deepEqual(
    controlRoom()
      ?.condos.map(({ id }) => id)
      .sort(),
    [quai, weaver].sort(),
  );
  // Deleting takes the contact out of one building only. The entry at Weaver Court survives both
  // this and the refused attempt, which leaves a count of 1.
  await manager.call('deleteEmergencyContact', quai, _id);
  await assert.rejects(manager.call('deleteEmergencyContact', weaver, _id), refused);
  assert.equal(controlRoom()?.condos.length, 1);
});

test('each building shows fields of its own, and has roles of its own', async () => {
  const traveller = await signIn('traveller');
  const fields = await Promise.all(
    [brightlane, quai].map((condoId) => traveller.call<object>('get-active-directory-fields', condoId, false)),
  );
  // Only the names of the fields are compared, but their order counts as well.
  assert.deepEqual(fields.map(Object.keys), [
    ['phone', 'email', 'company', 'jobTitle'],
    ['fixedPhone', 'email', 'company', 'department', 'etage'],
  ]);
  // A building the traveller doesn't belong to is refused outright instead of showing an empty set
  // of fields.
  await assert.rejects(traveller.call('get-active-directory-fields', showcase, false), refused);
  assert.ok(building.list(users).length > 0);
});
