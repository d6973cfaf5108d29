import { readContacts } from '.';

/** What Android gives for people whose rows were left empty. */
jest.mock('expo-contacts', () => ({
  ContactField: {},
  requestPermissionsAsync: async () => ({ granted: true }),
  Contact: {
    getAllDetails: async () => [
      {
        id: '1',
        givenName: 'Ann',
        familyName: null,
        thumbnail: null,
        emails: [{ label: null, address: 'ann@x.test' }],
      },
      { id: '2', givenName: 'Bob', familyName: 'Lee', thumbnail: null, emails: [{ label: 'home', address: null }] },
    ],
  },
}));

test('what is empty in the address book is no text, and no address', async () => {
  expect(await readContacts()).toEqual([
    { id: '1', givenName: 'Ann', familyName: '', emails: [{ label: '', address: 'ann@x.test' }] },
    { id: '2', givenName: 'Bob', familyName: 'Lee', emails: [] },
  ]);
});
