export { defaultHours, type HourRange, type ScheduleDay, type ScheduleType } from './schedule';
