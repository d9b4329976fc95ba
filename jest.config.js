// The schools' own time zone: in UTC, a local day taken for a universal one would go unnoticed.
process.env.TZ = 'Asia/Damascus';

module.exports = {
  preset: 'jest-expo',
  setupFiles: ['./core/theme/install.ts'],
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/dist/', '/.cache/'],
};
