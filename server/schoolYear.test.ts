/** @jest-environment node */
import { sumOf } from './cashBox/amounts';
import { stepDays, type YmdDate } from '../core/dates';
import { attendanceRate } from '../features/attendance/rules';
import type { SessionAttendance } from '../features/attendance/records';
import type { CashSummary, CollectionsReport } from '../features/cashBox/records';
import type { ArrearsRow, Installment, StudentBalancesPage, StudentFinanceSummary } from '../features/fees/records';
import type { GateEvent } from '../features/gate/records';
import type { PayrollOverview, TeacherPayrollMonth } from '../features/payroll/records';
import type { AdminOverview, AdminSectionsOverview, StatusCounts, YearReport } from '../features/reports/records';
import type { AttendanceSummary, StudentGrades } from '../features/students/records';
import type { TimetableSettingsRecord } from '../features/timetabling/records';
import { addPunch } from './attendance/readings';
import { readFinger } from './gate/reading';
import { saveWhatEnded } from './institute';
import { testServer } from './testing/people';

const MONDAY = '2026-10-12';
/**
 * Without an offset the text is read as local time of the test process, so "07:40" is a time on
 * the school's wall clock, not UTC.
 */
const at = (date: YmdDate, time: string) => new Date(`${date}T${time}`);

/**
 * Starts a test server on Monday evening and returns the institute, the clock and ready-made
 * callers. `call` acts as the admin and throws on a refusal; `office`, `family` and `teacher` only
 * read. Where a test expects a refusal, it has to use the plain `call` that signIn returns.
 */
async function school() {
  const { app, signIn } = await testServer({ now: at(MONDAY, '18:00') });
  const { clock, institutes, sessions } = app.state;
  // The tests move the clock up to 325 days ahead, from 12 October to 2 September, and go on using
  // the sign-ins made here. 400 days cover that.
  sessions.accessSeconds = 400 * 86_400;
  const alnoor = institutes.byCode('alnoor')!;
  const { call } = await signIn('admin@alnoor.test');
  // Takes the person first and the path later, so that the answer's type can be given for each
  // request. The status isn't checked: a refused read shows up as a body that doesn't match.
  const reading =
    (person: typeof call) =>
    async <Answer>(path: string) =>
      (await person('GET', path)).body as Answer;
  return {
    alnoor,
    clock,
    signIn,
    call: async (...request: Parameters<typeof call>) => {
      const { status, body } = await call(...request);
      // A failed step stops the test here, with its path and answer, instead of surfacing later as
      // a wrong figure.
      if (status >= 300) throw new Error(`${request[1]}: ${status} ${JSON.stringify(body)}`);
      return body;
    },
    office: reading(call),
    family: reading((await signIn('guardian@alnoor.test')).call),
    teacher: reading((await signIn('teacher@alnoor.test')).call),
    /**
     * Simulates a morning at the gate: everybody is on time, except the fifth student, who is late, and the sixth, who
     * is absent.
     */
    morning: (date: YmdDate) => {
      // The clock stands at 07:00 while all punches are added, although they bear 07:40 or 09:40.
      // A test that wants them in the past has to move the clock on afterwards.
      clock.fix(at(date, '07:00'));
      saveWhatEnded(alnoor);
      // Goes by the gate links, so somebody without a link gets no punch. The sixth student's
      // absence is nothing but a missing punch.
      for (const { subjectId: personId } of alnoor.gateLinks.all()) {
        if (personId === 'student-6') continue;
        const entry = at(date, personId === 'student-5' ? '09:40' : '07:40').toISOString();
        addPunch(alnoor, { personId, type: 'CHECK_IN', at: entry, deviceId: 'gate-main' });
      }
    },
  };
}
type School = Awaited<ReturnType<typeof school>>;

/**
 * Adds up the counts first and takes one rate of the sums, not an average of rates. Rows with 9
 * present and 1 absent, and with 1 present and 1 absent, become 10 present and 2 absent. Excused
 * entries aren't passed on.
 */
