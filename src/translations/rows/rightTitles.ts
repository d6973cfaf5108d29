import type { Rows } from '../row';

export const rightTitles = {} satisfies Rows;
