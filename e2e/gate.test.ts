/*
 * Takes a new fingerprint reader from its creation to the first finger read at the gate. One test
 * follows the API key, which may be seen once and must not remain in the page or the browser's
 * storage. The other links a student and moves the server's clock by hand between comparisons, as
 * the reader's answers depend on time passing.
 */
import type { Page } from '@playwright/test';

import { expect, signIn, test } from './journey';

const STUDENT = 'جنى وليد الحموي';

const openGates = async (page: Page) => {
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByTestId('admin-home-gate-devices').click();
};
/**
 * The exact option applies to strings only; a regular expression matches as it is written.
 */
const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).click();
const back = (page: Page) => page.getByTestId('header-back-button').filter({ visible: true }).click();

/**
 * Sends the form without a serial number first, to see the demand for it, and then with one. It
 * returns right after the second press without waiting for the result, so the caller can still
 * interfere with the request.
 */
async function addReader(page: Page, name: string) {
  await press(page, /إضافة جهاز/);
  await page.getByRole('textbox', { name: 'اسم الجهاز' }).fill(name);
  await page.getByText('(بصمة فيزيائية)').click();
  await press(page, 'إنشاء الجهاز');
  await expect(page.getByText('الرقم التسلسلي إلزامي لجهاز ADMS')).toBeVisible();
  await page.getByRole('textbox', { name: 'الرقم التسلسلي' }).fill('S-9');
  await press(page, 'إنشاء الجهاز');
}

test('the API key of a new reader is shown once, also to whoever is in a hurry, and stored nowhere', async ({
  page,
  institute,
}) => {
  await signIn(page, 'admin@alnoor.test');
  await openGates(page);
  // The delay leaves time to press back while the reader is being created. The key must still be
  // shown then.
  await institute.slowDown('POST', '/gate-devices', 2000);
  await addReader(page, 'بوابة الملعب');
  await back(page);
  await press(page, 'حسناً');
  const key = await page.getByTestId('gate-api-key').innerText();
  expect(key).toMatch(/^\w{48}$/);
  // Looks in the visible page, both storages and the history entry, since a key left in any of
  // them would outlive the screen. It runs after each step that leaves the key behind.
  const isNowhere = async () => {
    await expect(page.getByText(key)).toHaveCount(0);
    expect(await page.evaluate(() => JSON.stringify([localStorage, sessionStorage, history.state]))).not.toContain(key);
  };

  await press(page, 'تم، الانتقال لقائمة الأجهزة');
  await expect(page.getByText('بوابة الملعب')).toBeVisible();
  await isNowhere();
  await back(page);
  await expect(page.getByTestId('admin-home-gate-devices')).toBeVisible();
  await isNowhere();
  await page.reload();
  await openGates(page);
  await press(page, /إضافة جهاز/);
  // An empty name shows that the form kept nothing of the earlier reader either.
  await expect(page.getByRole('textbox', { name: 'اسم الجهاز' })).toHaveValue('');
  await isNowhere();
});

test("the device doesn't know a newly linked student at first, then enrols the fingerprint and reads it", async ({
  page,
  institute,
}) => {
  await signIn(page, 'admin@alnoor.test');
  await openGates(page);
  await addReader(page, 'بوابة الملعب');
  await press(page, 'تم، الانتقال لقائمة الأجهزة');
  await page.getByText('بوابة الملعب').click();

  // The order counts: the comparison is requested at the current time, then the clock moves on,
  // and only then is the screen refreshed to fetch the outcome. The times passed in must therefore
  // increase from call to call.
  const compareAt = async (time: string) => {
    await press(page, 'مطابقة الآن');
    await expect(page.getByText(/طُلبت المطابقة/)).toBeVisible();
    await institute.setClock(`2026-10-12T${time}+03:00`);
    await press(page, 'تحديث');
  };
  await institute.setClock('2026-10-12T08:32:00+03:00');
  await compareAt('08:32:20');
  await expect(page.getByText(/آخر مطابقة/)).toBeVisible();

  await press(page, 'إضافة ربط جديد');
  await press(page, /تزويد شعبة كاملة/);
  await press(page, 'الصف التاسع · ب');
  await page.getByRole('checkbox', { name: STUDENT }).click();
  // The new reader's ID is read from the comparison requested above: its path holds the ID between
  // "gate-devices/" and "/reconcile". Other requests give undefined and are skipped by find.
  const paths = (await institute.requests()).map(({ path }) => /gate-devices\/(.+)\/reconcile/.exec(path)?.[1]);
  const deviceId = paths.find(Boolean)!;
  // The link is made but its answer gets lost, and the person should still read that one student
  // was linked.
  await institute.loseAnswer('POST', `/gate-devices/${deviceId}/user-map/bulk`);
  await press(page, 'تزويد المحدَّدين (1)');
  await expect(page.getByText('تم ربط 1 طالب.')).toBeVisible();
  await press(page, 'تم');
  await back(page);
  await expect(page.getByText('ربط مُفعَّل — الجهاز لا يعرف الرقم بعد')).toBeVisible();

  await compareAt('08:32:40');
  await expect(page.getByText('بلا بصمة مسجَّلة')).toBeVisible();
  await institute.setClock('2026-10-12T08:34:00+03:00');
  await compareAt('08:34:20');
  await expect(page.getByText('1 بصمة مسجَّلة على الجهاز')).toBeVisible();

  // The reader knows a person by number, so the finger is read with the PIN shown for the link.
  const pin = /\d+/.exec(await page.getByText(/PIN \d/).innerText())![0];
  await institute.readFinger({ deviceId, pin });
  await press(page, 'عرض كل أحداث البصمة');
  const shown = page.getByText(STUDENT).filter({ visible: true });
  await expect(shown).toBeVisible();

  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByTestId('admin-home-attendance-admin').click();
  await page.getByTestId('attendance-DailyAttendanceOversight').click();
  // The name's parent element also holds the status, which must say that the reader reported the
  // student late.
  await expect(shown.locator('..')).toContainText('جهاز: متأخر');
});
