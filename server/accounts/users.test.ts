/** @jest-environment node */
import { testServer } from '../testing/people';

// A row gives the caller, the request and the expected status. Neighbouring rows differ in one
// respect, so the cause of a status can be read off: the same new teacher is refused to secretary2
// and created for secretary, who in turn may not create an ADMIN. A null phone passes the body's
// schema, so that 400 comes from a later check of the account's contacts. An account outside the
// admin's institute gives 404, not 403.
test.each([
  ['teacher@alnoor.test', 'GET', '/users', undefined, 403],
  [
    'secretary2@alnoor.test',
    'POST',
    '/users',
    { fullName: 'س', role: 'TEACHER', phone: '+963911111111', isActive: true },
    403,
  ],
  [
    'secretary@alnoor.test',
    'POST',
    '/users',
    { fullName: 'س', role: 'ADMIN', phone: '+963911111111', isActive: true },
    403,
  ],
  [
    'secretary@alnoor.test',
    'POST',
    '/users',
    { fullName: 'س', role: 'TEACHER', phone: '+963911111111', isActive: true },
    201,
  ],
  ['secretary@alnoor.test', 'PATCH', '/users/alnoor-teacher', { fullName: 'س' }, 403],
  ['secretary@alnoor.test', 'PATCH', '/users/alnoor-student-1', { password: 'another-pass' }, 200],
  ['admin@alnoor.test', 'PATCH', '/users/alnoor-student-1', { role: 'TEACHER' }, 409],
  ['admin@alnoor.test', 'PATCH', '/users/alnoor-admin', { isActive: false }, 409],
  ['admin@alnoor.test', 'PATCH', '/users/alnoor-teacher', { fullName: 'س'.repeat(101) }, 400],
  ['admin@alnoor.test', 'PATCH', '/users/alnoor-teacher', { password: 'x'.repeat(5000) }, 400],
  ['admin@alnoor.test', 'PATCH', '/users/alnoor-teacher-02', { phone: null }, 400],
  ['admin@alnoor.test', 'GET', '/users/amal-teacher', undefined, 404],
  ['admin@alnoor.test', 'PATCH', '/users/amal-teacher', { isActive: false }, 404],
  ['secretary@alnoor.test', 'GET', '/audit-logs', undefined, 403],
  ['admin@alnoor.test', 'GET', '/audit-logs?from=2026-0', undefined, 400],
] as const)('%s: %s %s %j gives %i', async (email, method, path, body, status) => {
  const { signIn } = await testServer();
  expect((await (await signIn(email)).call(method, path, body)).status).toBe(status);
});

// Each of these four changes must end the sessions the account already has, both its access token
// and its refresh token.
test.each([{ isActive: false }, { password: 'another-pass' }, { phone: '+963990000000' }, { role: 'ARCHIVIST' }])(
  'an account given %j is signed out of every device at once',
  async (changes) => {
    const { call, signIn } = await testServer();
    const admin = await signIn('admin@alnoor.test');
    const teacher = await signIn('teacher@alnoor.test');
    // A new name must leave the session alive. This shows that the 401 below comes from the change
    // in the table and not from just any PATCH.
    await admin.call('PATCH', '/users/alnoor-teacher', { fullName: 'خالد' });
    expect((await teacher.call('GET', '/auth/me')).status).toBe(200);
    await admin.call('PATCH', '/users/alnoor-teacher', changes);
    expect((await teacher.call('GET', '/auth/me')).status).toBe(401);
    // The refresh token has to be refused as well, or a signed-out device could simply fetch
    // itself a new access token.
    expect((await call('POST', '/auth/refresh', { refreshToken: teacher.tokens.refreshToken })).status).toBe(401);
  },
);

// A row holds the parts stored beforehand, the new full name and the expected parts. In the
// second, the stored first name has two words, so the new name gives two words to the first name,
// one to the father's name and the remaining two to the last name.
test.each([
  [{}, 'لينا سليم الطويل', ['لينا', 'سليم', 'الطويل']],
  [{ firstName: 'عبد الله' }, 'عبد الله سليم الطويل الأول', ['عبد الله', 'سليم', 'الطويل الأول']],
  [{ firstName: null, fatherName: null, lastName: null }, 'لينا سليم الطويل', ['لينا', 'سليم', 'الطويل']],
])('a student with %j who is renamed to %s keeps the parts of the name', async (stored, fullName, parts) => {
  const { app, signIn } = await testServer();
  const { students } = app.state.institutes.byCode('alnoor')!;
  // The parts are written straight into the state, before the request, because the PATCH below
  // sends a full name without its parts.
  students.change(students.where('userId', 'alnoor-last-student-1')[0]!.id, stored);
  const admin = await signIn('admin@alnoor.test');
  const { body } = await admin.call('PATCH', '/users/alnoor-last-student-1', { fullName });
  const { firstName, fatherName, lastName } = body.studentProfile;
  expect([firstName, fatherName, lastName]).toEqual(parts);
});

