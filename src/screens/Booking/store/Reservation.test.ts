/*
 * Runs the one shared `Reservation` store against the application that `openBookings` starts, so
 * bookings, server calls and pushed changes pass through the same paths as on a screen. Spies on
 * the two ways to the server, `Meteor.call` and the Apollo client's `query`, refuse or count
 * requests; equal counts prove that an answer came from the store.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { toISOShortDate } from '~/core/dates';
import { setDeviceZone } from '~/core/dates/testing/deviceZone';
import { updateBookStatus } from '../bookingService';
import { at, fillForm, openBookings } from '../testing/openBookings';
import { Reservation } from './Reservation';
import { useResa } from './useResa';

const { resources, creditEuroValue, resaFilterOptions, resaMaxCapacity } = Reservation.data;

let application: Awaited<ReturnType<typeof openBookings>>;
let london: string;
let lyon: string;

beforeAll(async () => {
  jest.spyOn(console, 'warn').mockReturnValue(); // the client logs what the server refuses
  // Lyon's clock is an hour ahead of London's, so hours read from the device's clock instead of
  // the building's would not match `at(10)` and `at(11)`.
  setDeviceZone('Europe/London');
  application = await openBookings('traveller@brightlane.test');
  ({ london, lyon } = application);
});
// The tests share one store: what one of them loaded would answer the next without a request and
// upset its counts.
afterEach(async () => {
  await act(() => Reservation.forget());
});
afterAll(() => application.close());

test('who looks at a day sees bookings come and go on it, at the hours of the building', async () => {
  const { result } = await renderHook(() => useResa(lyon, 'resources'));
  expect(result.current).toBeUndefined();
  const rooms = await act(() => resources.getCondoResourcesWithTakenSlots(lyon, at(0), at(0)));
  const { _id: roomId = '' } = rooms.find(({ type, priceList }) => type === 'meeting' && !priceList?.length) ?? {};
  const listTaken = () => {
    const days = result.current?.find(({ _id }) => _id === roomId)?.takenSlots;
    return days?.find(({ day }) => day === toISOShortDate(at(0)))?.takenSlots.map(({ start, end }) => [start, end]);
  };
  // An empty list, not undefined: the room was found and its day is loaded, with nothing taken.
  expect(listTaken()).toEqual([]);

  const bookingId = await application.book(lyon, roomId, fillForm(10, 11));
  // Nothing is loaded again by hand here, so the new slot must reach the hook through the store's
  // own refresh.
  await waitFor(() => expect(listTaken()).toEqual([[at(10), at(11)]]));
  expect(await updateBookStatus(bookingId, 'cancelled')).toBeTruthy();
  await waitFor(() => expect(listTaken()).toEqual([]));
});

test('one resource that was asked for first is not the whole building', async () => {
  const all = await resources.getResources(london);
  const [room] = all;
  Reservation.forget();
  // The awaits run in order, so the single room is already stored when the list is asked for. A
  // store that took any stored resource for the whole list would answer with one.
  const [one, list] = [await resources.getResourceById(london, room?._id ?? ''), await resources.getResources(london)];
  expect(one?.name).toBe(room?.name);
  expect(list).toHaveLength(all.length);
});

test('two buildings asked for at once both have their resources', async () => {
  const lists = await Promise.all([resources.getResources(london), resources.getResources(lyon)]);
  expect(lists.map((list) => [...new Set(list.map(({ condoId }) => condoId))])).toEqual([[london], [lyon]]);
});

test('a range that was loaded is answered from the store; one that failed, or is forced, is asked for', async () => {
  // Lists the building before the spy is set, so that only requests for taken slots are counted
  // below.
  const [room] = await resources.getResources(london);
  const query = jest.spyOn(application.ApolloClient.Client, 'query');
  const load = (from: number, to: number) => resources.getCondoResourcesWithTakenSlots(london, at(from), at(to));
  query.mockRejectedValueOnce(new Error('refused'));
  await expect(load(0, 72)).rejects.toThrow('refused');
  await load(0, 72);
  // The refused request and its repetition make two: days are noted as loaded only after an
  // answer.
  expect(query).toHaveBeenCalledTimes(2);
  await load(24, 48);
  await resources.getResourceWithTakenSlots(london, room?._id ?? '', at(24), at(24));
  // Days 1 to 2 lie within the loaded days 0 to 3, and the building's range also answers for a
  // single room.
  expect(query).toHaveBeenCalledTimes(2);
  await resources.getResourceWithTakenSlots(london, room?._id ?? '', at(24), at(24), true);
  await load(24, 96);
  // The forced request is the third; days 1 to 4 pass the end of what is loaded, which makes the
  // fourth.
  expect(query).toHaveBeenCalledTimes(4);
  query.mockRestore();
});

test('options, credits and capacity are loaded once, and again after a failure', async () => {
  const call = jest.spyOn(application.Meteor, 'call');
  const loadAll = async () => [
    await resaFilterOptions.getResaFilterOptions(london),
    await creditEuroValue.getCreditsEurovalue(london),
    await resaMaxCapacity.getResaMaxCapacity(london).catch(() => 'failed'),
  ];
  call.mockRejectedValue(new Error('refused'));
  // Options and credits turn a refusal into null values, while the capacity rejects.
  expect(await loadAll()).toEqual([null, { pro: null, perso: null }, 'failed']);
  call.mockRestore();
  const counted = jest.spyOn(application.Meteor, 'call');
  const loaded = await loadAll();
  expect(loaded).toMatchObject([{ typeOptions: expect.any(Array) }, { pro: 1.5, perso: 2 }, expect.any(Number)]);
  const { length } = counted.mock.calls;
  expect(await loadAll()).toEqual(loaded);
  // The same count after a second round shows that all three were answered from the store.
  expect(counted).toHaveBeenCalledTimes(length);
  counted.mockRestore();
});

test('nothing of a user stays, nor comes late', async () => {
  await resources.getResources(london);
  const late = creditEuroValue.getCreditsEurovalue(london);
  // Forgets while the request is still under way, so its answer must neither reach the caller nor
  // fill the emptied store.
  Reservation.forget();
  await expect(late).rejects.toThrow('signed out');
  expect(Object.values(Reservation.data).map(({ data }) => data)).toEqual([{}, {}, {}, {}]);
});
