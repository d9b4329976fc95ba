import type { Page } from '@playwright/test';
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
