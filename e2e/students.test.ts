/*
 * Changes students, guardians and their links on one screen and checks that other screens and
 * other people's pages agree. Some tests disturb the work on purpose, with a double click, a
 * request that is cut off, or a list left open while someone else edits it. Others check what a
 * role is offered, and that the chosen child is kept across tabs. Within a test the order matters,
 * since later screens are compared with what the earlier steps have changed.
 */
import { cutAnswer, expect, logIn, signIn, test } from './journey';

test('a student of last year is enrolled again, and signs in as before with the guardian', async ({
  page,
  openPhone,
}) => {
  await signIn(page, 'secretary@alnoor.test');
  await page.getByRole('tab', { name: 'المستخدمون' }).click();
  await page.getByTestId('people-view-accounts').click();
  await page.getByTestId('users-open').click();
  await page.getByText('المؤرشفون').click();
  await page.getByText('عرض النتائج').click();
  await page.getByTestId('user-alnoor-last-student-1').click();
  await page.getByTestId('user-detail-reenroll').click();

  await page.getByRole('button', { name: /^الصف:/ }).click();
  await page.getByRole('radio', { name: 'الصف التاسع' }).click();
  await page.getByRole('button', { name: /^الشعبة/ }).click();
  await page.getByRole('radio', { name: 'أ', exact: true }).click();
  await page.getByTestId('student-email').fill('majd@alnoor.test');
  // The double click imitates an impatient person. The search further down must still count one
  // student, so the second click may not enrol anybody again.
  await page.getByTestId('student-submit').dblclick();
  await expect(page.getByText('أُعيد تسجيل الطالب')).toBeVisible();
  await page.getByRole('button', { name: 'حسناً' }).click();

  // Back to the list of people, where the archived student must now appear among the current ones.
  await page.goBack();
  await page.getByTestId('people-view-students').click();
  await page.getByTestId('students-search').fill('مجد الطويل');
  await expect(page.getByText('1–1 من 1 طالباً')).toBeVisible();

  const phone = await openPhone();
  await signIn(phone, 'majd@alnoor.test');
  await expect(phone.getByText(/الصف التاسع · أ/)).toBeVisible();
  await phone.getByTestId('header-profile').click();
  // The guardian is added beside the student on the same phone, so both accounts are signed in
  // when the guardian's home is checked.
  await phone.getByTestId('account-add').click();
  await logIn(phone, 'guardian5@alnoor.test');
  await expect(phone.getByText('سليم الطويل ·')).toBeVisible();
  await expect(phone.getByText('مجد سليم الطويل').filter({ visible: true })).toBeVisible();
});

test('a guardian changes to the other child, and every tab follows', async ({ page }) => {
  await signIn(page, 'guardian@alnoor.test');
  await page.getByRole('button', { name: 'كريم وليد الحموي' }).click();
  await page.getByRole('tab', { name: 'السجلّ' }).click();
  await page.getByTestId('record-view-attendance').click();
  // The button can exist on several screens at once, so only the one in view is pressed.
  await page.getByTestId('switch-child').filter({ visible: true }).click();
  await page.getByTestId('child-student-2').click();

  // Exactly one visible match means that the new child's name is shown, and not repeated by
  // another screen lying over this one.
  const shown = page.getByText('جنى وليد الحموي').filter({ visible: true });
  await expect(shown).toHaveCount(1);
  // Changing the child must not throw the person back to the record's first view; attendance was
  // open before and stays selected.
  await expect(page.getByRole('tab', { name: 'الحضور' }).filter({ visible: true })).toHaveAttribute(
    'aria-selected',
    'true',
  );
  await page.getByRole('tab', { name: 'اليوم' }).click();
  await expect(shown).toHaveCount(1);
});

