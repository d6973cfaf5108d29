import { CondoTz } from '~/core/buildings/CondoTz';
import { createDovraDate, createDovraDateRound } from './buildingTime';

beforeEach(() => CondoTz.instance.setTZ('Europe/Paris'));
afterEach(() => jest.useRealTimers());

test.each([
  ['2024-07-01', '9:05', '2024-07-01T07:05:00.000Z'],
  ['2024-07-01', '09:05:30', '2024-07-01T07:05:00.000Z'],
  ['2024-07-01', 'h', '2024-06-30T22:00:00.000Z'],
  ['2024-07-01', undefined, '2024-06-30T22:00:00.000Z'],
  ['2024-07-01T10:00', '', '2024-07-01T08:00:00.000Z'],
  ['2024-07-01T07:05:00Z', null, '2024-07-01T07:05:00.000Z'],
  [1719817500000, undefined, '2024-07-01T07:05:00.000Z'],
])('day %p and time %p are %p', (day, time, instant) => {
  expect(createDovraDate(day, time).toISOString()).toBe(instant);
});

test('nothing readable gives an invalid value, nothing at all gives now', () => {
  jest.useFakeTimers({ now: new Date('2024-01-01T23:30:00Z') });
  expect(createDovraDate(null).isValid()).toBe(false);
  expect(createDovraDate('').isValid()).toBe(false);
  expect(createDovraDate(undefined, '10:00').format('YYYY-MM-DD HH:mm')).toBe('2024-01-02 00:30');
});

test.each([
  ['10:00', '10:15'],
  ['10:07', '10:15'],
  ['23:50', '00:00'],
])('%s moves on to %s', (time, rounded) => {
  expect(createDovraDateRound('2024-07-01', time).format('HH:mm')).toBe(rounded);
});

describe.each(['Europe/Paris', 'America/New_York', 'America/Sao_Paulo'])('in %s', (zone) => {
  beforeEach(() => CondoTz.instance.setTZ(zone));
  const eve = { 'Europe/Paris': '2024-03-30', 'America/New_York': '2024-03-09', 'America/Sao_Paulo': '2024-03-30' }[
    zone
  ];

  test('days keep the clock reading over the change to summer time', () => {
    const later = createDovraDate(eve, '09:00').add(1, 'day');
    expect(later.format('HH:mm')).toBe('09:00');
    expect(later.toISOString()).toBe(createDovraDate(later.format('YYYY-MM-DD'), '09:00').toISOString());
    expect(later.subtract(1, 'day').toISOString()).toBe(createDovraDate(eve, '09:00').toISOString());
  });

  test('hours count as they pass, and a set hour is what the clock shows', () => {
    const start = createDovraDate(eve, '23:00');
    expect(start.add(12, 'hour').diff(start, 'hour')).toBe(12);
    const day = start.add(1, 'day').startOf('day');
    expect(day.hour(9).toISOString()).toBe(createDovraDate(day.format('YYYY-MM-DD'), '09:00').toISOString());
    expect(day.endOf('day').format('YYYY-MM-DD HH:mm')).toBe(`${day.format('YYYY-MM-DD')} 23:59`);
    expect(day.endOf('month').startOf('isoWeek').format('d HH:mm')).toBe('1 00:00');
  });
});
