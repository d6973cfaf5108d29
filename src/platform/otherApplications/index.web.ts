import { openAddress } from '../linking';
import type { OtherApplication } from './types';

export type * from './types';

/** A page can't ask what is on the machine; what has a page of its own is always there. */
export const isInstalled = async ({ address }: OtherApplication) => /^https?:/i.test(address);

export const openApplication = async ({ address }: OtherApplication) => {
  if (!(await openAddress(address))) throw new Error('No page opens this application');
};
