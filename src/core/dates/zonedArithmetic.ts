import type { Dayjs, ManipulateType, PluginFunc, UnitType } from 'dayjs';

type Zoned = Dayjs & { $x: { $timezone?: string } };

// A day later the clock reads the same, an hour later an hour has passed: whatever summer time does in between.
const isClockUnit = (unit = 'ms') => /^(ms|[smh]|(milli)?seconds?|minutes?|hours?)$/.test(unit);

/** Makes adding and setting right in a value's own time zone; the library alone keeps the offset it began with. */
export const zonedArithmetic: PluginFunc = (_options, DateTime, dayjs) => {
  const { add, set } = DateTime.prototype;
  const readClock = (moved: Dayjs, zone: string) => dayjs.tz(moved.format('YYYY-MM-DDTHH:mm:ss.SSS'), zone);

  DateTime.prototype.add = function (this: Zoned, amount: number, unit?: ManipulateType) {
    const moved = add.call(this, amount, unit);
    const zone = this.$x.$timezone;
    if (!zone || !moved.isValid()) return moved;
    return isClockUnit(unit) ? dayjs(moved.valueOf()).tz(zone) : readClock(moved, zone);
  };
  DateTime.prototype.set = function (this: Zoned, unit: UnitType, value: number) {
    const moved = set.call(this, unit, value);
    const zone = this.$x.$timezone;
    return zone && moved.isValid() ? readClock(moved, zone) : moved;
  };
};
