import type { ReactNode } from 'react';
import type { FloorEntity } from '~/core/buildings';

/** A shape on a plan, in the plan's own units; `x` and `y` are its middle. */
export interface PlanLocation {
  x?: number | null;
  y?: number | null;
  width?: number | null;
  height?: number | null;
  /** Without them it is a rectangle. */
  points?: readonly { x?: number | null; y?: number | null }[] | null;
  /** In degrees. */
  rotation?: number | null;
}

/** Something that may stand on a plan: a resource, a sensor or a space. */
export interface PlanItem {
  _id: string;
  name?: string | null;
  floor?: number | null;
  mapLocation?: PlanLocation | null;
  /** "available", "booked", "closed" or "unavailable" of a resource. */
  status?: string | null;
  /** What a sensor finds. */
  occupied?: boolean | null;
  /** "space" for one that can't be booked. */
  type?: string | null;
  /** Who has booked it. */
  userInfo?: { userFirstName?: string | null; userLastName?: string | null; avatarId?: string | null } | null;
}

export interface CanvaProps {
  /** As `getCondoFloorEntities` gives them. */
  floors: readonly FloorEntity[];
  selectedFloorKey?: number | null;
  /** With the sensors, if there are any. */
  resources?: readonly PlanItem[];
  spaces?: readonly PlanItem[];
  isLoading?: boolean;
  /** Marks the item. */
  selectedId?: string | null;
  onSelect: (id: string) => void;
  /** The owner keeps the floor, and gives it back as `selectedFloorKey`. */
  onFloorChange: (key: number) => void;
}

/** Something that lies on the plan and moves with it. */
export interface MapMarker {
  /** Its upper left corner, in points of the plan before it is zoomed. */
  position: { x: number; y: number };
  componant: ReactNode;
}
