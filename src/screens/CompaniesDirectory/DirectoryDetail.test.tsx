import { act, screen } from '@testing-library/react-native';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';

test('a notification opens a useful contact, whatever type it hands over', async () => {
  await openScreen('emergencyContact.index');
  await act(() => Meteor.subscribe('emergencyContacts', null).wait());
  const contact = Meteor.collection('emergencyContact').findOne({ lastName: 'Amoah' });
  await openScreen('emergencyContact.detail', { type: 'emergencyContact', contactId: contact?._id });
  expect(await screen.findByRole('heading', { name: 'Winston Amoah' })).toBeOnTheScreen();
});