const rateOf = (rows: StatusCounts[]) => {
  const sum = (status: keyof StatusCounts) => rows.reduce((total, row) => total + row[status], 0);
  return attendanceRate({ PRESENT: sum('present'), LATE: sum('late'), ABSENT: sum('absent') });
};

/** Checks that a figure is the same on every screen that shows it. */
async function expectAgreement({ alnoor, clock, family, office, teacher }: School) {
  const { headline, todayDailyAttendance } = await office<AdminOverview>('/admin/overview');
  const { sections, summary } = await office<AdminSectionsOverview>('/admin/sections-overview');
  const today = await office<AdminSectionsOverview>('/admin/sections-overview?period=today');
  expect(headline.schoolWeightedAveragePercent).toBe(summary?.gradesPercent);
  // Compares three figures for today at once: the headline, the rate worked out again from the
  // overview's own counts, and the one of the sections overview.
  expect([headline.todayDailyAttendanceRatePercent, rateOf([todayDailyAttendance])]).toEqual(
    Array(2).fill(today.summary?.attendancePercent),
  );
  const year = alnoor.years.all().find(({ isActive }) => isActive)!;
  const { data } = await office<YearReport>(`/reports/academic-years/preview/${year.id}`);
  expect([data.averagePercent, data.attendance.ratePercent]).toEqual([
    summary?.gradesPercent,
    summary?.attendancePercent,
  ]);

  // Goes down from the school to its sections and then to each student in the year report, so a
  // mismatch is caught at the level where it arises.
  for (const { sectionId, attendancePercent, gradesPercent, studentCount } of sections) {
    const inYear = data.sections.find(({ id }) => id === sectionId)!;
    const { studentSummary } = await office<{ studentSummary: (StatusCounts & { studentId: string })[] }>(
      `/reports/attendance?sectionId=${sectionId}`,
    );
    expect([inYear.attendance.ratePercent, inYear.averagePercent, inYear.studentCount]).toEqual([
      attendancePercent,
      gradesPercent,
      studentCount,
    ]);
    // Here the section's rate is rebuilt from the counts of its students.
    expect(rateOf(studentSummary)).toBe(attendancePercent);
    for (const { id, attendance, averagePercent } of inYear.students) {
      const own = await office<AttendanceSummary>(`/students/${id}/attendance-rate`);
      expect(own.ratePercent).toBe(attendance.ratePercent);
      expect((await office<StudentGrades>(`/students/${id}/grades`)).weightedAverage).toBe(averagePercent);
    }
  }
  // A guardian must read the same attendance as the office, not just the same percentage.
  const own = '/students/student-1/attendance-rate';
  expect(await family(own)).toEqual(await office(own));

  // The loop below checks the students on this one page, while the arrears are compared with the
  // total that comes with it. A school with more than 100 students would be checked in part.
  const balances = await office<StudentBalancesPage>('/finance/students?limit=100');
  const arrears = await office<ArrearsRow[]>('/finance/reports/arrears');
  expect(sumOf(arrears.map(({ remaining }) => remaining))).toBe(balances.totals.overdue);
  for (const { studentId, remaining } of balances.data) {
    const account = await office<StudentFinanceSummary>(`/finance/students/${studentId}/summary`);
    expect(account.totalRemaining).toBe(remaining);
  }
  const { net } = await office<CashSummary>('/finance/cash-entries/summary');
  expect((await office<CollectionsReport>('/finance/reports/collections')).netCash).toBe(net);

  // The first seven characters of a date are its month: "2026-10-12" gives "2026-10".
  const month = clock.today().slice(0, 7);
  const pay = await office<PayrollOverview>(`/finance/teacher-payroll?month=${month}`);
  const ownPay = await teacher<TeacherPayrollMonth>(`/finance/teacher-payroll/me?month=${month}`);
  const line = pay.teachers.find(({ teacherId }) => teacherId === 'alnoor-teacher');
  // If the payroll has no line for this teacher, the right side is undefined and the check fails.
  expect(ownPay.summary.amount).toBe(line?.amount);
}

