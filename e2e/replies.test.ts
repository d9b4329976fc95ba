/*
 * Signs in as people of different roles and walks through the app while replies lack values or
 * break, checking that what remains on screen is still readable. The first test visits each tab,
 * its other view and its index entries, and holds every screen to the same check before moving on.
 * The second replaces three kinds of reply with a malformed one, and expects an error alert with a
 * retry while the tabs and the back button go on working.
 */
import { expect, signIn, test } from './journey';
import { leaveOutWhatMayBeMissing } from './missingValues';

/**
 * Besides the leftovers of JavaScript, the Arabic alternatives are "not a number" and the start of
 * the app's own error text. The latter also matches the longer message that the second test
 * expects, so a screen that fails outright is caught here too.
 */
const UNREADABLE = /undefined|NaN|null|ليس رقم|Invalid|حدث خطأ/;

/** The rows of the tabs that are an index of further screens. */
const INDEX = /^(admin-home|finance|accountant-home|teacher-me)-(?!identity)/;

for (const person of ['admin', 'secretary', 'teacher', 'accountant', 'archivist', 'guardian2', 'student']) {
  test(`"${person}" can read every tab while all that may be missing is`, async ({ page }) => {
    test.slow();
    const settled = await leaveOutWhatMayBeMissing(page);
    // The heading is awaited before the snapshot, because the snapshot is taken once and doesn't
    // retry. The soft expectation lets the walk go on, so one run reports every unreadable screen
    // with its offending lines.
    const expectReadable = async () => {
      await settled();
      await expect(page.getByRole('heading').filter({ visible: true }).first()).toBeVisible();
      const lines = (await page.locator('body').ariaSnapshot()).split('\n');
      expect.soft(lines.filter((line) => UNREADABLE.test(line))).toEqual([]);
    };
    await signIn(page, `${person}@alnoor.test`);
    const tabs = page.getByRole('navigation').getByRole('tab');
    await expect(tabs.first()).toBeVisible();
    for (const tab of await tabs.all()) {
      await tab.click();
      await expectReadable();
      const otherView = page.getByTestId(/-view-/).and(page.getByRole('tab', { selected: false }));
      if (await otherView.isVisible()) {
        await otherView.click();
        await expectReadable();
      }
      const entries = page.getByTestId(INDEX).filter({ visible: true });
      // The count is taken once, but nth() is looked up anew at each click, so the entries are
      // found again after going back. With three entries the places are 2, 1 and 0; with none the
      // loop is skipped.
      for (let place = (await entries.count()) - 1; place >= 0; place--) {
        await entries.nth(place).click();
        await expectReadable();
        await page.goBack();
        await expect(entries.first()).toBeVisible();
      }
    }
    // A reply under way would fail the journey when the page closes.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
  });
}

test('a screen that fails leaves the tabs, the way back and a retry', async ({ page }) => {
  const isBroken = /\/(assessments|class-schedule|teacher-payroll\/me)\b/;
  // The reply has the default status 200 and a null where a row belongs. The failure therefore
  // comes from using the data, not from an HTTP error.
  const breakReplies = () => page.route(isBroken, (route) => route.fulfill({ json: { data: [null], total: 1 } }));
  const failure = page.getByRole('alert').filter({ visible: true });
  const retry = () => failure.getByRole('button', { name: 'إعادة المحاولة' }).click();
  await breakReplies();
  await signIn(page, 'teacher@alnoor.test');

  await page.getByRole('tab', { name: 'الدفتر' }).click();
  await expect(failure).toContainText('حدث خطأ غير متوقع');
  await page.unroute(isBroken);
  await retry();
  await expect(page.getByRole('heading', { name: 'التقييمات' })).toBeVisible();

  await breakReplies();
  await page.getByRole('tab', { name: 'أنا' }).click();
  for (const entry of ['timetable', 'payroll']) {
    await page.getByTestId(`teacher-me-${entry}`).click();
    await expect(failure).toContainText('حدث خطأ غير متوقع');
    // The replies are still broken here, so the retry must end in the alert again, and the back
    // button must lead out of a screen that never recovered.
    await retry();
    await expect(failure).toContainText('حدث خطأ غير متوقع');
    await page.getByTestId('header-back-button').filter({ visible: true }).click();
    await expect(page.getByTestId(`teacher-me-${entry}`)).toBeVisible();
  }
});
