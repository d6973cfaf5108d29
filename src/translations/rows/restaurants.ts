import type { Rows } from '../row';

export const restaurants = {} satisfies Rows;
