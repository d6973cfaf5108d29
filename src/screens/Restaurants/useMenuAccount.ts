import { useLoadable } from '~/core/hooks';
import { createAllergensObject } from './allergens';
import { hasOrderPage } from './menuRules';
import {
  type Account,
  getAllergens,
  getClickConnectLink,
  getUserAllergies,
  getUserBadge,
  getWrittenBalance,
} from './restaurantService';

/** What couldn't be read counts as missing, but is told. */
const readAccount = async (account: Account, restaurantId: string | number) => {
  let hasFailed = false;
  const orNothing = <Answer>(answer: Promise<Answer>) =>
    answer.catch((error: unknown) => {
      console.warn('The restaurant account was not read', error);
      hasFailed = true;
      return undefined;
    });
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
    hasFailed,
  };
};

/** What an operator knows of the user, as far as a restaurant's menus need it. */
export const useMenuAccount = (account: Account, restaurantId: string | number) =>
  useLoadable(() => readAccount(account, restaurantId), [account.subName, account.condoId, restaurantId]);

export type MenuAccount = Awaited<ReturnType<typeof readAccount>>;
