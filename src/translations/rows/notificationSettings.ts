import type { Rows } from '../row';

export const notificationSettings = {} satisfies Rows;
