/** A person in the phone's address book. */
export interface DeviceContact {
  id: string;
  givenName: string;
  familyName: string;
  /** Their labels may be empty. */
  emails: { label: string; address: string }[];
  /** The address of a small picture. */
  picture?: string;
}

/** The user has refused access to the address book. */
export class ContactsRefused extends Error {}
