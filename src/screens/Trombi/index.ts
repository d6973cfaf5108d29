export type { HourRange, OpeningTimeProps, ScheduleDay, ScheduleType } from './schedule';
