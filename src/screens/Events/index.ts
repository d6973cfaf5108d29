export type { BuildingEvent, PostedEvent } from './buildingEvent';
export { EventAnswerRow } from './components/EventAnswerRow';
export { useGetEvents } from './useGetEvents';
