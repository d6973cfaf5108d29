// Node's programs load this first.
const { CLOCK_DISTANCE } = process.env;
require('./clock.cjs').startClock(CLOCK_DISTANCE ? Number(CLOCK_DISTANCE) : undefined);
