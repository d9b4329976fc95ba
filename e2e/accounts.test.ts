/*
 * Checks how several people share one phone: switching, signing out, ended sessions and a replaced
 * password. The hook before each test signs three people in and leaves the account screen open
 * with OTHER_TEACHER as the current one, and the tests start from there without opening it again.
 * What they compare afterwards is which accounts the phone still lists and whose home it shows.
 */
import type { Page } from '@playwright/test';

import { expect, logIn, signIn, test } from './journey';

/**
 * These ids appear in the test ids of the account rows and of the saved logins, whereas the forms
 * take mail addresses.
 */
const TEACHER = 'alnoor-teacher';
const STUDENT = 'alnoor-student-1';
const OTHER_TEACHER = 'amal-teacher';

const openAccount = (page: Page) => page.getByTestId('header-profile').filter({ visible: true }).click();
const switchTo = (page: Page, userId: string) => page.getByTestId(`account-switch-${userId}`).click();
const rowOf = (page: Page, userId: string) => page.getByTestId(`account-row-${userId}`);

/** Three people of two institutes share the phone; the teacher of the second one is signed in. */
test.beforeEach(async ({ page }) => {
  await signIn(page, 'teacher@alnoor.test');
  await openAccount(page);
  await page.getByTestId('account-add').click();
  // Adding an account already leads to the login form, so logIn follows here instead of signIn.
  await logIn(page, 'student@alnoor.test');
  await openAccount(page);
  await page.getByTestId('account-add').click();
  // The third person belongs to another institute, whose code has to be entered before the
  // credentials.
  await page.getByTestId('login-change-institute').click();
  await page.getByTestId('tenant-code-input').fill('amal');
  await page.getByTestId('tenant-code-submit').click();
  await logIn(page, 'teacher@amal.test');
  await openAccount(page);
  // Waits until the last sign-in is complete, so no test presses a switch while the accounts are
  // still changing.
  await expect(rowOf(page, OTHER_TEACHER)).toContainText('الحساب الحالي');
});

test('each person is one press away, and sees the home of their own role', async ({ page }) => {
  await switchTo(page, STUDENT);
  await expect(page.getByRole('tab', { name: 'الحقيبة' })).toBeVisible();

  await openAccount(page);
  await page.getByTestId('account-profile-security').click();
  await page.getByRole('button', { name: 'خروج', exact: true }).click();
  // After the student signs out the phone goes to TEACHER, although OTHER_TEACHER was in use just
  // before the student. Both teachers have this tab, so the rows below must tell which of them it
  // is.
  await expect(page.getByRole('tab', { name: 'حصصي' })).toBeVisible();

  await openAccount(page);
  await expect(rowOf(page, TEACHER)).toContainText('الحساب الحالي');
  await expect(rowOf(page, OTHER_TEACHER)).toBeVisible();
  await expect(rowOf(page, STUDENT)).toHaveCount(0);
});

test('a switch without a connection leaves the former person signed in', async ({ page, context }) => {
  await context.setOffline(true);
  await switchTo(page, TEACHER);
  await expect(page.getByText('تعذّر الاتصال بالخادم. تحقّق من اتصالك بالإنترنت وحاول مجدداً.')).toBeVisible();
  // The switch must not drop the current person before the new one is confirmed. The same press
  // works below as soon as the connection is back.
  await expect(rowOf(page, OTHER_TEACHER)).toContainText('الحساب الحالي');

  await context.setOffline(false);
  await switchTo(page, TEACHER);
  await expect(page.getByRole('tab', { name: 'حصصي' })).toBeVisible();
});

test('an account whose session has ended needs a new sign-in, and the previous one is still there', async ({
  page,
  institute,
}) => {
  // The session ends on the server, and the phone finds out when it tries to switch.
  await institute.endSessionsOf(STUDENT);
  await switchTo(page, STUDENT);
  await expect(page.getByText('انتهت جلسة هذا الحساب — سجّل الدخول إليه من جديد')).toBeVisible();
  // A press on the saved login is enough to return; no password is typed.
  await page.getByTestId(`login-saved-${OTHER_TEACHER}`).click();
  await expect(page.getByRole('tab', { name: 'حصصي' })).toBeVisible();
});

test('a forgotten password is replaced with the code sent by mail, and only that account leaves the phone', async ({
  page,
  institute,
}) => {
  await page.getByTestId('account-add').click();
  await page.getByText('نسيت كلمة المرور؟').click();
  // The phone's current institute is another one, so the form needs the code of the institute
  // where the forgotten account is.
  await page.getByTestId('forgot-password-tenant').fill('alnoor');
  // The capital letter is deliberate input: the account signed in with a small one, and the mail
  // must still reach it.
  await page.getByTestId('forgot-password-email').fill('Teacher@alnoor.test');
  await page.getByTestId('forgot-password-submit').click();
  await page.getByTestId('forgot-password-sent-enter-code').click();

  await page.getByTestId('reset-password-otp').fill(await institute.mailedCode());
  await page.getByTestId('reset-password-new').fill('a better one');
  await page.getByTestId('reset-password-confirm').fill('a better one');
  await page.getByTestId('reset-password-submit').click();
  await expect(page.getByText('تم تحديث كلمة المرور — يرجى تسجيل الدخول من جديد')).toBeVisible();
  await expect(page.getByTestId(`login-saved-${STUDENT}`)).toBeVisible();
  // The reset takes away the saved login of this account, while the student of the same institute
  // keeps theirs. Cancelling then returns to OTHER_TEACHER, who was signed in all along.
  await expect(page.getByTestId(`login-saved-${TEACHER}`)).toHaveCount(0);

  await page.getByTestId('login-cancel-add-account').click();
  await expect(page.getByRole('tab', { name: 'حصصي' })).toBeVisible();
});
