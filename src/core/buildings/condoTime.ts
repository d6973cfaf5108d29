import { fromClockReading, toClockReading } from '~/platform/timeZones';
import { Meteor } from '~/server/meteor';
import { Condo } from './Condo';
import { CondoTz } from './CondoTz';
import type { CondoId } from './selection';

/** How far a building's clocks are from UTC, in minutes east; null when the server doesn't say. */
export const getCondoTimeOffset = async (condoId: string) =>
  Meteor.call<{ offset: number }>('get-condo-time', condoId).catch(() => null);

// Bookings and their like hold dates that read on this device's clock what the building's clocks read.

const getZone = (condoId: CondoId) => Condo.get(condoId).info?.timezone || CondoTz.instance.getTZ();

/** The date that reads the building's time for an instant. */
export const toCondoClock = (instant: Date | number, condoId?: CondoId) => {
  const reading = new Date(toClockReading(Number(instant), getZone(condoId)));
  return new Date(
    reading.getUTCFullYear(),
    reading.getUTCMonth(),
    reading.getUTCDate(),
    reading.getUTCHours(),
    reading.getUTCMinutes(),
    reading.getUTCSeconds(),
    reading.getUTCMilliseconds(),
  );
};

/** The instant at which the building's clocks read what the date reads. */
export const fromCondoClock = (date: Date, condoId?: CondoId) => {
  const reading = Date.UTC(
    date.getFullYear(),
    date.getMonth(),
    date.getDate(),
    date.getHours(),
    date.getMinutes(),
    date.getSeconds(),
    date.getMilliseconds(),
  );
  return new Date(fromClockReading(reading, getZone(condoId)));
};

export const getCondoNow = (condoId?: CondoId) => toCondoClock(Date.now(), condoId);
