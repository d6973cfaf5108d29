import { CondoTz } from '~/core/buildings/CondoTz';
import { type DateInput, readDate } from './dateLibrary';

/** The forms in which days and hours travel to and from the servers. */
export const BACKEND_DATE_FORMAT = 'YYYY-MM-DD';
export const BACKEND_TIME_FORMAT = 'HH:mm';
export const BACKEND_DATE_TIME_FORMAT = `${BACKEND_DATE_FORMAT} ${BACKEND_TIME_FORMAT}`;

const quarter = 15;

/** "9:5" and "09:05:00" are 09:05; a part without digits is 0. */
const cleanTime = (time: string) => {
  const [hour = '', minute = ''] = time.split(':').map((part) => /\d{1,2}/.exec(part)?.[0] ?? '');
  return `${hour.padStart(2, '0')}:${minute.padStart(2, '0')}`;
};

/**
 * A moment in the building's time zone: a day with a time as the building's clocks read it, a day alone for its start,
 * or any other moment as the building sees it. Now, without arguments.
 */
export const createDovraDate = (day?: DateInput, time?: string | null) =>
  readDate(day && time ? `${day} ${cleanTime(time)}` : day, CondoTz.instance.getTZ());

/** The day, "YYYY-MM-DD", that it is in the building: today, without a moment. */
export const getBuildingDay = (moment?: DateInput) => createDovraDate(moment).format(BACKEND_DATE_FORMAT);

/** The same, moved on to the next quarter of an hour. */
export const createDovraDateRound = (day?: DateInput, time?: string | null) => {
  const date = createDovraDate(day, time);
  return date
    .add(quarter - (date.minute() % quarter), 'minute')
    .second(0)
    .millisecond(0);
};
