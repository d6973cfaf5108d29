import { readDate, readText } from '~/core/dates';
import type { PostedEvent } from '~/screens/Events';

/** An event without an hour begins with its day. Its days and hours are read as they are stored. */
export const hasStarted = (
  { startDate, startHour }: Pick<PostedEvent, 'startDate' | 'startHour'>,
  now = readDate(),
) => {
  const hour = startHour && startHour !== '-1' ? startHour : '00:00';
  return readText(`${startDate} ${hour}`, 'DD/MM/YYYY HH:mm').valueOf() <= now.valueOf();
};
