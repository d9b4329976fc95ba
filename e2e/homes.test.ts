/*
 * Walks through the homes of all roles and the ways into and out of their screens. Most tests go
 * somewhere and come back, by the header, the browser's history or the tab bar, and check that the
 * person lands where they came from. The last ones go over whole sets: every home on both boards,
 * and every entry of two indexes.
 */
import type { Page } from '@playwright/test';

import { accessibilityViolations } from './accessibility';
import { expect, logIn, signIn, test } from './journey';

test('the bell opens the notifications from any tab, and back leads to where one was', async ({ page }) => {
  await signIn(page, 'admin@alnoor.test');
  await page.getByRole('tab', { name: 'المستخدمون' }).click();
  await page.getByTestId('header-bell').filter({ visible: true }).click();
  await expect(page.getByRole('heading', { name: 'الإشعارات' })).toBeVisible();

  await page.getByTestId('header-back-button').click();
  // Back leads to the tab the bell was pressed in, not to the first tab.
  await expect(page.getByRole('tab', { name: 'المستخدمون' })).toHaveAttribute('aria-selected', 'true');

  await page.getByRole('tab', { name: 'المكتب' }).click();
  await page.getByTestId('admin-home-notifications').click();
  await page.getByTestId('header-back-button').click();
  await expect(page.getByTestId('admin-home-notifications')).toBeVisible();
});

for (const link of ['الرسوم والأقساط', 'ربط ببصمة جهاز']) {
  test(`whoever looks at "${link}" of a student goes back to the student`, async ({ page }) => {
    await signIn(page, 'admin@alnoor.test');
    await page.getByRole('tab', { name: 'المستخدمون' }).click();
    await page.getByTestId('student-student-3').click();
    const student = page.getByTestId('student-edit');
    // The header's button and the browser's own back must do the same. They are kept as functions,
    // so each one runs in its own round after the link was opened again.
    for (const goBack of [
      () => page.getByTestId('header-back-button').filter({ visible: true }).click(),
      () => page.goBack(),
    ]) {
      await page.getByRole('button', { name: link }).click();
      await expect(student).toBeHidden();
      await goBack();
      await expect(student).toBeVisible();
    }
    // One step back from the student reaches the list. Had the header's button added an entry to
    // the history instead of going back, this would show the link's screen again.
    await page.goBack();
    await expect(page.getByTestId('student-student-3')).toBeVisible();
  });
}

test('a secretary acts as the administrator until they end it', async ({ page }) => {
  await signIn(page, 'secretary@alnoor.test');
  await page.getByRole('tab', { name: 'نيابة' }).click();
  await page.getByTestId('secretary-acting-admin').click();
  await expect(page.getByText('تعمل الآن نيابةً عن المدير')).toBeVisible();
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  // Going back from the notifications leads to the tab, but it must also be possible to end acting from there.
  await page.getByTestId('header-bell').filter({ visible: true }).click();
  await expect(page.getByRole('heading', { name: 'الإشعارات' })).toBeVisible();

  await page.getByTestId('secretary-acting-admin-exit').click();
  // The tab belongs to the administrator's screens, so its absence shows that acting has ended.
  await expect(page.getByRole('tab', { name: 'الدراسة' })).toBeHidden();
  await page.getByTestId('secretary-acting-admin').click();
  // The dashboard has a filter with the same name.
  await expect(page.getByRole('tab', { name: 'اليوم' }).last()).toHaveAttribute('aria-selected', 'true');
});

test('pressing the tab that is open leads back to its first screen', async ({ page }) => {
  await signIn(page, 'admin@alnoor.test');
  const study = page.getByRole('tab', { name: 'الدراسة' });
  await study.click();
  await page.getByTestId('admin-home-academic').click();
  await page.getByTestId('academic-structure').click();
  await expect(page.getByTestId('structure-year')).toBeVisible();
  // Two screens lie above the tab's first one, and a single press leaves both.
  await study.click();
  await expect(page.getByTestId('admin-home-academic')).toBeVisible();
});

test('a secretary scrolls to the last of 45 teachers, acts for them, and chooses again', async ({ page }) => {
  await signIn(page, 'secretary@alnoor.test');
  await page.getByRole('tab', { name: 'نيابة' }).click();
  await page.getByTestId('secretary-acting-teacher').click();
  const teachers = page.getByTestId(/^secretary-teacher-row-/);
  await expect(teachers.first()).toBeVisible();
  // A list from the cache must load further pages like a new one.
  await page.goBack();
  await page.getByTestId('secretary-acting-teacher').click();
  // Each round scrolls to the last row loaded so far, which brings up the next page. The short
  // timeout ends a round quickly, so that toPass can scroll again until all 45 are there.
  await expect(async () => {
    await teachers.last().scrollIntoViewIfNeeded();
    await expect(teachers).toHaveCount(45, { timeout: 500 });
  }).toPass();

  // The name expected next belongs to the 45th teacher, so a list cut short couldn't pass.
  await teachers.last().click();
  await expect(page.getByText('تتصرّف الآن نيابةً عن يوسف الخوري')).toBeVisible();
  await page.getByTestId('secretary-hub-switch-teacher').click();
  await expect(teachers.last()).toBeVisible();
  // Choosing again must not pile up screens: one step back from the list reaches the choice of
  // whom to act for.
  await page.goBack();
  await expect(page.getByTestId('secretary-acting-teacher')).toBeVisible();
});

