/*
 * Covers signing in and staying signed in: the home and colours of each role, token renewal,
 * password change, several accounts on one device, and refused or offline attempts. Later tests
 * replace methods of IndexedDB inside the page to imitate a full, silent or closed storage, and
 * then check what a person can still do and what a reload finds. Such replacements are made in the
 * page's own JavaScript world, so a reload undoes them unless they are installed as an init
 * script. The tests mostly go through the same sign-in helpers and take a visible tab list as
 * proof of success.
 */
import { hexToRgb } from '../core/theme/color';
import { build, paletteFromBrand } from '../core/theme/looks';
import { enterInstitute, expect, logIn, signIn, test } from './journey';

/** Each with something that only the home of their role shows. */
const people: [email: string, landmark: string, brandColor: string | null][] = [
  ['admin@alnoor.test', 'الدراسة', '#1d4ed8'],
  ['secretary@alnoor.test', 'نيابة', '#1d4ed8'],
  ['accountant@alnoor.test', 'الصندوق', '#1d4ed8'],
  ['archivist@alnoor.test', 'سلالم التصحيح', '#1d4ed8'],
  ['teacher@alnoor.test', 'حصصي', '#1d4ed8'],
  ['guardian@alnoor.test', 'أبنائي', '#1d4ed8'],
  ['student@alnoor.test', 'الحقيبة', '#1d4ed8'],
  ['teacher@amal.test', 'حصصي', '#7a1f3d'],
  ['admin@safa.test', 'الدراسة', null],
];

for (const look of ['dark', 'light'] as const) {
  test.describe(`on the ${look} board`, () => {
    test.use({ colorScheme: look });
    for (const [email, landmark, brandColor] of people) {
      test(`${email} stands on the home of their role, also after a restart`, async ({ page }) => {
        // The expected colour is computed with the app's own theme functions, so a change of the
        // palette needs no change here. The channels are joined the way browsers report computed
        // colours: 29, 78 and 216 become "rgb(29, 78, 216)".
        const board = `rgb(${hexToRgb(build(paletteFromBrand(brandColor), look).bg).join(', ')})`;
        await signIn(page, email);
        await expect(page.getByText(landmark, { exact: true }).first()).toBeVisible();
        await expect(page.locator('body')).toHaveCSS('background-color', board);

        // After the reload both the session and the colours have to be restored without another
        // sign-in.
        await page.reload();
        await expect(page.getByText(landmark, { exact: true }).first()).toBeVisible();
        await expect(page.locator('body')).toHaveCSS('background-color', board);
      });
    }
  });
}

test('an expired access token is refreshed once, and the person stays signed in', async ({ page, institute }) => {
  await signIn(page, 'teacher@alnoor.test');
  await expect(page.getByRole('tablist').last()).toBeVisible();

  // Leaving the app first means that no running screen notices the jump of the clock. The expired
  // token is met by a fresh start, where several requests may need a new one at the same time.
  await page.goto('about:blank');
  await institute.setClock('2026-10-13T08:30:00+03:00');
  await page.goto('/');
  await expect(page.getByRole('tablist').last()).toBeVisible();
  const renewals = (await institute.requests()).filter(({ path }) => path === '/auth/refresh');
  // Comparing the whole list checks the number as well as the outcome: a second renewal, even a
  // successful one, would make the list too long.
  expect(renewals).toEqual([expect.objectContaining({ status: 200 })]);
});

test('a temporary password is changed before anything else, and the new one holds', async ({ page }) => {
  await signIn(page, 'newcomer@alnoor.test');
  await page.getByTestId('change-password-current').fill('sample-pass');
  await page.getByTestId('change-password-new').fill('a better one');
  await page.getByTestId('change-password-confirm').fill('a better one');
  await page.getByTestId('change-password-submit').click();
  await expect(page.getByRole('tablist').last()).toBeVisible();

  await page.getByRole('tab', { name: 'أنا' }).click();
  // Only signing out and in again proves that the institute took the new password; the session so
  // far would go on without it.
  await page.getByRole('button', { name: 'تسجيل خروج' }).click();
  await page.getByRole('button', { name: 'خروج', exact: true }).click();
  await logIn(page, 'newcomer@alnoor.test', 'a better one');
  await expect(page.getByRole('tablist').last()).toBeVisible();
});

test('a further account added in a second tab takes over in the first, and signing out there ends that one', async ({
  page,
  context,
}) => {
  await signIn(page, 'teacher@alnoor.test');
  const secondTab = await context.newPage();
  await secondTab.goto('/');
  await secondTab.getByTestId('header-profile').click();
  await secondTab.getByTestId('account-add').click();
  await logIn(secondTab, 'student@alnoor.test');
  // Nothing was pressed in the first tab since the second one opened, so it must learn of the new
  // account by itself.
  await expect(page.getByRole('tab', { name: 'الحقيبة' })).toBeVisible();

  await page.getByTestId('header-profile').click();
  await page.getByTestId('account-profile-security').click();
  await page.getByRole('button', { name: 'خروج', exact: true }).click();
  // Signing out in the first tab ends the student's session for both tabs. Each has to fall back
  // to the teacher, whose account stays in the list while the student's is gone.
  for (const tab of [page, secondTab]) {
    await expect(tab.getByRole('tab', { name: 'حصصي' })).toBeVisible();
    await tab.getByTestId('header-profile').click();
    await expect(tab.getByTestId('account-row-alnoor-teacher')).toBeVisible();
    await expect(tab.getByTestId('account-row-alnoor-student-1')).toHaveCount(0);
  }
});

