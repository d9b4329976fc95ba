const preset = require('jest-expo/jest-preset');

// The schools' time zone. In UTC, tests wouldn't notice a mix-up of local and UTC dates.
process.env.TZ = 'Asia/Damascus';

module.exports = {
  preset: 'jest-expo',
  // A Monday in the middle of the first term, when every class is at school.
  fakeTimers: { now: Date.parse('2026-10-12T10:00:00+03:00') },
  setupFiles: ['./server/testing/schoolDay.ts', './core/theme/install.ts', './server/testing/address.ts'],
  setupFilesAfterEnv: ['./server/testing/timeouts.ts'],
  // The app sends real requests, to an institute server in the test's own process.
  moduleNameMapper: { '^axios$': '<rootDir>/node_modules/axios/dist/node/axios.cjs' },
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) => pattern.replace('(?!(', '(?!(cookie|jose|')),
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/.cache/'],
};
