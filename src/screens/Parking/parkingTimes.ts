import type { SheetOption } from '~/components/BottomSelectInput';
import { createDovraDate, type DateInput, getBuildingDay, getLocalHour, integerAsTwoDigits } from '~/core/dates';
import type { ParkingZoneFragment } from '~/graphql';
import { t } from '~/translations';

export type Duration = 'allDay' | 'morning' | 'afternoon';
type OpenHours = Pick<ParkingZoneFragment, 'openTime' | 'closeTime'>;

/** Where the morning ends and the afternoon begins. */
const splitHour = 14;
const defaultHours = { openTime: 8, closeTime: 20 };

// Hours are minutes after midnight as the building's clocks read them, so that no change of the clocks moves them.

/** "HH:mm"; the midnight that ends a day is "00:00". */
const toHourText = (minutes: number) =>
  `${integerAsTwoDigits(Math.floor(minutes / 60) % 24)}:${integerAsTwoDigits(Math.floor(minutes % 60))}`;

const getHours = (zone?: OpenHours | null) => {
  const { openTime, closeTime } = zone ?? {};
  const isKnown = typeof openTime === 'number' && typeof closeTime === 'number';
  const hours = isKnown ? { openTime, closeTime } : defaultHours;
  return { opening: hours.openTime * 60, split: splitHour * 60, closing: hours.closeTime * 60 };
};

const readBuildingClock = () => {
  const now = createDovraDate();
  return { today: getBuildingDay(now), minutes: now.hour() * 60 + now.minute() };
};

/** "8:00 - 20:00", as the interface language writes hours. */
const describeHours = (from: number, to: number) =>
  [from, to].map((minutes) => getLocalHour(toHourText(minutes))).join(' - ');

/** When a zone is open. */
export const describeOpenHours = (zone: OpenHours) => {
  const { opening, closing } = getHours(zone);
  return describeHours(opening, closing);
};

/** How long a space of the zone can be had on a day; of today's morning nothing is left once it is over. */
export const DURATION_OPTIONS = (zone: OpenHours | null | undefined, date: DateInput): SheetOption<Duration>[] => {
  const { opening, split, closing } = getHours(zone);
  const allDay = { value: 'allDay', label: `${t('ALL_DAY')} (${describeHours(opening, closing)})` } as const;
  const morning = { value: 'morning', label: `${t('MORNING')} (${describeHours(opening, split)})` } as const;
  const afternoon = { value: 'afternoon', label: `${t('AFTERNOON')} (${describeHours(split, closing)})` } as const;
  if (opening >= split || closing <= split) return [allDay];
  const now = readBuildingClock();
  const isLater = getBuildingDay(date) > now.today;
  return isLater || now.minutes < split ? [allDay, morning, afternoon] : [afternoon];
};

const leadMinutes = 10;

/** The day and the hours that the server is asked for; today nothing begins sooner than in ten minutes. */
export const getBookingWindow = (date: string, zone: OpenHours, duration: Duration) => {
  const { opening, split, closing } = getHours(zone);
  const now = readBuildingClock();
  const earliest = date === now.today ? now.minutes + leadMinutes : 0;
  const start = duration === 'afternoon' ? split : opening;
  return {
    date,
    startHour: toHourText(Math.max(start, earliest)),
    endHour: toHourText(duration === 'morning' ? split : closing),
  };
};
