/*
 * Counts how often a user has opened a target, in one row per pair whose id joins both ids.
 */
import { type Building, type Row, table } from './building.mts';

/** Someone's opening of a post or a ticket. */
export interface View extends Row {
  targetId: string;
  userId: string;
  count: number;
  lastView: Date;
}

export const viewId = (targetId: string, userId: string) => `${targetId} ${userId}`;
export const views = table<View>();

export const addView = (building: Building, targetId: string, userId: string) => {
  const _id = viewId(targetId, userId);
  // The first opening finds no row and counts as 1.
  const count = (building.get(views, _id)?.count ?? 0) + 1;
  building.put(views, { _id, targetId, userId, count, lastView: new Date() });
};
