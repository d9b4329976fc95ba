import { expect, type Page, test } from '@playwright/test';
import type { AxeResults, RunOptions } from 'axe-core';

declare const axe: { run: (part: string, options: RunOptions) => Promise<AxeResults> };

const rules = {
  // Accessible names spell out a badge's number and omit a chapter's. Voice control works with these words.
  'label-content-name-mismatch': { enabled: false },
  // Browsers make scrolling lists focusable by themselves.
  'scrollable-region-focusable': { enabled: false },
};

/** The serious accessibility violations on the page, or in a part of it. */
export async function accessibilityViolations(page: Page, part = 'html') {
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

/** The screens that this worker has checked. After a failure a new worker checks them again. */
const seen = new Set<string>();

/**
 * Checks every screen and window that a journey opens, at its next action or assertion there. A violation doesn't end
 * the journey.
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
    // During a fade-in the colours are fainter.
    await new Promise((resolve) => setTimeout(resolve, 400));
    expect.soft(await accessibilityViolations(page), name).toEqual([]);
    seen.add(name);
    // The check doesn't count towards the journey's timeout.
    test.setTimeout(test.info().timeout + Date.now() - begun);
  };
  await page.addLocatorHandler(
    unseen.first(),
    () =>
      look().catch((failure: Error) => {
        // A page that reloads during the check is checked afterwards.
        if (!failure.message.includes('context was destroyed')) throw failure;
      }),
    { noWaitAfter: true },
  );
}
