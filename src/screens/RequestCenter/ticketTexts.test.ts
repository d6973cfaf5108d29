import { setDeviceZone } from '~/core/dates/testing/deviceZone';
import { formatSubmittedDate, translateLabel } from './ticketTexts';

afterEach(() => jest.useRealTimers());

test.each([
  [{ en: 'Heating', fr: 'Chauffage' }, 'FR', 'Heating'],
  [{ fr: 'Chauffage', de: 'Heizung' }, 'DE', 'Heizung'],
  [{ fr: 'Chauffage', de: 'Heizung' }, undefined, 'Chauffage'],
  [{ en: '', fr: 'Chauffage' }, undefined, ''],
  [{ 'en-US': 'Heat', fr: 'Chauffage' }, 'BR', 'Heat'],
  [{ fr: 'Chauffage' }, 'CH', 'Chauffage'],
  [null, 'FR', ''],
])('%j in a building in %s reads "%s" in English', (labels, countryIso, text) => {
  expect(translateLabel(labels, countryIso ? { countryIso } : undefined)).toBe(text);
});

test.each([
  ['2026-06-10T12:05:00Z', 'Today at 2:05 PM'],
  ['2026-06-09T22:30:00Z', 'Yesterday at 12:30 AM'],
  ['2026-06-08T21:30:00Z', '2 days ago at 11:30 PM'],
  ['2026-06-07T12:00:00Z', '3 days ago at 2:00 PM'],
  ['2026-06-01T12:00:00Z', 'Jun 1, 2:00 PM'],
  ['2025-04-01T12:00:00Z', 'Apr 1, 2025, 2:00 PM'],
])('on a phone in London, %s reads "%s" for a building in Paris', (instant, text) => {
  setDeviceZone('Europe/London');
  jest.useFakeTimers({ now: new Date('2026-06-10T08:00:00Z') });
  expect(formatSubmittedDate(instant, true)).toBe(text);
  expect(formatSubmittedDate(instant, false)).toBe(text.replace(/(,| at) (?=\d+:)/, '\n'));
});
