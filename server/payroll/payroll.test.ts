/** @jest-environment node */
import { formatMoney } from '../../core/money';
import type { CashSummary, CollectionsReport } from '../../features/cashBox/records';
import type { StaffPayrollFile, StaffPayrollMonth, TeacherPayrollMonth } from '../../features/payroll/records';
import { testServer } from '../testing/people';

/**
 * Without a zone suffix this is local time. On the evening of the tenth, January is a finished
 * month, while February has lessons behind it and ahead of it.
 */
const now = new Date('2026-02-10T18:00:00');
const month = '2026-02';
const TEACHER = '/finance/teacher-payroll/teachers/alnoor-teacher';

/**
 * Signs in as the accountant and wraps the calls that most tests repeat. `read` returns just the
 * body, so a refused request shows up as missing fields, whereas `write` keeps the status because
 * refusals are what many tests check.
 */
async function treasury() {
  const server = await testServer({ now });
  const { call } = await server.signIn('accountant@alnoor.test');
  const read = async <Answer>(path: string) => (await call('GET', path)).body as Answer;
  return {
    ...server,
    call,
    read,
    write: async (path: string, body: object, method: 'POST' | 'PATCH' = 'POST') => {
      const reply = await call(method, path, body);
      return { status: reply.status, body: reply.body };
    },
    // Asks the server again on each call, so a test can compare the value before and after a
    // payment.
    balance: async () => (await read<CashSummary>('/finance/cash-entries/summary')).balance,
    teacher: (of = month) => read<TeacherPayrollMonth>(`${TEACHER}?month=${of}`),
    staff: (of = month) => read<StaffPayrollMonth>(`/finance/staff-payroll?month=${of}`),
  };
}

test.each([
  ['accountant', 200, 403, 200],
  ['secretary', 403, 403, 200],
  ['archivist', 403, 403, 200],
  ['teacher', 403, 200, 403],
  ['guardian', 403, 403, 403],
])('%s reads the books: %i, a teacher’s own pay: %i, a member’s own: %i', async (name, books, teacher, staff) => {
  const { signIn } = await testServer({ now });
  const { call } = await signIn(`${name}@alnoor.test`);
  // The set folds equal statuses into one. `toEqual([books])` therefore holds only if all eight
  // paths answer alike; a single path that differs would add a second element.
  const statuses = async (...paths: string[]) => [
    ...new Set(await Promise.all(paths.map(async (path) => (await call('GET', `/finance/${path}`)).status))),
  ];
  expect(
    await statuses(
      'cash-entries',
      'cash-entries/cash-entry-in',
      'reports/collections',
      'reports/collections/monthly',
      `teacher-payroll?month=${month}`,
      `teacher-payroll/teachers/alnoor-teacher?month=${month}`,
      `staff-payroll?month=${month}`,
      'staff-payroll/users/alnoor-secretary',
    ),
  ).toEqual([books]);
  expect(await statuses(`teacher-payroll/me?month=${month}`)).toEqual([teacher]);
  // The reverse of the line above: teachers are refused here, because the monthly salary pages are
  // for the salaried roles.
  expect(await statuses('staff-payroll/me')).toEqual([staff]);
});

