import type { Rows } from '../row';

export const rights = {} satisfies Rows;
