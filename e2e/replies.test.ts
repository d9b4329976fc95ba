import { expect, signIn, test } from './journey';

test('a screen that fails leaves the tabs, the way back and a retry', async ({ page }) => {
  const isBroken = /\/(assessments|class-schedule|teacher-payroll\/me)\b/;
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
    await retry();
    await expect(failure).toContainText('حدث خطأ غير متوقع');
    await page.getByTestId('header-back-button').filter({ visible: true }).click();
    await expect(page.getByTestId(`teacher-me-${entry}`)).toBeVisible();
  }
});
