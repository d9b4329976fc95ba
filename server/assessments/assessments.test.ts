/** @jest-environment node */
import type { AssessmentGrades } from '../../features/assessments/records';
import { testServer } from '../testing/people';

/**
 * A valid body for the maths teacher of this section. The rows below spread it and replace one
 * field, so their status depends on that field.
 */
const assessment = {
  subjectId: 'subject-math',
  sectionId: 'ninth-a',
  assessmentTypeId: 'type-quiz',
  title: 'مذاكرة الجذور',
  date: '2026-10-12',
  maxScore: 20,
};
/**
 * Leaves the maximum out; rows that are about the maximum add it.
 */
const change = { title: 'مذاكرة', date: '2026-10-12' };
const mark = (studentId: string, score: number) => ({ grades: [{ studentId, score }] });
/** The first two students' marks in the first assessment. The first one has two edit requests. */
const [first, second] = ['00000001-0000-4000-8000-000000000011', '00000001-0000-4000-8000-000000000012'];

// The first column is the part of the email address before the @. Many rows come in pairs around a
// limit: with 18 as the highest mark, a maximum of 17 is a conflict and 18 is accepted; a score of
// 20 is saved and 20.5 is invalid. Others send the same request as two callers: marks for
// assessment-3 are refused to the teacher and saved for the secretary. The secretary's first POST
// fails because, without a teacherId, she herself would count as the teacher.
test.each([
  ['teacher', 'POST', '/assessments', assessment, 201],
  ['teacher', 'POST', '/assessments', { ...assessment, sectionId: 'last-ninth-a' }, 400],
  ['teacher', 'POST', '/assessments', { ...assessment, assessmentTypeId: 'type-exam' }, 403],
  ['teacher', 'POST', '/assessments', { ...assessment, teacherId: 'alnoor-teacher-02' }, 403],
  ['teacher', 'POST', '/assessments', { ...assessment, maxScore: 0 }, 400],
  ['secretary', 'POST', '/assessments', assessment, 400],
  ['secretary', 'POST', '/assessments', { ...assessment, teacherId: 'alnoor-teacher-02' }, 201],
  ['teacher', 'GET', '/assessments/assessment-2/grades', undefined, 403],
  ['secretary', 'PATCH', '/assessments/assessment-1', { ...change, maxScore: 17 }, 409],
  ['secretary', 'PATCH', '/assessments/assessment-1', { ...change, maxScore: 18 }, 200],
  // Its marks are past the edit window, so the teacher can't change the maximum either.
  ['teacher', 'PATCH', '/assessments/assessment-1', { ...change, maxScore: 40 }, 403],
  ['teacher', 'PATCH', '/assessments/assessment-1', { ...change, maxScore: 20 }, 200],
  ['teacher', 'PATCH', '/assessments/assessment-7', { ...change, maxScore: 12 }, 200],
  ['teacher', 'DELETE', '/assessments/assessment-2', undefined, 403],
  // The office enters the marks of exams.
  ['teacher', 'DELETE', '/assessments/assessment-3', undefined, 403],
  ['teacher', 'DELETE', '/assessments/assessment-1', undefined, 204],
  ['teacher', 'POST', '/assessments/assessment-9/grades/bulk', mark('student-2', 20), 200],
  ['teacher', 'POST', '/assessments/assessment-9/grades/bulk', mark('student-2', 20.5), 400],
  ['teacher', 'POST', '/assessments/assessment-9/grades/bulk', mark('student-1', 5), 409],
  ['teacher', 'POST', '/assessments/assessment-3/grades/bulk', mark('student-4', 50), 403],
  ['secretary', 'POST', '/assessments/assessment-3/grades/bulk', mark('student-4', 50), 200],
  ['student', 'GET', '/assessments', undefined, 403],
  ['student', 'GET', '/assessment-settings', undefined, 200],
  ['student', 'GET', '/students/student-3/grades', undefined, 403],
  ['teacher', 'PATCH', '/assessment-settings', { editWindowHours: 1 }, 403],
  ['admin', 'PATCH', '/assessment-settings', { editWindowHours: 1.5 }, 400],
  ['teacher', 'POST', `/grades/${first}/approve`, {}, 403],
  ['secretary', 'POST', `/grades/${first}/approve`, { editRequestId: 'nothing' }, 404],
  ['admin', 'DELETE', '/assessment-types/type-quiz', undefined, 409],
  ['admin', 'POST', '/assessment-types', { name: 'مذاكرة', inputMode: 'RATING' }, 409],
  ['admin', 'POST', '/assessment-types', { name: 'مذاكرة', inputMode: 'SCORE', defaultMaxScore: 30 }, 200],
] as const)('%s: %s %s %j gives %i', async (name, method, path, body, status) => {
  const { signIn } = await testServer();
  expect((await (await signIn(`${name}@alnoor.test`)).call(method, path, body)).status).toBe(status);
});

