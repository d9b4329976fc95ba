import { type BrowserContext, devices, type Locator, type Page } from '@playwright/test';

/** How many times slower a cheap phone is than this machine. */
const SLOWDOWN = 4;

export const phone = { ...devices['Pixel 7'], locale: 'ar' };

export const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]!;

/** A page as slow as on a cheap phone, and its DevTools session. */
export async function openSlowPage(context: BrowserContext) {
  const page = await context.newPage();
  return { page, devtools: await slowDown(page) };
}

async function slowDown(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  return devtools;
}

/** Measures on an open page. Slows the pages down only meanwhile, because an idle slow page takes a whole CPU core. */
export async function onSlowPhone<T>(context: BrowserContext, take: () => Promise<T>) {
  const lines = await Promise.all(context.pages().map(slowDown));
  try {
    return await take();
  } finally {
    await Promise.all(lines.map((devtools) => devtools.detach()));
  }
}

/** Milliseconds from a letter or digit typed into a field at rest until it is painted. */
export const untilTyped = (field: Locator, typed: string) =>
  field.evaluate(async (input: HTMLInputElement, typed) => {
    input.focus();
    await new Promise((rested) => setTimeout(rested, 500));
    const start = performance.now();
    document.execCommand('insertText', false, typed);
    await new Promise((painted) => requestAnimationFrame(() => setTimeout(painted)));
    return performance.now() - start;
  }, typed);