test("the browser's back button leads to nothing that the previous person had open", async ({ page }) => {
  await signIn(page, 'guardian2@alnoor.test');
  // Restricted to visible matches, because a screen that is covered by another can remain in the
  // document.
  const ownChild = page.getByText('آدم ناصر الزعبي').filter({ visible: true });
  await expect(ownChild).toBeVisible();
  await page.getByTestId('header-profile').click();
  await page.getByTestId('account-add').click();
  await logIn(page, 'guardian@alnoor.test');
  // Opens a child of the second guardian, which leaves an entry in the browser's history that the
  // first guardian must not get back to after the switch.
  await page.getByText('كريم وليد الحموي').click();
  await page.getByTestId('header-profile').filter({ visible: true }).click();
  await page.getByTestId('account-switch-alnoor-guardian2').click();
  await expect(page.getByTestId('account-row-alnoor-guardian2')).toContainText('الحساب الحالي');

  // History still holds steps made under the other account. Going back, and then using the app's
  // own button, must end at the first guardian's own child.
  await page.goBack();
  await page.getByRole('button', { name: 'رجوع' }).click();
  await expect(ownChild).toBeVisible();
});

test('a phone that switches to dark mode by itself keeps what is being typed', async ({ page }) => {
  await page.emulateMedia({ colorScheme: 'light' });
  await page.goto('/');
  const code = page.getByTestId('tenant-code-input');
  const ink = () => code.evaluate((field) => getComputedStyle(field).color);
  // The colour is read directly from the element, so the field has to be there before the first
  // reading.
  await code.waitFor();
  const onLightBoard = await ink();
  await code.fill('aln');
  // The system switches in the middle of the word. The value "alnoor" shows that "aln" was not
  // lost, and the unchanged text colour shows that the new look is held back while the field has
  // content.
  await page.emulateMedia({ colorScheme: 'dark' });
  await code.pressSequentially('oor');
  await expect(code).toHaveValue('alnoor');
  expect(await ink()).toBe(onLightBoard);
  // Once the field is empty there is nothing to lose, so the dark look may now take over. It does
  // so after a moment, hence the poll.
  await code.fill('');
  await expect.poll(ink).not.toBe(onLightBoard);
});

test('an unknown institute code shows an error text', async ({ page }) => {
  await enterInstitute(page, 'nowhere');
  await expect(page.getByText('كود المعهد غير صحيح — تأكّد منه لدى إدارة معهدك')).toBeVisible();
});

test('a wrong password shows an error text', async ({ page }) => {
  await signIn(page, 'teacher@alnoor.test', 'another-pass');
  await expect(page.getByText('كود المعهد أو بيانات الدخول غير صحيحة')).toBeVisible();
});

test('an account that is turned off is told so', async ({ page }) => {
  await signIn(page, 'disabled@alnoor.test');
  await expect(page.getByText('تم تعطيل حسابك — يرجى التواصل مع إدارة المدرسة')).toBeVisible();
});

test('after too many attempts, even the right password has to wait', async ({ page, request }) => {
  const data = {
    tenantCode: 'alnoor',
    email: 'teacher@alnoor.test',
    password: 'another-pass',
    deviceId: 'd',
    deviceInfo: '',
  };
  // The attempts go straight to the server, which is quicker than filling in the form ten times. A
  // refused sign-in is an ordinary response and doesn't throw, so the loop runs to its end.
  for (let tries = 0; tries < 10; tries++) await request.post('/api/v1/auth/login', { data });
  await signIn(page, 'teacher@alnoor.test');
  await expect(page.getByText('محاولات كثيرة جداً. يرجى الانتظار دقيقة ثم المحاولة مرة أخرى.')).toBeVisible();
});

test('a sign-in without a connection says so, and works once there is one', async ({ page, context }) => {
  // The sign-in form is loaded while there is still a connection; offline, the page couldn't even
  // be opened.
  await enterInstitute(page, 'alnoor');
  await expect(page.getByTestId('login-submit')).toBeVisible();
  await context.setOffline(true);
  await logIn(page, 'teacher@alnoor.test');
  await expect(page.getByText('تعذّر الاتصال بالخادم. تحقّق من اتصالك بالإنترنت وحاول مجدداً.')).toBeVisible();

  await context.setOffline(false);
  // Only the button is pressed again, so the form must have kept the address and the password
  // through the failed attempt.
  await page.getByTestId('login-submit').click();
  await expect(page.getByRole('tablist').last()).toBeVisible();
});

