/** @jest-environment node */
import type { Guardian, NewStudentBody, Student } from '../../features/students/records';
import { namePartsFromStudent } from '../../features/students/rules';
import { testServer } from '../testing/people';

/**
 * Exactly the four name parts: tests send them as a change and compare them with toEqual, so a
 * further field would break those.
 */
const person = { firstName: 'سلام', lastName: 'الحموي', fatherName: 'وليد', motherName: 'سعاد' };
const newStudent: NewStudentBody = {
  ...person,
  dateOfBirth: '2011-05-06',
  gender: 'FEMALE',
  gradeId: 'grade-ninth',
  status: 'ACTIVE',
  phone: '+963988000001',
  email: 'salam@example.com',
  password: 'first-pass',
};
const newGuardian = { fullName: 'سعاد الحموي', phone: '+963988000002', studentIds: ['student-1'], createAccount: true };

// Every row is one request by the named person. The guardian may read student-2, being linked to
// both children, while student-1 may not read his sister. secretary2 may enrol a former student
// again but not create a new one. Among the conflicts are a section of another grade or year, an
// account already enrolled, and a grade changed while the student has a section; student-9 has
// none and gets 204.
test.each([
  ['student', 'GET', '/students/student-1', undefined, 200],
  ['student', 'GET', '/students/student-2', undefined, 403],
  ['guardian', 'GET', '/students/student-2', undefined, 200],
  ['guardian', 'GET', '/students/student-3', undefined, 403],
  ['teacher', 'GET', '/students/student-1', undefined, 403],
  ['accountant', 'GET', '/admin/students', undefined, 403],
  ['guardian', 'GET', '/students/student-3/attendance-rate', undefined, 403],
  ['guardian', 'GET', '/students/student-3/grades', undefined, 403],
  ['guardian', 'GET', '/guardians/guardian-1', undefined, 403],
  ['guardian', 'PATCH', '/students/student-1', { status: 'INACTIVE' }, 403],
  ['secretary2', 'POST', '/students', newStudent, 403],
  ['secretary2', 'POST', '/students', { ...newStudent, reenrollUserId: 'alnoor-last-student-1' }, 201],
  ['secretary2', 'POST', '/students/bulk-delete', { ids: ['student-9'] }, 403],
  ['secretary2', 'POST', '/guardians', newGuardian, 403],
  ['secretary', 'POST', '/students', newStudent, 201],
  ['secretary', 'POST', '/students', { ...newStudent, password: undefined }, 400],
  ['secretary', 'POST', '/students', { ...newStudent, phone: '+963991234567' }, 409],
  ['secretary', 'POST', '/students', { ...newStudent, sectionId: 'scientific-a' }, 409],
  ['secretary', 'POST', '/students', { ...newStudent, sectionId: 'last-ninth-a' }, 409],
  ['secretary', 'POST', '/students', { ...newStudent, reenrollUserId: 'alnoor-student-3' }, 409],
  ['secretary', 'PATCH', '/students/student-1', { gradeId: 'grade-literary' }, 409],
  ['secretary', 'PATCH', '/students/student-9', { gradeId: 'grade-literary' }, 204],
  ['secretary', 'PATCH', '/students/student-1', { firstName: 'كرم' }, 400],
  ['secretary', 'POST', '/guardians', newGuardian, 201],
  ['secretary', 'POST', '/guardians', { ...newGuardian, studentIds: [] }, 400],
  ['secretary', 'POST', '/guardians', { ...newGuardian, phone: '+963991234567' }, 409],
  ['secretary', 'DELETE', '/guardians/guardian-1/students/student-3', undefined, 404],
] as const)('%s: %s %s %j gives %i', async (name, method, path, body, status) => {
  // A server for each row, so that no row sees what another has stored: the same new student is
  // created in more than one.
  const { signIn } = await testServer();
  expect((await (await signIn(`${name}@alnoor.test`)).call(method, path, body)).status).toBe(status);
});

