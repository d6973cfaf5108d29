import { CondoTz } from '~/core/buildings/CondoTz';
import { isSameZone } from '~/platform/timeZones';
import { createDovraDate, createDovraDateRound, type Dayjs, dayjs, getUserTimezone, readDate } from './index';
import { setDeviceZone } from './testing/deviceZone';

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

const zones = ['UTC', 'Europe/Paris', 'America/New_York', 'Pacific/Auckland', 'Asia/Kolkata'];
const pairs = zones.flatMap((phone) => zones.map((building) => [phone, building] as const));

describe.each(pairs)('on a phone in %s, for a building in %s', (phone, building) => {
  beforeEach(() => {
    setDeviceZone(phone);
    CondoTz.instance.setTZ(building);
  });
  // The platform writes it, without the date library.
  const clocks = new Intl.DateTimeFormat('sv-SE', { timeZone: building, dateStyle: 'short', timeStyle: 'short' });
  const pattern = 'YYYY-MM-DD HH:mm';

  test('every day of a year reads what the clocks of the building read', () => {
    const faults: string[] = [];
    const expectClocks = (step: string, date: Dayjs, reading: string) => {
      const readings = [date.format(pattern), clocks.format(date.valueOf())];
      if (readings.some((other) => other !== reading)) faults.push(`${step}: ${readings.join(', ')}, not ${reading}`);
    };
    const days = Array.from({ length: 366 }, (_, day) =>
      new Date(Date.UTC(2024, 0, 1 + day)).toISOString().slice(0, 10),
    );
    days.forEach((day, position) => {
      const early = createDovraDate(day, '04:30');
      expectClocks('a time', early, `${day} 04:30`);
      expectClocks('an instant', createDovraDate(early.toISOString()), `${day} 04:30`);
      expectClocks('a set hour', early.startOf('day').hour(9), `${day} 09:00`);
      expectClocks('the end', early.endOf('day'), `${day} 23:59`);
      expectClocks('the month', early.startOf('month'), `${day.slice(0, 7)}-01 00:00`);
      const next = days[position + 1];
      if (!next) return;
      expectClocks('a day later', createDovraDate(day).add(1, 'day'), `${next} 00:00`);
      expectClocks('a day before', createDovraDate(next, '04:30').subtract(1, 'day'), `${day} 04:30`);
      if (createDovraDate(next).diff(createDovraDate(day), 'day') !== 1) faults.push(`${day} is no day long`);
    });
    expect(faults).toEqual([]);
  });

  test('values of several zones compare by the moment, and days count on the clock of the building', () => {
    const evening = createDovraDate('2024-03-30', '23:00');
    expect(evening.isSame(evening.toDate())).toBe(true);
    expect(evening.isSame(readDate(evening, 'Asia/Tokyo'), 'day')).toBe(true);
    expect(createDovraDate('2024-03-31', '23:00').diff(evening.toDate(), 'day')).toBe(1);
    expect(dayjs(evening.add(30, 'hour').toDate()).diff(evening, 'hour')).toBe(30);
    expect(evening.add(3, 'day').from(evening.toDate())).toBe('in 3 days');
    expect(createDovraDate('2024-04-03').startOf('isoWeek').format('dddd HH:mm')).toBe('Monday 00:00');
    expect(dayjs(evening.format()).valueOf()).toBe(evening.valueOf());
  });
});

test('an hour that comes twice counts as it passes; one that is left out makes the time later', () => {
  const first = createDovraDate('2024-10-27', '02:50');
  expect(first.toISOString()).toBe('2024-10-27T00:50:00.000Z');
  const second = first.add(1, 'hour');
  expect([second.format('HH:mm Z'), second.minute(55).format('HH:mm Z')]).toEqual(['02:50 +01:00', '02:55 +01:00']);
  expect(createDovraDateRound(second).toISOString()).toBe('2024-10-27T02:00:00.000Z');
  expect(createDovraDate('2024-03-31', '02:30').format('HH:mm')).toBe('03:30');
});

test.each([
  ['Asia/Kolkata', 'Asia/Kolkata', true],
  ['America/Argentina/Buenos_Aires', 'America/Argentina/Buenos_Aires', true],
  ['Europe/Paris', 'Europe/Berlin', false],
  ['Europe/Paris', undefined, false],
])('a phone in %s and a building in %s are in one zone: %p', (phone, building, isSame) => {
  setDeviceZone(phone);
  expect(isSameZone(building, getUserTimezone())).toBe(isSame);
});
