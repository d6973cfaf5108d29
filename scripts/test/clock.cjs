// Tests begin at the same moment, whenever they run: on a workday, or at the moment that `NOW` names. Only `Date` is
// moved, by a fixed distance; timers stay real.
const RealDate = Date;
const moment = process.env.NOW || '2026-12-10T09:00:00Z';
const begin = Date.parse(moment);
if (Number.isNaN(begin)) throw new Error(`NOW is no moment: ${moment}`);

/**
 * Moves a realm's clock by so many milliseconds. Pages are sent this function's source, so it stands on nothing.
 * @param {number} distance
 */
const moveClock = (distance, realm = globalThis, Original = realm.Date) => {
  const now = () => Original.now() + distance;
  /** @param {any[]} given */
  function Moved(...given) {
    if (!new.target) return new Original(now()).toString();
    return Reflect.construct(Original, given.length > 0 ? given : [now()], new.target);
  }
  Moved.prototype = Original.prototype;
  Moved.prototype.constructor = Moved;
  const { parse, UTC } = Original;
  // Not listed, as with the original: a fake clock on top of this one takes over what is, and `now` must be its own.
  for (const [name, value] of Object.entries({ now, parse, UTC })) {
    Object.defineProperty(Moved, name, { value, writable: true, configurable: true });
  }
  realm.Date = /** @type {any} */ (Moved);
};

const findDistance = () => begin - RealDate.now();

/** Lets this process begin at the moment now. A local building that it starts finds the distance in its environment. */
const startClock = (distance = findDistance()) => {
  moveClock(distance, globalThis, RealDate);
  process.env.CLOCK_DISTANCE = String(distance);
};

module.exports = { findDistance, moveClock, startClock };