test('an advance and the rest leave the box to the pound, and come back when they are reversed', async () => {
  const { balance, teacher, write, signIn } = await treasury();
  // Taken before any payment, so that the end of the test can demand exactly this state again.
  const start = { balance: await balance(), due: (await teacher()).due };
  const { netAmount = 0 } = start.due;

  // One pound more than the net amount due is refused. The half pound in the next request shows
  // that fractions aren't rounded away.
  expect((await write(`${TEACHER}/advances`, { amount: netAmount! + 1, method: 'CASH' })).status).toBe(409);
  const { body: advance } = await write(`${TEACHER}/advances`, { amount: 20_000.5, method: 'CASH' });
  expect(await balance()).toBe(start.balance - 20_000.5);
  const { body: payout } = await write(`${TEACHER}/payouts`, { method: 'CASH' });
  // Advance and payout together take exactly the former net amount: first 20,000.5, then
  // `netAmount - 20_000.5`.
  expect(await balance()).toBe(start.balance - netAmount!);

  const paid = await teacher();
  expect(paid.due).toMatchObject({ sessions: 0, netAmount: 0, advanceOutstanding: 0 });
  expect(paid.summary).toMatchObject({ unpaidAmount: 0, paidAmount: paid.summary.amount });
  // The payout records the full amount due, before deductions. The 30,000.5 is the 10,000 advance
  // of the sample data plus the 20,000.5 paid above.
  expect(paid.payouts[0]).toMatchObject({ amount: start.due.amount, advancesApplied: 30_000.5 });
  const own = (await signIn('teacher@alnoor.test')).call;
  // Teacher and accountant must get the same answer for the month, from two different routes.
  expect((await own('GET', `/finance/teacher-payroll/me?month=${month}`)).body).toEqual(paid);
  const [told] = (await own('GET', '/notifications')).body.data;
  // The message names the money handed over now, not the amount before the advances were deducted.
  expect(told.body).toContain(`صُرف لك ${formatMoney(netAmount! - 20_000.5)} عن `);

  const reverse = (kind: string, id: string, reason = 'خطأ') =>
    write(`/finance/teacher-payroll/${kind}/${id}/reverse`, { reason });
  // The payout has already deducted this advance, so the payout has to be reversed first. The same
  // request succeeds three lines further down.
  expect((await reverse('advances', advance.id)).status).toBe(409);
  expect((await reverse('payouts', payout.id)).status).toBe(200);
  // A second reversal is refused; otherwise the money would come back to the box twice.
  expect((await reverse('payouts', payout.id, 'ثانيةً')).status).toBe(409);
  expect((await reverse('advances', advance.id, 'ثانيةً')).status).toBe(200);
  expect(await balance()).toBe(start.balance);
  // The advance of the sample data is outstanding again too, since the reversed payout had
  // deducted it.
  expect((await teacher()).due).toEqual(start.due);
});

test("a changed timetable leaves the months before it, and today's lessons that are over, as they were", async () => {
  const { teacher, signIn } = await treasury();
  // One month that is over and one that is running. At 18:00 today's lessons have ended, so they
  // belong to what must stay.
  const before = [await teacher('2026-01'), await teacher()];
  const admin = await signIn('admin@alnoor.test');
  // Takes the first lesson off all five days of the timetable. If sessions were worked out from
  // the current timetable, both months would shrink.
  for (const day of [0, 1, 2, 3, 4]) {
    expect((await admin.call('DELETE', `/class-schedule/lesson-1-${day}`)).status).toBe(204);
  }
  expect([await teacher('2026-01'), await teacher()]).toEqual(before);
});

test('a lesson is written down once it is over, with the timetable of that moment', async () => {
  // `controls` goes with the clock route used below, which lets the test move through a single
  // day.
  const { call, signIn } = await testServer({ controls: true, now: new Date('2026-02-11T09:00:00') });
  // Moves the clock first and signs in afterwards, so the session starts at the new time.
  const adminAt = async (time: string) => {
    await call('POST', '/__control/clock', { now: new Date(`2026-02-11T${time}`).toISOString() });
    return (await signIn('admin@alnoor.test')).call;
  };
  // Counts the teacher's timetabled sessions of that one day. Extra sessions are left out, because
  // they don't come from the timetable.
  const writtenAt = async (time: string) => {
    const { body } = await (await adminAt(time))('GET', `${TEACHER}?month=${month}`);
    return (body as TeacherPayrollMonth).sessions.filter(
      ({ date, origin }) => date === '2026-02-11' && origin === 'SCHEDULE',
    ).length;
  };
  expect(await writtenAt('09:00:00')).toBe(0);
  // Nobody reads the payroll between the end of the first lesson and its deletion. The lesson can
  // only be counted later if it is recorded before the timetable changes.
  const admin = await adminAt('10:40:00');
  // The first lesson is over, the other isn't.
  await admin('DELETE', '/class-schedule/lesson-1-3');
  await admin('DELETE', '/class-schedule/lesson-3-3');
  // The first lesson stays although it is gone from the timetable. The other was removed before it
  // ended, so it never counts.
  expect(await writtenAt('18:00:00')).toBe(1);
});