test('of a guardian and the children, what one screen changes the others show at once', async ({ page }) => {
  await signIn(page, 'admin@alnoor.test');
  await page.getByRole('tab', { name: 'المستخدمون' }).click();
  await page.getByTestId('student-student-3').click();
  await page.getByTestId('student-guardian-guardian-2').click();
  // Student 9 is picked as a second child beside the one already linked, which explains the count
  // of 2 expected below.
  await page.getByTestId('pick-student-9').click();
  await cutAnswer(page, '**/guardians/*/students');
  await page.getByTestId('guardian-add-children').click();
  await expect(page.getByText('الأبناء (2)')).toBeVisible();
  // A disabled button keeps the same choice from being sent a second time.
  await expect(page.getByTestId('guardian-add-children')).toBeDisabled();
  const removeAdam = async () => {
    await page.getByRole('button', { name: /^إزالة آدم/ }).click();
    await page.getByRole('button', { name: 'إزالة', exact: true }).click();
  };
  // Only the next matching request is aborted, which looks like a lost connection to the app. The
  // first removal therefore fails and the second reaches the server.
  await page.route('**/guardians/*/students/*', (route) => route.abort(), { times: 1 });
  await removeAdam();
  // The full ratio demands that the whole message is within the window, so nobody has to scroll to
  // learn that the removal failed.
  await expect(page.getByText(/تعذّر الاتصال بالخادم/)).toBeInViewport({ ratio: 1 });
  await removeAdam();
  await expect(page.getByText('الأبناء (1)')).toBeVisible();

  // Both screens below were opened before the changes. Going back must show the student without a
  // guardian, and then the list with the guardian beside student 9 and no longer beside student 3.
  await page.goBack();
  await expect(page.getByText('لا أولياء أمر مرتبطين بهذا الطالب بعد.')).toBeVisible();
  await page.goBack();
  await expect(page.getByTestId('student-student-9')).toContainText('هند الزعبي');
  await expect(page.getByTestId('student-student-3')).not.toContainText('ولي الأمر');
});

test('without permissions a secretary is offered neither new students nor deletions', async ({ page }) => {
  await signIn(page, 'secretary2@alnoor.test');
  await page.getByRole('tab', { name: 'المستخدمون' }).click();
  const student = page.getByTestId('student-student-1');
  // A long press of 600 ms, which must act like a plain tap for this person and open the student.
  await student.click({ delay: 600 });
  await expect(page.getByTestId('student-edit')).toBeVisible();
  await page.goBack();
  // The list has to be visible first: a count of zero would also be met while the screen is still
  // loading.
  await expect(student).toBeVisible();
  await expect(page.getByTestId('students-add')).toHaveCount(0);
  await expect(page.getByTestId('students-start-selection')).toHaveCount(0);
});

test('the list is up to date when its tab comes back', async ({ page, openPhone }) => {
  await signIn(page, 'admin@alnoor.test');
  await page.getByRole('tab', { name: 'المستخدمون' }).click();
  const student = page.getByTestId('student-student-9');
  await expect(student).toContainText('لم يُسجَّل');
  // The tab is left before the other person's change, so its list holds the old state when it is
  // opened again.
  await page.getByRole('tab', { name: 'اليوم' }).click();

  const phone = await openPhone();
  await signIn(phone, 'secretary@alnoor.test');
  await phone.getByRole('tab', { name: 'المستخدمون' }).click();
  await phone.getByTestId('student-student-9').click();
  await phone.getByTestId('student-deactivate').click();
  await phone.getByRole('button', { name: 'تعطيل', exact: true }).click();
  // Waiting for the opposite action to appear makes sure the deactivation is through before the
  // administrator looks.
  await expect(phone.getByTestId('student-activate')).toBeVisible();

  // Two minutes pass in the administrator's page, and no reload follows. Returning to the tab
  // alone has to replace the rows loaded earlier.
  await page.clock.fastForward('02:00');
  await page.getByRole('tab', { name: 'المستخدمون' }).click();
  await expect(student).toContainText('غير نشط');
});
