/** @jest-environment node */
import type {
  DailyRosterRow,
  SessionAttendance,
  StaffAttendanceDay,
  StaffWorkLog,
} from '../../features/attendance/records';
import type { AttendanceEntry, AttendanceSummary } from '../../features/students/records';
import { testServer } from '../testing/people';
import { lessonsOf } from './lessons';
import { addPunch } from './readings';

/** A Monday: ninth "أ" has mathematics from 9:45, and its fifth school day before was a Monday too. */
const today = '2026-10-12';
/**
 * The string has no zone, so Date reads it as local time. A time without a day falls on the Monday
 * above.
 */
const at = (time: string, day = today) => new Date(`${day}T${time}`);

/**
 * Starts a server whose clock stands at the given time and signs that person in. Sessions get 24
 * hours before the sign-in, because tests move the clock far ahead: the longest jump, from 10:00
 * to 08:30 the next day, takes 22.5 hours. The helper read returns the body alone, so a test that
 * cares about the status uses call.
 */
async function school(name = 'secretary', time = '10:00') {
  const { app, signIn } = await testServer({ now: at(time) });
  app.state.sessions.accessSeconds = 24 * 60 * 60;
  const { call } = await signIn(`${name}@alnoor.test`);
  const alnoor = app.state.institutes.byCode('alnoor')!;
  return { alnoor, call, clock: app.state.clock, read: async (path: string) => (await call('GET', path)).body };
}

const lesson = `/attendance/period?classScheduleId=lesson-1-1&date=${today}`;
const roster = (sectionId: string, date = today) => `/daily-attendance/roster?sectionId=${sectionId}&date=${date}`;
const month = 'fromDate=2026-09-01&toDate=2026-10-12';

// The role is checked before the section is looked up: a teacher gets 403 for any roster, while an
// admin, who may read rosters, gets 404 for a section that doesn't exist. A teacher's own log is
// open under "me" only, and "me" is refused to a secretary.
test.each([
  ['teacher', lesson, 200],
  ['teacher', `/attendance/period?classScheduleId=lesson-5-1&date=${today}`, 403],
  ['teacher', roster('ninth-a'), 403],
  ['teacher', `/staff-daily-attendance/me?${month}`, 200],
  ['teacher', `/staff-daily-attendance/alnoor-teacher?${month}`, 403],
  ['secretary', `/staff-daily-attendance/me?${month}`, 403],
  ['accountant', '/attendance-policies?gradeId=grade-ninth', 403],
  ['admin', roster('nowhere'), 404],
])('%s reading %s gets %i', async (name, path, status) => {
  expect((await (await school(name)).call('GET', path)).status).toBe(status);
});

// Walks one lesson, which starts at 09:45, through three moments: 07:59 before it, 09:50 during
// it, and 10:05 after more gate readings. The order matters, since the row saved at 09:50 has to
// be there when the readings of 10:05 arrive.
test('a lesson follows the gate readings, except for rows that a person saved', async () => {
  const { alnoor, call, clock, read } = await school('secretary', '07:59');
  const statuses = async () =>
    ((await read(lesson)) as SessionAttendance).records!.map(({ status, source }) => `${status} ${source}`);
  expect((await read(lesson)).state).toBe('NOT_STARTED');
  const body = {
    sectionId: 'ninth-a',
    classScheduleId: 'lesson-1-1',
    date: today,
    records: [{ studentId: 'student-4', status: 'ABSENT' }],
  };
  // The body itself is valid, as the same one is accepted at 09:50. It is refused here because the
  // lesson hasn't started, and the rows keep their device statuses.
  expect((await call('POST', '/attendance/bulk', body)).status).toBe(400);
  expect(await statuses()).toEqual(['PRESENT DEVICE', 'PRESENT DEVICE', 'ABSENT DEVICE']);

  clock.fix(at('09:50'));
  expect((await read(lesson)).state).toBe('ONGOING');
  // This record has no excuseReason, so it is refused even though the lesson is running and the
  // student belongs to the section.
  const excused = { studentId: 'student-4', status: 'EXCUSED' };
  expect((await call('POST', '/attendance/bulk', { ...body, records: [excused] })).status).toBe(400);
  expect((await call('POST', '/attendance/bulk', body)).status).toBe(204);
  expect(await statuses()).toEqual(['PRESENT DEVICE', 'ABSENT MANUAL', 'PRESENT DEVICE']);

  clock.fix(at('10:05'));
  // Both students leave at 09:40 and return at 10:00, so they miss the start at 09:45. Only
  // student-3 turns from PRESENT to LATE. The row of student-4 was saved by a person and stays
  // ABSENT, whatever the gate reads afterwards.
  for (const personId of ['student-3', 'student-4']) {
    addPunch(alnoor, { personId, type: 'CHECK_OUT', at: at('09:40').toISOString(), deviceId: 'gate' });
    addPunch(alnoor, { personId, type: 'CHECK_IN', at: at('10:00').toISOString(), deviceId: 'gate' });
  }
  expect(await statuses()).toEqual(['LATE DEVICE', 'ABSENT MANUAL', 'PRESENT DEVICE']);
});