test("a section's new teacher gives and is paid for the lessons from then on, the former one for those before", async () => {
  const { call, signIn } = await testServer({ controls: true, now: new Date('2026-02-11T09:00:00') });
  const at = async (moment: string) => {
    await call('POST', '/__control/clock', { now: new Date(moment).toISOString() });
    return (await signIn('admin@alnoor.test')).call;
  };
  // Subject and section stay the same; just the teacher changes.
  const taken = { subjectId: 'subject-math', sectionId: 'ninth-a', teacherId: 'alnoor-teacher-03' };
  // The lesson of that day has just ended.
  const office = await at('2026-02-11T10:31:00');
  expect((await office('PATCH', '/teaching-assignments/assignment-1', taken)).status).toBe(200);

  // The high limit is there to get the whole week in one page.
  const { body: timetable } = await office('GET', '/class-schedule?sectionId=ninth-a&limit=100');
  const teachers = timetable.data
    .filter(({ subjectId }: { subjectId: string }) => subjectId === taken.subjectId)
    .map(({ teacherId }: { teacherId: string }) => teacherId);
  // Another teacher of the same subject keeps a lesson of the week.
  expect(teachers.sort()).toEqual(['alnoor-teacher-02', ...Array(5).fill('alnoor-teacher-03')]);

  // The evening of the next day, when the first lesson under the new teacher is over as well.
  const read = await at('2026-02-12T18:00:00');
  // Looks at the 09:45 lesson alone, from the day of the change on. Dates in this form sort as
  // text, so `>=` compares them correctly.
  const paidDays = async (teacherId: string) => {
    const { body } = await read('GET', `/finance/teacher-payroll/teachers/${teacherId}?month=${month}`);
    return (body as TeacherPayrollMonth).sessions
      .filter(({ date, startTime }) => date >= '2026-02-11' && startTime === '09:45')
      .map(({ date }) => date);
  };
  // Each day has one payee: the eleventh goes to the former teacher, whose lesson had ended a
  // minute before the change, and the twelfth to the new one.
  expect([await paidDays('alnoor-teacher'), await paidDays('alnoor-teacher-03')]).toEqual([
    ['2026-02-11'],
    ['2026-02-12'],
  ]);
});

test('a person can decide on a session until it is paid', async () => {
  const { teacher, write } = await treasury();
  const [session] = (await teacher()).sessions.filter(({ origin }) => origin === 'SCHEDULE');
  // Acts on the chosen session unless another id is given.
  const decide = (status: string, reason?: string, id = session!.id) =>
    write(`/finance/teacher-payroll/sessions/${id}`, { status, reason }, 'PATCH');
  const shown = async () => (await teacher()).sessions.find(({ id }) => id === session!.id);

  // A reason of blanks is no reason.
  expect((await decide('EXCLUDED', '  ')).status).toBe(400);
  await decide('EXCLUDED', 'أُلغيت');
  expect(await shown()).toMatchObject({ status: 'EXCLUDED', basis: 'MANUAL', statusReason: 'أُلغيت', amount: 0 });
  await decide('AUTO');
  // `AUTO` removes the decision, so the session must look exactly as it did before anybody touched
  // it.
  expect(await shown()).toEqual(session);
  // An extra session exists only by a person's decision, so there is nothing automatic to fall
  // back to.
  expect((await decide('AUTO', undefined, 'session-extra')).status).toBe(400);
  // The sample data has paid January, which makes its sessions final.
  const paid = (await teacher('2026-01')).sessions.find((row) => row.paid)!;
  expect((await decide('EXCLUDED', 'متأخّر', paid.id)).status).toBe(409);

  const rate = (effectiveFrom: string) => write(`${TEACHER}/rates`, { sessionRate: 20_000, effectiveFrom });
  // January has paid sessions on or after the fifteenth, so a rate from that day would contradict
  // them. From 2 February on nothing is paid yet, and the next request passes.
  expect((await rate('2026-01-15')).status).toBe(409);
  expect((await rate('2026-02-02')).status).toBe(201);
});

