/*
 * Walks through the list of accounts as administrator and as secretary: deleting, saving,
 * deactivating, permissions, selection, scrolling and paging. Most tests sign in, call
 * `openAccounts` and then work on rows by their test ids. Where timing matters, `institute` delays
 * or refuses chosen requests, so that the user can act while an answer is still outstanding. One
 * test uses a second page to change data behind the first one's back.
 */
import type { Page } from '@playwright/test';

import { expect, signIn, test } from './journey';

async function openAccounts(page: Page) {
  await page.getByRole('tab', { name: 'المستخدمون' }).click();
  await page.getByTestId('people-view-accounts').click();
}

test('of four accounts one may not be deleted: the report says why, and the list is right', async ({
  page,
  institute,
}) => {
  await signIn(page, 'admin@alnoor.test');
  await openAccounts(page);
  await page.getByTestId('users-start-selection').click();
  const teachers = ['أيمن الأحمد', 'أيمن البيطار', 'أيمن الجابري'].map((name) => page.getByText(name, { exact: true }));
  for (const teacher of teachers) await teacher.click();
  // The fourth account is the administrator's own, which can't be deleted: 4 chosen, 3 deleted, 1
  // failed.
  await page.getByTestId('user-alnoor-admin').click();
  await page.getByTestId('selection-action').click();
  // The second click of the pair must not send the deletion again, which the count of requests
  // below checks.
  await page.getByRole('button', { name: 'احذف نهائياً' }).dblclick();

  await expect(page.getByText('حُذف 3، وتعذّر 1.')).toContainText('لا يمكنك حذف حسابك الحالي');
  await page.getByRole('button', { name: 'حسناً' }).click();
  for (const teacher of teachers) await expect(teacher).toHaveCount(0);
  const deletions = (await institute.requests()).filter(({ path }) => path === '/users/bulk-delete');
  expect(deletions).toHaveLength(1);
});

test('an account can be deleted while the one before is still being deleted', async ({ page, institute }) => {
  await signIn(page, 'admin@alnoor.test');
  await openAccounts(page);
  // The delay keeps the first deletion unanswered while the loop already confirms the second one.
  await institute.slowDown('POST', '/users/bulk-delete', 1500);
  const teachers = ['alnoor-teacher-02', 'alnoor-teacher-13'];
  for (const id of teachers) {
    await page.getByTestId(`user-delete-${id}`).click();
    await page.getByRole('button', { name: 'احذف نهائياً' }).click();
  }
  for (const id of teachers) await expect(page.getByTestId(`user-${id}`)).toHaveCount(0);
});

test('an error of saving or deactivating an account is shown even after going back', async ({ page, institute }) => {
  await signIn(page, 'admin@alnoor.test');
  await openAccounts(page);
  // Leaves the screen while the request is still held back, then waits for its error in the news.
  // Closing the news matters because the first two calls expect the same words: a message left
  // over from the first would satisfy the second.
  const goBackAndHear = async (reason: string) => {
    await page.getByTestId('header-back-button').last().click();
    await expect(page.getByTestId('news')).toContainText(reason);
    await page.getByRole('button', { name: 'إغلاق الخبر' }).click();
  };
  await page.getByTestId('users-add').click();
  await page.getByRole('button', { name: 'معلم/ة', exact: true }).click();
  await page.getByTestId('user-create-fullname').fill('نور الصبّاغ');
  await page.getByTestId('user-create-phone').fill('991234567');
  // Without the delay the refusal could arrive while the form is still open, and the way over the
  // news would not be tested.
  await institute.slowDown('POST', '/users', 1500);
  await page.getByTestId('user-create-submit').click();
  await goBackAndHear('رقم الهاتف مستخدم في حساب آخر');

  await page.getByTestId('user-alnoor-teacher-13').click();
  await page.getByTestId('user-detail-edit').click();
  await page.getByTestId('user-edit-phone').fill('991234567');
  await institute.slowDown('PATCH', '/users/alnoor-teacher-13', 1500);
  await page.getByTestId('user-edit-submit').click();
  await goBackAndHear('رقم الهاتف مستخدم في حساب آخر');

  // Both settings apply to the same request: it is held for 1.5 seconds and then refused.
  await institute.slowDown('DELETE', '/users/alnoor-teacher-13', 1500);
  await institute.refuse('DELETE', '/users/alnoor-teacher-13', { status: 503, message: 'الخادم متوقّف للصيانة' });
  // Going back from the edit form has led to the account's details, so the button is there without
  // opening the account again.
  await page.getByTestId('user-detail-deactivate').click();
  await page.getByRole('button', { name: 'تعطيل', exact: true }).click();
  await goBackAndHear('الخادم متوقّف للصيانة');
});

test('the list shows which accounts somebody else has deactivated when its tab comes back', async ({
  page,
  openPhone,
}) => {
  await signIn(page, 'admin@alnoor.test');
  await openAccounts(page);
  // Takes the page as a parameter, because the same row is compared on both pages.
  const switchOf = (phone: Page) => phone.getByTestId('user-alnoor-teacher-13').getByRole('switch');
  await expect(switchOf(page)).toHaveAttribute('aria-checked', 'true');
  await page.getByRole('tab', { name: 'اليوم' }).click();

  const phone = await openPhone();
  await signIn(phone, 'admin2@alnoor.test');
  await openAccounts(phone);
  await switchOf(phone).click();
  await phone.getByRole('button', { name: 'تعطيل', exact: true }).click();
  await expect(switchOf(phone)).toHaveAttribute('aria-checked', 'false');

  // '02:00' means two minutes on the page's fake clock. The list was loaded before the other
  // administrator's change and has to be outdated when its tab comes back.
  await page.clock.fastForward('02:00');
  await page.getByRole('tab', { name: 'المستخدمون' }).click();
  await expect(switchOf(page)).toHaveAttribute('aria-checked', 'false');
});

