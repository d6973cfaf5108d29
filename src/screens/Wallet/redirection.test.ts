import type { Role } from '~/navigation/types';
import { findWalletTarget } from './redirection';

const follow = async (key: string, data: object, path?: string, role: Role = 'occupant') => {
  const url = path === undefined ? undefined : { pathname: path, query: {}, href: `https://brightlane.test${path}` };
  const { valid, screenOverride, props } = await findWalletTarget(key, undefined, { ...data }, url, role);
  return valid && { screenOverride, props };
};
const openTab = (initialPage: number) => ({ screenOverride: 'index', props: { initialPage } });

test.each([
  ['/wallet', openTab(0)],
  ['/wallet/credits/transactions', openTab(1)],
  ['/wallet/payment-methods', openTab(2)],
  ['/wallet/transactions', { props: {} }],
])('the link %s', async (path, target) => {
  expect(await follow('wallet', {}, path)).toEqual(target);
});

test.each([
  ['wallet', { initialPage: 2, path: 'transactions' }, openTab(2)],
  ['wallet', { initialPage: 'last' }, openTab(0)],
  ['digitalWallet', { cardId: 'blue' }, { props: { cardId: 'blue' } }],
])('a notification of type %s with %j', async (key, data, target) => {
  expect(await follow(key, data)).toEqual(target);
});

test('managers have no wallet of their own', async () => {
  expect(await follow('wallet', {}, '/wallet/credits', 'manager')).toBe(false);
});
