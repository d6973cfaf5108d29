import { weekdayIds } from '~/core/dates';
import { defaultHours, type HourRange, type ScheduleType } from '~/screens/Trombi';
import type { CompanyEntry, CompanyHours } from './directoryEntries';

const toCompanyHours = (ranges: HourRange[] = []): CompanyHours[] =>
  ranges.map(({ start, end }) => ({ startHour: start, endHour: end }));

/** A company without hours begins with those of an office. */
export const convertCompanyScheduleToScheduleType = ({ openingHours }: Pick<CompanyEntry, 'openingHours'>) =>
  weekdayIds.map((weekday, index): ScheduleType[number] => {
    const dow = [(index + 1) % 7];
    if (!openingHours) return { dow, open: index < 5, openHours: defaultHours, open24: false };
    const { opened = false, hours } = openingHours[weekday] ?? {};
    const openHours = hours?.map(({ startHour, endHour }) => ({ start: startHour, end: endHour }));
    return { dow, open: opened, openHours: openHours ?? defaultHours };
  });

export const convertScheduleTypeToCompanySchedule = (schedule: ScheduleType) =>
  Object.fromEntries(
    weekdayIds.map((weekday, index) => {
      const { open = false, openHours } = schedule[index] ?? {};
      return [weekday, { opened: open, hours: toCompanyHours(openHours) }];
    }),
  );

/** The hours that all open days share. */
export const convertScheduleTypeToGlobalHour = (schedule: ScheduleType) => {
  const firstOpen = schedule.find(({ open }) => open);
  return firstOpen && toCompanyHours(firstOpen.openHours);
};
