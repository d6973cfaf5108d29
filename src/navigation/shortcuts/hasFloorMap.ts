import type { Condo } from '~/core/buildings';

/** Whether a floor of the building has a plan. */
export const hasFloorMap = ({ floors }: Pick<Condo, 'floors'>) => Object.values(floors).some((floor) => floor?.map);
