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
  await phone.see('الإشعارات');
}

/** Presses one button of each kind, on the newest screen first, and goes back when there is none left. */
async function pressEverything(phone: Phone) {
  const pressed = new Set<string>();
  for (let presses = 0; presses < 100; presses++) {
    const buttons = phone.buttons().map((view) => ({ view, kind: kindOf(view) }));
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

    for (const email of ['teacher@alnoor.test', 'admin@alnoor.test']) {
      test(`${email} gets through their screens`, async ({ phone }) => {
        await signIn(phone, email);
        await pressEverything(phone);
      });
    }

    test('a person can sign out, even if the push service is blocked', async ({ phone }) => {
      await signIn(phone, 'teacher@alnoor.test');
      phone.change('ExpoPushTokenManager', { getDevicePushTokenAsync: () => new Promise(() => {}) });
      for (const name of ['أنا', 'teacher-me-account', 'تسجيل الخروج من هذا الجهاز', 'خروج']) await phone.press(name);
      await phone.see('login-submit');
    });
  });
}
