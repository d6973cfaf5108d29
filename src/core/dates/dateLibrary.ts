import dayjs, { type ConfigType, type Dayjs } from 'dayjs';
import 'dayjs/locale/de';
import 'dayjs/locale/es';
import 'dayjs/locale/fr';
import 'dayjs/locale/it';
import 'dayjs/locale/pt';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import isoWeek from 'dayjs/plugin/isoWeek';
import isSameOrAfter from 'dayjs/plugin/isSameOrAfter';
import isSameOrBefore from 'dayjs/plugin/isSameOrBefore';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import relativeTime from 'dayjs/plugin/relativeTime';
import utc from 'dayjs/plugin/utc';
import { fromClockReading, getDeviceZone } from '~/platform/timeZones';
import { t } from '~/translations';
import { createZonedDate, zonedDates } from './zonedDates';

dayjs.extend(utc);
dayjs.extend(advancedFormat);
dayjs.extend(localizedFormat);
dayjs.extend(customParseFormat);
dayjs.extend(relativeTime);
dayjs.extend(isoWeek);
dayjs.extend(isSameOrAfter);
dayjs.extend(isSameOrBefore);
dayjs.extend(zonedDates);
dayjs.locale(t('LANG'));

/** The device's own zone. */
export const getUserTimezone = getDeviceZone;

let defaultZone: string | undefined;
/** The zone of all values that name none; the device's until one is set. */
export const setDefaultZone = (zone?: string) => {
  defaultZone = zone || undefined;
};

const endsWithOffset = /\d(z|[+-]\d\d:?\d\d)$/i;
/** The moment at which a zone's clocks read what a value reads in UTC. */
const readClock = (reading: Dayjs, zone: string) =>
  createZonedDate(fromClockReading(reading.valueOf(), zone), zone, reading.locale());

/** Reads a moment into a zone. A text without an offset is a clock reading there. */
export const readDate = (value?: ConfigType, zone = defaultZone): Dayjs => {
  if (!zone) return dayjs(dayjs.isDayjs(value) ? value.valueOf() : value);
  const isClockReading = typeof value === 'string' && !endsWithOffset.test(value);
  return isClockReading ? readClock(dayjs.utc(value), zone) : createZonedDate(dayjs(value).valueOf(), zone);
};

// The library writes weekdays but can't read them. Patterns that name one begin with it, and its name is one word.
const leadingWeekday = /^d{2,4}\W*\s/;
const leadingWord = /^\S+\s+/;

/** Reads a text that is written in a pattern, as a clock reading in the default zone. */
export const readText = (text: string, pattern: string): Dayjs => {
  if (leadingWeekday.test(pattern)) return readText(text.replace(leadingWord, ''), pattern.replace(leadingWord, ''));
  return defaultZone ? readClock(dayjs.utc(text, pattern), defaultZone) : dayjs(text, pattern);
};

export { type ConfigType as DateInput, type Dayjs, dayjs };
