import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import catalogue from './catalogue.json';
import type { Locale, Rows, Value } from './row';
import { findRow } from './rows';
import { enTranslations, translationTables } from './tables';

const source = join(__dirname, '..');
const families = globSync('rows/*.ts', { cwd: __dirname, exclude: ['rows/index.ts'] }).flatMap((file) =>
  Object.values<Rows>(require(join(__dirname, file))),
);
const rows: Rows = Object.assign({}, ...families);
const locales = Object.keys(translationTables) as Locale[];
const parametersOf: Record<string, string | undefined> = catalogue;

const textsIn = (value: Value): string[] => (typeof value === 'string' ? [value] : Object.values(value));

const parametersIn = (value: Value) => {
  const names = textsIn(value).flatMap((text) => [...text.matchAll(/\{\{(\w+)\}\}/g)].map(([, name]) => name));
  return [...new Set(names)].sort().join(' ');
};

/** What is wrong with the values of these keys, language by language. */
const faults = (keys: string[], check: (value: Value, key: string, locale: Locale) => boolean) =>
  keys.flatMap((key) =>
    locales
      .filter((locale) => !check(translationTables[locale].get(key) ?? '', key, locale))
      .map((locale) => `${key} (${locale})`),
  );

const textOf = (key: string, locale: Locale) => String(translationTables[locale].get(key));
const occurrences = (text: string, part: string) => text.split(part).length - 1;

test('a key has one row, and is found', () => {
  const keys = families.flatMap((family) => Object.keys(family));
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
  expect(keys.filter((key) => findRow(key) !== rows[key])).toEqual([]);
});

test('lists, records and plurals have the same members in all languages', () => {
  const members = (value: Value) => (typeof value === 'string' ? '' : Object.keys(value).join());
  const hasAllMembers = (value: Value, key: string) => members(value) === members(rows[key]?.en ?? '');
  expect(faults(Object.keys(rows), hasAllMembers)).toEqual([]);
});

test('every text says something, and takes the parameters that callers give', () => {
  const all = Object.keys(rows);
  expect(faults(all, (value) => !textsIn(value).includes(''))).toEqual([]);
  const takesItsParameters = (value: Value, key: string, locale: Locale) => {
    const isItalianException = key === 'ATTENDANCE__MAXIMUM_DAYS' && locale === 'it';
    const expected = parametersOf[key] ?? parametersIn(rows[key]?.en ?? '');
    return parametersIn(value) === (isItalianException ? 'daysType it_prefix statusType' : expected);
  };
  expect(faults(all, takesItsParameters)).toEqual([]);
});

/** Code puts these texts together with others, looks for something in them, or opens them. */
test.each([
  [
    'end with a blank',
    / $/,
    'CONNECTING_TO DISCONNECTED_FROM PRIVACY_POLICY1 REMINDER_ALERT_1 RECURRING_EVERY INTERVENTION_SCHEDULED DUE_LONG',
  ],
  ['begin with a blank', /^ /, 'WAS_CANCELED DATES_AGO'],
  ['begin with a comma', /^,/, 'REMINDER_ALERT_2'],
  ['end with a number sign', / - #$/, 'CIRCLES__ORDERS_NUMBER'],
  ['end with a colon', /: $/, 'AVAILABLE_CREDITS'],
  ['end with an asterisk', /\*$/, 'PRIVACY_POLICY2'],
  ['fit into the brackets of a date pattern', /^[^\]]+$/, 'AT'],
  ['hold the place of the day', /\{0\}/, 'SELECTED_DAY_MENU'],
  ['are a hyphen', /^-$/, 'NO_PRICE'],
  ['are the sign of the euro', /^€$/, 'CURRENCY_UNIT'],
  ['are addresses', /^\{\{help\}\}\/\S+$/, 'SUPPORT_LINK FAQ_MANAGER FAQ_OCCUPANT'],
])('some texts %s', (_, pattern, keys) => {
  expect(faults(keys.split(' '), (value) => pattern.test(String(value)))).toEqual([]);
});

test('texts that are turned into links stand in the texts around them', () => {
  const holds = (part: string, times: number) => (value: Value, _: string, locale: Locale) =>
    occurrences(String(value), textOf(part, locale)) === times;
  expect(faults(['COMMON__CGU_PP_UPDATED_TEXT'], holds('HERE', 2))).toEqual([]);
  expect(faults(['COMMON__PP_UPDATED_TEXT', 'COMMON__CGU_UPDATED_TEXT'], holds('HERE', 1))).toEqual([]);
  expect(faults(['ACCESS_POINTS_WARNING'], holds('LINK_WR', 1))).toEqual([]);
});

test('the columns of the incident board have different titles', () => {
  const titles = ['TO_VALIDATE', 'TO_PROCESS', 'RESOLVED', 'NOT_VALIDATED'].map((column) => `INCIDENTS_${column}`);
  const isUnique = (value: Value, _: string, locale: Locale) =>
    titles.filter((title) => textOf(title, locale) === value).length === 1;
  expect(faults(titles, isUnique)).toEqual([]);
});

test('some keys share their text', () => {
  const equals = (other: string) => (value: Value, _: string, locale: Locale) => value === textOf(other, locale);
  expect(faults(['ATTENDANCE__STATUS_FORMATION'], equals('ATTENDANCE__STATUS_COWORKING'))).toEqual([]);
  expect(faults(['DATE_FORMAT_MARKETPLACE'], equals('DATE_FORMAT_FULL'))).toEqual([]);
});

test.each(locales)('dates and numbers know the language %s and its weekdays', (locale) => {
  expect(textOf('LANG', locale)).toBe(locale);
  expect(Intl.NumberFormat.supportedLocalesOf(locale)).toEqual([locale]);
  const { format } = new Intl.DateTimeFormat(locale, { weekday: 'long', timeZone: 'UTC' });
  const weekdays = [5, 6, 7, 8, 9, 10, 11].map((day) => format(Date.UTC(2026, 0, day)));
  const named = ['MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY', 'SUNDAY'];
  expect(named.map((key) => textOf(key, locale).toLowerCase())).toEqual(weekdays.map((name) => name.toLowerCase()));
  expect(translationTables[locale].get('WEEKDAYS_LONG')).toEqual(named.map((key) => textOf(key, locale)));
});

test('every key of the catalogue has a row, and every key that the code names', () => {
  const named = globSync('**/*.{ts,tsx}', { cwd: source, exclude: ['translations/**', '**/*.test.*'] })
    .map((file) => readFileSync(join(source, file), 'utf8'))
    .flatMap((text) => [...text.matchAll(/\bt\(\s*'([\w&!]+)/g)].map(([, key = '']) => key));
  expect(named.length).toBeGreaterThan(0);
  const missing = [...Object.keys(catalogue), ...named].filter((key) => !enTranslations.has(key));
  expect([...new Set(missing)]).toEqual([]);
});
