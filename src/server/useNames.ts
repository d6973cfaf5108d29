import { useLoadable } from '~/core/hooks';
import { getUserName } from '~/core/people';
import { getUserContact } from './contactService';
import { useRawCollection } from './meteor';
import type { UserDocument } from './meteor/documents';

/**
 * The names of people whom the device may not know: nothing follows them, or a new connection has left them out. Each is
 * empty until it is there.
 */
export const useNames = (people: readonly (string | UserDocument)[], condoId: string) => {
  const users = useRawCollection('users');
  const missing = people.filter((person): person is string => typeof person === 'string' && !users[person]);
  const { data: contacts = [], isOutdated } = useLoadable(
    () => Promise.all(missing.map((id) => getUserContact(id, condoId))),
    [missing.join(), condoId],
  );
  return people.map((person) => {
    const known = typeof person === 'string' ? users[person] : person;
    if (!known && isOutdated) return '';
    return getUserName(known ?? contacts.find(({ _id }) => _id === person));
  });
};
