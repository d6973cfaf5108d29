export { defaultHours, type HourRange, type OpeningTimeProps, type ScheduleDay, type ScheduleType } from './schedule';
