import type { UserDocument } from '~/server/meteor/documents';
import type { OpenedEvent } from './buildingEvent';

interface Writer {
  userId?: string;
  isManager: boolean;
  users: Record<string, UserDocument>;
}

/** Whom the user may write to: nobody writes to themselves, and occupants not to managers. */
const removeUsers = (ids: readonly string[], { userId, isManager, users }: Writer) =>
  ids.filter((id) => id !== userId && (isManager || users[id]?.role !== 'manager'));

/** The groups of people to whom the user can write, with the key of what each is called. */
export const getRecipients = (
  { peopleGoing = [], peopleMaybeGoing = [], peopleNotGoing = [] }: OpenedEvent,
  writer: Writer,
) => {
  const groups = [
    { key: 'EVENT_MESSAGE_GOING', userIds: removeUsers(peopleGoing, writer) },
    { key: 'EVENT_MESSAGE_MAYBE_GOING', userIds: removeUsers(peopleMaybeGoing, writer) },
    { key: 'EVENT_MESSAGE_NOT_GOING', userIds: removeUsers(peopleNotGoing, writer) },
  ].filter(({ userIds }) => userIds.length > 0);
  const everybody = { key: 'EVENT_MESSAGE_ALL', userIds: groups.flatMap(({ userIds }) => userIds) };
  return groups.length > 1 ? [...groups, everybody] : groups;
};