/** A server with a signed-in administrator, and a function that tries to sign in by phone. */
async function school() {
  const { call, signIn } = await testServer();
  const admin = await signIn('admin@alnoor.test');
  // Goes through the call without a session and gives the status, so that a refused login can be
  // compared; signIn throws instead.
  const signInBy = async (phone: string, password = 'sample-pass') =>
    (await call('POST', '/auth/login', { tenantCode: 'alnoor', phone, password, deviceId: 'a', deviceInfo: 'a' }))
      .status;
  const student = async (id: string): Promise<Student> => (await admin.call('GET', `/students/${id}`)).body;
  const guardian = async (id: string): Promise<Guardian> => (await admin.call('GET', `/guardians/${id}`)).body;
  return { call: admin.call, signIn, signInBy, student, guardian };
}

test('a student of last year is enrolled again: old password, old record and guardians stay', async () => {
  const { call, signIn, student, guardian, signInBy } = await school();
  // Kept from before the enrolment, to show later that the old record still has its name and
  // section.
  const before = await student('last-student-1');
  // The guardian's account is off as long as both children are in the archived year.
  await expect(signIn('guardian5@alnoor.test')).rejects.toThrow();
  // The password is left out, so the login below can only work with the old one.
  const { password, ...body } = { ...newStudent, reenrollUserId: 'alnoor-last-student-1', sectionId: 'ninth-b' };
  const enrol = () => call('POST', '/students', body);
  expect((await enrol()).body).toEqual({ accountReactivated: true });
  expect((await enrol()).status).toBe(409);

  // New phone, old password: signInBy falls back to its default.
  expect(await signInBy(newStudent.phone)).toBe(200);
  // Succeeds only because the child's enrolment switched the guardian's account on again.
  const own = await signIn('guardian5@alnoor.test');
  const children = (await own.call('GET', '/guardians/guardian-5/students')).body;
  expect(children).toMatchObject([{ fullName: 'سلام وليد الحموي', section: { name: 'ب' } }]);
  // The sibling is still in the archived year, and a child with two enrolments is listed once.
  expect((await guardian('guardian-5')).students.map(({ id }) => id)).toEqual([children[0].id, 'last-student-2']);
  expect(await student('last-student-1')).toMatchObject({ fullName: before.fullName, section: before.section });
  expect((await call('GET', '/users/alnoor-last-student-2')).body.isActive).toBe(false);

  // The guardian is kept for the sake of the sibling. The link to the old enrolment goes as well,
  // as the next check shows, because both enrolments are one person's.
  expect((await call('DELETE', `/guardians/guardian-5/students/${children[0].id}`)).body.guardianDeleted).toBe(false);
  expect((await student('last-student-1')).guardians).toEqual([]);
});

test('the contact data of an archived student leads to the former account, that of two people to neither', async () => {
  const { call, signInBy } = await school();
  // The phone of last-student-4, the 13th student added to the sample.
  const phone = '+963994440013';
  // Phone and email belong to two different accounts here, so neither is picked.
  const taken = await call('POST', '/students', { ...newStudent, phone, email: 'teacher@alnoor.test' });
  expect(taken.status).toBe(409);
  expect((await call('POST', '/students', { ...newStudent, phone })).body).toEqual({ accountReactivated: true });
  // Unlike in the test above, a password came with the request, and it replaces the old one.
  expect(await signInBy(phone, 'first-pass')).toBe(200);
});

