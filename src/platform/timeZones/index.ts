// A clock reading is written as the milliseconds of the same reading in UTC, so that it depends on no device's clock.

interface Zone {
  /** The device's own zone stands in for one that the device doesn't know. */
  isKnown: boolean;
  format: Intl.DateTimeFormat;
  /** From UTC, at the start of each day that was asked for. */
  offsets: Map<number, number>;
}

const dayLength = 24 * 60 * 60 * 1000;
const zones = new Map<string, Zone>();

const createFormat = (timeZone?: string) => {
  const number = 'numeric';
  const parts = { year: number, month: number, day: number, hour: number, minute: number, second: number } as const;
  return new Intl.DateTimeFormat('en-US', { ...parts, hour12: false, timeZone });
};

const createZone = (timeZone: string): Zone => {
  const offsets = new Map<number, number>();
  try {
    return { isKnown: true, format: createFormat(timeZone), offsets };
  } catch {
    return { isKnown: false, format: createFormat(), offsets };
  }
};

const getZone = (timeZone: string) => {
  const zone = zones.get(timeZone) ?? createZone(timeZone);
  zones.set(timeZone, zone);
  return zone;
};

/** Records of buildings are written by hand, and may name a zone that doesn't exist. */
export const isKnownZone = (timeZone: string) => getZone(timeZone).isKnown;

const getCommonName = (timeZone: string) => getZone(timeZone).format.resolvedOptions().timeZone;

/** A zone may have several names: devices in India still say Asia/Calcutta where buildings say Asia/Kolkata. */
export const isSameZone = (one = '', other = '') =>
  isKnownZone(one) && isKnownZone(other) && getCommonName(one) === getCommonName(other);

const askOffset = ({ format }: Zone, instant: number) => {
  const read: Partial<Record<Intl.DateTimeFormatPartTypes, number>> = {};
  const second = Math.floor(instant / 1000) * 1000;
  for (const { type, value } of format.formatToParts(second)) read[type] = Number(value);
  const { year = 0, month = 1, day = 1 } = read;
  // Some platforms write midnight as 24.
  return Date.UTC(year, month - 1, day, (read.hour ?? 0) % 24, read.minute, read.second) - second;
};

const getOffsetOfDay = (zone: Zone, start: number) => {
  const known = zone.offsets.get(start);
  if (known !== undefined) return known;
  const offset = askOffset(zone, start);
  zone.offsets.set(start, offset);
  return offset;
};

/** Asking the platform takes long, and clocks change on few days: the others have one offset from end to end. */
const getOffset = (instant: number, timeZone: string) => {
  const zone = getZone(timeZone);
  const start = Math.floor(instant / dayLength) * dayLength;
  const offset = getOffsetOfDay(zone, start);
  return offset === getOffsetOfDay(zone, start + dayLength) ? offset : askOffset(zone, instant);
};

/** What the clocks of a zone read at an instant. */
export const toClockReading = (instant: number, timeZone: string) =>
  Number.isNaN(instant) ? instant : instant + getOffset(instant, timeZone);

/**
 * The instant at which the clocks of a zone read so. Of an hour that comes twice the first counts; a reading that is
 * left out counts on from the hour before.
 */
export const fromClockReading = (reading: number, timeZone: string) => {
  if (Number.isNaN(reading)) return reading;
  const before = reading - getOffset(reading - dayLength, timeZone);
  const after = reading - getOffset(reading + dayLength, timeZone);
  return [before, after].find((instant) => toClockReading(instant, timeZone) === reading) ?? before;
};

/** The device's own zone. */
export const getDeviceZone = () => Intl.DateTimeFormat().resolvedOptions().timeZone;
