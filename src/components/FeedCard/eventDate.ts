import { readText } from '~/core/dates';
import { t } from '~/translations';

/** Days as "DD/MM/YYYY" and hours as "HH:mm"; "-1" stands for none. */
interface EventDates {
  startDate?: string | null;
  startHour?: string | null;
  endDate?: string | null;
  endHour?: string | null;
}

const given = (text?: string | null) => (text && text !== '-1' ? text : undefined);

const describe = (day?: string | null, hour?: string | null) => {
  const [date, time] = [given(day), given(hour)];
  const moment = readText([date, time].filter(Boolean).join(' '), time ? 'DD/MM/YYYY HH:mm' : 'DD/MM/YYYY');
  if (!date || !moment.isValid()) return {};
  return {
    date: moment.format(t('DATE_FORMAT_NUMERIC')),
    hour: time && moment.format(t('DATE_FORMAT_HOUR')),
  };
};

/** When an event takes place, in words. */
export const renderEventDate = (event?: EventDates | null) => {
  const start = describe(event?.startDate, event?.startHour);
  if (!start.date) return '';
  const end = describe(event?.endDate, event?.endHour);
  if (end.date && end.date !== start.date) {
    const from = start.hour ? `${t('FROM')} ${start.hour} ` : '';
    const at = end.hour ? `${t('AT')} ${end.hour}` : '';
    return `${start.date} ${from}${t('TO2')} ${end.date} ${at}`;
  }
  const endHour = end.hour ?? describe(event?.startDate, event?.endHour).hour;
  if (!start.hour) return `${start.date} `;
  if (!endHour) return `${start.date} ${t('AT')} ${start.hour}`;
  return `${start.date} ${t('FROM')} ${start.hour} ${t('TO').toLowerCase()} ${endHour}`;
};
