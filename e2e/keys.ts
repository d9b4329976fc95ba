import type { Locator, Page } from '@playwright/test';

import { expect } from './journey';

const MOST_PRESSES = 60;

/** Goes on with a key until the control has the focus, as somebody does who can't point at it. */
export async function reach(target: Locator, key = 'Tab') {
  const page = target.page();
  for (let presses = 0; presses < MOST_PRESSES; presses++) {
    if (await target.evaluate((element) => element === document.activeElement)) return;
    await page.keyboard.press(key);
  }
  throw new Error(`${target} is out of the keyboard's reach`);
}

/** In a group of choices the arrow keys lead to the one that is meant. */
export async function press(target: Locator, key?: 'ArrowLeft') {
  await expect(target).toBeVisible();
  await reach(target, key);
  await target.page().keyboard.press('Enter');
}

/** The tab bar is one stop; the arrow key goes on to the tabs after the open one. */
export async function openTab(page: Page, name: string) {
  await reach(page.getByRole('tablist').last().locator('[tabindex="0"]'));
  await press(page.getByRole('tab', { name }), 'ArrowLeft');
}
