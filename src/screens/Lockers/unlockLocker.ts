import { VecosLockerOpenTimeFragmentDoc, VecosUnLockLockerDocument } from '~/graphql';
import { ApolloClient, closeLocker, openLocker } from '~/server/graphql';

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
