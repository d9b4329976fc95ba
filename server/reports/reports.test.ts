/** @jest-environment node */
import { attendanceRate } from '../../features/attendance/rules';
import type { Percent, StatusCounts, YearReport } from '../../features/reports/records';
import { testServer } from '../testing/people';

/** A Monday in the middle of the first term. */
const now = new Date('2026-10-12T10:00:00+03:00');

// Each row is a role, a path and the expected status. A teacher gets 403 without a sectionId,
// because coveredBy refuses a grade or the whole school, and also for last-ninth-a, because
// ownSections looks just at the active year. The 404 for student-9 comes from having no section,
// not from being unknown.
test.each([
  ['admin', '/reports/academic', 200],
  ['secretary', '/reports/academic?gradeId=grade-ninth', 200],
  ['admin', '/reports/academic?sectionId=nowhere', 404],
  ['admin', '/reports/academic?fromDate=yesterday', 400],
  ['accountant', '/reports/academic', 403],
  ['teacher', '/reports/academic?sectionId=ninth-a', 200],
  ['teacher', '/reports/academic', 403],
  ['teacher', '/reports/academic?gradeId=grade-ninth', 403],
  ['teacher', '/reports/academic?sectionId=last-ninth-a', 403],
  ['teacher', '/reports/academic/pdf?sectionId=last-ninth-a', 403],
  ['teacher', '/reports/attendance?sectionId=last-ninth-a', 403],
  ['teacher', '/teacher/section-attendance-trend?sectionId=last-ninth-a', 403],
  ['secretary', '/teacher/section-attendance-trend?sectionId=ninth-a', 200],
  ['teacher', '/admin/overview', 403],
  ['teacher', '/reports/academic-years', 403],
  ['student', '/charts/student/student-1/performance-trend', 200],
  ['student', '/charts/student/student-3/performance-trend', 403],
  ['guardian', '/charts/student/student-2/performance-trend', 200],
  ['admin', '/charts/student/student-9/performance-trend', 404],
  ['admin', '/reports/academic-years/alnoor-year-current/pdf', 404],
])('%s reading %s gets %i', async (name, path, status) => {
  // Each row gets a server of its own, with the clock fixed so that the active lessons and date
  // windows do not depend on the day the tests run.
  const { signIn } = await testServer({ now });
  expect((await (await signIn(`${name}@alnoor.test`)).call('GET', path)).status).toBe(status);
});

/**
 * Signs in on a new server, so what one test posts is not seen by the next. The read helper drops
 * the status; a refused request therefore shows up as an unexpected body.
 */
async function readAs(name: string) {
  const server = await testServer({ now });
  const { call } = await server.signIn(`${name}@alnoor.test`);
  return { call, read: async (path: string) => (await call('GET', path)).body };
}

test('a report counts the marks of its days, also those that give a student no average', async () => {
  const { read } = await readAs('admin');
  const { subjectSummary, studentSummary } = await read('/reports/academic?sectionId=ninth-a');
  // Object.values turns each row into a list in the order in which academicReport writes its keys,
  // so reordering those keys breaks these expectations.
  expect(subjectSummary.map(Object.values)).toEqual([
    ['subject-math', 'الرياضيات', 72.44, 9],
    ['subject-arabic', 'اللغة العربية', 62.5, 4],
  ]);
  // Both summaries count the same 13 marks: 9 + 4 by subject and 6 + 1 + 6 by student. The single
  // mark of student-4 is counted although the weighted average stays null. The last column is null
  // because one section was asked for and needs no label.
  expect(studentSummary.map(Object.values)).toEqual([
    ['student-3', 'آدم ناصر الزعبي', 55.94, 6, null],
    ['student-4', 'تالا عماد الصالح', null, 1, null],
    ['student-1', 'كريم وليد الحموي', 82.19, 6, null],
  ]);

  // A subject without an average in these days is left out, so just Arabic remains, while students
  // stay listed even without marks: three from each of the two ninth-grade sections.
  const october = await read('/reports/academic?gradeId=grade-ninth&fromDate=2026-10-01&toDate=2026-10-04');
  expect(october.subjectSummary.map(Object.values)).toEqual([['subject-arabic', 'اللغة العربية', 65, 2]]);
  expect(october.studentSummary).toHaveLength(6);
  // Rows follow the order of the sections and then the names, which makes the sixth row the last
  // pupil of the second section. It has a label because the query names a grade.
  expect(october.studentSummary[5].sectionLabel).toBe('الصف التاسع · ب');
});

test('attendance is that of the pupils who sit there now, and empty where nobody was counted', async () => {
  const { read } = await readAs('teacher');
  const { studentSummary } = await read('/reports/attendance?sectionId=ninth-a');
  // After the rate come present, late, absent and excused. Late counts as attended: 2 present and
  // 1 late give 100, while 1 present and 2 absent give 33.33.
  expect(studentSummary.map(Object.values)).toEqual([
    ['student-3', 'آدم ناصر الزعبي', 33.33, 1, 0, 2, 0],
    ['student-4', 'تالا عماد الصالح', 66.67, 2, 0, 1, 0],
    ['student-1', 'كريم وليد الحموي', 100, 2, 1, 0, 0],
  ]);
  // No attendance was recorded up to the end of September, so the answer is an empty list and not
  // three rows of zeros.
  expect(await read('/reports/attendance?sectionId=ninth-a&toDate=2026-09-30')).toEqual({ studentSummary: [] });
});

