import type { Locale } from '~/translations';
import { formats } from '~/translations/rows/formats';
import { dayjs, readText } from './index';

const rows = Object.entries<Partial<Record<Locale, string>>>(formats).filter(([key]) => key.startsWith('DATE_FORMAT_'));
const year = dayjs().year();
const dates = Array.from({ length: 12 }, (_, month) => dayjs(new Date(year, month, 9 + month, 15, 5)));

afterEach(() => dayjs.locale('en'));

test.each<Locale>(['en', 'en-US', 'fr', 'it', 'es', 'de', 'pt'])(
  'a date written in the language %s reads back',
  (locale) => {
    dayjs.locale(locale);
    const unread = rows.flatMap(([key, row]) => {
      const pattern = row[locale] ?? row.en ?? key;
      const texts = dates.map((date) => date.locale(locale).format(pattern));
      return texts.filter((text) => readText(text, pattern).format(pattern) !== text);
    });
    expect(unread).toEqual([]);
  },
);
