import { matchesSearch } from '~/components/matchesSearch';
import type { BalanceHistoryEntry } from './restaurantRecords';

/** The same in every language and building; an unknown balance is written as nothing. */
export const getBalanceText = (balance = 0) => `${(balance || 0).toFixed(2)} €`;

/** What an operator's login hands over with the address at which it ends; nothing for any other address. */
export const readAccessToken = (address: string, webHost: string) => {
  if (!webHost || !address.includes(`${webHost}/external-authentification/#access_token=`)) return;
  return address.split('access_token=').at(-1)?.split('&')[0];
};

export const filterTransactions = (transactions: BalanceHistoryEntry[], search: string) =>
  search ? transactions.filter(({ statusLabel = '' }) => matchesSearch(statusLabel, search)) : transactions;

/** What was paid in has no ticket. */
export const isCredit = ({ amount }: Pick<BalanceHistoryEntry, 'amount'>) => Number(amount) > 0;
