import { useLoadable } from '~/core/hooks';
import { createAllergensObject } from './allergens';
import { hasOrderPage } from './menuRules';
import { readInPieces } from './readInPieces';
import {
  type Account,
  getAllergens,
  getClickConnectLink,
  getUserAllergies,
  getUserBadge,
  getWrittenBalance,
} from './restaurantService';

const readAccount = (account: Account, restaurantId: string | number) =>
  readInPieces(async (orNothing) => {
    const [allergies, allergens, orderPage, badge, balance] = await Promise.all([
      orNothing(getUserAllergies(account)),
      orNothing(getAllergens(account)),
      ...(hasOrderPage(account.subName)
        ? ([
            orNothing(getClickConnectLink(account, restaurantId)),
            orNothing(getUserBadge(account)),
            orNothing(getWrittenBalance(account)),
          ] as const)
        : []),
    ]);
    return {
      allergies: allergies ?? [],
      allergens: createAllergensObject(allergens ?? []),
      orderPage,
      hasBadge: Boolean(badge),
      balance,
    };
  });

/** What an operator knows of the user, as far as a restaurant's menus need it. */
export const useMenuAccount = (account: Account, restaurantId: string | number) =>
  useLoadable(() => readAccount(account, restaurantId), [account.subName, account.condoId, restaurantId]);

export type MenuAccount = Awaited<ReturnType<typeof readAccount>>;
