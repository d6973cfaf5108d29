export { AVATAR_SIZE, Canva } from './Canva';
export { FloorButtons } from './FloorButtons';
export type { PlanItem, PlanLocation } from './types';
