import { type BrowserContext, devices } from '@playwright/test';

/** About what a cheap phone is slower than the machine that this runs on. */
const SLOWDOWN = 4;

export const phone = { ...devices['Pixel 7'], locale: 'ar' };

export const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]!;

/** A page as slow as on a cheap phone, and the line to its browser's tools. */
export async function openSlowPage(context: BrowserContext) {
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  return { page, devtools };
}
