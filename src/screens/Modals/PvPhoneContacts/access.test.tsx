/*
 * Checks that refused access to the contacts and any other failure to read them get different
 * titles, and that only the other failure is logged.
 */
import { render, screen } from '@testing-library/react-native';
import { ContactsRefused, readContacts } from '~/platform/contacts';
import PvPhoneContacts from '.';

// The real error class is kept, because the screen recognises a refusal with instanceof.
jest.mock('~/platform/contacts', () => ({
  ...jest.requireActual('~/platform/contacts/types'),
  readContacts: jest.fn(),
}));

test.each([
  [new ContactsRefused(), 'Contacts access required'],
  [new Error('The address book is being moved'), 'No contacts'],
])('%p is told as "%s"', async (failure, title) => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  jest.mocked(readContacts).mockRejectedValue(failure);
  await render(<PvPhoneContacts onDone={() => {}} setButtons={() => {}} />);
  await screen.findByText(title);
  expect(warn).toHaveBeenCalledTimes(failure instanceof ContactsRefused ? 0 : 1);
});
