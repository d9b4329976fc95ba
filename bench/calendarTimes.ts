import type { BrowserContext } from '@playwright/test';

import { signIn } from '../e2e/journey';
import { untilTyped } from './slowPhone';

/** The administrator's phone, on the calendar of a school with 150 events. */
export async function openCalendar(context: BrowserContext) {
  const page = await context.newPage();
  await signIn(page, 'admin@manara.test');
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByTestId('admin-home-calendar').click();
  const search = page.getByTestId('calendar-search');
  const toggle = page.getByTestId('calendar-search-toggle');

  return {
    /** Milliseconds from a typed letter until it is painted. The matching events follow later. */
    async typeLetter() {
      await page.getByTestId('calendar-mode-agenda').click();
      await toggle.click();
      await search.waitFor();
      await page.waitForTimeout(1000);
      const milliseconds = await untilTyped(search, 'ز');
      await toggle.click();
      return milliseconds;
    },

    /** Milliseconds from a press on the next month until its days are painted. */
    async turnMonth() {
      await page.getByTestId('calendar-mode-month').click();
      const next = page.getByRole('button', { name: 'الشهر التالي' });
      await next.waitFor();
      await page.waitForTimeout(1000);
      return next.evaluate(async (button: HTMLElement) => {
        const cell = document.querySelector<HTMLElement>('[data-testid^="day-"]')!;
        const day = cell.dataset.testid;
        const start = performance.now();
        button.click();
        do await new Promise((painted) => requestAnimationFrame(() => setTimeout(painted)));
        while (cell.isConnected && cell.dataset.testid === day);
        return performance.now() - start;
      });
    },
  };
}
