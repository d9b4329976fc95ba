import { defineConfig, devices } from '@playwright/test';

import { findChromium } from './scripts/chromium.mjs';

export default defineConfig({
  testDir: 'e2e',
  outputDir: '.cache/e2e',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: 4,
  reporter: 'list',
  use: {
    ...devices['Pixel 7'],
    locale: 'ar',
    timezoneId: 'Asia/Damascus',
    colorScheme: 'dark',
    trace: 'retain-on-failure',
    launchOptions: { executablePath: await findChromium() },
  },
});
