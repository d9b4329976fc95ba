/*
 * Measures a cold start of the app on a slowed page: the time until a given element is painted,
 * and the compressed size of the scripts needed for it. An observer planted before navigation
 * leaves two performance marks. The page's resource timings are then compared with the first mark,
 * and the chosen scripts are downloaded again to be weighed.
 */
import { gzipSync } from 'node:zlib';

import type { BrowserContext } from '@playwright/test';

import { openSlowPage } from './slowPhone';

export type Start = { milliseconds: number; packedScript: number };

/** Bytes per second, and milliseconds until an answer begins. */
type Line = { speed: number; latency: number };

/**
 * At this speed 100,000 bytes take 2 seconds, after the 400 milliseconds of latency.
 */
export const poorLine: Line = { speed: 50_000, latency: 400 };

/** Opens the app without a cache and waits until the element with this test identifier is painted. */
export async function timeStart(context: BrowserContext, address: string, testId: string, line?: Line): Promise<Start> {
  const { page, devtools } = await openSlowPage(context);
  if (line) {
    const [downloadThroughput, uploadThroughput] = [line.speed, line.speed];
    const conditions = { offline: false, latency: line.latency, downloadThroughput, uploadThroughput };
    await devtools.send('Network.emulateNetworkConditions', conditions);
  }
  await devtools.send('Network.setCacheDisabled', { cacheDisabled: true });
  // Must be registered before `goto`, since an init script runs ahead of the page's own scripts
  // and so can't miss the element's arrival.
  await page.addInitScript((id) => {
    new MutationObserver((_changes, observer) => {
      if (!document.querySelector(`[data-testid="${id}"]`)) return;
      observer.disconnect();
      performance.mark('present');
      // A frame callback runs before its frame is painted; the timeout queued in it runs after.
      requestAnimationFrame(() => setTimeout(() => performance.mark('shown')));
    }).observe(document, { childList: true, subtree: true });
  }, testId);

  await page.goto(address);
  await page.waitForFunction(() => performance.getEntriesByName('shown').length);
  const { milliseconds, scripts } = await page.evaluate(() => {
    const [present, shown] = ['present', 'shown'].map((mark) => performance.getEntriesByName(mark)[0]!.startTime);
    const resources = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    // Scripts that arrive between the two were prefetched for the next screen.
    const needed = resources.filter((each) => each.name.endsWith('.js') && each.responseEnd < present!);
    return { milliseconds: shown!, scripts: needed.map(({ name }) => name) };
  });
  // Fetched only after the times are read, so these downloads can't disturb them.
  const bodies = await Promise.all(scripts.map(async (url) => (await context.request.get(url)).body()));
  await page.close();
  return { milliseconds, packedScript: bodies.reduce((sum, body) => sum + gzipSync(new Uint8Array(body)).length, 0) };
}
