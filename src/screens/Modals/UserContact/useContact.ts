import { useEffect, useState } from 'react';
import { type Contact, type DirectoryFields, getActiveDirectoryFields, getUserContact } from '~/server/contactService';
import { Meteor } from '~/server/meteor';

interface Loaded {
  contact: Contact;
  fields: DirectoryFields;
}

const load = async (userId: string, condoId: string): Promise<Loaded> => {
  const directory = await getActiveDirectoryFields(condoId, false);
  const profile = await getActiveDirectoryFields(condoId, true);
  const contact = await getUserContact(userId, condoId);
  const names = ['company', 'jobTitle', 'phone', 'fixedPhone', 'email'] as const;
  const fields = Object.fromEntries(names.map((name) => [name, Boolean(directory?.[name] || profile?.[name])]));
  return { contact, fields };
};

/** Somebody of the building, with what it shows of its people; undefined until both are known. */
export const useContact = (userId: string, condoId: string | undefined) => {
  const [loaded, setLoaded] = useState<Loaded>();
  const [hasFailed, setFailed] = useState(false);
  const [tries, setTries] = useState(0);

  useEffect(() => {
    if (!condoId) return;
    let isCurrent = true;
    setLoaded(undefined);
    setFailed(false);
    load(userId, condoId).then(
      (answer) => isCurrent && setLoaded(answer),
      (error) => {
        console.warn('A contact could not be read', error);
        if (isCurrent) setFailed(true);
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [userId, condoId, tries]);

  // The profile screen reads the person's directory document.
  const isManager = loaded?.contact.role === 'manager';
  useEffect(() => {
    if (!loaded || !condoId) return;
    const subscription = isManager
      ? Meteor.subscribe('condo-managers', condoId)
      : Meteor.subscribe('building-user-profile', userId);
    return () => void subscription.release();
  }, [loaded, isManager, userId, condoId]);

  return { ...loaded, hasFailed, retry: () => setTries(tries + 1) };
};
