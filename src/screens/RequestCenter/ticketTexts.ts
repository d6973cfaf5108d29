import { type DateInput, type Dayjs, getUserTimezone, readDate } from '~/core/dates';
import { t } from '~/translations';

/** A text by language, as a building's managers have written it. */
type Labels = Record<string, string> | null | undefined;

const countryLanguages: Record<string, string | undefined> = {
  FR: 'fr',
  US: 'en',
  ES: 'es',
  IT: 'it',
  DE: 'de',
  GB: 'en',
  BR: 'pt',
};

/** The text in the application's language, or else in the building's, or else in English. */
export const translateLabel = (labels: Labels, condoInfo?: { countryIso?: string } | null) => {
  if (!labels) return '';
  const language = t('LANG');
  const own = labels[language] || (language === 'en-US' && labels.en);
  if (own) return own;
  const { countryIso } = condoInfo ?? {};
  const ofCountry = countryIso ? countryLanguages[countryIso.toUpperCase()] : 'en';
  return labels[ofCountry ?? ''] ?? (labels.en || labels['en-US'] || labels.fr || '');
};

const getDay = (date: Dayjs, now: Dayjs): [day: string, joint: string] => {
  const near = ` ${t('AT')} `;
  const days = now.startOf('day').diff(date.startOf('day'), 'day');
  if (days === 0) return [t('TODAY'), near];
  if (days === 1) return [t('YESTERDAY'), near];
  if (now.diff(date, 'year') >= 1) return [date.format(t('DATE_FORMAT_REQUEST_CENTER')), ', '];
  if (now.diff(date, 'day') >= 7) return [date.format(t('DATE_FORMAT_REQUEST_CENTER_SHORT')), ', '];
  return [date.startOf('day').from(now.startOf('day')), near];
};

/** When something happened: the day on this phone's calendar, the hour on the building's clock. Nothing if it isn't known. */
export const formatSubmittedDate = (instant: DateInput, inline: boolean, timezone = 'Europe/Paris') => {
  if (instant == null) return '';
  const [date, now] = [readDate(instant, getUserTimezone()), readDate(undefined, getUserTimezone())];
  const [day, joint] = getDay(date, now);
  return [day, readDate(instant, timezone).format(t('DATE_FORMAT_HOUR'))].join(inline ? joint : '\n');
};