test('a teacher can edit a mark until its edit window ends, and may resend older ones unchanged', async () => {
  const { signIn } = await testServer();
  const teacher = await signIn('teacher@alnoor.test');
  const sheet = '/assessments/assessment-1/grades';
  // `old` repeats the mark that student-1 already has, 18, whose edit window is over. `added` is
  // for student-4, who has no mark yet.
  const [old, added] = [mark('student-1', 18).grades[0]!, mark('student-4', 11).grades[0]!];

  // One request holds a late change, from 18 to 19, and a new mark that would be fine by itself.
  // The refusal must name the student concerned and save neither.
  const late = await teacher.call('POST', `${sheet}/bulk`, { grades: [{ ...old, score: 19 }, added] });
  expect(late).toMatchObject({ status: 403, body: { message: expect.stringContaining('كريم وليد الحموي') } });
  // Reads the sheet again from the server, so the expectations are about what was stored and not
  // about what a POST answered. The middle place belongs to student-4 and the last to student-1.
  const scores = async () =>
    (await teacher.call('GET', sheet)).body.entries.map(({ score }: { score: number | null }) => score);
  expect(await scores()).toEqual([13, null, 18]);

  // The same late mark is accepted when its score is unchanged, so a teacher can send the whole
  // sheet back with just the new marks filled in.
  expect((await teacher.call('POST', `${sheet}/bulk`, { grades: [old, added] })).status).toBe(200);
  expect(await scores()).toEqual([13, 11, 18]);
  // The mark entered a moment ago is still inside its window, so 11 can become 12.
  await teacher.call('POST', `${sheet}/bulk`, { grades: [{ ...added, score: 12 }] });
  expect(await scores()).toEqual([13, 12, 18]);

  // With a window of zero hours even a fresh mark is closed. `added` still says 11 while 12 is
  // stored, so the request below is a real change and not a harmless resend.
  await (await signIn('admin@alnoor.test')).call('PATCH', '/assessment-settings', { editWindowHours: 0 });
  expect((await teacher.call('POST', `${sheet}/bulk`, { grades: [added] })).status).toBe(403);
});

// Creating this assessment, deleting assessment-1 and entering this mark succeed in the table
// above while the year is open. The 409 here is therefore due to the archiving.
test.each([
  ['POST', '/assessments', assessment],
  ['PATCH', '/assessments/assessment-7', change],
  ['DELETE', '/assessments/assessment-1', undefined],
  ['POST', '/assessments/assessment-9/grades/bulk', mark('student-2', 20)],
  ['POST', `/grades/${first}/edit-request`, { score: 20 }],
] as const)('%s %s is refused with the reason once the year has been archived', async (method, path, body) => {
  const { signIn } = await testServer();
  const teacher = await signIn('teacher@alnoor.test');
  await (await signIn('admin@alnoor.test')).call('PATCH', '/academic-years/alnoor-year-current/archive');
  // The message is checked along with the status, because other conflicts, such as a maximum below
  // the highest mark, also answer 409.
  expect(await teacher.call(method, path, body)).toMatchObject({
    status: 409,
    body: { message: expect.stringContaining('أُرشفت') },
  });
});

test('a mark can still be corrected after the student has moved to another section', async () => {
  const { signIn } = await testServer();
  const secretary = await signIn('secretary@alnoor.test');
  const sheet = '/assessments/assessment-1/grades';
  // Reduces the sheet to pairs of student and score, since this test is about who is listed as
  // much as about the scores.
  const rows = async () =>
    (await secretary.call('GET', sheet)).body.entries.map(({ student, score }: AssessmentGrades['entries'][number]) => [
      student.id,
      score,
    ]);
  // The fourth student has no mark there.
  for (const id of ['student-1', 'student-4']) {
    // Both students leave the section of the assessment: student-1 with a mark in it, student-4
    // without one.
    await secretary.call('POST', `/students/${id}/transfer`, { toSectionId: 'ninth-b' });
  }
  // The mark follows the assessment, not the student's present section, so 18 can still be
  // corrected to 15.
  expect((await secretary.call('POST', `${sheet}/bulk`, mark('student-1', 15))).body).toEqual({ saved: 1 });
  // The student who moved with a mark stays on the sheet, after the one who is still in the
  // section. The one who moved without a mark is gone.
  expect(await rows()).toEqual([
    ['student-3', 13],
    ['student-1', 15],
  ]);
  // A first mark, unlike a correction, is refused for a student who is no longer in the section.
  expect((await secretary.call('POST', `${sheet}/bulk`, mark('student-4', 15))).status).toBe(409);
});