test('in a year that was activated too early, siblings stay two people, and a student moved back can move up again', async () => {
  const { call, student } = await school();
  const activate = (id: string) => call('PATCH', `/academic-years/${id}/activate`);
  const next = { name: '2031-2032', startDate: '2031-09-01', endDate: '2032-06-30' };
  const { id: academicYearId } = (await call('POST', '/academic-years', next)).body;
  const section = { name: 'أ', gradeId: 'grade-ninth', academicYearId };
  const { id: toSectionId } = (await call('POST', '/sections', section)).body;
  // Leaves the current year active again, while the coming one has been active once without having
  // begun.
  await activate(academicYearId);
  await activate('alnoor-year-current');

  expect((await call('POST', '/students', { ...newStudent, sectionId: toSectionId })).status).toBe(201);
  const seated = async () => (await call('GET', `/students?academicYearId=${academicYearId}`)).body.data;
  const [first] = await seated();
  // They share the phone number that both were enrolled with.
  const sibling = { ...newStudent, firstName: 'سامر', email: 'samer@example.com' };
  // The shared phone alone must not turn the sibling into a second enrolment of the first child,
  // whose account keeps its email.
  expect((await call('POST', '/students', sibling)).status).toBe(409);
  const { user } = await student(first.id);
  expect(user).toMatchObject({ email: newStudent.email });
  const userId = (await call('GET', '/users?search=salam@example.com')).body.data[0].id;
  expect((await call('POST', '/students', { ...sibling, reenrollUserId: userId })).status).toBe(409);

  // Up and back again. In move, going up saves a former place in the current year, and coming back
  // removes it; the coming year keeps none, so only the first student is seated there.
  for (const id of [toSectionId, 'ninth-a']) await call('POST', '/students/student-3/transfer', { toSectionId: id });
  expect(await seated()).toEqual([first]);
});

test('an academic number is never reused', async () => {
  const { call } = await school();
  // Enrols a student, notes the number and deletes the student again, so a number derived from the
  // students still there would come twice.
  const numberOf = async (email: string, phone: string) => {
    await call('POST', '/students', { ...newStudent, email, phone });
    const [row] = (await call('GET', '/admin/students?search=سلام الحموي')).body.data;
    await call('POST', '/students/bulk-delete', { ids: [row.id] });
    return row.academicNumber;
  };
  const first = await numberOf('one@example.com', '+963988000011');
  expect(Number(await numberOf('two@example.com', '+963988000012'))).toBe(Number(first) + 1);
});

test('a move into the current year reactivates student and guardian, but no account deactivated by hand', async () => {
  const { call, signIn } = await school();
  const isOn = async (id: string) => (await call('GET', `/users/${id}`)).body.isActive;
  // Switches this account off by hand, while the sibling's was switched off with the year.
  await call('DELETE', '/students/last-student-2');
  for (const id of ['last-student-1', 'last-student-2']) {
    await call('POST', `/students/${id}/transfer`, { toSectionId: 'ninth-b' });
  }
  // Needs no expect: signIn throws if the account is still off.
  await signIn('guardian5@alnoor.test');
  expect([await isOn('alnoor-last-student-1'), await isOn('alnoor-last-student-2')]).toEqual([true, false]);
  await call('PATCH', '/students/last-student-2', { status: 'ACTIVE' });
  expect(await isOn('alnoor-last-student-2')).toBe(true);
});

test.each([
  ['/guardians', { ...newGuardian, createAccount: false }],
  ['/students/bulk-delete', { ids: ['student-9'] }],
  ['/users/bulk-delete', { ids: ['alnoor-guardian4'] }],
])('a browser that sends POST %s twice is told what came of the first', async (path, body) => {
  const { call } = await school();
  const first = await call('POST', path, body);
  // Done anew, the second request would make another guardian or look for people already deleted.
  // The equal body shows that the first answer is repeated.
  expect(await call('POST', path, body)).toMatchObject({ status: first.status, body: first.body });
});