test('a private window that stores nothing lets a person sign in for as long as it is open', async ({ page }) => {
  // An init script runs before the page's own scripts on every navigation, so the app never gets
  // to see a working database. The error is thrown by the call itself and doesn't arrive through
  // the request's error event.
  await page.addInitScript(() => {
    IDBFactory.prototype.open = () => {
      throw new DOMException('Not in a private window', 'SecurityError');
    };
  });
  await signIn(page, 'teacher@alnoor.test');
  await expect(page.getByRole('tablist').last()).toBeVisible();
});

// The third value is how many writes fail: Infinity means all of them, 1 only the first. The last
// one chooses between a write that throws and one that never finishes.
for (const [disk, isKept, failures, isSilent] of [
  ['a full disk that refuses', false, Infinity, false],
  ['a full disk that never answers', false, Infinity, true],
  ['a disk that once answers too late, as when a phone suspends the page,', true, 1, true],
] as const) {
  test(`${disk} lets people go on, and keeps ${isKept ? 'their sign-in' : 'no half of it'}`, async ({
    page,
    institute,
  }) => {
    await signIn(page, 'teacher@alnoor.test');
    await expect(page.getByRole('tablist').last()).toBeVisible();
    await page.evaluate(
      ([most, hangs]) => {
        // The genuine method is kept so that later writes can go through. With a limit of 1, the
        // first call counts to 1 and fails, while the second counts to 2 and is passed on. With
        // Infinity no call is passed on.
        const { put } = IDBObjectStore.prototype;
        let count = 0;
        IDBObjectStore.prototype.put = function (...given) {
          if (++count > most) return put.apply(this, given);
          if (!hangs) throw new DOMException('The disk is full', 'QuotaExceededError');
          // Browsers close the database of a page that they suspend.
          if (most === 1) this.transaction.db.close();
          // Each successful read starts the next one, so the transaction always has a request
          // pending and neither completes nor aborts. That is how a disk without an answer looks
          // to the app.
          const goOn = (): IDBRequest => Object.assign(this.get('nothing'), { onsuccess: goOn });
          return goOn();
        };
      },
      [failures, isSilent] as const,
    );

    // The access token has run out, and the new one can't be stored.
    await institute.setClock('2026-10-13T08:30:00+03:00');
    await page.getByRole('button', { name: /^الإشعارات/ }).click();
    // A silent disk is given up after ten seconds.
    await expect(page.getByText('لا إشعارات')).toBeVisible({ timeout: 30_000 });
    // The reload also removes the replaced method, so the app now reads with a working storage. It
    // finds either a complete sign-in or none, in which case it asks for the institute code.
    await page.reload();
    await expect(isKept ? page.getByRole('tablist').last() : page.getByTestId('tenant-code-input')).toBeVisible();
  });
}

for (const isClosed of [true, false]) {
  test(`a storage that ${isClosed ? 'was closed with a suspended page' : 'never answers'} is opened again to be read`, async ({
    page,
  }) => {
    await signIn(page, 'teacher@alnoor.test');
    await expect(page.getByRole('tablist').last()).toBeVisible();
    await page.evaluate((closes) => {
      const { transaction } = IDBDatabase.prototype;
      // The first call puts the genuine method back before anything else, so just one transaction
      // is disturbed and a second attempt can succeed.
      IDBDatabase.prototype.transaction = function (...given) {
        IDBDatabase.prototype.transaction = transaction;
        // A closed connection refuses new transactions, so the call below throws at once and the
        // app must open the database again.
        if (closes) this.close();
        // The property on the object itself hides the inherited one, and its empty setter swallows
        // the handler that the app assigns. The transaction does complete, but a listener set this
        // way never hears of it.
        return Object.defineProperty(this.transaction(...given), 'oncomplete', { set: () => {} });
      };
    }, isClosed);
    await page.getByRole('button', { name: /^الإشعارات/ }).click();
    await expect(page.getByText('لا إشعارات')).toBeVisible();
  });
}

test('a person whose browser data is deleted meanwhile is asked to sign in again', async ({
  page,
  context,
  baseURL,
}) => {
  await signIn(page, 'teacher@alnoor.test');
  const bell = page.getByRole('button', { name: /^الإشعارات/ });
  await expect(bell).toBeVisible();
  // The deletion goes through the browser's debugging protocol, which Playwright offers for
  // Chromium only. It happens outside the page, so the app gets no chance to sign out in an
  // orderly way.
  const devtools = await context.newCDPSession(page);
  await devtools.send('Storage.clearDataForOrigin', { origin: baseURL!, storageTypes: 'indexeddb' });
  // A background request of the home screen may end the session before the bell is pressed.
  const submit = page.getByTestId('login-submit');
  await bell.or(submit).click();
  await expect(submit).toBeVisible();
});
