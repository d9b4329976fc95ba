/** @jest-environment node */
import { testServer } from '../testing/people';

/**
 * A valid year by default. The row that expects 400 overrides only the end, with 2031-08-01, which
 * lies before the start.
 */
const year = (name: string) => ({ name, startDate: '2031-09-01', endDate: '2032-06-30' });
/**
 * The sample data has sections أ and ب in this grade and year, so the name ج is free. There is no
 * capacity here, which the test of omitted values relies on.
 */
const section = { name: 'ج', gradeId: 'grade-ninth', academicYearId: 'alnoor-year-current' };
/**
 * Day 6 is Saturday, counted from Sunday as 0. The sample lessons of this section fall on days 0
 * to 4, so this one repeats none of them.
 */
const lesson = {
  sectionId: 'ninth-a',
  subjectId: 'subject-math',
  teacherId: 'alnoor-teacher',
  dayOfWeek: 6,
  startTime: '08:00',
  endTime: '08:45',
};
/**
 * The same teacher, subject and section as the sample's assignment-1, so posting it is a conflict.
 */
const assignment = { teacherId: 'alnoor-teacher', subjectId: 'subject-math', sectionId: 'ninth-a' };

// The rows pair a refusal with a similar request that passes. The ninth grade has sections and
// stays, while the literary one has none and can go. The code "math" clashes with the sample's
// MATH because codes are put in upper case. A lesson from 08:00 to 08:00 has no length and is
// refused. One without a teacher is refused for maths but accepted for subject-study, which needs
// none. The year of another institute is answered with 404, as it is not among this one's years.
test.each([
  ['teacher', 'POST', '/grades', { name: 'عاشر', order: 4 }, 403],
  ['secretary2', 'POST', '/grades', { name: 'عاشر', order: 4 }, 201],
  ['admin', 'DELETE', '/grades/grade-ninth', undefined, 409],
  ['admin', 'DELETE', '/grades/grade-literary', undefined, 204],
  ['admin', 'POST', '/academic-years', year('2031-2032'), 201],
  ['admin', 'POST', '/academic-years', { ...year('2031-2032'), endDate: '2031-08-01' }, 400],
  ['admin', 'DELETE', '/academic-years/alnoor-year-current', undefined, 409],
  ['admin', 'DELETE', '/academic-years/alnoor-year-last', undefined, 409],
  ['admin', 'DELETE', '/sections/ninth-a', undefined, 409],
  ['admin', 'POST', '/sections', { ...section, academicYearId: 'amal-year-current' }, 404],
  ['admin', 'POST', '/sections', { ...section, capacity: 0 }, 400],
  ['admin', 'POST', '/subjects', { name: 'حساب', code: 'math', requiresTeacher: true }, 409],
  ['admin', 'DELETE', '/subjects/subject-math', undefined, 409],
  ['admin', 'POST', '/teaching-assignments', assignment, 409],
  ['admin', 'POST', '/teaching-assignments', { ...assignment, teacherId: 'alnoor-admin' }, 400],
  ['admin', 'POST', '/class-schedule', lesson, 201],
  ['admin', 'POST', '/class-schedule', { ...lesson, endTime: '08:00' }, 400],
  ['admin', 'POST', '/class-schedule', { ...lesson, teacherId: null }, 400],
  ['admin', 'POST', '/class-schedule', { ...lesson, teacherId: null, subjectId: 'subject-study' }, 201],
  ['student', 'GET', '/class-schedule?sectionId=ninth-a', undefined, 200],
  ['student', 'GET', '/class-schedule?sectionId=ninth-b', undefined, 403],
  ['guardian', 'GET', '/class-schedule?sectionId=ninth-b', undefined, 200],
  ['guardian', 'GET', '/class-schedule', undefined, 403],
  ['admin', 'POST', '/students/student-1/transfer', { toSectionId: 'scientific-a' }, 409],
  ['admin', 'POST', '/students/student-1/transfer', { toSectionId: 'last-ninth-a' }, 409],
  ['admin', 'POST', '/students/last-student-1/transfer', { toSectionId: 'last-scientific-a' }, 204],
] as const)('%s: %s %s %j gives %i', async (name, method, path, body, status) => {
  // The server is requested per row, not once for the table, because the expected statuses rest on
  // the untouched sample records.
  const { signIn } = await testServer();
  // The first column is the start of an e-mail address, not a role, which is why it can hold
  // "secretary2".
  expect((await (await signIn(`${name}@alnoor.test`)).call(method, path, body)).status).toBe(status);
});