test('an approved request changes the mark, the average and the place in the section', async () => {
  const { signIn } = await testServer();
  const [admin, teacher] = [await signIn('admin@alnoor.test'), await signIn('teacher@alnoor.test')];
  // Fetches the average and the rank anew at each call, so a value kept from before an approval
  // would show up as a failure.
  const standing = async () => {
    const { body } = await admin.call('GET', '/students/student-3/grades');
    return [body.weightedAverage, (await admin.call('GET', '/students/student-3/rank')).body.rank];
  };
  // The starting point for the comparison at the end, where the average has risen to 62.5 and the
  // rank is 2 as before.
  expect(await standing()).toEqual([55.94, 2]);

  // By default the latest request.
  expect((await admin.call('POST', `/grades/${first}/approve`, {})).body).toEqual({ id: first, score: 20 });
  // The latest request, for 20, has been used up, so the same call now takes the older one and
  // sets the mark to 19. After that no request is left, and a third approval is a conflict.
  expect((await admin.call('POST', `/grades/${first}/approve`, {})).body.score).toBe(19);
  expect((await admin.call('POST', `/grades/${first}/approve`, {})).status).toBe(409);

  // Here the request is made by the teacher during the test and approved by its id, the other way
  // of choosing one besides the default.
  const { body: request } = await teacher.call('POST', `/grades/${second}/edit-request`, { score: 20 });
  await admin.call('POST', `/grades/${second}/approve`, { editRequestId: request.id });
  expect(await standing()).toEqual([62.5, 2]);
});

test('a POST updates the type with the same name and keeps omitted fields', async () => {
  const { signIn } = await testServer();
  const admin = await signIn('admin@alnoor.test');
  // The spaces around the name are ignored when looking for an existing type. The answer keeps
  // that type's id and its maximum of 10, which the request doesn't mention, and takes the new
  // weight.
  const { body } = await admin.call('POST', '/assessment-types', { name: ' سبر ', weight: 0.125 });
  expect(body).toMatchObject({ id: 'type-oral', weight: 0.125, defaultMaxScore: 10 });
  // No type has this name yet, so one is created and the status is 201; updating an existing type
  // gives 200. The list below has it last.
  expect((await admin.call('POST', '/assessment-types', { name: 'واجب', sortOrder: 5 })).status).toBe(201);
  const { body: types } = await admin.call('GET', '/assessment-types');
  expect(types.map(({ name }: { name: string }) => name)).toEqual(['تسميع', 'سبر', 'مذاكرة', 'امتحان', 'واجب']);
});

test('the latest hundred of the large school hold none of a teacher whose sections were marked first', async () => {
  const { signIn } = await testServer();
  const secretary = await signIn('secretary@manara.test');
  const { body: latest } = await secretary.call('GET', '/assessments?limit=100');
  // The answer must be full, or the absence of the teacher below could just mean that few
  // assessments were returned.
  expect(latest.data).toHaveLength(100);
  expect(latest.data.some(({ teacherId }: { teacherId: string }) => teacherId === 'manara-teacher-1')).toBe(false);
  // The filters are applied before the limit, so the section and subject bring up assessments that
  // the latest hundred leave out.
  const { body } = await secretary.call('GET', '/assessments?sectionId=manara-section-7-1&subjectId=manara-subject-0');
  expect(body.data).toHaveLength(3);
});

test('the assessments of a class go to the teacher who takes it over, and one who shares it keeps their own', async () => {
  const { signIn } = await testServer({ now: new Date('2026-10-12T10:00:00') });
  const office = (await signIn('admin@alnoor.test')).call;
  const teacher = (await signIn('teacher@alnoor.test')).call;
  // A teacher's list holds just what they own at that moment, so comparing two of these lists
  // shows what an assignment has given or taken.
  const ownedIn = async (sectionId: string) =>
    (await teacher('GET', `/assessments?sectionId=${sectionId}`)).body.data.map(({ id }: { id: string }) => id);
  // Hands an existing assignment to a teacher. The PATCH carries teacher, subject and section
  // together, even where one of them stays the same.
  const give = (assignment: string, teacherId: string, subjectId: string, sectionId = 'ninth-a') =>
    office('PATCH', `/teaching-assignments/${assignment}`, { teacherId, subjectId, sectionId });

  const before = await ownedIn('ninth-a');
  // The teacher takes over a second subject in the section. Nothing is changed in the assessments
  // themselves, yet those of that subject must now appear in the list.
  await give('assignment-3', 'alnoor-teacher', 'subject-arabic');
  const after = await ownedIn('ninth-a');
  expect(after.length).toBeGreaterThan(before.length);
  // Picks an assessment that wasn't in the list before and opens its marks: the takeover has to
  // give access to the sheet as well as a place in the list.
  expect((await teacher('GET', `/assessments/${after.find((id: string) => !before.includes(id))}/grades`)).status).toBe(
    200,
  );

  // Now the maths class goes to someone else. The assessments owned at the start must all leave
  // the list, even though the teacher still has the other subject there.
  await give('assignment-1', 'alnoor-teacher-03', 'subject-math');
  expect((await ownedIn('ninth-a')).some((id: string) => before.includes(id))).toBe(false);
  // The former owner also loses the right to enter marks. The score of 5 is an ordinary one, and
  // what is expected is a refusal of the caller, 403, not of the value.
  expect((await teacher('POST', `/assessments/${before[0]}/grades/bulk`, mark('student-1', 5))).status).toBe(403);
});
