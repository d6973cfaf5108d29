import type { Rows } from '../row';

export const badgeKits = {} satisfies Rows;