test('a guardian of two opens the second child, and goes back to both', async ({ page }) => {
  await signIn(page, 'guardian@alnoor.test');
  const secondChild = page.getByRole('button', { name: 'جنى وليد الحموي' });
  await secondChild.click();
  await expect(page.getByRole('tab', { name: 'الحقيبة' })).toBeVisible();
  await page.goBack();
  await expect(secondChild).toBeVisible();
});

test('a guardian of one has nothing to choose', async ({ page }) => {
  await signIn(page, 'guardian2@alnoor.test');
  await expect(page.getByRole('tab', { name: 'الحقيبة' })).toBeVisible();
  // The tab awaited above shows that the home has loaded, so the heading is truly absent and not
  // just late.
  await expect(page.getByText('أبنائي')).toHaveCount(0);
});

test('a guardian who takes over on the account screen stays there, above their own child', async ({ page }) => {
  await signIn(page, 'guardian2@alnoor.test');
  await page.getByTestId('header-profile').click();
  await page.getByTestId('account-add').click();
  await logIn(page, 'guardian@alnoor.test');
  // The added guardian has two children and opens one of them, so the account screen now lies
  // above a child of the other family.
  await page.getByRole('button', { name: 'جنى وليد الحموي' }).click();
  await page.getByTestId('header-profile').filter({ visible: true }).click();

  await page.getByTestId('account-switch-alnoor-guardian2').click();
  await expect(page.getByTestId('account-row-alnoor-guardian2')).toContainText('الحساب الحالي');
  // Back must show the home of the account switched to. A screen left from the first guardian's
  // child would have a back button, which the last line rules out.
  await page.getByTestId('header-back-button').filter({ visible: true }).click();
  await expect(page.getByRole('tab', { name: 'الحقيبة' })).toBeVisible();
  await expect(page.getByTestId('header-back-button').filter({ visible: true })).toHaveCount(0);
});

/** Each account, with an element that its home shows once everything has loaded. */
const HOMES = {
  admin: 'section-ranking',
  secretary: 'section-ranking',
  teacher: 'section-trend',
  accountant: 'journal-period',
  archivist: 'papers-filter-ALL',
  guardian: 'header-theme-toggle',
  student: 'student-orbit',
};

// The key is also the first part of the sample account's address, so a new role needs an account
// of that name.
for (const [person, shown] of Object.entries(HOMES)) {
  test(`the home of "${person}" can be read and reached by everyone, on both boards`, async ({ page }) => {
    await signIn(page, `${person}@alnoor.test`);
    for (const look of ['dark', 'light']) {
      // Awaited in both rounds, as a check on a half-loaded home would miss violations.
      await expect(page.getByTestId(shown).filter({ visible: true }).first()).toBeVisible();
      expect(await accessibilityViolations(page), look).toEqual([]);
      // The toggle is what changes the board; "look" only labels a failure. The order of the two
      // names must therefore match the board that the app starts with. The second press puts it
      // back.
      await page.getByTestId('header-theme-toggle').filter({ visible: true }).click();
    }
  });
}

test('every entry of every index leads to a screen', async ({ page, openPhone }) => {
  // Opens each entry in turn, expects a heading there and goes back. It returns how many it
  // opened, so the caller can notice an index that lost entries.
  const follow = async (phone: Page, entries: RegExp) => {
    const first = phone.getByTestId(entries).first();
    // count() doesn't wait, so without this line it could return 0 and the loop would test
    // nothing.
    await expect(first).toBeVisible();
    const count = await phone.getByTestId(entries).count();
    for (let place = 0; place < count; place++) {
      // The entry is looked up anew by its place each time, since the index may have been drawn
      // again after going back.
      await phone.getByTestId(entries).nth(place).click();
      await expect(first).toBeHidden();
      await expect(phone.getByRole('heading').filter({ visible: true }).first()).toBeVisible();
      await phone.goBack();
      await expect(first).toBeVisible();
    }
    return count;
  };
  await signIn(page, 'admin@alnoor.test');
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  // An entry added to the index needs a new number here.
  expect(await follow(page, /^admin-home-/)).toBe(6);

  const teacher = await openPhone();
  await signIn(teacher, 'teacher@alnoor.test');
  await teacher.getByRole('tab', { name: 'أنا' }).click();
  // The lookahead leaves out test IDs that go on with "identity" and so aren't counted among the
  // eight entries.
  expect(await follow(teacher, /^teacher-me-(?!identity)/)).toBe(8);
});
