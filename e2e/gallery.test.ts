import type { AxeResults, RunOptions } from 'axe-core';

import { pages } from '../gallery/pages';
import { expect, test } from './journey';

declare const axe: { run: (options: RunOptions) => Promise<AxeResults> };

const rules = {
  // A name says a badge's number in words and leaves out a chapter's; who speaks commands says the words.
  'label-content-name-mismatch': { enabled: false },
  // Browsers let the keyboard into a scrolling list by themselves.
  'scrollable-region-focusable': { enabled: false },
};

for (const look of ['dark', 'light']) {
  for (const name of Object.keys(pages)) {
    test(`the components of "${name}" can be read and reached by everyone on the ${look} board`, async ({ page }) => {
      await page.goto(`/gallery/index.html?page=${name}&look=${look}`);
      await expect(page.getByRole('main')).not.toBeEmpty();
      await page.addScriptTag({ path: require.resolve('axe-core') });
      const { violations } = await page.evaluate((options) => axe.run(options), { rules });
      const faults = violations
        .filter(({ impact }) => impact === 'serious' || impact === 'critical')
        .flatMap(({ id, nodes }) => nodes.map((node) => `${id}: ${node.html} ${node.failureSummary}`));
      expect(faults).toEqual([]);
    });
  }
}

test('the second tap of a double one answers no question that has just come up', async ({ page }) => {
  await page.goto('/gallery/index.html?page=overlays');
  await page.getByRole('button', { name: 'تأكيد' }).dblclick();
  // Both this button and the only one of the next alert lie under the same finger.
  await page.getByRole('button', { name: 'حذف' }).dblclick();
  await expect(page.getByText('هل أنت متأكد؟')).toBeVisible();
  await page.getByRole('button', { name: 'حسناً' }).click();
  await expect(page.getByText('هل أنت متأكد؟')).toBeHidden();
});
