import { getCondoNow, toCondoClock } from '~/core/buildings';
import { buildSettings } from '~/core/config';
import { DateFormat, getLocalDate, getLocalDateWithFormat } from '~/core/dates';
import { color, wx } from '~/theme';
import { t } from '~/translations';
import type { RestaurantRecord } from './restaurantRecords';

const queues = {
  UNKNOWN: { key: 'QUEUE_UNKNOWN', color: color.inactive },
  SLOW: { key: 'QUEUE_SLOW', color: color.status.yellow },
  FLUID: { key: 'QUEUE_FLUID', color: color.status.green },
  SATURATED: { key: 'QUEUE_SATURATED', color: color.status.red },
} as const;

/** How long people wait at the counter, where the operator tells. */
export const getQueue = ({ typeRIE, queue }: Pick<RestaurantRecord, 'typeRIE' | 'queue'>) => {
  if (typeRIE === 'serenest' || !queue) return;
  const { key, color } = queues[queue.value] ?? queues.UNKNOWN;
  return { text: t(key).toLocaleUpperCase(), color, isFilled: queue.value === 'UNKNOWN' };
};

/** One operator only names its pictures, which lie on a host of its own. */
export const getPictureAddress = ({ typeRIE, image }: Pick<RestaurantRecord, 'typeRIE' | 'image'>) => {
  if (typeRIE !== 'exalt' || !image) return image;
  const { exaltPictures: host } = buildSettings();
  return host && `${host}/width/${wx(96)}/n/${image}`;
};

type WithHours = Pick<RestaurantRecord, 'typeRIE' | 'condoId' | 'openHour' | 'closeHour' | 'hoursList'>;
type Hour = WithHours['openHour'];

const namesMoment = (hour: NonNullable<Hour>) => typeof hour !== 'string' || /\d(z|[+-]\d\d:?\d\d)$/i.test(hour);

const writeHour = (hour: Hour, { typeRIE, condoId }: WithHours) => {
  if (!hour) return '';
  if (typeRIE === 'exalt') return getLocalDateWithFormat(String(hour), DateFormat.HOUR, 'YYYY-MM-DDTHH:mm:ss');
  return getLocalDate(namesMoment(hour) ? toCondoClock(new Date(hour), condoId) : hour, DateFormat.HOUR);
};

const writeTime = (time = '') => getLocalDateWithFormat(time, DateFormat.HOUR, 'HH:mm:ss');

const findHours = (restaurant: WithHours) => {
  const { openHour, closeHour, hoursList, condoId } = restaurant;
  if (openHour || closeHour) return [writeHour(openHour, restaurant), writeHour(closeHour, restaurant)];
  const periods = hoursList?.[getCondoNow(condoId).getDay()] ?? [];
  return [periods.map((period) => writeTime(period.openHour)).find(Boolean), writeTime(periods.at(-1)?.closeHour)];
};

/** From when to when a restaurant is open today, on its building's clock; nothing when one of the two isn't known. */
export const getOpeningHours = (restaurant: WithHours) => {
  const [opening, closing] = findHours(restaurant);
  return opening && closing ? `${opening} - ${closing}` : '';
};
