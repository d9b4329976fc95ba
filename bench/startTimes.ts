import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

import { type BrowserContext, chromium, devices } from '@playwright/test';

import { signIn } from '../e2e/journey';
import { build } from '../scripts/build.mjs';
import { findChromium } from '../scripts/chromium.mjs';
import { startInstitute } from '../scripts/institute.mjs';

/** How often each start is timed; the apps take turns, so that a busy moment of the machine meets them alike. */
const ROUNDS = 9;

/** About what a cheap phone is slower than the machine that this runs on. */
const SLOWDOWN = 4;

type Start = { milliseconds: number; packedScript: number };

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]!;

/** Opens the app with nothing cached and waits until the element with this test identifier is painted. */
async function timeStart(context: BrowserContext, address: string, testId: string): Promise<Start> {
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Network.setCacheDisabled', { cacheDisabled: true });
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  await page.addInitScript((id) => {
    new MutationObserver((_changes, observer) => {
      if (!document.querySelector(`[data-testid="${id}"]`)) return;
      observer.disconnect();
      performance.mark('present');
      requestAnimationFrame(() => setTimeout(() => performance.mark('shown')));
    }).observe(document, { childList: true, subtree: true });
  }, testId);

  await page.goto(address);
  await page.waitForFunction(() => performance.getEntriesByName('shown').length);
  const { milliseconds, scripts } = await page.evaluate(() => {
    const [present, shown] = ['present', 'shown'].map((mark) => performance.getEntriesByName(mark)[0]!.startTime);
    const resources = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    // What arrives between the two was fetched ahead for the next screen.
    const needed = resources.filter((each) => each.name.endsWith('.js') && each.responseEnd < present!);
    return { milliseconds: shown!, scripts: needed.map(({ name }) => name) };
  });
  const bodies = await Promise.all(scripts.map(async (url) => (await context.request.get(url)).body()));
  await page.close();
  return { milliseconds, packedScript: bodies.reduce((sum, body) => sum + gzipSync(new Uint8Array(body)).length, 0) };
}

async function measure() {
  const [app, empty] = await Promise.all([startInstitute(build('web')), startInstitute(build('empty'))]);
  const browser = await chromium.launch({ executablePath: await findChromium() });
  const newPhone = () => browser.newContext({ ...devices['Pixel 7'], locale: 'ar', baseURL: app.address });

  const signedIn = await newPhone();
  const page = await signedIn.newPage();
  await signIn(page, 'teacher@alnoor.test');
  await page.getByTestId('header-theme-toggle').waitFor();
  await page.close();

  const starts: Record<'empty' | 'fresh' | 'home', Start[]> = { empty: [], fresh: [], home: [] };
  for (let round = 0; round < ROUNDS; round++) {
    const phone = await newPhone();
    starts.empty.push(await timeStart(phone, empty.address, 'empty'));
    starts.fresh.push(await timeStart(phone, app.address, 'tenant-code-input'));
    starts.home.push(await timeStart(signedIn, app.address, 'header-theme-toggle'));
    await phone.close();
  }
  await browser.close();
  report(starts);
  process.exit();
}

function report({ empty, fresh, home }: Record<'empty' | 'fresh' | 'home', Start[]>) {
  const time = (runs: Start[]) => median(runs.map(({ milliseconds }) => milliseconds));
  const script = (runs: Start[]) => median(runs.map(({ packedScript }) => packedScript)) / 1024;
  const row = (value: number, base: number, goal: number, unit: string) => ({
    Dorvanta: `${value.toFixed(0)} ${unit}`,
    'empty app': `${base.toFixed(0)} ${unit}`,
    times: Number((value / base).toFixed(2)),
    goal: `at most ${goal}`,
  });
  const androidBundle = sizeOfAndroidBundle();
  console.table({
    'first screen of a fresh start': row(time(fresh), time(empty), 2, 'ms'),
    'signed-in start on the home': row(time(home), time(empty), 3, 'ms'),
    'script before the first screen, packed': row(script(fresh), script(empty), 3, 'KB'),
  });
  console.log(`Android bundle: ${(androidBundle / 1024 ** 2).toFixed(1)} MB`);
}

function sizeOfAndroidBundle() {
  const folder = join(build('android'), '_expo/static/js/android');
  return readdirSync(folder).reduce((sum, file) => sum + statSync(join(folder, file)).size, 0);
}

void measure();
