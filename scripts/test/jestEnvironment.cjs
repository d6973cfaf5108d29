const Phone = require('jest-expo/src/preset/nativeEnvironment.js');
const { findDistance, moveClock } = require('./clock.cjs');

/** A phone on which each test file begins at the same moment. */
module.exports = class extends Phone {
  constructor({ projectConfig, ...config }, context) {
    const fakeTimers = {
      ...projectConfig.fakeTimers,
      // Read by every `useFakeTimers` that names no moment of its own.
      get now() {
        return clock.Date.now();
      },
    };
    super({ ...config, projectConfig: { ...projectConfig, fakeTimers } }, context);
    const clock = this.global;
    const distance = findDistance();
    moveClock(distance, this.global);
    this.global.process.env.CLOCK_DISTANCE = String(distance);
  }
};