test("a teacher's home shows the lesson under way, the trend and who needs looking after", async () => {
  const { read } = await readAs('teacher');
  const { kpis, today } = await read('/teacher/overview');
  // The change is null because the earlier window, 14 August to 12 September, has no attendance to
  // compare with.
  expect(kpis).toMatchObject({
    sectionAttendanceRatePercent: 76.47,
    attendanceRateDeltaPercent: null,
    sectionCount: 3,
  });
  expect(today.classes.map(({ id, isNow }: { id: string; isNow: boolean }) => [id, isNow])).toEqual([
    ['lesson-1-1', true],
    ['lesson-3-1', false],
  ]);
  const { students } = await read('/teacher/at-risk-students');
  // The average of student-4 is null, which raises no LOW_AVG; the rate of 66.67 alone puts the
  // student on the list. With 82.19 and 100, student-1 is not on it.
  expect(students).toMatchObject([
    { studentId: 'student-3', flags: ['LOW_AVG', 'LOW_ATTENDANCE'] },
    { studentId: 'student-4', flags: ['LOW_ATTENDANCE'] },
    { studentId: 'student-6', flags: ['LOW_ATTENDANCE'] },
  ]);
  const { sections } = await read('/teacher/section-grade-trends');
  expect(sections[0].points).toEqual([
    { period: '2026-09', avgPercent: 71.72 },
    { period: '2026-10', avgPercent: 65 },
  ]);
  // The parameter counts dates that have records, not calendar days, so 1 gives the latest
  // recorded date.
  const { points } = await read('/teacher/section-attendance-trend?sectionId=ninth-a&days=1');
  expect(points).toEqual([{ date: '2026-10-12', present: 1, late: 1, absent: 1 }]);
});

test('the administration sees the school and each section, by period and by type', async () => {
  const { read } = await readAs('admin');
  const { headline, weeklyAttendance, performanceTrend } = await read('/admin/overview');
  expect(headline).toMatchObject({ enrolledStudents: 9, schoolWeightedAveragePercent: 71.11 });
  expect(weeklyAttendance).toHaveLength(7);
  expect(weeklyAttendance[1]).toEqual({ date: '2026-10-11', present: 4, late: 1, absent: 1 });
  expect(performanceTrend.periods).toEqual(['2026-09', '2026-10']);

  const { summary, sections } = await read('/admin/sections-overview');
  // The achievement figure agrees with grades weighing more than attendance: 0.7 × 71.11 + 0.3 ×
  // 76.47 = 72.72.
  expect(summary).toMatchObject({ attendancePercent: 76.47, gradesPercent: 71.11, achievementPercent: 72.72 });
  expect(summary.alertCount).toBe(1);
  expect(sections.map(({ achievementPercent }: { achievementPercent: number | null }) => achievementPercent)).toEqual([
    68.34,
    87.5,
    null,
  ]);
  // No quiz was marked in this period, and that has to read as null, since 0 would look like a
  // very bad result.
  const unmarked = await read('/admin/sections-overview?period=week&assessmentTypeId=type-quiz');
  expect(unmarked.summary.gradesPercent).toBeNull();
  const { subjects } = await read('/admin/sections/ninth-a/subjects?assessmentTypeId=type-oral');
  expect(subjects[0]).toMatchObject({ subjectId: 'subject-math', gradesPercent: 70, attendancePercent: 77.78 });
  const { assessments } = await read('/admin/sections/ninth-a/assessments?period=month');
  expect(assessments).toMatchObject([
    { id: 'assessment-5', gradedCount: 2, rosterCount: 3, avgPercent: 70 },
    { id: 'assessment-4' },
  ]);
});

