import { useState } from 'react';
import { useOneFromCollection, usePublication } from '~/server/meteor';
import type { CollectionDocument, ResidentDocument } from '~/server/meteor/documents';
import type { SubBuilding } from './condoRules';

declare module '~/server/meteor/documents' {
  interface Collections {
    buildings: SubBuilding;
    /** A single document with all of them. */
    schools: CollectionDocument & { schools: { name: string }[] };
  }
}

/**
 * What the buildings know of somebody, kept current; until that has come, as the opener knew it. Managers have no such
 * record. The sources also bring the names to which it refers.
 */
export const useResident = (userId: string, residentInfo?: ResidentDocument) => {
  const names = usePublication('create-user', 'occupant');
  const residents = usePublication('user-profile');
  const resident = useOneFromCollection('residents', { userId }) ?? residentInfo;
  return { resident, sources: resident ? [names] : [names, residents] };
};

interface Source {
  isLoading: boolean;
  hasFailed: boolean;
}

/** Whether all of it has come. What is shown or written then stays, whatever becomes of the connection. */
export const useArrival = (sources: readonly Source[]) => {
  const [hasCome, setHasCome] = useState(false);
  if (!hasCome && sources.every(({ isLoading, hasFailed }) => !isLoading && !hasFailed)) setHasCome(true);
  return hasCome;
};
