import dayjs, { type Dayjs, type ManipulateType, type OptionType, type PluginFunc } from 'dayjs';
import { fromClockReading, toClockReading } from '~/platform/timeZones';

/**
 * A value in a time zone holds what the clocks there read as if it were UTC, where the library counts days and months
 * without a change of clocks. No calculation goes through the device's own clock.
 */
type ZonedDate = Dayjs & { $d: Date; $x: { zone?: string; offset?: number } };

/** An instant as a zone's clocks show it. */
export const createZonedDate = (instant: number, zone: string, locale?: string): Dayjs => {
  const reading = toClockReading(instant, zone);
  return dayjs(reading, { locale, utc: true, x: { zone, offset: reading - instant } } as OptionType);
};

const getReading = (date: ZonedDate) => dayjs.utc(date.$d).locale(date.locale());

/** Turns the clock to another reading. Of an hour that comes twice, the one on this side of the change counts. */
const turnClock = (date: ZonedDate, turn: (reading: Dayjs) => Dayjs) => {
  const { zone = '', offset = 0 } = date.$x;
  const reading = turn(getReading(date)).valueOf();
  const near = reading - offset;
  const instant = toClockReading(near, zone) === reading ? near : fromClockReading(reading, zone);
  return createZonedDate(instant, zone, date.locale());
};

// A day later the clock reads the same, an hour later an hour has passed: whatever summer time does in between.
const isClockUnit = (unit = 'ms') => /^(ms|[smh]|(milli)?seconds?|minutes?|hours?)$/.test(unit);

/** Lets the library's values be in time zones. It has to be the last plugin, to call what the others add. */
export const zonedDates: PluginFunc = (_options, { prototype }) => {
  const { valueOf: getInstant, utcOffset, format, set, startOf, add, diff } = prototype;

  Object.assign(prototype, {
    valueOf(this: ZonedDate) {
      const { zone, offset = 0 } = this.$x;
      return zone ? this.$d.getTime() - offset : getInstant.call(this);
    },
    utcOffset(this: ZonedDate, ...change: [] | [number, boolean?]) {
      const { zone, offset = 0 } = this.$x;
      return zone && change.length === 0 ? offset / 60_000 : utcOffset.apply(this, change as [number]);
    },
    format(this: ZonedDate, pattern?: string) {
      return format.call(this, pattern || (this.$x.zone && 'YYYY-MM-DDTHH:mm:ssZ'));
    },
    set(this: ZonedDate, ...change: Parameters<typeof set>) {
      return this.$x.zone ? turnClock(this, (reading) => reading.set(...change)) : set.apply(this, change);
    },
    // `endOf` calls it with a second argument.
    startOf(this: ZonedDate, ...unit: Parameters<typeof startOf>) {
      return this.$x.zone ? turnClock(this, (reading) => reading.startOf(...unit)) : startOf.apply(this, unit);
    },
    add(this: ZonedDate, amount: number, unit?: ManipulateType) {
      const { zone } = this.$x;
      if (!zone) return add.call(this, amount, unit);
      if (!isClockUnit(unit)) return turnClock(this, (reading) => reading.add(amount, unit));
      return createZonedDate(this.utc().add(amount, unit).valueOf(), zone, this.locale());
    },
    diff(this: ZonedDate, other: Parameters<typeof diff>[0], ...unit: [ManipulateType?, boolean?]) {
      const { zone } = this.$x;
      const date = dayjs(other);
      if (!zone || isClockUnit(unit[0])) return diff.call(zone ? this.utc() : this, date.utc(), ...unit);
      const otherReading = getReading(createZonedDate(date.valueOf(), zone) as ZonedDate);
      return diff.call(getReading(this), otherReading, ...unit);
    },
  });
};