test('a new guardian is the primary one of the first child chosen, until they are deleted', async () => {
  const { call, student, signInBy } = await school();
  const studentIds = ['student-1', 'student-2'];
  // The order matters: student-1 is the first child chosen, so student-2 keeps the old primary
  // guardian.
  const { body: mother } = await call('POST', '/guardians', { ...newGuardian, password: 'first-pass', studentIds });
  const primary = async (id: string) =>
    (await student(id)).guardians.find(({ isPrimary }) => isPrimary)?.guardian.fullName;
  expect([await primary('student-1'), await primary('student-2')]).toEqual(['سعاد الحموي', 'وليد الحموي']);

  const remove = async (id: string) =>
    (await call('DELETE', `/guardians/${mother.id}/students/${id}`)).body.guardianDeleted;
  // The elements are awaited in order, so the primary guardian is read after the removal. The
  // mother stays, as she still has student-2.
  expect([await remove('student-1'), await primary('student-1')]).toEqual([false, 'وليد الحموي']);
  expect(await signInBy(newGuardian.phone, 'first-pass')).toBe(200);
  expect(await remove('student-2')).toBe(true);
  expect(await signInBy(newGuardian.phone, 'first-pass')).toBe(401);
  expect((await student('student-2')).guardians).toHaveLength(1);
});

test('the list finds people by first and family name or by number; a renamed student is renamed for the login as well', async () => {
  const { call } = await school();
  const found = async (search: string) =>
    (await call('GET', `/admin/students?search=${search}`)).body.data.map(({ id }: Student) => id);
  expect(await found('كريم الحموي')).toEqual(['student-1']);
  // plain turns these digits into 0001, the end of student-1's number 20260001.
  expect(await found('٠٠٠١')).toEqual(['student-1']);
  // plain splits the first letter of the stored name into alif and a mark and drops the mark, so
  // it is found without it.
  expect(await found('ادم')).toEqual(['student-3']);
  await call('PATCH', '/students/student-1', person);
  expect(await found('كريم')).toEqual([]);
  expect((await call('GET', '/users/alnoor-student-1')).body.fullName).toBe('سلام وليد الحموي');

  // Changing the login's name renames the student too.
  const parts = async () => namePartsFromStudent((await call('GET', '/students/student-1')).body);
  await call('PATCH', '/users/alnoor-student-1', { fullName: 'سلام وليد الحموي', isActive: true });
  expect(await parts()).toEqual(person);
  // A family name of two words: the first word becomes the first name, the father's stays, and the
  // rest is the family name. The mother's isn't in the full name and is kept.
  await call('PATCH', '/users/alnoor-student-1', { fullName: 'سلمى وليد آل حموي' });
  expect(await found('سلمى')).toEqual(['student-1']);
  expect(await parts()).toEqual({ ...person, firstName: 'سلمى', lastName: 'آل حموي' });
});

test('reports tell two students with the same name apart, but not two enrolments of one student', async () => {
  const { call } = await school();
  const names = async () => {
    const { studentSummary } = (await call('GET', '/reports/academic?sectionId=ninth-a')).body;
    return studentSummary.map(({ studentName }: { studentName: string }) => studentName);
  };
  await call('PATCH', '/students/student-1', person);
  expect(await names()).toContain('سلام وليد الحموي');
  // student-2 sits in ninth-b, so names are compared beyond the section in the report. The number
  // added is student-1's.
  await call('PATCH', '/students/student-2', person);
  expect(await names()).toContain('سلام وليد الحموي (20260001)');
});

test('a family reads the attendance of its child, excused days apart', async () => {
  const { signIn } = await testServer({ now: new Date('2026-03-04T09:00') });
  const { body } = await (await signIn('guardian2@alnoor.test')).call('GET', '/students/student-3/attendance-rate');
  // One day present of three counted is 33.33; excused days are in neither number. Absences come
  // newest first.
  expect(body).toMatchObject({
    ratePercent: 33.33,
    byStatus: { PRESENT: 1, ABSENT: 2 },
    absenceEvents: [{ date: '2026-03-03T00:00:00.000Z' }, { date: '2026-03-02T00:00:00.000Z' }],
  });
  // The zeros fit the absences of 2 and 3 March and the 100 the day of the clock; where there is
  // nothing to count the rate is null, not 0.
  expect(body.weekly.map(({ ratePercent }: { ratePercent: number | null }) => ratePercent)).toEqual([
    null,
    0,
    0,
    100,
    null,
  ]);
});
