/*
 * Follows one announcement between two phones: the admin sends it and later deletes it for
 * everyone, and the guardian's list shows each change after a refresh. Both ends stay open
 * throughout, so the list is tested as it changes and not only as it first loads.
 */
import { expect, signIn, test } from './journey';

test('an announcement reaches a guardian, and is gone there once it is deleted for everyone', async ({
  page,
  openPhone,
}) => {
  const guardian = await openPhone();
  await signIn(guardian, 'guardian@alnoor.test');
  const bell = guardian.getByRole('button', { name: 'الإشعارات، 12 غير مقروء' });
  // The badge stops at 9+, while the button's name gives the full count of 12.
  await expect(bell).toContainText('9+');
  await bell.click();

  await signIn(page, 'admin@alnoor.test');
  await page.getByTestId('header-bell').click();
  await page.getByTestId('notifications-compose').click();
  // The admin is a receiver too, so the announcement also appears in the sender's own list, from
  // which it is deleted below.
  for (const [name, id] of [
    ['وليد الحموي', 'alnoor-guardian'],
    ['سامر الحلبي', 'alnoor-admin'],
  ] as const) {
    await page.getByTestId('announce-search').fill(name);
    await page.getByTestId(`announce-user-${id}`).click();
  }
  await page.getByLabel('العنوان').fill('رحلة الغد');
  await page.getByLabel('النصّ').fill('نلتقي عند الباب.');
  await page.getByRole('button', { name: 'إرسال إلى 2' }).click();

  const refresh = guardian.getByRole('button', { name: 'تحديث' });
  const received = guardian.getByText('رحلة الغد');
  await expect(page.getByText('رحلة الغد')).toBeVisible();
  await refresh.click();
  await expect(guardian.getByTestId('notifications-group-today').locator(received)).toBeVisible();
  // Only the guardian's clock moves on, which is enough to shift the same item from today's group
  // to yesterday's.
  await guardian.clock.fastForward('24:00:00');
  await expect(guardian.getByTestId('notifications-group-yesterday').locator(received)).toBeVisible();

  await page.getByRole('button', { name: 'حذف الإشعار' }).click();
  await page.getByRole('button', { name: 'حذف لدى الجميع' }).click();
  await expect(page.getByText('لا إشعارات', { exact: true })).toBeVisible();
  await refresh.click();
  await expect(received).toBeHidden();
});
