const preset = require('jest-expo/jest-preset');

// Far from UTC, and with summer time, so that a clock read in the wrong zone shows.
process.env.TZ ??= 'America/New_York';

// Packages that give Jest ES modules, so Babel has to turn them into CommonJS.
const esmPackages = ['react-redux', 'immer', '@reduxjs/toolkit', '@noble/hashes'];

module.exports = {
  preset: 'jest-expo',
  resolver: 'react-native-reanimated/jest/resolver',
  setupFiles: ['react-native-gesture-handler/jestSetup', './jest.setup.js'],
  testEnvironment: './scripts/test/jestEnvironment.cjs',
  testTimeout: 60_000, // the first run also compiles what a test loads lazily
  testMatch: ['<rootDir>/src/**/*.test.ts?(x)'],
  // What runs in the editor's page is a text for the application, not one of its modules.
  transform: { '\\.page\\.js$': 'jest-expo/src/preset/assetFileTransformer.js' },
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) =>
    pattern.replace('(.pnpm|', `(.pnpm|${esmPackages.join('|')}|`),
  ),
};
