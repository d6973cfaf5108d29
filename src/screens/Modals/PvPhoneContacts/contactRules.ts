import { matchesSearch } from '~/components/matchesSearch';
import type { DeviceContact } from '~/platform/contacts';

export const getContactName = ({ givenName, familyName }: DeviceContact) => `${givenName} ${familyName}`.trim();

/** Those whose name or one of whose addresses holds what was typed. */
export const searchContacts = (contacts: readonly DeviceContact[], typed: string) =>
  contacts.filter((contact) =>
    [getContactName(contact), ...contact.emails.map(({ address }) => address)].some((text) =>
      matchesSearch(text, typed),
    ),
  );