/** All known attendance of the students by day and lesson, and the sessions that each teacher is paid for. */
async function historyOf({ alnoor, office, clock }: School) {
  // Holds two kinds of keys: student, date and subject for attendance, and session and teacher for
  // pay. The callers compare two such maps to find what has changed.
  const known = new Map<string, unknown>();
  for (const { id } of alnoor.students.where('academicYearId', 'alnoor-year-current')) {
    const { byWeekday } = await office<AttendanceSummary>(`/students/${id}/attendance-rate`);
    for (const { date, subject, status } of Object.values(byWeekday ?? {}).flat()) {
      const key = `${id} ${date} ${subject?.name ?? ''}`;
      // Two lessons of the same subject on one day share a key, so their statuses are gathered in
      // a list. Otherwise the second would replace the first, and a change to the first would go
      // unseen.
      known.set(key, [...((known.get(key) as string[]) ?? []), status]);
    }
  }
  // Months in this form sort as text in the order of time, so those still to come are left out. On
  // 12 October that leaves September and October.
  for (const month of ['2026-09', '2026-10', '2026-11'].filter((one) => one <= clock.today().slice(0, 7))) {
    for (const { id } of alnoor.accounts.where('role', 'TEACHER')) {
      const { sessions } = await office<TeacherPayrollMonth>(`/finance/teacher-payroll/teachers/${id}?month=${month}`);
      // The teacher's id is part of the key, so a session that passes to somebody else loses its
      // old key and counts as a change.
      sessions.forEach(({ id: sessionId, basis, amount, subjectName }) =>
        known.set(`${sessionId} ${id}`, [basis, amount, subjectName]),
      );
    }
  }
  return known;
}

