import type { Locator, Page } from '@playwright/test';

import { expect } from './journey';

const MOST_PRESSES = 60;

/**
 * Presses the key until the control has the focus. Whatever the step before has changed, something on the page must
 * still have it, or the keys would start at the top again.
 */
export async function reach(target: Locator, key = 'Tab') {
  const page = target.page();
  await expect(page.locator(':focus')).toBeAttached();
  for (let presses = 0; presses < MOST_PRESSES; presses++) {
    if (await target.evaluate((element) => element === document.activeElement)) return;
    await page.keyboard.press(key);
  }
  throw new Error(`${target} is out of the keyboard's reach`);
}

/** Moves the focus to the control and presses Enter. Within a group of choices, arrow keys move the focus. */
export async function press(target: Locator, key?: 'ArrowLeft') {
  await expect(target).toBeVisible();
  await reach(target, key);
  await target.page().keyboard.press('Enter');
}

/** The tab bar has a roving tabindex: Tab reaches the open tab, and arrow keys the ones after it. */
export async function openTab(page: Page, name: string) {
  await reach(page.getByRole('tablist').last().getByRole('tab', { selected: true }));
  await press(page.getByRole('tab', { name }), 'ArrowLeft');
}