// A held lesson carries its own copy of teacherId, made by heldOn, so changing the timetable
// doesn't take today's lesson from the teacher who gave it. The Monday after has no held lesson
// yet and is built from the timetable, which by then names the colleague; reading and saving are
// both refused.
test('who gave a lesson can still record it after the class has passed to a colleague, but not the next one', async () => {
  const { alnoor, call } = await school('teacher', '10:40');
  alnoor.lessons.change('lesson-1-1', { teacherId: 'alnoor-teacher-03' });
  const save = (date: string) =>
    call('POST', '/attendance/bulk', {
      sectionId: 'ninth-a',
      classScheduleId: 'lesson-1-1',
      date,
      records: [{ studentId: 'student-4', status: 'ABSENT' }],
    });
  expect([(await call('GET', lesson)).status, (await save(today)).status]).toEqual([200, 204]);
  const next = '2026-10-19';
  expect([(await call('GET', lesson.replace(today, next))).status, (await save(next)).status]).toEqual([403, 403]);
});

// Covers the branch of countedDays for dates without gate readings. Saved lessons then stand in
// for the missing day, and two lessons on one date must still add up to one day.
test('on a day without any student readings, lessons have the statuses that a person gives, and the day that of the first one attended', async () => {
  const { call, read } = await school();
  const date = '2026-10-05';
  const { records } = (await read(lesson.replace(today, date))) as SessionAttendance;
  expect(records!.map(({ deviceStatus, source, status }) => `${deviceStatus} ${status} ${source}`)).toEqual(
    Array(3).fill('null null NONE'),
  );
  const counts = async () =>
    Object.values(((await read('/students/student-1/attendance-rate')) as AttendanceSummary).byStatus);
  expect(await counts()).toEqual([2, 1, 0, 0]);
  // LATE and PRESENT both weigh 2 in countedDays, so the start time decides and not the order of
  // saving. Lessons are sorted from the latest start to the earliest, and the last one put into
  // the map wins, which is the earliest. Two saved lessons therefore raise the total from 3 days
  // to 4, not to 5.
  for (const [classScheduleId, status] of [
    ['lesson-5-1', 'LATE'],
    ['lesson-1-1', 'PRESENT'],
  ]) {
    const body = { sectionId: 'ninth-a', classScheduleId, date, records: [{ studentId: 'student-1', status }] };
    await call('POST', '/attendance/bulk', body);
  }
  expect(await counts()).toEqual([2, 2, 0, 0]);
});

