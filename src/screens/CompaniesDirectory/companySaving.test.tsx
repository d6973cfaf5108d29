import { act, fireEvent, screen } from '@testing-library/react-native';
import { dismissModal, showModal } from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';
import type { CompanyEntry } from './directoryEntries';

const company = {
  _id: 'looms',
  name: 'Looms',
  sector: 'Weaving',
  email: 'desk@looms.test',
  address: { address: '1 Mill Lane', city: 'London', zipCode: 'E1' },
  phoneCode: '+44',
  phone: '7400123456',
  status: 'active',
} as CompanyEntry;

const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));

test('a company that is closed while it is saved takes no other screen with it', async () => {
  await openScreen('profile.interests');
  await screen.findByLabelText('Edit your interests');
  await act(() => showModal({ screen: 'companiesDirectory.edit', passProps: { contact: company } }));
  await press('Next');
  await screen.findByText('Opening days');
  const call = Meteor.call.bind(Meteor);
  jest.spyOn(Meteor, 'call').mockImplementation(async (name, ...args) => {
    if (name === 'companiesDirectory.edit') return dismissModal(); // by the user, while the server still thinks
    return name === 'companiesDirectory.getById' ? company : call(name, ...args);
  });
  await press('Save');
  await screen.findByText('Successfully saved');
  expect(screen.getByLabelText('Edit your interests')).toBeOnTheScreen();
});
