/*
 * Finds a Chromium for the scripts and browser tests, or installs one if there is none.
 */
import { execSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

import { root, toolEnvironment } from './packages.mjs';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** The Chromium of `CHROMIUM_PATH`, of PATH or Playwright's own; undefined where there is none. */
export async function findChromium() {
  // Imported only when called, because scripts import this module before installPackages has run.
  const { chromium } = await import('@playwright/test');
  const onPath = process.env.PATH.split(delimiter).flatMap((folder) => names.map((name) => join(folder, name)));
  // The first existing file wins, so CHROMIUM_PATH goes before PATH; if it names a missing file,
  // the search goes on.
  return [process.env.CHROMIUM_PATH, ...onPath, chromium.executablePath()].find((file) => file && existsSync(file));
}

export async function installChromium() {
  if (await findChromium()) return;
  console.log('Installing Chromium …');
  // Installing with apt-get needs root; everyone else gets Playwright's own download.
  const isDebianRoot = existsSync('/etc/debian_version') && process.getuid() === 0;
  const install = isDebianRoot
    ? 'apt-get update && apt-get install --yes --no-install-recommends chromium'
    : 'playwright install chromium';
  try {
    execSync(install, { cwd: root, env: toolEnvironment, stdio: 'inherit' });
  } catch {
    console.error('No Chromium: install one and name it in CHROMIUM_PATH, or run `npx playwright install chromium`.');
    process.exit(1);
  }
}
