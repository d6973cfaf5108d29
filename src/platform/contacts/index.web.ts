import type { DeviceContact } from './types';

export { ContactsRefused, type DeviceContact } from './types';

const person = (id: string, givenName: string, familyName: string, ...addresses: string[]): DeviceContact => ({
  id,
  givenName,
  familyName,
  emails: addresses.map((address, position) => ({ label: position === 0 ? 'work' : 'home', address })),
});

/** A browser has no address book: these people stand in for it. */
export const readContacts = async (): Promise<DeviceContact[]> => [
  person('3', 'Élodie', 'Garnier', 'elodie.garnier@example.com'),
  person('1', 'Marco', 'Bellini', 'marco.bellini@example.com', 'marco@example.org'),
  person('4', 'Hannah', '', 'hannah@example.com'),
  person('2', 'Tom', 'Whitaker'),
];
