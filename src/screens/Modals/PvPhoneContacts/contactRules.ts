import { matchesSearch } from '~/components/matchesSearch';
import type { DeviceContact } from '~/platform/contacts';

/** Somebody from outside the building who takes part in a booking. */
export interface ExternalParticipant {
  firstname: string;
  lastname: string;
  email: string;
}

export const getContactName = ({ givenName, familyName }: DeviceContact) => `${givenName} ${familyName}`.trim();

/** Those whose name or one of whose addresses holds what was typed. */
export const searchContacts = (contacts: readonly DeviceContact[], typed: string) =>
  contacts.filter((contact) =>
    [getContactName(contact), ...contact.emails.map(({ address }) => address)].some((text) =>
      matchesSearch(text, typed),
    ),
  );