// Walks through a school year, from single days to the move into the next year. After each
// stretch, `evening` compares the history with the one saved before and checks that the screens
// agree.
test('days, months and years that are over stay as they were, and all screens agree', async () => {
  const alnoor = await school();
  // `alnoor` is the whole set of helpers here; the institute itself is `alnoor.alnoor`.
  const { call, clock, morning, office } = alnoor;
  let past = await historyOf(alnoor);
  /** Checks that nothing has changed for the days before. */
  const evening = async (date: YmdDate) => {
    clock.fix(at(date, '18:00'));
    const now = await historyOf(alnoor);
    // Looks only from the past to the present. Entries that are new today are fine, but one that
    // has vanished gives undefined and counts as changed, just like one with another value.
    const changed = [...past].filter(([key, value]) => JSON.stringify(now.get(key)) !== JSON.stringify(value));
    expect(changed).toEqual([]);
    await expectAgreement(alnoor);
    // Today joins the past only after the checks, so the next evening guards it as well.
    past = now;
  };
  await expectAgreement(alnoor);
  // An entry without a subject stands for the day as a whole. If there is none, the result is
  // undefined.
  const statusOf = async (id: string, date: YmdDate) =>
    (await office<AttendanceSummary>(`/students/${id}/attendance-rate`)).recentSessions.find(
      (entry) => entry.date.startsWith(date) && !entry.subject,
    )?.status;

  // Steps of 1, 2, 3 and 6 days give 13, 14, 15 and 18 October; Friday and Saturday are passed
  // over.
  const [tuesday, wednesday, thursday, sunday] = [1, 2, 3, 6].map((days) => stepDays(MONDAY, days)) as [
    YmdDate,
    YmdDate,
    YmdDate,
    YmdDate,
  ];
  // Lessons get other teachers and times at noon, without any request since the evening before.
  morning(tuesday);
  // Tuesday has no evening of its own. Wednesday's compares what was known on Monday and then
  // saves both days, so Tuesday is guarded from Thursday on.
  morning(wednesday);
  // From here three things change in the middle of the day: one lesson moves to 12:40, another is
  // deleted, and a teacher is deactivated. None of it may alter what the earlier days show.
  clock.fix(at(wednesday, '12:30'));
  const lesson = alnoor.alnoor.lessons.get('lesson-1-3');
  await call('PATCH', `/class-schedule/${lesson.id}`, {
    ...lesson,
    id: undefined,
    startTime: '12:40',
    endTime: '13:20',
  });
  await call('DELETE', '/class-schedule/lesson-5-3');
  await call('PATCH', '/users/alnoor-teacher-03', { isActive: false });
  await evening(wednesday);

  // On Thursdays section "ب" starts at nine, so a student who moves to "أ" at 8:30 has missed nothing there.
  morning(thursday);
  clock.fix(at(thursday, '08:30'));
  // The move comes before the student's punch of 09:40. In the evening the day must still count as
  // late, neither as missed nor as on time.
  await call('POST', '/students/student-5/transfer', { toSectionId: 'ninth-a' });
  await evening(thursday);
  expect(await statusOf('student-5', thursday)).toBe('LATE');

  // A holiday, entered on its morning.
  morning(sunday);
  const holiday = { type: 'EVENT', startDate: sunday, endDate: sunday, audienceRoles: [] };
  await call('POST', '/calendar-events', { ...holiday, title: 'عطلة المولد' });
  clock.fix(at(sunday, '10:00'));
  const { nowClasses, todayAttendance } = await office<AdminOverview>('/admin/overview');
  // The gate took punches this morning, yet on a holiday no class is running at ten and nobody is
  // counted, neither as present nor as absent.
  expect([nowClasses, todayAttendance]).toEqual([[], { present: 0, late: 0, absent: 0, excused: 0, students: null }]);
  await evening(sunday);

  // The first day in November also brings a third month of payroll into the history.
  morning('2026-11-02');
  await evening('2026-11-02');

  // All students move up before the next year is activated. The old year must stay unchanged.
  morning('2027-06-30');
  clock.fix(at('2027-06-30', '18:00'));
  const lastYear = '/reports/academic-years/preview/alnoor-year-current';
  // The report is taken on the year's last evening, before anything for the next year exists. It
  // is the yardstick for the later reads.
  const final = (await office<YearReport>(lastYear)).data;
  // A function, because the same list is read once before the move and once after it.
  const seats = () => office('/students?academicYearId=alnoor-year-current&limit=100');
  const seated = await seats();
  const next = { name: '2027-2028', startDate: '2027-09-01', endDate: '2028-06-30' };
  const { id: academicYearId } = await call('POST', '/academic-years', next);
  const section = { name: 'أ', gradeId: 'grade-scientific', academicYearId };
  // Without a capacity in the body the section has no limit, so all students fit into this one.
  const { id: toSectionId } = await call('POST', '/sections', section);
  for (const { id } of alnoor.alnoor.students.where('academicYearId', 'alnoor-year-current')) {
    await call('POST', `/students/${id}/transfer`, { toSectionId });
  }
  await call('PATCH', `/academic-years/${academicYearId}/activate`);
  // After the activation the old year is read from its own address here and from the preview
  // further down. Both must give the figures saved before.
  expect((await office<YearReport>('/reports/academic-years/alnoor-year-current')).data).toEqual(final);
  expect(await seats()).toEqual(seated);
  // Everybody has moved, so the number of students is the same. The new year has no marks or
  // attendance yet, and its rates must be null rather than 0.
  expect((await office<AdminOverview>('/admin/overview')).headline).toMatchObject({
    enrolledStudents: final.totals.students,
    schoolWeightedAveragePercent: null,
    todayDailyAttendanceRatePercent: null,
  });

  // A Monday between the two years, exactly 44 weeks after the first one, so it isn't the weekend
  // that leaves the timetable empty. July lies between them too and must cost nothing.
  clock.fix(at('2027-08-16', '10:00'));
  expect((await office<AdminOverview>('/admin/overview')).nowClasses).toEqual([]);
  expect((await office<PayrollOverview>('/finance/teacher-payroll?month=2027-07')).totals.amount).toBe(0);
  expect((await office<YearReport>(lastYear)).data).toEqual(final);
  await expectAgreement(alnoor);
});

