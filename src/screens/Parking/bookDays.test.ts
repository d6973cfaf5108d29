import { CombinedGraphQLErrors } from '@apollo/client';
import { CondoTz } from '~/core/buildings/CondoTz';
import { dayStringAddDay, getBuildingDay } from '~/core/dates';
import type { ParkingZoneFragment } from '~/graphql';
import { openApplication } from '~/testing/openApplication';
import { createDayBooker } from './bookDays';
import { findSpaces, readVehicles } from './parkingService';

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  application = await openApplication();
  await application.signIn('manager@brightlane.test');
  await application.Meteor.subscribe('default').wait();
  CondoTz.instance.setTZ('Europe/London');
  jest.spyOn(console, 'warn').mockReturnValue();
});
afterAll(() => application.close());

test('a space whose booking was never confirmed is booked once, also when nobody can look at first', async () => {
  const { Client } = application.ApolloClient;
  const condoId = application.Meteor.collection('condos').findOne({ name: 'Brightlane House' })?._id ?? '';
  const days = [20, 21].map((distance) => dayStringAddDay(getBuildingDay(), distance));
  const zone = { id: 'courtyard', openTime: 0, closeTime: 24 } as ParkingZoneFragment;
  const [vehicle] = await readVehicles(condoId);
  const request = { condoId, zone, vehiclePlate: vehicle?.plate ?? '', duration: 'allDay', days } as const;

  const mutate = Client.mutate.bind(Client);
  const sending = jest.spyOn(Client, 'mutate').mockImplementation(async (options) => {
    await mutate(options);
    throw new TypeError('Failed to fetch');
  });
  const away = new CombinedGraphQLErrors({ errors: [{ message: 'Internal server error' }] });
  jest.spyOn(Client, 'query').mockRejectedValueOnce(away);
  const bookDays = createDayBooker();
  const { refusedDays } = await bookDays(request);
  expect(refusedDays).toHaveLength(1);
  expect(await bookDays({ ...request, days: refusedDays })).toEqual({ refusedDays: [], reason: undefined });
  expect(sending).toHaveBeenCalledTimes(2);
  for (const day of days) expect(await findSpaces(condoId, day)).toHaveLength(1);
});
