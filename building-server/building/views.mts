import { type Row, table } from './building.mts';

/** Someone's opening of a post or a ticket. */
export interface View extends Row {
  targetId: string;
  userId: string;
  count: number;
  lastView: Date;
}

export const viewId = (targetId: string, userId: string) => `${targetId} ${userId}`;
export const views = table<View>();