test("a bulk deletion continues after an account that can't be deleted, and reports the reason", async () => {
  const { signIn } = await testServer();
  const admin = await signIn('admin@alnoor.test');
  const students = ['alnoor-student-5', 'alnoor-last-student-1'];
  // The three accounts that can't be deleted come first, so the four successes prove that the run
  // went on after them. The reasons are expected in the order of the ids.
  const ids = ['alnoor-teacher', 'alnoor-admin', 'amal-teacher', ...students, 'alnoor-teacher-02', 'alnoor-admin2'];
  const { body } = await admin.call('POST', '/users/bulk-delete', { ids });
  expect(body).toMatchObject({
    succeededCount: 4,
    failedCount: 3,
    failed: [
      { reason: 'للحساب رواتب مسجَّلة — عطّله بدل حذفه.' },
      { reason: 'لا يمكنك حذف حسابك الحالي' },
      { reason: 'الحساب غير موجود' },
    ],
    totals: {
      userAccounts: 4,
      students: 2,
      attendanceRecords: 4,
      guardianLinks: 1,
      teachingAssignments: 1,
      classSchedule: 1,
    },
  });
  // In the list above, this id was refused as the caller's own. Since alnoor-admin2 has been
  // deleted meanwhile, the check for the last administrator, which runs first, now gives its
  // reason instead.
  const last = await admin.call('POST', '/users/bulk-delete', { ids: ['alnoor-admin'] });
  expect(last.body.failed).toEqual([{ reason: 'لا بدّ من بقاء مدير واحد مفعّل على الأقل' }]);
  // The newest entry still belongs to the last successful deletion: the refused attempt just
  // before threw before anything was logged.
  expect((await admin.call('GET', '/audit-logs?limit=1')).body.data[0]).toMatchObject({
    user: { fullName: 'سامر الحلبي' },
    action: 'حذف نهائي',
    beforeState: { fullName: 'ليلى الأتاسي' },
  });
});

test('45 teachers come in stable pages, archived people apart', async () => {
  const { signIn } = await testServer();
  const admin = await signIn('admin@alnoor.test');
  // The pages are requested together, without waiting for one another. With 45 teachers and a
  // limit of 20 they hold 20, 20 and 5 rows, and 45 distinct ids mean that no teacher is repeated
  // or skipped.
  const pages = [1, 2, 3].map((page) => admin.call('GET', `/users?role=TEACHER&limit=20&page=${page}`));
  const rows = (await Promise.all(pages)).map(({ body }) => body.data as { id: string }[]);
  expect(rows.map(({ length }) => length)).toEqual([20, 20, 5]);
  expect(new Set(rows.flat().map(({ id }) => id)).size).toBe(45);
  const archived = await admin.call('GET', '/users?role=STUDENT&scope=archived');
  expect(archived.body.total).toBe(4);
  expect(archived.body.data[0]).toMatchObject({ isActive: false, deactivatedByYear: { name: expect.any(String) } });
});

// The stored number is found in national form, in Arabic digits with spaces and in international
// form. Words of a name match in any order, and case doesn't matter in an email address.
test.each(['0991234567', '٠٩٩١ ٢٣٤ ٥٦٧', '+963991234567', 'الدمشقي خالد', 'Teacher@alnoor'])(
  'the account of خالد الدمشقي is found by %s',
  async (search) => {
    const { signIn } = await testServer();
    const admin = await signIn('admin@alnoor.test');
    // Unencoded, the plus sign of an international number would reach the server as a space.
    const { body } = await admin.call('GET', `/users?search=${encodeURIComponent(search)}`);
    expect(body.data.map(({ id }: { id: string }) => id)).toEqual(['alnoor-teacher']);
  },
);
