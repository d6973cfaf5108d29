/*
 * Collects the user's notification flags and choices for the selected building from several
 * published collections. The role decides where the mail flags come from: a manager's are in the
 * company's record, an occupant's in the resident's. The two publications are merged into one
 * loading state with one retry, so a page can wait for both at once.
 */
import { useCondo, useUser } from '~/core/buildings';
import { useOneFromCollection, usePublication, useRawCollection } from '~/server/meteor';
import type { CollectionDocument } from '~/server/meteor/documents';
import type { Flags } from './notificationTopics';

interface CompanyDocument extends CollectionDocument {
  users?: { userId: string; condosInCharge?: { condoId: string; notifications?: Flags }[] }[];
}
/**
 * Adds the collection to the shared type by declaration merging, so that lookups by its name are
 * typed.
 */
declare module '~/server/meteor/documents' {
  interface Collections {
    pushNotificationsId: CollectionDocument & { notification?: Record<string, Flags | undefined> };
  }
}

/** What the server keeps of the user's notifications and choices in the selected building. */
export const useStoredNotifications = () => {
  const { _id: userId = '', role } = useUser();
  const isManager = role === 'manager';
  const condo = useCondo();
  const mailSource = usePublication(isManager ? 'manager-default-subscribe' : 'old-data');
  const pushSource = usePublication('pushNotification');
  const company = useOneFromCollection('enterprises', { 'users.userId': userId }) as CompanyDocument | undefined;
  const resident = useOneFromCollection('residents', { userId });
  const pushDocument = useOneFromCollection('pushNotificationsId', { _id: userId });
  const condoIds = Object.keys(useRawCollection('condos'));
  // What is offered follows the modules and rights.
  useRawCollection('availableModules');
  // The results of these two calls are dropped. They are here to render again on changes, since
  // the plain functions behind getAccess can't do that.
  useRawCollection('sessionRoles');

  const isHere = ({ condoId }: { condoId: string }) => condoId === condo.id;
  // A company lists many users, so the user's own entry has to be found before the building. A
  // missing step on the way gives undefined, not an error.
  const inCharge = company?.users?.find((user) => user.userId === userId)?.condosInCharge?.find(isHere);
  const residence = resident?.condos?.find(isHere);
  // The list of residents is passed on undefined when there is no record, because readChoices
  // treats that differently from a list that lacks the building.
  return {
    isManager,
    condo,
    /** All buildings of the user. */
    condoIds,
    isLoading: mailSource.isLoading || pushSource.isLoading,
    hasFailed: mailSource.hasFailed || pushSource.hasFailed,
    // Both are started again, even if only one of them failed.
    retry() {
      mailSource.retry();
      pushSource.retry();
    },
    mailFlags: isManager ? inCharge?.notifications : residence?.notifications,
    residents: resident?.condos,
    pushDocument,
  };
};
