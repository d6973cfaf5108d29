export type { BuildingEvent, EventAnswer, EventAnswers, ListedEvent, PostedEvent } from './buildingEvent';
export { EventAnswerRow } from './components/EventAnswerRow';
export { useGetEvents } from './useGetEvents';
