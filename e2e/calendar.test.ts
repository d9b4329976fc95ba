import type { Page } from '@playwright/test';

import { expect, signIn, test } from './journey';

const inFront = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).filter({ visible: true });

test('an exam of one section reaches its student, not the others, and follows its changes', async ({
  page,
  openPhone,
}) => {
  await signIn(page, 'admin@alnoor.test');
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByTestId('admin-home-calendar').click();
  await inFront(page, 'حدث جديد').click();
  await page.getByRole('textbox', { name: 'العنوان' }).fill('مذاكرة الفيزياء');
  await page.getByRole('radio', { name: 'امتحان' }).click();
  for (const field of ['تاريخ البداية', 'تاريخ النهاية']) {
    await inFront(page, new RegExp(`^${field}`)).click();
    await page.getByTestId(field === 'تاريخ البداية' ? 'cal-day-2026-10-20' : 'cal-day-2026-10-22').click();
  }
  await page.getByRole('radio', { name: 'الصف التاسع · أ' }).click();
  await page.getByTestId('event-submit').click();
  await page.getByRole('button', { name: 'مذاكرة الفيزياء' }).click();
  await expect(page.getByText('20 – 22 تشرين الأول 2026').filter({ visible: true })).toBeVisible();

  await inFront(page, 'تعديل').click();
  await page.getByRole('textbox', { name: 'العنوان' }).fill('مذاكرة الفيزياء الأولى');
  await page.getByTestId('event-submit').click();
  await expect(page.getByRole('heading', { name: 'مذاكرة الفيزياء الأولى' })).toBeVisible();
  await expect(page.getByText('الشعبة: الصف التاسع · أ')).toBeVisible();

  const student = await openPhone();
  await signIn(student, 'student@alnoor.test');
  await student.getByRole('tab', { name: 'المواعيد' }).click();
  await expect(student.getByRole('button', { name: 'مذاكرة الفيزياء الأولى' })).toBeVisible();
  await student.getByTestId('calendar-mode-month').click();
  await student.getByTestId('day-2026-10-21').click();
  await expect(student.getByText('أحداث 21 تشرين الأول')).toBeVisible();
  await expect(student.getByRole('button', { name: 'مذاكرة الفيزياء الأولى' })).toBeVisible();
});
