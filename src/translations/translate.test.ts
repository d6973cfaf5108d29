import { locale, t, toCurrency } from '.';
import { localeFor } from './locale';

jest.mock('~/platform/locale', () => ({
  deviceLanguage: () => 'fr-CA',
  forbidRightToLeft: () => undefined,
  declareLanguage: () => undefined,
}));

test.each([
  ['en-US', 'en-US'],
  ['en', 'en'],
  ['en-AU', 'en'],
  ['en-Latn-US', 'en'],
  ['pt-BR', 'pt'],
  ['zh-Hans-CN', 'en-US'],
  ['', 'en-US'],
])('a device in "%s" reads %s', (tag, expected) => {
  expect(localeFor(tag)).toBe(expected);
});

test('texts are in the language of the device, or in the one asked for', () => {
  expect(locale).toBe('fr');
  expect(t('CANCEL')).toBe('Annuler');
  expect(t('CANCEL', { locale: 'de' })).toBe('Abbrechen');
  expect(t('ADD_TO_CART', { locale: 'en-US' })).toBe('Add to cart');
  expect(t('CLOSE', { locale: 'en-US' })).toBe('Close');
});

test('values stand in the text as they are given', () => {
  expect(t('LOG_WITH', { name: '$& Co' })).toBe('Se connecter avec $& Co');
  expect(t('LOG_WITH', { name: '' })).toBe('Se connecter avec ');
  expect(t('LOG_WITH', { name: 0 })).toBe('Se connecter avec 0');
  expect(t('LOG_WITH')).toContain('name');
});

test.each([
  [0, '0 commentaire'],
  [1, '1 commentaire'],
  [2, '2 commentaires'],
  [-1, '-1 commentaires'],
])('%d comments read "%s"', (count, expected) => {
  expect(t('COMMENTS_PLURAL', { count })).toBe(expected);
});

test('lists and records are always the same instance', () => {
  expect(t('WEEKDAYS_LONG')[6]).toBe('Dimanche');
  expect(t('WEEKDAYS_LONG')).toBe(t('WEEKDAYS_LONG'));
  expect(t('PERIODS_ABBREVIATION').day).toBe('j');
  expect(t('PERIODS_ABBREVIATION.day')).toBe('j');
});

test.each([
  ['SOME_NEW_STATUS', 'SOME NEW STATUS'],
  ['server.errors.notFound', 'not found'],
  ['constructor', 'constructor'],
  ['CANCEL.length', 'length'],
  ['The server said no.', ''],
  ['', ''],
])('a key without a text, "%s", reads "%s"', (key, expected) => {
  expect(t(key)).toBe(expected);
});

test('money is written as the language does', () => {
  expect(toCurrency(1234567.5)).toBe('1\u202f234\u202f567,50\u00a0€');
  expect(toCurrency(0, { unit: '£' })).toBe('0,00\u00a0£');
  expect(toCurrency(-12.345, { unit: '' })).toBe('-12,35');
  expect(toCurrency(-0.001)).toBe('0,00\u00a0€');
});