// Yesterday's rows are compared three times: after a confirmation, after the policy changed, and
// after the day was derived again. The first two must be equal, because a policy change alone
// doesn't touch a day that is over.
test('deriving a past day again applies a corrected policy and keeps what a person confirmed', async () => {
  const { call, read } = await school();
  const yesterday = '2026-10-11';
  const days = async () =>
    ((await read(roster('ninth-b', yesterday))) as DailyRosterRow[]).map(({ deviceStatus, finalStatus }) => [
      deviceStatus,
      finalStatus,
    ]);
  const confirm = { sectionId: 'ninth-b', date: yesterday, records: [{ studentId: 'student-6', status: 'LATE' }] };
  expect((await call('POST', '/daily-attendance/confirm', confirm)).status).toBe(204);
  const before = [
    [null, 'PRESENT'],
    ['PRESENT', 'LATE'],
    ['LATE', null],
  ];
  expect(await days()).toEqual(before);

  const policy = { startTime: '08:10', endTime: '12:30', lateToleranceMinutes: 15, dayOfWeek: null };
  expect((await call('PATCH', '/attendance-policies/policy-ninth', policy)).status).toBe(200);
  expect(await days()).toEqual(before);
  // Deriving saves the current policies with the day and judges it again. The third student goes
  // from LATE to PRESENT under the later start, while the LATE that a person gave student-6 stays
  // in finalStatus.
  const { body } = await call('POST', '/daily-attendance/derive', { date: yesterday });
  expect(body.processed).toBe(5);
  expect(await days()).toEqual([...before.slice(0, 2), ['PRESENT', null]]);
});

/**
 * Carries a reason, because EXCUSED is refused without one.
 */
const excused = { status: 'EXCUSED', excuseReason: 'مرض' };

// At 07:10 the gate can't yet contradict anybody. By 10:00 it has student-6 as ABSENT and
// student-5 as PRESENT, and an earlier word that doesn't fit needs a decision. An excuse fits an
// absence, so the first case stays off the list of conflicts.
test.each([
  ['an excuse, for a student who stays away', 'student-6', excused, false],
  ['an excuse, for a student who comes', 'student-5', excused, true],
  ['presence, for a student who stays away', 'student-6', { status: 'PRESENT' }, true],
])('confirmed before the bell: %s', async (_, studentId, word, needsDecision) => {
  const { call, clock, read } = await school('secretary', '07:10');
  const confirm = (record: object) =>
    call('POST', '/daily-attendance/confirm', {
      sectionId: 'ninth-b',
      date: today,
      records: [{ studentId, ...record }],
    });
  await confirm({ ...word, note: 'اتّصل الأهل' });
  clock.fix(at('10:00'));
  const list = () => read(`/daily-attendance?sectionId=ninth-b&date=${today}&conflictsOnly=true`);
  // List rows have no studentId, but their id ends with it, as in the fallback that listRow
  // builds.
  expect((await list()).some(({ id }: { id: string }) => id.endsWith(studentId))).toBe(needsDecision);

  // A correction without a note keeps the first note.
  await confirm({ status: 'LATE' });
  const day = (await read(`/daily-attendance?sectionId=ninth-b&date=${today}`)).find(({ id }: { id: string }) =>
    id.endsWith(studentId),
  );
  // A confirmation given at 10:00, with the device status already known, settles the day in all
  // three cases. Even LATE for student-6, whom the gate has as ABSENT, leaves no conflict.
  expect(day).toMatchObject({ finalStatus: 'LATE', note: 'اتّصل الأهل', hasConflict: false });
});

// The year that counts is the one of the section: today lies outside the year of last-ninth-a, and
// 31 August outside that of ninth-a. The confirmation is refused for its date, before the students
// are looked up.
test.each([
  ['last-ninth-a', 'last-student-1', today],
  ['ninth-a', 'student-1', '2026-08-31'],
])('%s has no school outside of its year, and nobody can confirm a day there', async (sectionId, studentId, date) => {
  const { call, read } = await school();
  expect((await read(roster(sectionId, date)))[0]).toMatchObject({ dayState: 'NOT_SCHOOL_DAY', deviceStatus: null });
  const body = { sectionId, date, records: [{ studentId, status: 'PRESENT' }] };
  expect((await call('POST', '/daily-attendance/confirm', body)).status).toBe(400);
});