// Gives last year's student a gate link, a debt and a payment, then enrols the same account again,
// which adds a second student record. Everything must then be found through either record, and be
// counted once.
test('a child who comes back is one child: what the family owes, paid and reads at the gate goes on', async () => {
  const { alnoor, call, office, signIn } = await school();
  const former = 'last-student-1';
  await call('POST', '/gate-devices/gate-main/user-map/bulk', { subjectType: 'STUDENT', subjectIds: [former] });
  const plan = {
    name: 'رسوم',
    totalAmount: 500_000,
    installmentsCount: 2,
    firstDueDate: '2025-10-01',
    intervalMonths: 1,
  };
  const { id: feePlanId } = await call('POST', '/finance/fee-plans', { ...plan, academicYearId: 'alnoor-year-last' });
  await call('POST', `/finance/students/${former}/fee-plans`, { feePlanId });
  // Takes the first of the two instalments; the cast spares a check for an empty list.
  const [{ id: installmentId }] = (await office<Installment[]>(`/finance/students/${former}/installments`)) as [
    Installment,
  ];
  await call('POST', `/finance/installments/${installmentId}/payments`, { amount: 5000, method: 'CASH' });
  // Read after the payment and before the new enrolment, so it is the state that has to carry
  // over.
  const debt = await office<StudentFinanceSummary>(`/finance/students/${former}/summary`);
  const body = {
    ...{ firstName: 'مجد', fatherName: 'سليم', lastName: 'الطويل', motherName: 'غادة', gender: 'MALE' },
    ...{ dateOfBirth: '2010-02-19', gradeId: 'grade-ninth', sectionId: 'ninth-b', status: 'ACTIVE' },
    ...{
      phone: '+963988000077',
      email: 'majd@example.com',
      password: 'first-pass',
      reenrollUserId: 'alnoor-last-student-1',
    },
  };
  await call('POST', '/students', body);
  // Two student records now belong to this account; the last one is the new enrolment.
  const { id } = alnoor.students.where('userId', 'alnoor-last-student-1').at(-1)!;
  // The gate link above was made for the former student. A pin must be found under the new id all
  // the same.
  const pin = alnoor.gatePins.where('personId', id)[0]!.id;
  // The reading lies one minute before the clock's 18:00, so it isn't in the future.
  readFinger(alnoor, { deviceId: 'gate-main', pin, at: at(MONDAY, '17:59').toISOString() });

  const balances = await office<StudentBalancesPage>('/finance/students?limit=100');
  const rows = balances.data.filter(({ fullName }) => fullName === 'مجد سليم الطويل');
  // An array in toMatchObject must also have the same length, so a second row for the child under
  // the former id would fail here.
  expect(rows).toMatchObject([{ studentId: id, remaining: debt.totalRemaining }]);
  const { call: family } = await signIn('guardian5@alnoor.test');
  // The guardian asks with the old id and with the new one. Each time the debt must equal the one
  // saved before, and the single finger reading must appear exactly once.
  for (const enrolment of [former, id]) {
    const read = async (path: string) => (await family('GET', path)).body;
    expect(await read(`/finance/students/${enrolment}/summary`)).toEqual(debt);
    const payments = (await read(`/finance/payments?studentId=${enrolment}`)).data;
    expect(payments.length).toBeGreaterThan(0);
    expect((await family('GET', `/finance/payments/${payments[0].id}`)).status).toBe(200);
    expect((await read(`/students/${enrolment}/gate-events`)).data).toHaveLength(1);
  }
});

