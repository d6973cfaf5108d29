export { answerEvent, findAnswer } from './answerEvent';
export type { BuildingEvent, EventAnswer, EventAnswers, ListedEvent, PostedEvent } from './buildingEvent';
export { useGetEvents } from './useGetEvents';
