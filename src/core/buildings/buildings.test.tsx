/*
 * Runs the selection of a building, and what depends on it, against a real connection to a
 * building server started on this machine. All tests share that server, its connection and one
 * store, so they run in sequence: each starts signed in as the traveller and ends signed out and
 * unloaded. The hooks are rendered and then driven by changing the selection, which shows whether
 * screens follow without being rendered anew by the test.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { loadStore } from '~/core/state';
import { Store } from '~/core/storage';
import { Meteor } from '~/server/meteor';
import { startBuilding } from '../../../building-server/startBuilding.cjs';
import {
  Condo,
  changeToCondo,
  checkUserHasRight,
  getSelectedCondoId,
  initCondoData,
  isModuleAvailable,
  setCompanyColors,
  setCondoStore,
  useBadgeCount,
  useCondo,
  useCondoColors,
  useCondoOf,
  usePermission,
} from './index';

let building: Awaited<ReturnType<typeof startBuilding>>;
const stored = Store.getStore('condo');
const storedCondo = () => stored.getItem('Condo$selectedCondo');
/**
 * Looks among the records of the user signed in at that moment, so it must be called after signing
 * in. An unknown name gives an empty id.
 */
const idOf = (name: string) =>
  Object.values(Condo.get(null).condoRawData).find((condo) => condo.name === name)?._id ?? '';

/**
 * Waits for the subscription as well as the login, because the tests read the user's records
 * straight afterwards.
 */
const signIn = async (email: string) => {
  await Meteor.loginWithPassword(email, 'building', true);
  await Meteor.subscribe('default').wait();
};

// The port is known only once the server has started, so the connection has to come last.
beforeAll(async () => {
  setCondoStore(stored);
  building = await startBuilding();
  await Meteor.connect(`ws://127.0.0.1:${building.port}/websocket`, {}, loadStore());
});
beforeEach(() => signIn('traveller@brightlane.test'));
// Unloading also empties the stored selection, so a test does not begin in the building where the
// one before it ended.
afterEach(async () => {
  await Meteor.logout();
  await Condo.unload();
});
afterAll(async () => {
  await Meteor.disconnect();
  await building.stop();
});

test('the building of before is taken up until another is chosen', async () => {
  expect(Condo.listCondo().map((id) => Condo.get(id).fullName)).toEqual([
    '1 - Brightlane House',
    '2 - Canal Yard',
    '3 - Quai Lumière',
  ]);
  expect(Condo.get().name).toBe('Brightlane House');

  // Removes the stored choice first, so that the id written next can only come from this test, as
  // if left by an earlier session.
  await Condo.unload();
  expect(await storedCondo()).toBeNull();
  await stored.setItem('Condo$selectedCondo', idOf('Quai Lumière'));
  await initCondoData();
  expect(Condo.get().name).toBe('Quai Lumière');

  // All buildings is a choice of its own, stored as the text 'null'. An empty store gives a real
  // null instead, and starting again must not replace the choice with a single building.
  changeToCondo(null);
  await initCondoData();
  expect(getSelectedCondoId()).toBeNull();
  expect(await storedCondo()).toBe('null');
});

test('a badge counts in the selected building or, with all selected, in all', async () => {
  // The traveller is already signed in by beforeEach and has to leave before the manager can
  // enter.
  await Meteor.logout();
  await signIn('manager@brightlane.test');
  // The counts of both keys are added up; a key without a count adds 0 and must not turn the sum
  // into NaN.
  const { result } = await renderHook(() => useBadgeCount(['newUser', 'none']));
  const counts = [result.current];
  for (const condoId of [idOf('Canal Yard'), null]) {
    await act(async () => changeToCondo(condoId));
    counts.push(result.current);
  }
  // The building selected at first has 2 and Canal Yard 3; the total of 7 leaves 2 for the
  // remaining ones.
  expect(counts).toEqual([2, 3, 7]);
});

