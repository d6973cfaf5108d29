export { AVATAR_SIZE, Canva } from './Canva';
export { FloorButtons } from './FloorButtons';
export type { CanvaProps, PlanItem, PlanLocation } from './types';
