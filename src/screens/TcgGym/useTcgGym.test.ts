import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { AlertCardHandle } from '~/components/AlertHandle';
import { showToast } from '~/components/alerts';
import { CondoTz } from '~/core/buildings/CondoTz';
import { dayStringAddDay, getBuildingDay } from '~/core/dates';
import { openApplication } from '~/testing/openApplication';
import { findBooking } from './tcgRules';
import { getClasses } from './tcgService';
import { useTcgGym } from './useTcgGym';

jest.mock('~/components/alerts', () => ({ ...jest.requireActual('~/components/alerts'), showToast: jest.fn() }));

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  application = await openApplication();
  await application.signIn('traveller@brightlane.test');
  const { Meteor } = application;
  await Meteor.subscribe('default').wait();
  const call = Meteor.call.bind(Meteor);
  jest.spyOn(Meteor, 'call').mockImplementation(async (method, ...args) => {
    const answer = await call(method, ...args);
    if (/createBooking|cancelBooking/.test(method)) throw new Error('Disconnected'); // what was done is never confirmed
    return answer as never;
  });
});
afterAll(() => application.close());

test('a class whose booking was never confirmed is booked, and cancelled the same way', async () => {
  const condoId = application.Meteor.collection('condos').findOne({ name: 'Quai Lumière' })?._id;
  CondoTz.instance.setTZ('Europe/Paris');
  const day = dayStringAddDay(getBuildingDay(), 1);
  const span = { start: `${day}T00:00:00`, end: `${dayStringAddDay(day, 1)}T00:00:00`, page: 1, perPage: 10 };
  const session = (await getClasses(condoId, span))?.find(({ isVideo }) => isVideo);
  if (!session) throw new Error('There is no class');

  const { result } = await renderHook(() => useTcgGym(condoId));
  await waitFor(() => expect(result.current.userBooking.data?.length).toBeGreaterThan(0));
  let confirm = () => {};
  const close = jest.fn();
  const hear = (type: unknown, content: { onPress: () => void }[]) => {
    if (type === 'buttons') confirm = () => content[1]?.onPress();
  };
  const card = new Proxy({}, { get: (_, name) => (name === 'close' ? close : hear) });
  result.current.alert.current = card as AlertCardHandle;
  /** Until the home is at rest again. */
  const answerYes = async () => {
    close.mockClear();
    await act(async () => confirm());
    await waitFor(() => expect(close).toHaveBeenCalled());
    await act(async () => undefined);
    return findBooking(result.current.userBooking.data, session);
  };

  result.current.showBookModal(session);
  expect(await answerYes()).toBeDefined();
  result.current.showCancelModal(session);
  expect(await answerYes()).toBeUndefined();
  expect(showToast).not.toHaveBeenCalled();
});
