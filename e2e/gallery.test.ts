/*
 * Tests components on gallery pages, without signing in or any data of an institute. The first
 * tests look for accessibility violations on both boards, on each listed page and in the sheets
 * that move money. The others try what is hard to see in a whole app: clipped letters, double
 * taps, the keyboard's focus and a font that fails to load.
 */
import { pages } from '../gallery/pages';
import { accessibilityViolations } from './accessibility';
import { expect, test } from './journey';

for (const look of ['dark', 'light']) {
  // The tests come from the keys of the page list, so a page added there is checked without a
  // change here.
  for (const name of Object.keys(pages)) {
    test(`the components of "${name}" can be read and reached by everyone on the ${look} board`, async ({ page }) => {
      await page.goto(`/gallery/index.html?page=${name}&look=${look}`);
      // An empty page has no violations, so the check must wait until something is drawn.
      await expect(page.getByRole('main').first()).not.toBeEmpty();
      expect(await accessibilityViolations(page)).toEqual([]);
    });
  }

  test(`so can the sheets that move money, on the ${look} board`, async ({ page }) => {
    await page.goto(`/gallery/index.html?page=money&look=${look}`);
    // Each name needs a button "open-" plus the name on the money page. A sheet has to be gone
    // before the next opens, or the dialog locator would match two.
    for (const name of ['session', 'payout', 'salary', 'pay', 'run', 'reverse']) {
      await page.getByTestId(`open-${name}`).click();
      await expect(page.getByRole('dialog')).toBeVisible();
      // During a fade-in the colours are fainter.
      await page.waitForTimeout(600);
      expect(await accessibilityViolations(page, '[role=dialog]')).toEqual([]);
      await page.keyboard.press('Escape');
      await expect(page.getByRole('dialog')).toHaveCount(0);
    }
  });
}

test('the dots of a final "ي" are never clipped in truncated texts', async ({ page }) => {
  await page.goto('/gallery/index.html?page=tokens');
  const picture = async () => (await page.getByTestId('cut-texts').screenshot()).toString('base64');
  // The style tags add up. Both rules have the same weight, so the one added last wins, and
  // "hidden" replaces "clip visible".
  const draw = (overflow: string) =>
    page.addStyleTag({ content: `[data-testid=cut-texts] [dir] { overflow: ${overflow} !important }` });
  const drawn = await picture();
  await draw('clip visible');
  // Comparing to a boolean keeps a failure short, where toBe on the strings would print two whole
  // pictures.
  expect((await picture()) === drawn).toBe(true);
  // To prove that clipping would change the picture.
  await draw('hidden');
  expect((await picture()) === drawn).toBe(false);
});

test("the second tap of a double tap doesn't answer an alert that has just opened", async ({ page }) => {
  await page.goto('/gallery/index.html?page=overlays');
  await page.getByRole('button', { name: 'تأكيد' }).dblclick();
  // This button and that of the next alert are in the same place.
  await page.getByRole('button', { name: 'حذف' }).dblclick();
  await expect(page.getByText('هل أنت متأكد؟')).toBeVisible();
  await page.getByRole('button', { name: 'حسناً' }).click();
  await expect(page.getByText('هل أنت متأكد؟')).toBeHidden();
});

test('a date is picked by the keyboard alone, which stays in the sheet and goes back to the field', async ({
  page,
}) => {
  await page.goto('/gallery/index.html?page=pickers');
  const field = page.getByTestId('born');
  await field.press('Enter');
  await expect(page.getByRole('dialog')).toBeFocused();
  const day = page.getByRole('button', { name: '5 آذار 2024', exact: true });
  // Six stops lead from the sheet to this day, and the nine below go past the last control. Both
  // numbers depend on the controls in the sheet and change with them.
  for (let stop = 0; stop < 6; stop++) await page.keyboard.press('Tab');
  await expect(day).toBeFocused();
  // The focus trap goes from the last control to the first.
  for (let stop = 0; stop < 9; stop++) await page.keyboard.press('Tab');
  await expect(page.getByRole('dialog').locator(':focus')).toHaveCount(1);

  await day.focus();
  // One row down is one week later, so the 5th becomes the 12th.
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press(' ');
  await expect(field).toHaveAccessibleName('تاريخ الميلاد: 12 آذار 2024');
  await expect(field).toBeFocused();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('Escape closes the uppermost window only', async ({ page }) => {
  await page.goto('/gallery/index.html?page=overlays');
  await page.getByRole('button', { name: 'نموذج' }).click();
  const save = page.getByRole('button', { name: 'حفظ' });
  await save.click();
  const [sheet, alert] = ['ملاحظة جديدة', 'تعذّر الحفظ'].map((name) => page.getByRole('dialog', { name }));
  await expect(alert!).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(alert!).toHaveCount(0);
  // Focus returns to the button that opened the alert, so the keyboard goes on where it was.
  await expect(save).toBeFocused();
  // A focused text field stops the propagation of its key events.
  await page.getByLabel('العنوان').click();
  await page.keyboard.press('Escape');
  await expect(sheet!).toHaveCount(0);
});

test('icons appear when their font loads after a failed request', async ({ page }) => {
  // Only the first request fails. A later one gets through, which makes the recovery depend on the
  // app asking again.
  await page.route('**/Ionicons.*', (route) => route.abort(), { times: 1 });
  await page.goto('/gallery/index.html?page=icons');
  // Icon fonts put their glyphs in this private range, so a text of one such character is an icon.
  const clock = page.getByText(/^[\ue000-\uf8ff]$/);
  const unseen = 'rgba(0, 0, 0, 0)';
  // Until the font is there the icon is transparent, and no empty box shows in its place.
  await expect(clock).toHaveCSS('color', unseen);
  await expect(clock).not.toHaveCSS('color', unseen, { timeout: 15_000 });
});