// Lessons and days are counted apart. Being marked ABSENT in mathematics shows up among the
// sessions and absence events, but the counts by status are the same 2 and 1 that this student has
// in the earlier test before any lesson is saved. The gate has readings for today, so countedDays
// ignores today's lessons.
test("a student's page tells how the lessons went, and counts days", async () => {
  const { call, clock, read } = await school('secretary', '09:50');
  await call('POST', '/attendance/bulk', {
    sectionId: 'ninth-a',
    classScheduleId: 'lesson-1-1',
    date: today,
    records: [{ studentId: 'student-1', status: 'ABSENT' }],
  });
  clock.fix(at('10:35'));
  const summary: AttendanceSummary = await read('/students/student-1/attendance-rate');
  const shown = (entries: AttendanceEntry[]) =>
    entries.filter(({ date }) => date.startsWith(today)).map(({ subject, status }) => [subject?.name, status]);
  expect(shown(summary.recentSessions)).toEqual([
    ['الرياضيات', 'ABSENT'],
    ['اللغة العربية', 'PRESENT'],
    [undefined, 'LATE'],
  ]);
  expect(shown(summary.absenceEvents)).toEqual([
    ['الرياضيات', 'ABSENT'],
    [undefined, 'LATE'],
  ]);
  expect(Object.values(summary.byStatus)).toEqual([2, 1, 0, 0]);
});

// Without attendance hours there is no device status for the day, so the page shows lessons until
// a person confirms the day. For a student who checked in, the confirmed day joins the lesson:
// PRESENT, then LATE. For one with no reading, or with a CHECK_OUT alone, the confirmed status is
// all that remains.
test.each([
  ['keeps the lessons of a student who came', 'CHECK_IN', 'PRESENT', { status: 'LATE' }, ['PRESENT', 'LATE']],
  ['replaces those of one who stayed away', undefined, 'ABSENT', excused, ['EXCUSED']],
  ['replaces those of one who was only read leaving', 'CHECK_OUT', 'ABSENT', { status: 'PRESENT' }, ['PRESENT']],
] as const)('in a grade without attendance hours, a confirmed day %s', async (_, type, before, word, statuses) => {
  const { alnoor, call, read } = await school('secretary', '12:20');
  if (type) addPunch(alnoor, { personId: 'student-7', type, at: at('11:20').toISOString(), deviceId: 'gate-main' });
  const shown = async () =>
    ((await read('/students/student-7/attendance-rate')) as AttendanceSummary).recentSessions
      .filter(({ date }) => date.startsWith(today))
      .map(({ status }) => status);
  expect(await shown()).toEqual([before]);
  const records = [{ studentId: 'student-7', ...word }];
  await call('POST', '/daily-attendance/confirm', { sectionId: 'scientific-a', date: today, records });
  expect(await shown()).toEqual(statuses);
});

// Follows the same rosters from 07:10 to 10:00. Before school begins deviceStatus is null rather
// than ABSENT, though a conflict can already be there, as in the second row.
test("today's days show the status from the gate, and nobody is absent before school begins", async () => {
  const { call, clock, read } = await school('secretary', '07:10');
  const rows = async (id: string) =>
    ((await read(roster(id))) as DailyRosterRow[]).map(({ dayState, deviceStatus, hasConflict }) => [
      dayState,
      deviceStatus,
      hasConflict,
    ]);
  expect(await rows('ninth-a')).toEqual([
    ['NOT_STARTED', null, false],
    ['NOT_STARTED', null, true],
    ['NOT_STARTED', null, false],
  ]);
  const absent = { sectionId: 'ninth-a', date: today, records: [{ studentId: 'student-1', status: 'ABSENT' }] };
  // Only ABSENT is refused this early. Excuses and presence can be confirmed at 07:10, as the test
  // of confirmations before the bell does.
  expect((await call('POST', '/daily-attendance/confirm', absent)).status).toBe(400);
  clock.fix(at('10:00'));
  expect(await rows('ninth-a')).toEqual([
    [null, 'PRESENT', false],
    [null, 'ABSENT', true],
    [null, 'LATE', false],
  ]);
  // The first row is student-2, whose fingerprint isn't enrolled. The missing reading says nothing
  // about that student, so the status is null and not ABSENT.
  expect(await rows('ninth-b')).toEqual([
    [null, null, false],
    [null, 'ABSENT', false],
    [null, 'PRESENT', false],
  ]);
  // A grade without a policy gives no device status at any hour.
  expect(await rows('scientific-a')).toEqual([
    ['NO_POLICY', null, false],
    ['NO_POLICY', null, false],
  ]);
});

