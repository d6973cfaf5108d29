import { readDate } from '~/core/dates';
import { color } from '~/theme';
import { t } from '~/translations';
import type { GymBooking, GymClub, GymSession, GymUser } from './tcgService';

// Everything here goes by the clock of the gym's building: `now` is what `getCondoNow` gives.

/** Until the gym has confirmed an account, nothing can be booked. */
export const isAccountPending = (account: GymUser | null | undefined) =>
  !account || Boolean(account.subscription?.state?.includes('SubscriptionWaiting'));

type Hours = Pick<GymSession, 'start' | 'end'>;

export const getBookingEndpoint = ({ start, end }: Hours) => ({ start: readDate(start), end: readDate(end) });

export const getClassDuration = (session: Hours) => {
  const { start, end } = getBookingEndpoint(session);
  return { minutes: end.diff(start, 'minute', true), hours: end.diff(start, 'hour', true) };
};

export const getDurationText = (session: Hours) => `${getClassDuration(session).minutes || '-'}min`;

export const getStartText = ({ start }: Pick<GymSession, 'start'>) =>
  readDate(start).format(`${t('DATE_FORMAT_DETAIL_SHORT')} - ${t('DATE_FORMAT_HOUR')}`);

/** The day, and from when to when. */
export const getHoursText = (session: Hours) => {
  const { start, end } = getBookingEndpoint(session);
  const [day, from, to] = [
    start.format(t('DATE_FORMAT_DETAIL_SHORT')),
    start.format(t('DATE_FORMAT_HOUR')),
    end.format(t('DATE_FORMAT_HOUR')),
  ];
  return [day, t('FROM'), from, t('TO'), to].join(' ');
};

/** How long until a class begins, or since when it has been running. */
export const getTimeBeforeStartString = ({ start }: Pick<GymSession, 'start'>, now: Date) => {
  const minutes = readDate(start).diff(now, 'minute', true);
  const isStarted = minutes < 0;
  const whole = Math.floor(Math.abs(minutes));
  const days = isStarted ? 0 : Math.floor(whole / (24 * 60));
  const hours = Math.floor(whole / 60) % 24;
  return [
    t(isStarted ? 'TCG__STARTED' : 'TCG__STARTS_IN'),
    days > 0 && `${days} ${t('TCG_DAY')},`,
    hours > 0 && `${hours} ${t('TCG_HOUR')} ${t('TCG__AND')}`,
    `${whole % 60} ${t('TCG_MINUTES')}`,
  ]
    .filter(Boolean)
    .join(' ');
};

type Names = Pick<GymSession, '_id' | 'classId'>;

/** The booking by which a class counts as booked. The same hours decide between several bookings of one class. */
export const findBooking = (bookings: readonly GymBooking[] = [], session: Names & Partial<Hours>) => {
  const found = bookings.filter(({ _id, classId }) => _id === session._id || classId === session.classId);
  return found.find(({ start, end }) => start === session.start && end === session.end) ?? found[0];
};

export const isClassBooked = (bookings: readonly GymBooking[] | undefined, session: Names) =>
  findBooking(bookings, session) !== undefined;

interface Places {
  end: string;
  attendingLimit: number;
  booked: number;
  isBooked?: boolean;
  isRatable?: boolean;
}

interface BookState {
  label: string;
  colorBackground?: string;
  colorBorder: string;
  colorText: string;
}

const grey = { colorBackground: color.inactive, colorBorder: color.inactive, colorText: color.text.whiteText };

/** What the badge of a class says: that it waits for a rating, is nearly full, full or booked. */
export const getBookState = (
  session: Places | undefined,
  showsBooked: boolean,
  isRated: boolean,
  now: Date,
): BookState | undefined => {
  if (!session) return undefined;
  const { end, attendingLimit, booked, isBooked, isRatable } = session;
  if (isRatable && !isRated && readDate(end).isBefore(now)) return { label: t('PENDING_RATING'), ...grey };
  const { green, yellow } = color.status;
  if (isBooked) return showsBooked ? { label: t('BOOKED'), colorBorder: green, colorText: green } : undefined;
  const places = attendingLimit - booked;
  if (places === 0) return { label: t('FULL'), ...grey };
  if (!(places > 0 && places <= 5)) return undefined; // or nobody knows how many there are
  return { label: `${places} ${t('SPOTS_LEFT', { count: places })}`, colorBorder: yellow, colorText: yellow };
};

const weekdays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** The minute of the day of "09:30:00 PM". */
const readMinute = (hour: string) => {
  const [, hours = 0, minutes = 0, half] = /^(\d+):(\d+).*([AP])M$/i.exec(hour) ?? [];
  return half ? (Number(hours) % 12) * 60 + Number(minutes) + (half.toUpperCase() === 'P' ? 12 * 60 : 0) : Number.NaN;
};

/** The first and the last minute are among the opening hours. */
export const isClubOpen = ({ openingHours = [] }: Pick<GymClub, 'openingHours'>, now: Date) => {
  const { slot } = openingHours.find(({ day }) => day === weekdays[now.getDay()]) ?? {};
  const minute = now.getHours() * 60 + now.getMinutes();
  if (!slot) return false;
  const closing = readMinute(slot.end);
  return minute >= readMinute(slot.start) && (minute <= closing || closing === 0); // midnight is the day's end
};