test('screens that show the same figure agree, also after a student has moved, one has left and one is absent', async () => {
  const { call, read } = await readAs('admin');
  // All three changes come before the first read. From here on figures are compared with each
  // other and not with constants, so the test holds whatever the sample records add up to.
  await call('POST', '/students/student-3/transfer', { toSectionId: 'ninth-b' });
  await call('DELETE', '/students/student-4');
  const absent = { sectionId: 'ninth-b', date: '2026-10-12', records: [{ studentId: 'student-6', status: 'ABSENT' }] };
  await call('POST', '/daily-attendance/confirm', absent);

  const { headline, weeklyAttendance } = await read('/admin/overview');
  const { summary, sections } = await read('/admin/sections-overview');
  const rateIn = async (period: string) =>
    (await read(`/admin/sections-overview?period=${period}`)).summary.attendancePercent;
  expect(await rateIn('today')).toBe(headline.todayDailyAttendanceRatePercent);
  // The week's rate has to come from the pooled counts of its days. Averaging the daily rates
  // would give a day with few records the same weight as a full one.
  expect(await rateIn('week')).toBe(rateOf(weeklyAttendance));
  expect(summary.gradesPercent).toBe(headline.schoolWeightedAveragePercent);

  // The preview is computed at the time of the request, so it already reflects the transfer, the
  // departure and the absence.
  const { data: year } = await read('/reports/academic-years/preview/alnoor-year-current');
  expect([year.averagePercent, year.attendance.ratePercent]).toEqual([
    summary.gradesPercent,
    summary.attendancePercent,
  ]);
  for (const { sectionId, attendancePercent } of sections) {
    const { studentSummary } = await read(`/reports/attendance?sectionId=${sectionId}`);
    // The section's rate must follow from the pupils who sit there now, including the records
    // student-3 brought along. Where the list is empty, the counts are all 0 and the inner loop
    // has nobody to check.
    expect(attendancePercent).toBe(rateOf(studentSummary));
    for (const { studentId, ratePercent } of studentSummary) {
      expect((await read(`/students/${studentId}/attendance-rate`)).ratePercent).toBe(ratePercent);
    }
    // Reduces an assessment to text such as "assessment-5: 2/3" and sorts, because the two screens
    // may list the same assessments in a different order.
    const progressIn = (assessments: { id: string; gradedCount: number; rosterCount: number }[]) =>
      assessments.map(({ id, gradedCount, rosterCount }) => `${id}: ${gradedCount}/${rosterCount}`).sort();
    const { data: listed } = await read(`/assessments?sectionId=${sectionId}`);
    const { assessments } = await read(`/admin/sections/${sectionId}/assessments`);
    expect(progressIn(assessments)).toEqual(progressIn(listed));
  }
});

/**
 * Adds up the counts before taking the rate: 1 of 1 and 1 of 3 make 2 of 4, so 50, whereas the
 * mean of the two rates would be 66.67. Excused days are left out.
 */
function rateOf(rows: StatusCounts[]) {
  const sum = (status: keyof StatusCounts) => rows.reduce((total, row) => total + row[status], 0);
  return attendanceRate({ PRESENT: sum('present'), LATE: sum('late'), ABSENT: sum('absent') });
}

test("in a large school's report of last year, sections follow from their students", async () => {
  const { signIn } = await testServer({ now });
  const { call } = await signIn('admin@manara.test');
  const { data } = (await call('GET', '/reports/academic-years/manara-year-last')).body as YearReport;
  const mean = (values: Percent[]) => values.reduce<number>((sum, value) => sum + value!, 0) / values.length;
  for (const { attendance, averagePercent, students } of data.sections) {
    // One decimal allows a difference below 0.05, enough for the rounding of the stored average to
    // hundredths.
    expect(averagePercent).toBeCloseTo(mean(students.map((student) => student.averagePercent)), 1);
    // No decimals here, so anything below 0.5 passes. The section's rate is taken from summed
    // days, and students with more excused days have fewer days that count, so it is close to the
    // mean of their rates but not equal.
    expect(attendance.ratePercent).toBeCloseTo(mean(students.map((student) => student.attendance.ratePercent)), 0);
  }
  expect(data.attendance.absent).toBe(data.sections.reduce((sum, { attendance }) => sum + attendance.absent, 0));
});

test('before the first lesson the number of students present is unknown', async () => {
  const { signIn } = await testServer({ now: new Date('2026-10-12T06:30:00+03:00') });
  const { body } = await (await signIn('admin@alnoor.test')).call('GET', '/admin/overview');
  // Nothing is recorded yet, so the counts are 0, but a 0 for students would claim that the school
  // is empty.
  expect(body.todayAttendance).toEqual({ present: 0, late: 0, absent: 0, excused: 0, students: null });
});

test("a year's report stays as it was generated, until archiving the year replaces it by the final figures", async () => {
  const { call, read } = await readAs('admin');
  const report = '/reports/academic-years/alnoor-year-current';
  expect(await read(report)).toBeNull();
  await call('POST', `${report}/generate`);
  await call('POST', '/students/student-9/transfer', { toSectionId: 'ninth-b' });
  const sizes = ({ data }: { data: { sections: { studentCount: number }[] } }) =>
    data.sections.map(({ studentCount }) => studentCount);
  // The stored report still has 8 pupils, while the preview has 9, because student-9 had no
  // section when the report was generated.
  expect(sizes(await read(report))).toEqual([3, 3, 2]);
  expect(sizes(await read('/reports/academic-years/preview/alnoor-year-current'))).toEqual([3, 4, 2]);

  // Has to be read before the next request: activating the other year archives this one, and its
  // report must then equal these last figures.
  const { data: final } = await read('/reports/academic-years/preview/alnoor-year-current');
  await call('PATCH', '/academic-years/alnoor-year-last/activate');
  expect((await read(report)).data).toEqual(final);
  // The current year was saved twice, by generating and by archiving, yet has one row. The row of
  // last year comes from the samples.
  expect((await read('/reports/academic-years')).map((row: { academicYearId: string }) => row.academicYearId)).toEqual([
    'alnoor-year-last',
    'alnoor-year-current',
  ]);
});