// Activates the next year in the middle of a June morning and goes back eight minutes later, at
// 10:39. In between, one student is enrolled in the new year, and that enrolment is still there
// when the others move up in September.
test('a year activated too early can be taken back: the day goes on, and all students still move up once', async () => {
  const { alnoor, call, clock, morning, office, signIn } = await school();
  const monday = '2027-06-28';
  morning(monday);
  clock.fix(at(monday, '10:31'));
  const next = { name: '2027-2028', startDate: '2027-09-01', endDate: '2028-06-30' };
  const { id: academicYearId } = await call('POST', '/academic-years', next);
  const { id: toSectionId } = await call('POST', '/sections', { name: 'أ', gradeId: 'grade-ninth', academicYearId });
  await call('PATCH', `/academic-years/${academicYearId}/activate`);
  const again = {
    ...{ firstName: 'كريم', fatherName: 'وليد', lastName: 'الحموي', motherName: 'سعاد', gender: 'MALE' },
    ...{ dateOfBirth: '2011-03-14', gradeId: 'grade-ninth', sectionId: toSectionId, status: 'ACTIVE' },
    ...{ phone: '+963988000078', email: 'karim@example.com', reenrollUserId: 'alnoor-student-1' },
  };
  await call('POST', '/students', again);

  clock.fix(at(monday, '10:39'));
  await call('PATCH', '/academic-years/alnoor-year-current/activate');
  const statuses = async () => {
    const { recentSessions } = await office<AttendanceSummary>('/students/student-1/attendance-rate');
    return recentSessions.filter(({ date }) => date.startsWith(monday)).map(({ status }) => status);
  };
  // The enrolment in between used this student's account. With the old year active again, the
  // account must be in use and not archived.
  expect(await office('/users/alnoor-student-1')).toMatchObject({ isActive: true, archived: false });
  // The day must end with four entries, all of them present: the eight minutes may not leave a gap
  // or an absence. Two days later it must read the same.
  const present = Array(4).fill('PRESENT');
  clock.fix(at(monday, '18:00'));
  expect(await statuses()).toEqual(present);
  clock.fix(at('2027-06-30', '18:00'));
  expect(await statuses()).toEqual(present);

  // They move up on the new year's first morning.
  const firstDay = '2027-09-01';
  morning(firstDay);
  clock.fix(at(firstDay, '09:00'));
  // Uses the plain call, which returns the status instead of throwing, because one of the
  // transfers is expected to be refused.
  const secretary = await signIn('secretary@alnoor.test');
  // The ids are collected before the loop, so the transfers can't change the list it runs over.
  const pupils = alnoor.students.where('academicYearId', 'alnoor-year-current').map(({ id }) => id);
  for (const id of pupils) {
    const { status } = await secretary.call('POST', `/students/${id}/transfer`, { toSectionId });
    // The id is compared together with the status so that a failure names the student. The first
    // student's account was already enrolled in the new section above.
    expect([id, status]).toEqual([id, id === 'student-1' ? 409 : 204]);
  }
  // A second request of the same person within a second would be taken for the first one.
  await secretary.call('PATCH', `/academic-years/${academicYearId}/activate`);
  // The student list falls back to the active year when none is given, so this has to come after
  // the activation.
  const seated = await office<{ data: { fullName: string }[] }>(`/students?sectionId=${toSectionId}`);
  // The number of different names and the number of rows must both equal the number of pupils:
  // nobody is missing, and nobody is seated twice.
  expect(new Set(seated.data.map(({ fullName }) => fullName)).size).toBe(pupils.length);
  expect(seated.data).toHaveLength(pupils.length);

  clock.fix(at('2027-09-02', '07:00'));
  const { recentSessions } = await office<AttendanceSummary>('/students/student-3/attendance-rate');
  // Just one entry is expected, for the new year's first day, so nothing from the former year may
  // appear among the recent ones.
  expect(recentSessions).toMatchObject([{ date: `${firstDay}T00:00:00.000Z`, status: 'PRESENT' }]);

  // The former year's sections still show who was there, and change nothing in this year.
  const { data: events } = await office<{ data: GateEvent[] }>(
    `/gate-events?sectionId=ninth-a&fromDate=${monday}&toDate=${monday}`,
  );
  // Sorted by plain character order, so that the order of the events doesn't matter.
  expect(events.map(({ student }) => student?.fullName).sort()).toEqual([
    'آدم ناصر الزعبي',
    'تالا عماد الصالح',
    'كريم وليد الحموي',
  ]);
  const unseat = await secretary.call('DELETE', '/students/student-3/section?sectionId=ninth-a');
  expect(unseat.status).toBe(409);
  expect(alnoor.students.get('student-3').sectionId).toBe(toSectionId);
  // The tolerance is changed in September, but the lesson read next took place in June. Its three
  // students must keep the status they had.
  await call('PATCH', '/session-attendance-settings', { lateToleranceMinutes: 0 });
  const lesson = await office<SessionAttendance>(`/attendance/period?classScheduleId=lesson-1-1&date=${monday}`);
  expect(lesson.records!.map(({ deviceStatus }) => deviceStatus)).toEqual(Array(3).fill('PRESENT'));
});

