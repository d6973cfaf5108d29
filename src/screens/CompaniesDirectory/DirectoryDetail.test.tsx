import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';
import { BuildingUserType, type EmergencyContactBuilding } from './directoryEntries';
import { emergencyContactOpeningHours } from './openingHours';

test('a notification opens a useful contact, whatever type it hands over', async () => {
  await openScreen('emergencyContact.index');
  await act(() => Meteor.subscribe('emergencyContacts', null).wait());
  const contact = Meteor.collection('emergencyContact').findOne({ lastName: 'Amoah' });
  await openScreen('emergencyContact.detail', { type: 'emergencyContact', contactId: contact?._id });
  expect(await screen.findByRole('heading', { name: 'Winston Amoah' })).toBeOnTheScreen();
});

test('who could not be read is asked for again, and not called missing', async () => {
  const subscribe = Meteor.subscribe.bind(Meteor);
  const refusing = jest
    .spyOn(Meteor, 'subscribe')
    .mockImplementation((name, ...args) => subscribe(name === 'building-user-profile' ? 'unavailable' : name, ...args));
  await openScreen('screen.userDetails', { type: BuildingUserType.OCCUPANT, userId: Meteor.userId });
  const retry = await screen.findByRole('button', { name: 'Retry' });
  refusing.mockRestore();
  await fireEvent.press(retry);
  await screen.findByText('Contact details');
  expect(screen.getByRole('heading', { name: 'Olivia Bennett' })).toBeOnTheScreen();
});

test('the hours of older useful contacts are read too, and a day without any is closed', async () => {
  const schedule = [
    { dow: [[3]], open: true, openHours: [[{ start: '08:00', end: '12:00' }]] },
    { dow: 4, open: true, openHours: [] },
  ] as unknown as EmergencyContactBuilding['schedule'];
  await render(emergencyContactOpeningHours({ id: 'mill', allDay: false, schedule }));
  const rows = ['Wednesday', '8:00 AM - 12:00 PM', 'Thursday', '(Closed)'];
  for (const text of rows) expect(screen.getByText(text)).toBeOnTheScreen();
});
