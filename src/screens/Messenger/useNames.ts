import { useLoadable } from '~/core/hooks';
import { getUserName } from '~/core/people';
import { getUserContact } from '~/server/contactService';
import { useRawCollection } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';

/** The names of people whom the device may not know yet; empty until they are there. */
export const useNames = (people: (string | UserDocument)[], condoId: string) => {
  const users = useRawCollection('users');
  const known = people.map((person) => (typeof person === 'string' ? users[person] : person));
  const missing = people.filter((person): person is string => typeof person === 'string' && !users[person]);
  const { data: contacts, isOutdated } = useLoadable(
    () => Promise.all(missing.map((id) => getUserContact(id, condoId))),
    [missing.join(), condoId],
  );
  if (missing.length > 0 && (!contacts || isOutdated)) return '';
  return known
    .map((person, index) => getUserName(person ?? contacts?.find(({ _id }) => _id === people[index])))
    .join(', ');
};
