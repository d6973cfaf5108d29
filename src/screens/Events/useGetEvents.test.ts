import { act, renderHook, waitFor } from '@testing-library/react-native';
import { changeToCondo } from '~/core/buildings';
import { openApplication } from '~/testing/openApplication';
import { useGetEvents } from './useGetEvents';

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  application = await openApplication();
  await application.signIn('traveller@brightlane.test');
  await application.Meteor.subscribe('default').wait();
});
afterAll(() => application.close());

test('the events of a day follow the selected building, without a spinner in between', async () => {
  const condoIds = application.Meteor.user.condos ?? [];
  changeToCondo(condoIds[0] ?? '');
  // The building's day, which may not have begun on this phone.
  const today = new Date(`${new Date().toISOString().slice(0, 10)}T12:00`);
  const { result } = await renderHook(() => useGetEvents(today));
  expect(result.current).toMatchObject({ eventData: [], loading: true });
  await waitFor(() => expect(result.current.loading).toBe(false));
  expect(result.current.eventData.map(({ title }) => title)).toContain('Drinks on the terrace');

  await act(async () => changeToCondo(condoIds[2] ?? ''));
  expect(result.current.loading).toBe(false);
  await waitFor(() => expect(result.current.eventData.map(({ title }) => title)).toContain('Un verre en terrasse'));
  expect(result.current.eventData.every(({ condoId }) => condoId === condoIds[2])).toBe(true);
});
