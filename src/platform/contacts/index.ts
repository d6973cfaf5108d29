import { Contact, ContactField, requestPermissionsAsync } from 'expo-contacts';
import { ContactsRefused, type DeviceContact } from './types';

export { ContactsRefused, type DeviceContact } from './types';

const fields = [
  ContactField.GIVEN_NAME,
  ContactField.FAMILY_NAME,
  ContactField.EMAILS,
  ContactField.THUMBNAIL,
] as const;

/** Everybody in the address book, after asking the user for access. */
export const readContacts = async (): Promise<DeviceContact[]> => {
  const { granted } = await requestPermissionsAsync();
  if (!granted) throw new ContactsRefused();
  const contacts = await Contact.getAllDetails(fields);
  return contacts.map(({ id, givenName, familyName, emails, thumbnail }) => ({
    id,
    givenName: givenName ?? '',
    familyName: familyName ?? '',
    // Android has null where nothing was filled in.
    emails: emails.flatMap(({ label, address }) => (address ? [{ label: label ?? '', address }] : [])),
    picture: thumbnail ?? undefined,
  }));
};
