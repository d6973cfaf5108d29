import {
  VecosGetAllocatedLockersDocument,
  type VecosGetAllocatedLockersQuery,
  VecosLockerOpenTimeFragmentDoc,
  VecosUnLockLockerDocument,
} from '~/graphql';
import { ApolloClient, closeLocker, openLocker } from '~/server/graphql';
import { createSenders } from '~/server/sendOnce';

type Lockers = NonNullable<VecosGetAllocatedLockersQuery['vecosGetAllocatedLockers']>;

const readLockers = async (condoId: string): Promise<Lockers> => {
  const { data } = await ApolloClient.Client.query({
    query: VecosGetAllocatedLockersDocument,
    variables: { condoId },
    fetchPolicy: 'network-only',
  });
  return data?.vecosGetAllocatedLockers ?? [];
};

/** Reads the user's lockers anew, for every screen that shows them. */
export const renewLockers = (condoId: string) => readLockers(condoId).catch(() => undefined); // what is known stays

interface LockerChange {
  condoId: string;
  lockerId: string;
  /** What tells it from other changes of the locker on the same screen. */
  change?: unknown;
  send: () => Promise<unknown>;
  /** Whether it was made, by the user's lockers. */
  isMade: (lockers: Lockers) => boolean;
}

/** Gives the function that changes lockers; these tell what became of a change whose answer got lost. */
export const createLockerSender = () => {
  const sendOnce = createSenders<string>();
  return ({ condoId, lockerId, change, send, isMade }: LockerChange) =>
    sendOnce({
      choice: [lockerId, change],
      send: () => send().then(() => lockerId),
      look: async () => (isMade(await readLockers(condoId)) ? [lockerId] : []),
      known: () => [],
    });
};

/** In seconds, for a locker that doesn't say how long it stays open. */
const usualOpenTime = 10;

/** Until when each locker counts as open. The lockers can be on several screens at once. */
const timers = new Map<string, ReturnType<typeof setTimeout>>();

const showOpen = (lockerId: string) => {
  const locker = ApolloClient.Client.cache.readFragment({
    id: ApolloClient.Client.cache.identify({ __typename: 'VecosLocker', Id: lockerId }),
    fragment: VecosLockerOpenTimeFragmentDoc,
  });
  openLocker(lockerId);
  clearTimeout(timers.get(lockerId));
  const close = () => {
    timers.delete(lockerId);
    closeLocker(lockerId);
  };
  timers.set(lockerId, setTimeout(close, (locker?.OpenTime || usualOpenTime) * 1000));
};

/** Opens a door, which then shows as open until it has shut again. */
export const unlockLocker = async (condoId: string, lockerId: string) => {
  const { data } = await ApolloClient.Client.mutate({
    mutation: VecosUnLockLockerDocument,
    variables: { condoId, lockerId },
  });
  if (data?.vecosUnlock) showOpen(lockerId);
};
