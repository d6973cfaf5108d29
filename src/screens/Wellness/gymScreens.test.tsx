import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert, Linking } from 'react-native';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';
import { GymIntegration, gymGetBooking, gymGetClassesByActivity } from './wellnessService';

const user = 'everything@brightlane.test';
const openAlert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});

const item = {
  classEventId: 'class',
  name: 'Yoga',
  startHour: '2099-03-15T08:00:00',
  endHour: '2099-03-15T09:00:00',
  attendingLimit: 12,
  booked: 3,
  isBooked: false,
};

test('the gym is the one whose name it was opened by, and only its members have bookings there', async () => {
  await openScreen('wellness.regularindex', { registeredName: 'wellness.index' }, user);
  await screen.findByText('My bookings');
  await openScreen('wellness.regularindex', {}, user);
  await screen.findByPlaceholderText('Search');
  expect(screen.queryByText('My bookings')).toBeNull();
});

test('whoever has no account at the other gym is asked to sign up there, and books nothing', async () => {
  const didBook = jest.fn();
  await openScreen('wellness.detail', { item, moduleNumber: GymIntegration.TCG, didBook }, user);
  const book = await screen.findByRole('button', { name: 'Book' });
  await act(() => fireEvent.press(book));
  await waitFor(() => expect(openAlert).toHaveBeenCalled());
  expect(openAlert.mock.lastCall?.[1]).toBe('Please sign up at your gym to book classes.');
  openAlert.mock.lastCall?.[2]?.[0]?.onPress?.(); // the next alert comes after this one
  expect(didBook).not.toHaveBeenCalled();
});

test('the other gym has pages about its membership and a trial session too', async () => {
  await openScreen('wellness.profile', { moduleNumber: GymIntegration.TCG }, user);
  for (const name of ['Fitness space', 'Membership', 'Trial session']) await screen.findByText(name);
});

test('the price list asks for the club when it is opened without one', async () => {
  await openScreen('wellness.price', { moduleNumber: GymIntegration.TCG }, user);
  await screen.findByText('£32 a month');
});

test('an activity is chosen among those that the search finds', async () => {
  const onPress = jest.fn();
  const activities = [{ name: 'Étirements' }, { name: 'Boxe' }];
  await openScreen('wellness.typeSelector', { query: 'etire', activities, onPress }, user);
  await fireEvent.press(await screen.findByText('Étirements'));
  expect(onPress).toHaveBeenCalledWith(activities[0]);
  expect(screen.queryByText('Boxe')).toBeNull();
});

test('the form for a trial session opens outside the application', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined as never);
  const data = { email: '', phone: '', fitSpace: [], membership: [], trialUrl: 'https://gym.test/trial.pdf' };
  await openScreen('wellness.gift', { data, moduleNumber: GymIntegration.TCG }, user);
  await fireEvent.press(await screen.findByText('Download the form'));
  expect(openURL).toHaveBeenCalledWith('https://gym.test/trial.pdf');
});

test('a full class can’t be booked', async () => {
  const full = { ...item, name: 'Boxing', booked: 12 };
  await openScreen('wellness.detail', { item: full, moduleNumber: GymIntegration.WELLNESS }, user);
  await screen.findByRole('heading', { name: 'Boxing' });
  expect(screen.getByRole('button', { name: 'Book' })).toBeDisabled();
});

test('a class that turns out to be booked already says so after the refusal', async () => {
  const moduleNumber = GymIntegration.WELLNESS;
  await openScreen('wellness.detail', { item, moduleNumber }, user);
  const [condoId = ''] = Meteor.user?.condos ?? [];
  const mine = (await gymGetBooking(condoId, moduleNumber, '2000-01-01', '2099-01-01'))?.at(-1);
  await openScreen('wellness.detail', { item: { ...item, ...mine, isBooked: false }, moduleNumber }, user);
  await screen.findByRole('heading', { name: mine?.name });
  await act(() => fireEvent.press(screen.getByRole('button', { name: 'Book' })));
  await screen.findByText('BOOKED');
  expect(screen.queryByRole('button', { name: 'Book' })).toBeNull();
});

test('members aren’t asked to sign up while the gym is out of reach', async () => {
  openAlert.mockClear();
  await openScreen('wellness.detail', { item, moduleNumber: GymIntegration.WELLNESS }, user);
  const book = await screen.findByRole('button', { name: 'Book' });
  const call = jest.spyOn(Meteor, 'call').mockRejectedValue(new Error('The gym does not answer'));
  await act(() => fireEvent.press(book));
  await screen.findByText('An error has occurred');
  expect(openAlert).not.toHaveBeenCalled();
  call.mockRestore();
});

test('a class whose booking was never confirmed is booked', async () => {
  const moduleNumber = GymIntegration.WELLNESS;
  await openScreen('wellness.detail', { item, moduleNumber }, user);
  const [condoId = ''] = Meteor.user?.condos ?? [];
  const tomorrow = new Date(Date.now() + 86_400_000).toISOString().slice(0, 10);
  const days = await gymGetClassesByActivity(condoId, null, moduleNumber, tomorrow);
  const open = days?.flatMap(({ data }) => data).find((one) => !one.isBooked && one.booked < one.attendingLimit);
  await openScreen('wellness.detail', { item: open ?? item, moduleNumber }, user);
  const call = Meteor.call.bind(Meteor);
  jest.spyOn(Meteor, 'call').mockImplementation(async (name, ...args) => {
    const answer = await call(name, ...args);
    if (name === 'GYM-post-booking') throw new Error('Disconnected');
    return answer as never;
  });
  const book = await screen.findByRole('button', { name: 'Book' });
  await act(() => fireEvent.press(book));
  await screen.findByText('BOOKED');
  await waitFor(() => expect(openAlert.mock.lastCall?.[0]).toBe('Booking confirmed'));
});
