import { type BrowserContext, devices, type Page } from '@playwright/test';

/** About what a cheap phone is slower than the machine that this runs on. */
const SLOWDOWN = 4;

export const phone = { ...devices['Pixel 7'], locale: 'ar' };

export const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]!;

/** A page as slow as on a cheap phone, and the line to its browser's tools. */
export async function openSlowPage(context: BrowserContext) {
  const page = await context.newPage();
  return { page, devtools: await slowDown(page) };
}

async function slowDown(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  return devtools;
}

/** Takes a figure on an open page. It is slow meanwhile only: a page that waits for its turn slowly costs a core. */
export async function onSlowPhone<T>(context: BrowserContext, take: () => Promise<T>) {
  const lines = await Promise.all(context.pages().map(slowDown));
  try {
    return await take();
  } finally {
    await Promise.all(lines.map((devtools) => devtools.detach()));
  }
}
