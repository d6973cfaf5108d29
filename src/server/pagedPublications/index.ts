/*
 * Keeps the single pool of ten pagers that lists share, and registers its reset for both ends of a
 * session service's life.
 */
import { registerSessionService } from '../session/services';
import { PagerPool } from './PagerPool';

export type { Pager } from './Pager';
export type { HeldPager } from './PagerPool';
export { readNewest } from './readNewest';
export type { IndexEntry, PagerParameters } from './types';

/** The pagers of all lists. */
export const pagerPool = new PagerPool(10);

const reset = () => pagerPool.reset();
registerSessionService({ init: reset, unload: reset });
