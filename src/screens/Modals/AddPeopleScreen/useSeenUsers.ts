import { useMemo, useRef } from 'react';
import { useRawCollection } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';

/** The users by id, also those whom the server has taken back since: a search keeps only the people that it finds. */
export const useSeenUsers = () => {
  const users = useRawCollection('users');
  const seen = useRef<Readonly<Record<string, UserDocument>>>({});
  return useMemo(() => {
    seen.current = { ...seen.current, ...users };
    return seen.current;
  }, [users]);
};