test('rights and modules count in one building or, with all selected, in any', () => {
  const [canalYard, quaiLumiere] = [idOf('Canal Yard'), idOf('Quai Lumière')];
  const rightsIn = (condoId: string | null) => [
    checkUserHasRight('incident.see', undefined, condoId),
    checkUserHasRight('attendance.see', undefined, condoId),
    checkUserHasRight('incident.valid', undefined, condoId),
  ];
  expect(rightsIn(quaiLumiere)).toEqual([true, true, false]);
  expect(rightsIn(canalYard)).toEqual([true, false, false]);
  // Attendance is allowed here because one building grants it, although Canal Yard does not. No
  // building grants 'incident.valid', so that stays false.
  expect(rightsIn(null)).toEqual([true, true, false]);
  // The same right in the same building is true for the signed-in user above, so the answer
  // depends on the user asked about.
  expect(checkUserHasRight('incident.see', 'somebody else', canalYard)).toBe(false);
  expect([canalYard, quaiLumiere, null].map((id) => isModuleAvailable('attendance', id))).toEqual([false, true, true]);
});

test('screens follow the selection, the server hears of the last one', async () => {
  const { result } = await renderHook(() => ({
    condo: useCondo(),
    canSeeAttendance: usePermission('attendance.see'),
    colors: useCondoColors(),
  }));
  expect(result.current).toMatchObject({ condo: { name: 'Brightlane House' }, canSeeAttendance: true });
  expect(result.current.colors.primary).toBe('#0b6e69');

  // Two changes in one go: the second cancels the timer that the first had set for telling the
  // server.
  await act(async () => {
    changeToCondo(idOf('Quai Lumière'));
    changeToCondo(idOf('Canal Yard'));
  });
  expect(result.current).toMatchObject({ condo: { name: 'Canal Yard' }, canSeeAttendance: false });
  expect(result.current.colors.primary).toBe('#002266');
  // Compares identity, not content: the hook hands out the very object that Condo.get() returns.
  expect(result.current.condo).toBe(Condo.get());

  // The server is told only after 400 ms without another change, and its answer has to travel back
  // into the user's record, hence the waiting.
  await waitFor(() => expect(Meteor.user.lastCondoId).toBe(idOf('Canal Yard')));

  // Canal Yard takes its colour from the defaults, so the new one shows at once, with its spaces
  // trimmed. It is written into the shared defaultColor and stays there for later tests.
  await act(async () => setCompanyColors({ primary: ' #e30613 ' }));
  expect(result.current.colors.primary).toBe('#e30613');

  // The hooks stay mounted while one user leaves and another enters, so they have to follow the
  // change of user too. Brightlane House has its own palette, which wins over the company colour
  // set above.
  await act(async () => {
    await Meteor.logout();
    await signIn('occupant@brightlane.test');
    changeToCondo(Object.keys(Meteor.rawCollection('condos'))[0] ?? null, true);
  });
  expect(result.current.condo.name).toBe('Brightlane House');
  expect(result.current.colors.primary).toBe('#0b6e69');
});

test('a post is read in the selected building, where it stands there too', async () => {
  const [london, canalYard, quaiLumiere] = ['Brightlane House', 'Canal Yard', 'Quai Lumière'].map(idOf);
  const post = { condoId: london, condoIds: [london ?? '', quaiLumiere ?? ''] };
  const { result } = await renderHook(() => useCondoOf(post).name);
  const read: unknown[] = [];
  // Quai Lumière is among the post's buildings and is kept. Canal Yard is not, and null selects no
  // single building, so both lead back to the post's own condoId.
  for (const id of [quaiLumiere, canalYard, null]) {
    await act(async () => changeToCondo(id ?? null));
    read.push(result.current);
  }
  expect(read).toEqual(['Quai Lumière', 'Brightlane House', 'Brightlane House']);
});

// Condo.get answers an unknown id with an object, so callers can read its fields without a check.
// All buildings together are ready but not valid either, since they are no single building.
test('a building that is not known has only defaults', () => {
  const nowhere = Condo.get('nowhere');
  expect(nowhere).toMatchObject({ valid: false, ready: false, name: null, floors: {}, capacity: 0, icon: 'U+1F3E2' });
  expect(Condo.get(null)).toMatchObject({ isAllBuildings: true, ready: true, valid: false, fullName: null });
});
