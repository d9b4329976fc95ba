const preset = require('jest-expo/jest-preset');

// The schools' own time zone: in UTC, a local day taken for a universal one would go unnoticed.
process.env.TZ = 'Asia/Damascus';

module.exports = {
  preset: 'jest-expo',
  setupFiles: ['./core/theme/install.ts', './server/testing/address.ts'],
  setupFilesAfterEnv: ['./server/testing/timeouts.ts'],
  // The app's requests really go out, to an institute server in the test's own process.
  moduleNameMapper: { '^axios$': '<rootDir>/node_modules/axios/dist/node/axios.cjs' },
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) => pattern.replace('(?!(', '(?!(cookie|jose|')),
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/.cache/'],
};