// The enrolment happens at 10:00, after school began, so at 10:05 a missing reading proves nothing
// yet. From the next morning on it does, and the same student becomes ABSENT.
test("a student whose fingerprint is enrolled today isn't absent for the hours before", async () => {
  const { alnoor, call, clock, read } = await school();
  const link = { subjectType: 'STUDENT', subjectIds: ['student-2'] };
  expect((await call('POST', '/gate-devices/gate-main/user-map/bulk', link)).body.provisioned).toBe(1);
  clock.fix(at('10:05'));
  const [row] = (await read(roster('ninth-b'))) as DailyRosterRow[];
  expect(row).toMatchObject({ studentId: 'student-2', isEnrolled: true, deviceStatus: null });

  const tomorrow = at('08:30', '2026-10-13');
  clock.fix(tomorrow);
  // The reading belongs to another student. It makes this a day on which the gate has read
  // somebody; on a day without student readings, such as 5 October above, the gate's silence isn't
  // taken for absence.
  addPunch(alnoor, { personId: 'student-3', type: 'CHECK_IN', at: tomorrow.toISOString(), deviceId: 'gate-main' });
  expect(((await read(roster('ninth-b', '2026-10-13'))) as DailyRosterRow[])[0]).toMatchObject({
    deviceStatus: 'ABSENT',
  });
});

// The policy is for Sundays (dayOfWeek 0), the weekday of 11 October, and the student moves to
// ninth-b today. Deriving has to come after both changes, or the test would only see the day as it
// was saved before them.
test('a past day stays with the section that the student was in then', async () => {
  const { alnoor, call, read } = await school();
  const yesterday = '2026-10-11';
  const afternoon = { gradeId: 'grade-ninth', sectionId: 'ninth-b', startTime: '13:00', endTime: '18:00' };
  expect((await call('POST', '/attendance-policies', { ...afternoon, dayOfWeek: 0 })).status).toBe(201);
  expect((await call('POST', '/students/student-1/transfer', { toSectionId: 'ninth-b' })).status).toBeLessThan(300);
  await call('POST', '/daily-attendance/derive', { date: yesterday });
  const rows = (await read(roster('ninth-b', yesterday))) as DailyRosterRow[];
  // The roster lists the section's present students, so student-1 appears in ninth-b for yesterday
  // too. PRESENT shows that the day was still judged by the morning hours of ninth-a, not by the
  // new shift from 13:00.
  expect(rows.find(({ studentId }) => studentId === 'student-1')).toMatchObject({ deviceStatus: 'PRESENT' });
  const lessonsThen = lessonsOf(alnoor, [alnoor.students.get('student-1')], (date) => date === yesterday);
  expect(lessonsThen.map(({ startTime }) => startTime)).toEqual(['09:45', '08:50']);
});

// Finds the one ABSENT day in the log, sets it to PRESENT and derives the day again. A note of
// blanks is refused like a missing reason. Unlike a student's corrected day, this one keeps
// hasConflict, so the disagreement with the device stays visible.
test('a status set by the administration against the device needs a reason, and stays', async () => {
  const { call, read } = await school('admin');
  const log = (): Promise<StaffWorkLog> => read(`/staff-daily-attendance/alnoor-teacher?${month}`);
  const before = await log();
  const { late, absent, excused } = before.summary!;
  expect([late, absent, excused]).toEqual([1, 1, 1]);
  const day = before.data.find(({ finalStatus }) => finalStatus === 'ABSENT')!;
  const set = (note?: string) =>
    call('POST', '/staff-daily-attendance/confirm', {
      date: day.date,
      records: [{ teacherId: 'alnoor-teacher', status: 'PRESENT', note }],
    });
  expect((await set(' ')).status).toBe(400);
  expect((await set('نسي أن يبصم')).status).toBe(204);
  await call('POST', '/staff-daily-attendance/derive', { date: day.date });
  const after = await log();
  expect(after.data.find(({ id }: StaffAttendanceDay) => id === day.id)).toMatchObject({
    deviceStatus: 'ABSENT',
    finalStatus: 'PRESENT',
    note: 'نسي أن يبصم',
    hasConflict: true,
  });
  // One LATE and one EXCUSED day are left in the period, so neither of them lowers the rate.
  expect(after.summary!.attendanceRatePercent).toBe(100);
});
