import { delimiter } from 'node:path';

import { defineConfig, devices } from '@playwright/test';

import { build } from './scripts/build.mjs';
import { findChromium } from './scripts/chromium.mjs';

// Every worker reads this file too, and keeps to what its run began with.
process.env.BUILDS ??= ['web', 'gallery'].map(build).join(delimiter);
process.env.RUN ??= String(process.pid);

export default defineConfig({
  testDir: 'e2e',
  outputDir: `.cache/e2e/${process.env.RUN}`,
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: 4,
  reporter: 'list',
  // Beside the other steps of a full run, what takes a moment alone can take seconds.
  timeout: 90_000,
  expect: { timeout: 15_000 },
  // A machine that stalls fails a journey once, a fault fails it again. The summary names those that needed it.
  retries: 1,
  use: {
    ...devices['Pixel 7'],
    locale: 'ar',
    timezoneId: 'Asia/Damascus',
    colorScheme: 'dark',
    trace: 'retain-on-failure',
    // Without a screen, the preview of a printed document would end the browser.
    launchOptions: { executablePath: await findChromium(), args: ['--disable-print-preview'] },
  },
});
