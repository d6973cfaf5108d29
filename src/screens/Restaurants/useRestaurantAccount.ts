import { useEffect, useEffectEvent, useRef } from 'react';
import { useLoadable } from '~/core/hooks';
import { watchForeground } from '~/platform/appState';
import { readInPieces } from './readInPieces';
import { type Account, getUserBadge, getUserBalance } from './restaurantService';

interface KnownAccount {
  hasBadge: boolean;
  balance?: number;
  hasFailed: boolean;
  isRefused: boolean;
}

/** What can't be read stays as it was known. */
const readAccount = (account: Account, token?: string, former?: KnownAccount): Promise<KnownAccount> =>
  readInPieces(async (orElse) => {
    // Whoever has logged in at exalt needs no badge.
    const hasBadge = account.subName === 'exalt' || Boolean(await orElse(getUserBadge(account), former?.hasBadge));
    const balance = hasBadge ? await orElse(getUserBalance(account, token), former?.balance) : undefined;
    return { hasBadge, balance };
  });

/**
 * The user's badge and balance at an operator, for a component that lives in one building only: they are read again
 * whenever the user may come back from topping up.
 */
export const useRestaurantAccount = (account: Account, componentId: string, token?: string) => {
  const former = useRef<KnownAccount>(undefined);
  const known = useLoadable(
    async () => {
      former.current = await readAccount(account, token, former.current);
      return former.current;
    },
    [account.subName, account.condoId, token],
    { componentId, refreshOnFocus: true },
  );
  const refresh = useEffectEvent(() => void known.refresh());
  const isToppedUpElsewhere = account.subName === 'exalt';
  useEffect(() => (isToppedUpElsewhere ? watchForeground(() => refresh()) : undefined), [isToppedUpElsewhere]);
  return known;
};