test('a month of staff pay goes out once, and what differs from the salary needs a reason', async () => {
  const { balance, staff, read, write } = await treasury();
  const start = await balance();
  const users = '/finance/staff-payroll/users/alnoor-secretary';
  // A payment that would be accepted as it stands; each call changes only the fields it is about.
  const pay = (fields: object) => write(`${users}/payouts`, { month, amount: 600_000, method: 'CASH', ...fields });
  // 750,000 + 600,000 + 450,000. The payouts in the sample data are for January, so February is
  // still due in full.
  expect((await staff()).totals).toMatchObject({ salaries: '1800000.00', dueCount: 3, remaining: '1800000.00' });

  // One hundredth below the salary already counts as a difference, and there is no note.
  expect((await pay({ amount: 599_999.99 })).status).toBe(400);
  // March hasn't begun on 10 February.
  expect((await pay({ month: '2026-03' })).status).toBe(409);
  const { body: payout } = await pay({ amount: 500_000, note: 'خصم' });
  // Another method doesn't make it another payment: the month is settled, even though less than
  // the salary was paid.
  expect((await pay({ method: 'CARD' })).status).toBe(409);
  expect(await balance()).toBe(start - 500_000);
  const salary = { monthlyAmount: 700_000, effectiveFrom: '2026-02-01' };
  // A salary can't start in a month that is already paid. After the reversal below, the same start
  // is accepted.
  expect((await write(`${users}/salaries`, salary)).status).toBe(409);

  await write(`/finance/staff-payroll/payouts/${payout.id}/reverse`, { reason: 'خطأ' });
  expect(await balance()).toBe(start);
  expect((await write(`${users}/salaries`, { ...salary, note: 'زيادة' })).status).toBe(201);
  // Matches the new salary, so no note is needed.
  expect((await pay({ amount: 700_000 })).status).toBe(201);
  const file = await read<StaffPayrollFile>(users);
  expect(file.currentSalary?.monthlyAmount).toBe('700000.00');
  // The latest payout comes first, and the reversed one stays on file. The slice leaves out
  // January's payouts.
  expect(file.payouts.slice(0, 2).map(({ status }) => status)).toEqual(['PAID', 'REVERSED']);
});

test('somebody with salaries on record can only be turned off', async () => {
  const { signIn } = await treasury();
  const admin = await signIn('admin@alnoor.test');
  // One is paid by the month and the other by the lesson, so both kinds of payroll record must
  // block the deletion.
  for (const name of ['archivist', 'teacher']) {
    const { status, body } = await admin.call('DELETE', `/users/alnoor-${name}/permanent`);
    expect([status, body.message]).toEqual([409, 'للحساب رواتب مسجَّلة — عطّله بدل حذفه.']);
  }
});

test("the report's net equals that of the cash box, for any range", async () => {
  const { read } = await treasury();
  // No range at all, the running month up to today, and a month that is over.
  for (const range of ['', '?from=2026-02-01&to=2026-02-10', '?from=2026-01-01&to=2026-01-31']) {
    const { net } = await read<CashSummary>(`/finance/cash-entries/summary${range}`);
    const report = await read<Required<CollectionsReport>>(`/finance/reports/collections${range}`);
    const { collected, otherIncome, teacherSalaries, staffSalaries, otherExpenses, netCash } = report;
    // The two nets must be identical, while the sum below may be off by less than 0.005, because
    // adding and subtracting fractions leaves tiny errors.
    expect(netCash).toBe(net);
    expect(collected + otherIncome - teacherSalaries - staffSalaries - otherExpenses).toBeCloseTo(net, 2);
  }
});
