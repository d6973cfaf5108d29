import { Meteor } from '~/server/meteor';
import { t } from '~/translations';
import type { Operator } from './operators';
import type { BalanceHistoryEntry, RestaurantTicketDetail } from './restaurantRecords';

// All of these fail when the server refuses. Where a screen does without the answer, it says so itself.

/** The user's account at an operator, in a building. */
export interface Account {
  subName: Operator;
  condoId: string;
}

const ask = <Answer>(method: string, { subName, condoId }: Account, ...extra: unknown[]) =>
  Meteor.call<Answer>(method, subName, condoId, ...extra);

/** The ids of what the user doesn't stand. */
export const getUserAllergies = async (account: Account) => {
  const allergies = await ask<{ label?: string | null }[] | null>('RIE-get-user-allergies', account, null);
  return (allergies ?? []).flatMap(({ label }) => label || []);
};

/** `displayValue` is a translation key. */
export const getAllergens = (account: Account) =>
  ask<{ id: string; displayValue: string }[]>('RIE-get-allergens', account, null);

/** The operator's page on which meals are ordered. */
export const getClickConnectLink = (account: Account, restaurantId: string | number) =>
  ask<string>('RIE-get-click-connect-link', account, restaurantId);

/** Nothing when none is linked. */
export const getUserBadge = (account: Account) => ask<object | null>('RIE-get-user-badge', account, null);

/** Fails with the code 20000 when the operator doesn't know this badge. One operator asks for no holder. */
export const setUserBadge = (account: Account, holder: string, badgeNumber: string) =>
  ask<unknown>('RIE-set-user-badge', account, holder, badgeNumber);

/** In euros, as the operator writes it. The token comes from the operator's own login, where it has one. */
export const getWrittenBalance = (account: Account, token: string | null = null) =>
  ask<number | string | null>('RIE-get-user-balance', account, token);

/** Nothing when the operator doesn't tell it. */
export const getUserBalance = async (account: Account, token?: string) => {
  const balance = Number((await getWrittenBalance(account, token)) ?? Number.NaN);
  return Number.isNaN(balance) ? undefined : balance;
};

export const getUserBalanceHistory = (account: Account) =>
  ask<BalanceHistoryEntry[] | null>('RIE-get-user-balance-history', account);

export const getLoginLink = (account: Account) => ask<string>('RIE-get-login-link', account);

/** The page on which the account is topped up. */
export const getRechargeLink = (account: Account, amount: number | null, code: string | null) =>
  ask<string>('RIE-get-recharge-link', account, amount, code);

export const getTicketInfos = (account: Account, ticket: BalanceHistoryEntry) =>
  ask<RestaurantTicketDetail>('RIE-get-ticket-infos', account, ticket);

/** The bytes of a PDF. */
export const getTicketInvoice = ({ subName, condoId }: Account, ticket: BalanceHistoryEntry) =>
  Meteor.call<Uint8Array<ArrayBuffer>>('RIE-get-invoice-PDF', Meteor.userId, condoId, subName, ticket, t('LANG'));

/** The operator's terms, as HTML. */
export const getTerms = (account: Account) => ask<string>('RIE-get-cgu', account);
