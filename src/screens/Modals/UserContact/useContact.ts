import { useLoadable } from '~/core/hooks';
import { getActiveDirectoryFields, getUserContact } from '~/server/contactService';
import { usePublication } from '~/server/meteor';

const load = async (userId: string, condoId: string) => {
  const directory = await getActiveDirectoryFields(condoId, false);
  const profile = await getActiveDirectoryFields(condoId, true);
  const contact = await getUserContact(userId, condoId);
  const names = ['company', 'jobTitle', 'phone', 'fixedPhone', 'email'] as const;
  const fields = Object.fromEntries(names.map((name) => [name, Boolean(directory?.[name] || profile?.[name])]));
  return { contact, fields };
};

/** Somebody of the building, with what it shows of its people. */
export const useContact = (userId: string, condoId: string) => {
  const loaded = useLoadable(() => load(userId, condoId), [userId, condoId]);
  // The profile screen reads the person's directory document.
  const isManager = loaded.data?.contact.role === 'manager';
  usePublication(loaded.data && (isManager ? 'condo-managers' : 'building-user-profile'), isManager ? condoId : userId);
  return loaded;
};
