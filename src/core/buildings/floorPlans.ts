import { appConfig } from '~/core/config';
import type { CondoDocument } from '~/server/meteor/documents';

export interface PlanSize {
  width: number;
  height: number;
}

/** A floor that has a plan. */
export interface FloorEntity {
  /** Its number. */
  key: number;
  /** Where the plan's picture lies. */
  image: string;
  /** Where the plan lies as a vector drawing. */
  svg?: string;
  /** The space in which the things on the plan are placed; without it, the picture's own pixels. */
  displaySize?: PlanSize;
}

/** The floors of a building that have a plan, the lowest first. */
export const getCondoFloorEntities = (floors?: CondoDocument['floors']): FloorEntity[] => {
  const addressOf = (fileId: string) =>
    `${appConfig().api_server}/download/CondoDocuments/${fileId}/original/${fileId}`;
  return Object.entries(floors ?? {})
    .flatMap(([number, floor]) => {
      if (!floor?.map?.fileId) return [];
      const { map, svg, displaySize } = floor;
      return {
        key: Number(number),
        image: addressOf(map.fileId),
        ...(svg?.fileId && { svg: addressOf(svg.fileId) }),
        ...(displaySize && { displaySize }),
      };
    })
    .sort((first, second) => first.key - second.key);
};

/** Where a floor stands among those with a plan; in its absence the lowest one above the ground, else the lowest. */
export const getFloorIndex = (floors: readonly FloorEntity[], key?: number | null) => {
  const place = floors.findIndex((floor) => floor.key === key);
  return place < 0
    ? Math.max(
        floors.findIndex((floor) => floor.key >= 0),
        0,
      )
    : place;
};
