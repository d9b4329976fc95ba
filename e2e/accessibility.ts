import { expect, type Page, test } from '@playwright/test';
import type { AxeResults, RunOptions } from 'axe-core';

declare const axe: { run: (part: string, options: RunOptions) => Promise<AxeResults> };

const rules = {
  // A name says a badge's number in words and leaves out a chapter's; who speaks commands says the words.
  'label-content-name-mismatch': { enabled: false },
  // Browsers let the keyboard into a scrolling list by themselves.
  'scrollable-region-focusable': { enabled: false },
};

/** What somebody couldn't read or reach on the page, or in a part of it. */
export async function faultsOf(page: Page, part = 'html') {
  if (await page.evaluate(() => !('axe' in globalThis))) {
    await page.addScriptTag({ path: require.resolve('axe-core') });
  }
  const { violations } = await page.evaluate(([selector, options]) => axe.run(selector, options), [
    part,
    { rules },
  ] as const);
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) => nodes.map((node) => `${id}: ${node.html} ${node.failureSummary}`));
}

/** The screens that this worker has looked at; a failure starts a new worker, which looks again. */
const seen = new Set<string>();

/**
 * Looks for faults on every screen and in every window that a journey opens, once it acts or looks for something there.
 * A fault doesn't end the journey.
 */
export async function watchAccessibility(page: Page) {
  const unseen = page.locator(':is(h1, [role=dialog]):not([data-seen])').filter({ visible: true });
  const look = async () => {
    const names = await unseen.evaluateAll((places) =>
      places.map((place) => {
        place.setAttribute('data-seen', '');
        return place.getAttribute('aria-label') ?? place.textContent ?? '';
      }),
    );
    const name = names.join(', ');
    if (seen.has(name)) return;
    const begun = Date.now();
    // What is still fading in has fainter colours.
    await new Promise((resolve) => setTimeout(resolve, 400));
    expect.soft(await faultsOf(page), name).toEqual([]);
    seen.add(name);
    // The journey keeps its own time.
    test.setTimeout(test.info().timeout + Date.now() - begun);
  };
  await page.addLocatorHandler(
    unseen.first(),
    () =>
      look().catch((failure: Error) => {
        // A page that loads anew meanwhile is looked at once it is there.
        if (!failure.message.includes('context was destroyed')) throw failure;
      }),
    { noWaitAfter: true },
  );
}
