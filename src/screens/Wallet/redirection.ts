import type { LinkAddress, RedirectionTarget, Role } from '~/navigation/types';

/** The tabs of the wallet by what a link's path names. */
const tabs = [
  ['/credits', 1],
  ['/payment-methods', 2],
] as const;

/** Where a notification or link of the module leads; the wallet is the occupants'. */
export const findWalletTarget = async (
  key: string,
  _: string | undefined,
  data: Record<string, unknown>,
  url?: LinkAddress,
  role?: Role,
): Promise<RedirectionTarget> => {
  if (role !== 'occupant') return { valid: false, props: {} };
  const home = (initialPage: unknown) => ({ valid: true, screenOverride: 'index', props: { initialPage } });
  if (!url?.pathname) return key === 'wallet' ? home(Number(data.initialPage) || 0) : { valid: true, props: data };
  const tab = tabs.find(([path]) => url.pathname.includes(path));
  if (tab) return home(tab[1]);
  return url.pathname.includes('/transactions') ? { valid: true, props: {} } : home(0);
};