// Saves what is known about Tuesday, then changes fingerprints, tolerance and timetable on
// Wednesday. After the first two it compares Tuesday with what was saved. In the last part people
// correct Tuesday themselves, and there the new decision must show.
test('what was seen and decided on a day outlasts new fingerprints, settings and timetables', async () => {
  const alnoorSchool = await school();
  const { alnoor, call, clock, morning, office } = alnoorSchool;
  const [tuesday, wednesday] = [stepDays(MONDAY, 1), stepDays(MONDAY, 2)];
  morning(tuesday);
  morning(wednesday);
  clock.fix(at(wednesday, '10:00'));
  // Keeps the entries whose key contains Tuesday's date. Unlike in the first test, `past` isn't
  // replaced later, so both checks use the same starting point.
  const past = [...(await historyOf(alnoorSchool))].filter(([key]) => key.includes(tuesday));
  const expectPast = async () => {
    const now = await historyOf(alnoorSchool);
    expect(past.filter(([key, value]) => JSON.stringify(now.get(key)) !== JSON.stringify(value))).toEqual([]);
  };

  // The first student's fingerprint is deleted, that of the sixth, who was absent, is taken again.
  await call('DELETE', '/students/student-1/fingerprint-template');
  const link = '/gate-devices/gate-main/user-map/gate-link-student-6';
  await call('DELETE', '/students/student-6/fingerprint-template');
  await call('PATCH', link, { isActive: false });
  // The sixth student's link is off for five minutes and then on again. When Tuesday is derived
  // anew at 10:10, the first student has no fingerprint any more and the sixth has a fresh link,
  // but neither may change that day.
  clock.fix(at(wednesday, '10:05'));
  await call('PATCH', link, { isActive: true });
  clock.fix(at(wednesday, '10:10'));
  await call('POST', '/daily-attendance/derive', { date: tuesday });
  await expectPast();
  await call('PATCH', '/session-attendance-settings', { lateToleranceMinutes: 20 });
  const lessonOn = (id: string, date: YmdDate) =>
    office<SessionAttendance>(`/attendance/period?classScheduleId=${id}&date=${date}`);
  // The lesson's page shows the new tolerance even for Tuesday, while the statuses decided under
  // the old one must stay.
  expect((await lessonOn('lesson-1-2', tuesday)).lateToleranceMinutes).toBe(20);
  await expectPast();

  // A new timetable, in which only the lesson of this morning is another one.
  const breaks = [5, 10, 10, 5].map((minutes, index) => ({ afterPeriod: index, minutes }));
  const settings = await office<object>('/timetable/settings');
  // Sends all settings back as they were read, with only the breaks replaced.
  await call('PUT', '/timetable/settings', { ...settings, breaks });
  // Read again after the change, because the plan and the index of each lesson's period are built
  // from these periods.
  const { periods, workingDays } = await office<TimetableSettingsRecord>('/timetable/settings');
  // Copies the section's present lessons into the plan. Only lesson-5-3 gets another subject and
  // teacher. A lesson whose start matches no period would get the index -1.
  const entries = alnoor.lessons.where('sectionId', 'ninth-a').map((lesson) => ({
    ...{ ...lesson, sectionName: 'أ', subjectName: '', subjectColor: null, teacherName: null, isLocked: false },
    ...(lesson.id === 'lesson-5-3' && { subjectId: 'subject-math', teacherId: 'alnoor-teacher-02' }),
    periodIndex: periods.findIndex(({ startTime }) => startTime === lesson.startTime),
  }));
  // The draft is put straight into the store, so that only its publication goes through the
  // server.
  const { id: planId } = alnoor.timetablePlans.add({
    ...{ academicYearId: 'alnoor-year-current', status: 'DRAFT', grades: [], seed: 1, periods, workingDays, entries },
    ...{ createdAt: clock.now().toISOString(), publishedAt: null, score: { total: 0, breakdown: [] } },
  });
  await call('POST', `/timetable/plans/${planId}/publish`);
  const mark = (sectionId: string, classScheduleId: string, studentId: string, status: string) =>
    call('POST', '/attendance/bulk', {
      ...{ sectionId, classScheduleId, date: tuesday },
      records: [{ studentId, status }],
    });
  await mark('ninth-a', 'lesson-1-2', 'student-3', 'LATE');
  // One matching record is enough here; the other students in the list don't matter.
  expect((await lessonOn('lesson-1-2', tuesday)).records).toContainEqual(
    expect.objectContaining({ studentId: 'student-3', status: 'LATE' }),
  );
  // Looked up by weekday and teacher rather than by the old id, since what counts is the lesson
  // that stands in the timetable after publishing.
  const replaced = alnoor.lessons.where('dayOfWeek', 3).find(({ teacherId }) => teacherId === 'alnoor-teacher-02')!;
  // The new lesson may not claim the morning that is already under way: on 14 October it isn't
  // scheduled, and on 21 October it is still to come.
  expect((await lessonOn(replaced.id, wednesday)).state).toBe('NOT_SCHEDULED');
  expect((await lessonOn(replaced.id, stepDays(wednesday, 7))).state).toBe('NOT_STARTED');

  // The office settles a day that the gate, and later also a teacher, counted as missed.
  const events = async () =>
    (await office<AttendanceSummary>('/students/student-6/attendance-rate')).absenceEvents
      .filter(({ date }) => date.startsWith(tuesday))
      .map(({ status, subject }) => [status, subject?.name]);
  const settle = (record: object) =>
    call('POST', '/daily-attendance/confirm', {
      ...{ sectionId: 'ninth-b', date: tuesday },
      records: [{ studentId: 'student-6', ...record }],
    });
  // Tuesday starts as one missed day, from the gate. The office's "present" clears it, and a
  // teacher's mark then adds one missed lesson. The office's "excused" must replace that with a
  // single entry for the whole day, so the lesson isn't counted beside it.
  expect(await events()).toEqual([['ABSENT', undefined]]);
  await settle({ status: 'PRESENT' });
  expect(await events()).toEqual([]);
  await mark('ninth-b', 'lesson-2-2', 'student-6', 'ABSENT');
  expect(await events()).toEqual([['ABSENT', 'الرياضيات']]);
  await settle({ status: 'EXCUSED', excuseReason: 'مرض' });
  expect(await events()).toEqual([['EXCUSED', undefined]]);
});
