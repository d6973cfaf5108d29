/*
 * Checks the conversion between instants and dates that read a building's time, in both directions
 * and for differing zones of phone and building. The building records are mocked, so only the
 * device's zone and the fallback zone vary.
 */
import { setDeviceZone } from '~/core/dates/testing/deviceZone';
import { Meteor } from '~/server/meteor';
import { CondoTz, fromCondoClock, getCondoNow, toCondoClock } from './index';

const zones = ['UTC', 'Europe/Paris', 'America/New_York', 'Pacific/Auckland'];
/**
 * Each building has its zone as its id, so a zone can be passed where a building is expected.
 * 'Europe/Londres' is no existing zone.
 */
const condos = Object.fromEntries(
  [...zones, 'Europe/Londres'].map((timezone) => [timezone, { _id: timezone, name: '', info: { timezone } }]),
);

beforeEach(() => {
  jest.spyOn(Meteor, 'rawCollection').mockImplementation((name) => (name === 'condos' ? condos : {}));
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test.each(zones.flatMap((phone) => zones.map((building) => [phone, building] as const)))(
  'on a phone in %s, dates read the clocks of a building in %s on every day of a year',
  (phone, building) => {
    setDeviceZone(phone);
    const clocks = new Intl.DateTimeFormat('sv-SE', { timeZone: building, dateStyle: 'short', timeStyle: 'short' });
    const device = new Intl.DateTimeFormat('sv-SE', { timeZone: phone, dateStyle: 'short', timeStyle: 'short' });
    const faults: string[] = [];
    for (let day = 0; day < 366; day++) {
      // At 16:20 UTC these zones read between 04:20 and 18:20, away from the night hours that a
      // clock change skips or repeats; a date in such an hour could not be converted back for
      // certain.
      const instant = new Date(Date.UTC(2024, 0, 1 + day, 16, 20));
      const date = toCondoClock(instant, building);
      if (device.format(date) !== clocks.format(instant)) faults.push(`${device.format(date)} in the building`);
      if (fromCondoClock(date, building).getTime() !== instant.getTime()) faults.push(`back from ${date}`);
    }
    expect(faults).toEqual([]);
  },
);

test('a building without a zone, or with one that does not exist, has that of the building before it', () => {
  setDeviceZone('UTC');
  // 22:30 UTC is 04:00 on the next day in Kolkata, five and a half hours ahead, so both day and
  // hour show which zone was used.
  jest.useFakeTimers({ now: new Date('2024-07-01T22:30:00Z') });
  CondoTz.instance.setTZ('Asia/Kolkata');
  const nows = ['unknown', null, 'Europe/Londres'].map((condoId) => getCondoNow(condoId));
  expect(nows.map((now) => [now.getDate(), now.getHours()])).toEqual([
    [2, 4],
    [2, 4],
    [2, 4],
  ]);
});