// The exact counts belong to the sample data on the date given here, as the sample years are
// worked out from the institute's clock. A change to the sample sections, students or guardians
// changes these numbers too.
test('archiving a year deactivates accounts that have no other year, activating it reactivates them', async () => {
  const { signIn } = await testServer({ now: new Date('2026-10-12T10:00:00') });
  const admin = await signIn('admin@alnoor.test');
  const guardian = await signIn('guardian@alnoor.test');
  // Switched off by hand before archiving, this account must be left out of the automatic changes:
  // the year has 9 students, but only 8 accounts are deactivated.
  await admin.call('PATCH', '/users/alnoor-student-1', { isActive: false });

  const archived = await admin.call('PATCH', '/academic-years/alnoor-year-current/archive');
  expect(archived.body).toEqual({
    summary: { sections: 3, students: 9, attendanceRecords: 17, assessments: 9 },
    accounts: { deactivated: { students: 8, guardians: 3 }, reactivated: 0 },
  });
  // The guardian signed in before the year was archived, so this shows that an existing session
  // ends with the account.
  expect((await guardian.call('GET', '/auth/me')).status).toBe(401);
  expect((await admin.call('GET', '/academic-years/active')).body).toBeNull();
  expect((await admin.call('GET', '/students')).body.total).toBe(0);

  const activated = await admin.call('PATCH', '/academic-years/alnoor-year-current/activate');
  // The 11 are the 8 students and 3 guardians deactivated above. The account switched off by hand
  // is not among them and stays inactive.
  expect(activated.body.accounts).toEqual({ deactivated: { students: 0, guardians: 0 }, reactivated: 11 });
  expect((await admin.call('GET', '/users/alnoor-student-1')).body.isActive).toBe(false);

  const switched = await admin.call('PATCH', '/academic-years/alnoor-year-last/activate');
  // Activating another year also puts away the current one, so a single answer has both
  // deactivated and reactivated accounts. The summary counts the activated year, with its two
  // sample sections.
  expect(switched.body).toMatchObject({
    summary: { sections: 2, students: 4 },
    accounts: { deactivated: { students: 8, guardians: 3 }, reactivated: 5 },
  });
});

test('activating a deleted year fails and archives nothing', async () => {
  const { app, signIn } = await testServer();
  const admin = await signIn('admin@alnoor.test');
  expect((await admin.call('PATCH', '/academic-years/none/activate')).status).toBe(404);
  // Reads the server's records directly, because a 404 alone would not show whether the current
  // year had been archived before the unknown one was looked up.
  const { yearReports } = app.state.institutes.byCode('alnoor')!;
  expect(yearReports.where('academicYearId', 'alnoor-year-current')).toEqual([]);
});

test('a repeated request to archive a year gets the answer of the first', async () => {
  const { signIn } = await testServer();
  const admin = await signIn('admin@alnoor.test');
  const archive = () => admin.call('PATCH', '/academic-years/alnoor-year-current/archive');
  // The awaits in the list run in order, so the second request is sent only after the first was
  // answered.
  const [first, second] = [await archive(), await archive()];
  expect([second.status, second.body]).toEqual([200, first.body]);
});

// The new year is neither active nor archived, so the student leaves the default list without
// losing the account.
test("a student follows the section into its grade and year, and out of the current year's lists", async () => {
  const { signIn } = await testServer();
  const admin = await signIn('admin@alnoor.test');
  const { body: next } = await admin.call('POST', '/academic-years', year('2031-2032'));
  const { body: created } = await admin.call('POST', '/sections', {
    name: 'أ',
    gradeId: 'grade-scientific',
    academicYearId: next.id,
  });
  await admin.call('POST', '/students/student-1/transfer', { toSectionId: created.id });
  // One fewer than the 9 students of the current year.
  expect((await admin.call('GET', '/students')).body.total).toBe(8);
  // The list must hold exactly this one student, with the grade taken over from the new section.
  expect((await admin.call('GET', `/students?academicYearId=${next.id}`)).body.data).toMatchObject([
    { id: 'student-1', gradeId: 'grade-scientific', section: { name: 'أ' } },
  ]);
  expect((await admin.call('GET', '/users/alnoor-student-1')).body.isActive).toBe(true);

  // It was a mistake, and leaves nothing behind.
  await admin.call('POST', '/students/student-1/transfer', { toSectionId: 'ninth-a' });
  // The section can be deleted only if the student has really left it.
  expect((await admin.call('DELETE', `/sections/${created.id}`)).status).toBe(204);
});

test('an omitted capacity or colour is cleared', async () => {
  const { signIn } = await testServer();
  const admin = await signIn('admin@alnoor.test');
  // The sample gives this section a capacity of 5. The request has none, so null must replace it
  // rather than the 5 being kept.
  const changed = await admin.call('PATCH', '/sections/ninth-a', { ...section, name: 'أ' });
  expect(changed.body).toMatchObject({ capacity: null, studentCount: 3 });
  // Leaves out the colour that the sample subject has.
  const math = { name: 'الرياضيات', code: 'MATH', requiresTeacher: true };
  expect((await admin.call('PATCH', '/subjects/subject-math', math)).body).not.toHaveProperty('color');
});
