import { act, renderHook, waitFor } from '@testing-library/react-native';
import { openApplication } from '~/testing/openApplication';
import { useGym } from './useGym';
import { GymIntegration } from './wellnessService';

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  application = await openApplication();
  await application.signIn('everything@brightlane.test');
  await application.Meteor.subscribe('default').wait();
});
afterAll(() => application.close());

test('members keep their bookings while the gym is out of reach', async () => {
  const { Meteor } = application;
  const [condoId = ''] = Meteor.user.condos ?? [];
  const { result } = await renderHook(() => useGym(condoId, GymIntegration.WELLNESS));
  await waitFor(() => expect(result.current).toMatchObject({ account: { data: true }, bookings: { data: [{}, {}] } }));

  jest.spyOn(Meteor, 'call').mockRejectedValue(new Error('The gym does not answer'));
  await act(() => result.current.refresh());
  expect(result.current.bookings).toMatchObject({ hasFailed: true, isOutdated: false });
  expect(result.current.account.data).toBe(true);
});
