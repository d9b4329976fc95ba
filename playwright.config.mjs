import { delimiter } from 'node:path';

import { defineConfig, devices } from '@playwright/test';

import { build } from './scripts/build.mjs';
import { findChromium } from './scripts/chromium.mjs';

// Workers load this file too, and must use the builds and the output folder of their run.
process.env.BUILDS ??= ['web', 'gallery'].map(build).join(delimiter);
process.env.RUN ??= String(process.pid);

export default defineConfig({
  testDir: 'e2e',
  outputDir: `.cache/e2e/${process.env.RUN}`,
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: 4,
  reporter: 'list',
  // In a full run the tests share the machine with other steps, and can be many times slower.
  timeout: 90_000,
  expect: { timeout: 15_000 },
  // A busy machine can make a test time out once. The summary lists the tests that needed a retry.
  retries: 1,
  use: {
    ...devices['Pixel 7'],
    locale: 'ar',
    timezoneId: 'Asia/Damascus',
    colorScheme: 'dark',
    trace: 'retain-on-failure',
    // Without a display, the print preview would crash the browser.
    launchOptions: { executablePath: await findChromium(), args: ['--disable-print-preview'] },
  },
});
