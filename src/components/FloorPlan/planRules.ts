import type { PlanSize } from '~/core/buildings';
import { takeStart } from '~/core/texts';
import { wx } from '~/theme';
import type { PlanItem, PlanLocation } from './types';

/** In points: a plan isn't laid out larger, only zoomed. */
const longestSide = 1500;

export const scaleDown = ({ width, height }: PlanSize) => {
  const scale = Math.min(longestSide / Math.max(width, height), 1);
  return { width: width * scale, height: height * scale, scale };
};

/** How large somebody's picture is on a place of this size. */
export const getIconSize = (location: PlanLocation, scale = 1) => {
  const side = Math.min(location.width ?? 0, location.height ?? 0);
  if (side >= 44) {
    const iconSize = wx(side / 3) * scale;
    return { iconSize, bubbleSize: wx(iconSize / 1.2) * scale, bubbleSpace: 0 };
  }
  const parts = [
    { from: 32, part: 2.8, space: wx(1) },
    { from: 24, part: 2.5, space: 0 },
    { from: 22, part: 2.4, space: 0 },
  ].find(({ from }) => side >= from) ?? { part: 2.2, space: 0 };
  const iconSize = wx(side / parts.part);
  return { iconSize, bubbleSize: wx(iconSize / 1.2), bubbleSpace: parts.space };
};

const getArea = ({ mapLocation }: PlanItem) => (mapLocation?.width ?? 0) * (mapLocation?.height ?? 0);

/** The largest first, so that what lies in it is drawn over it. */
export const sortByArea = (items: readonly PlanItem[]) =>
  [...items].sort((one, other) => getArea(other) - getArea(one));

export const isOnFloor = ({ floor, mapLocation }: PlanItem, key: number | undefined) =>
  Boolean(mapLocation) && floor === key;

/** A name as it fits on a place, in the plan's units: a long one is cut before it is too small to read. */
export const fitName = (name: string, { width, height }: PlanLocation) => {
  const room = (width ?? 0) * 0.9;
  const largest = Math.min((height ?? 0) * 0.4, 14);
  const smallest = largest * 0.6;
  const letter = 0.58; // how wide one is on average, as a part of its height
  const fontSize = Math.min(largest, Math.max(room / (name.length * letter), smallest));
  const most = Math.round(room / (fontSize * letter));
  return { fontSize, text: name.length > most ? `${takeStart(name, Math.max(most - 1, 1))}…` : name };
};