test('a secretary manages students and guardians only, also when acting as the administrator', async ({ page }) => {
  await signIn(page, 'secretary@alnoor.test');
  await page.getByRole('tab', { name: 'نيابة' }).click();
  await page.getByTestId('secretary-acting-admin').click();
  await openAccounts(page);
  const teacher = page.getByTestId('user-alnoor-teacher-02');
  await expect(teacher.getByRole('switch')).toHaveAttribute('aria-disabled', 'true');
  // The teacher's row was found just before, so a missing button can't be due to a list that is
  // still loading. The student's button below shows that deleting as such is offered.
  await expect(page.getByTestId('user-delete-alnoor-teacher-02')).toHaveCount(0);
  await expect(page.getByTestId('user-delete-alnoor-student-3')).toBeVisible();

  await teacher.click();
  await expect(page.getByText('حسابات المدراء يديرها المدير وحده')).toBeVisible();
  await expect(page.getByTestId('user-detail-edit')).toHaveCount(0);
});

test('without permissions a secretary is offered neither new accounts nor deletions', async ({ page }) => {
  await signIn(page, 'secretary2@alnoor.test');
  await openAccounts(page);
  // Waits for a row first, since both counts of 0 would pass on an empty page too.
  await expect(page.getByTestId('user-alnoor-teacher-02')).toBeVisible();
  await expect(page.getByTestId('users-add')).toHaveCount(0);
  await expect(page.getByTestId('users-start-selection')).toHaveCount(0);
});

test('a list that is scrolled at once renders more than its first rows', async ({ browser, contextOptions }) => {
  // Without the fake clock of the other tests, which runs idle callbacks even while the page scrolls.
  const page = await browser.newPage(contextOptions);
  await signIn(page, 'admin@alnoor.test');
  await openAccounts(page);
  const rows = page.getByTestId(/^user-toggle-/);
  // Wheel events go to what is under the pointer, so it has to rest on the list.
  await rows.first().hover();
  // Each poll turns the wheel by another 500 pixels before it counts, so the list keeps scrolling
  // until more than 20 rows are there.
  const rowsAfterATurn = async () => {
    await page.mouse.wheel(0, 500);
    return rows.count();
  };
  await expect.poll(rowsAfterATurn, { intervals: [200] }).toBeGreaterThan(20);
  // This page was opened by hand, so the test closes it itself.
  await page.close();
});

test('a long press picks an account instead of opening it', async ({ page }) => {
  await signIn(page, 'admin@alnoor.test');
  await openAccounts(page);
  const account = page.getByTestId('user-alnoor-admin');
  // Holds the button down for 600 ms. After that, a plain click changes the selection instead of
  // opening the account.
  await account.click({ delay: 600 });
  await expect(account).toBeChecked();
  await account.click();
  await expect(account).not.toBeChecked();
});

test('a list loads further rows during continuous scrolling', async ({ page }) => {
  await signIn(page, 'admin@alnoor.test');
  await openAccounts(page);
  const first = page.getByTestId(/^user-toggle-/).first();
  await first.waitFor();
  // The loop runs inside the browser, so no round trip to the test makes a pause between two
  // frames.
  const seen = await first.evaluate(async (row) => {
    // Climbs to the nearest ancestor that scrolls. The row has to be inside one, or the climb runs
    // out of parents and throws.
    let list = row.parentElement!;
    while (getComputedStyle(list).overflowY !== 'auto') list = list.parentElement!;
    const count = () => list.querySelectorAll('[data-testid^="user-toggle-"]').length;
    // Scrolls up and down without a pause.
    for (let frame = 0; frame < 600 && count() < 50; frame++) {
      // Ten frames go down by 30 pixels and the next ten up by 20, so 20 frames gain 300 - 200 =
      // 100 pixels. All 600 frames together gain 3000 at most.
      list.scrollTop += Math.floor(frame / 10) % 2 ? -20 : 30;
      // The promise hands its resolve function to requestAnimationFrame as the callback, so this
      // waits for exactly one frame.
      await new Promise(requestAnimationFrame);
    }
    return count();
  });
  // A page of the list holds 50 rows, so scrolling alone gets no further.
  expect(seen).toBe(50);
});

test('the next page of a list opens at its first row', async ({ page }) => {
  await signIn(page, 'admin@alnoor.test');
  await openAccounts(page);
  await page.getByTestId('pager-next').click();
  await expect(page.getByText('51–65 من 65 حساباً')).toBeInViewport();
  // In an Arabic line, a range begins at the right.
  const range = page.getByText('51–65', { exact: true });
  const [first, last] = await range.evaluate(({ firstChild: text }) =>
    [0, 3].map((start) => {
      // In '51–65' the figures start at 0 and 3, with the dash at 2. Each range covers two
      // characters, and its left edge tells where they are drawn.
      const figure = document.createRange();
      figure.setStart(text!, start);
      figure.setEnd(text!, start + 2);
      return figure.getBoundingClientRect().left;
    }),
  );
  expect(first).toBeGreaterThan(last!);
  await expect(page.getByTestId(/^user-toggle-/).first()).toBeInViewport();
});
