import type { Rows } from '../row';

export const roomControl = {} satisfies Rows;
