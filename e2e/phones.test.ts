/*
 * Takes the built app through whole journeys on the simulated phone, once for Android and once for
 * iOS. The bundles are built once per worker, while each test that asks for a phone gets a new
 * one. After the test the fixture demands that the phone has no faults, so a test can fail there
 * although its own expectations held.
 */
import { build } from '../scripts/build.mjs';
import { expect, SCHOOL_DAY, test as base } from './journey';
import { nameOf, type Platform, startPhone, type View } from './phone';

type Phone = ReturnType<typeof startPhone>;

const test = base.extend<{ platform: Platform; phone: Phone }, { bundles: Record<Platform, string> }>({
  platform: ['android', { option: true }],
  bundles: [
    // eslint-disable-next-line no-empty-pattern
    async ({}, provide) => provide({ android: build('androidScript'), ios: build('iosScript') }),
    { scope: 'worker', timeout: 600_000 },
  ],
  phone: async ({ address, bundles, platform }, provide) => {
    const phone = startPhone(platform, {
      bundle: bundles[platform],
      apiUrl: new URL('/api/v1', address).href,
      now: SCHOOL_DAY,
    });
    await provide(phone);
    // The timer is stopped first, because a failing expectation throws and would leave it running.
    phone.switchOff();
    expect(phone.faults).toEqual([]);
  },
});

async function signIn(phone: Phone, email: string) {
  await phone.type('tenant-code-input', /@(\w+)/.exec(email)![1]!);
  await phone.press('tenant-code-submit');
  await phone.type('login-identifier', email);
  await phone.type('login-password', 'sample-pass');
  await phone.press('login-submit');
  // Signing in counts as done only when the home screen shows this text.
  await phone.see('الإشعارات');
}

/** Presses one button of each kind, on the newest screen first, and goes back when there is none left. */
async function pressEverything(phone: Phone) {
  const pressed = new Set<string>();
  // The limit ends the loop even if the app keeps offering new kinds.
  for (let presses = 0; presses < 100; presses++) {
    // Reduces fees-collect-student-3 to fees-collect-student-, so one student stands for all.
    const buttons = phone.buttons().map((view) => ({ view, kind: kindOf(view) }));
    // Later views belong to newer screens, hence findLast. Buttons for signing out or deleting are
    // skipped, as they would end the journey or remove its data. The back button may be pressed
    // repeatedly.
    const next =
      buttons.findLast(({ kind }) => !pressed.has(kind) && !/خروج|حذف/.test(kind)) ??
      buttons.findLast(({ kind }) => kind === 'header-back-button');
    if (!next) break;
    pressed.add(next.kind);
    await phone.press(next.view);
  }
}

/** The identifiers of days and records differ only in their digits. */
const kindOf = (view: View) => String(view.props.testID ?? nameOf(view)).replace(/\d[\d-]*/g, '');

for (const platform of ['android', 'ios'] as const) {
  test.describe(`on ${platform}`, () => {
    test.use({ platform });

    for (const email of ['teacher@alnoor.test', 'admin@alnoor.test', 'student@alnoor.test']) {
      test(`${email} gets through their screens`, async ({ phone }) => {
        await signIn(phone, email);
        await pressEverything(phone);
      });
    }

    test('a person who leaves the app comes back to the same screen', async ({ phone }) => {
      await signIn(phone, 'teacher@alnoor.test');
      for (const name of ['أنا', 'teacher-me-account']) await phone.press(name);
      const before = await phone.see('account-profile-security');
      await phone.leave();
      // The same handle means that React kept the view; a screen built anew would have another
      // one.
      expect((await phone.see('account-profile-security')).handle).toBe(before.handle);
    });

    test('a timetable is printed and shared on A4, and leaves no window behind', async ({ phone }) => {
      const press = async (...names: string[]) => {
        for (const name of names) await phone.press(name);
      };
      await signIn(phone, 'admin@alnoor.test');
      await press('الدراسة', 'admin-home-timetabling');
      // Must come before the next line, which looks at the buttons without waiting.
      await phone.see('توليد جدول جديد');
      await phone.press(phone.buttons().find((view) => nameOf(view).includes('بلا منهاج'))!);
      await phone.type('الحصص الأسبوعية — الرياضيات', '1');
      await press('حفظ المنهاج (كل الصفوف)', 'حسناً', 'رجوع', 'توليد جدول جديد', 'توليد الجدول');
      for (const action of ['طباعة', 'مشاركة PDF']) {
        await press('تصدير البرنامج PDF', action);
        await expect.poll(() => phone.buttons().map(nameOf)).not.toContain('إغلاق');
      }
      // A4 in points, in landscape, once for each action.
      expect(phone.pages).toEqual(['842×595', '842×595']);
    });

    test('a person can sign out, even if the push service is blocked', async ({ phone }) => {
      await signIn(phone, 'teacher@alnoor.test');
      // A promise that never settles stands for a service that doesn't answer. Signing out must
      // not wait for it.
      phone.change('ExpoPushTokenManager', { getDevicePushTokenAsync: () => new Promise(() => {}) });
      for (const name of ['أنا', 'teacher-me-account', 'تسجيل الخروج من هذا الجهاز', 'خروج']) await phone.press(name);
      await phone.see('login-submit');
    });
  });
}
