/** @jest-environment node */
import { severityOf } from '../../features/fees/arrears';
import type { ArrearsRow, BulkAssignResult, Installment, StudentBalancesPage } from '../../features/fees/records';
import { previewSchedule } from '../../features/fees/schedule';
import { testServer } from '../testing/people';

/**
 * The text has no offset, so this is ten o'clock in the local zone of whatever machine runs the
 * tests.
 */
const now = new Date('2026-02-10T10:00:00');

async function treasury() {
  const server = await testServer({ now });
  const { call } = await server.signIn('accountant@alnoor.test');
  const read = async <Answer>(path: string) => (await call('GET', path)).body as Answer;
  return {
    ...server,
    call,
    read,
    installments: (studentId: string) => read<Installment[]>(`/finance/students/${studentId}/installments`),
    /** What changes with each payment. */
    figures: async (studentId: string) => {
      // The three figures come from separate reports, so comparing them shows whether the reports
      // agree after a payment. "late" is undefined when the student has no row in the arrears.
      const { totalRemaining } = await read<{ totalRemaining: string }>(`/finance/students/${studentId}/summary`);
      const arrears = await read<{ studentId: string; remaining: number }[]>('/finance/reports/arrears');
      const { balance } = await read<{ balance: number }>('/finance/cash-entries/summary');
      return { totalRemaining, late: arrears.find((row) => row.studentId === studentId)?.remaining, balance };
    },
  };
}

// The last two columns are the expected statuses for the whole school's pages and for one
// student's pages. A family role gets 200 only for its own student, and staff who aren't
// treasurers get 403 for both.
test.each([
  ['secretary', 'student-1', 403, 403],
  ['teacher', 'student-1', 403, 403],
  ['student', 'student-1', 403, 200],
  ['student', 'student-2', 403, 403],
  ['guardian', 'student-2', 403, 200],
  ['guardian2', 'student-2', 403, 403],
  ['accountant', 'student-2', 200, 200],
])('%s, asking for %s, sees the whole school: %i, that student: %i', async (name, studentId, school, student) => {
  const { signIn } = await testServer();
  const { call } = await signIn(`${name}@alnoor.test`);
  const status = (paths: string[]) => Promise.all(paths.map(async (path) => (await call('GET', path)).status));
  const ofSchool = ['students', 'payments', 'reports/arrears', 'fee-plans', 'cash-entries/summary'];
  // A set keeps one copy of each status, so equality with a set of one means that every path
  // answered alike. A single page with another status would add a second member and fail the test.
  expect(new Set(await status(ofSchool.map((path) => `/finance/${path}`)))).toEqual(new Set([school]));
  const ofStudent = ['summary', 'installments', 'fee-plans'].map((path) => `/finance/students/${studentId}/${path}`);
  expect(new Set(await status([...ofStudent, `/finance/payments?studentId=${studentId}`]))).toEqual(new Set([student]));
});

test('a student gets the very instalments that the app shows beforehand', async () => {
  const { call, installments } = await treasury();
  // The terms are awkward on purpose: the 31st doesn't exist in every month that follows, and the
  // overridden total of 700.55 doesn't divide by 6. It is 70055 hundredths, and 6 × 11675 leaves 5
  // over, so both sides must treat the dates and the remainder in the same way.
  const plan = {
    name: 'رسوم النقل',
    totalAmount: 1000,
    installmentsCount: 6,
    firstDueDate: '2026-08-31',
    intervalMonths: 1,
    academicYearId: 'alnoor-year-current',
  };
  const { body } = await call('POST', '/finance/fee-plans', plan);
  await call('POST', '/finance/students/student-5/fee-plans', { feePlanId: body.id, overrideTotalAmount: 700.55 });
  const made = (await installments('student-5')).map(({ sequence, amount, dueDate }) => ({
    sequence,
    amount: Number(amount),
    dueDate,
  }));
  expect(made).toEqual(previewSchedule(700.55, plan));

  // The plan is assigned by now, so its terms are locked. Changing the total to 900 is refused,
  // while sending the same 1000 with a new name passes, as does an empty change. Being inactive
  // doesn't make the plan deletable, because the student still has it.
  const edit = (changes: object) => call('PATCH', `/finance/fee-plans/${body.id}`, changes);
  expect((await edit({ totalAmount: 900 })).status).toBe(409);
  expect((await edit({ name: 'رسوم الحافلة', totalAmount: 1000, isActive: false })).status).toBe(200);
  expect((await edit({})).status).toBe(200);
  expect((await call('DELETE', `/finance/fee-plans/${body.id}`)).status).toBe(409);
});

// Each row breaks one limit by a little: 5 hundredths can't give 10 instalments one each, 121 is
// one above the maximum, and 10.005 has a third decimal.
test.each([
  [{ totalAmount: 0.05, installmentsCount: 10 }, 'لا يمكن تقسيم هذا المبلغ على عدد الأقساط'],
  [{ installmentsCount: 121 }, 'عدد الأقساط لا يتجاوز 120'],
  [{ totalAmount: 10.005 }, 'المبلغ لا يقبل أكثر من منزلتين عشريتين'],
])('a plan with %j is refused', async (terms, message) => {
  const { call } = await treasury();
  const plan = { name: 'خطة', totalAmount: 1000, installmentsCount: 3, firstDueDate: '2026-08-31', intervalMonths: 1 };
  const refused = await call('POST', '/finance/fee-plans', {
    ...plan,
    academicYearId: 'alnoor-year-current',
    ...terms,
  });
  // The message of a 400 is a list, so exactly one complaint is expected, not just this one among
  // others.
  expect([refused.status, refused.body.message]).toEqual([400, [message]]);
});

test('a payment and its reversal move instalment, arrears, balance and cash box', async () => {
  const { call, figures, installments } = await treasury();
  const before = await figures('student-3');
  expect(before).toMatchObject({ totalRemaining: '900000.00', late: 300_000 });

  const [first] = await installments('student-3');
  const pay = (amount: number) =>
    call('POST', `/finance/installments/${first!.id}/payments`, { amount, method: 'CASH' });
  // One hundredth more than the instalment is refused. The figures below also show that nothing of
  // it was kept: 900000 − 100000.50 leaves 799999.50, and 300000 − 100000.50 leaves 199999.50
  // late.
  expect((await pay(300_000.01)).status).toBe(409);
  const { body: payment } = await pay(100_000.5);
  expect(payment.receiptNumber).toMatch(/^2026-\d{5}$/);
  expect(await figures('student-3')).toEqual({
    totalRemaining: '799999.50',
    late: 199_999.5,
    balance: before.balance + 100_000.5,
  });
  expect((await installments('student-3'))[0]).toMatchObject({ status: 'PARTIAL', paidAmount: '100000.50' });

  // A blank reason is refused and must leave the payment untouched, or the real reversal after it
  // would fail. The second real one gets 409, since undoing a payment twice would take its money
  // out of the cash box twice.
  const reverse = (reason: string) => call('POST', `/finance/payments/${payment.id}/reverse`, { reason });
  expect((await reverse('  ')).status).toBe(400);
  expect((await reverse('خطأ')).body.installment.studentFeePlan.studentId).toBe('student-3');
  expect((await reverse('مرّة ثانية')).status).toBe(409);
  // All three figures must be back exactly where they began, the cash balance included.
  expect(await figures('student-3')).toEqual(before);
  expect((await installments('student-3'))[0]).toMatchObject({ status: 'PENDING', paidAmount: '0.00' });
});

test('a payment that a browser repeats by itself is taken once', async () => {
  const { call, installments } = await treasury();
  const [first] = await installments('student-3');
  const pay = () => call('POST', `/finance/installments/${first!.id}/payments`, { amount: 1000, method: 'CASH' });
  // Both requests are sent before either is answered. They must return the same payment, and the
  // instalment must show 1000 rather than 2000.
  const [one, two] = await Promise.all([pay(), pay()]);
  expect(two!.body).toEqual(one!.body);
  expect((await installments('student-3'))[0]!.paidAmount).toBe('1000.00');

  // The clock is put 1001 ms ahead, so the same request now counts as a new payment and the
  // instalment reaches 2000. The spy has to be restored, or the frozen time would leak into what
  // runs afterwards.
  const later = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 1001);
  await pay();
  later.mockRestore();
  expect((await installments('student-3'))[0]!.paidAmount).toBe('2000.00');
});

test("assigning a plan to a grade skips students who can't get it, each with the first reason", async () => {
  const { call, read, installments, app } = await treasury();
  const general = { feePlanId: 'fee-plan-general' };
  const assignTo = async (scope: object, feePlanId = general.feePlanId): Promise<BulkAssignResult> =>
    (await call('POST', '/finance/student-fee-plans/bulk', { feePlanId, ...scope })).body;

  // The record is changed directly to get one inactive student. The seven requested are then 2
  // assigned, 1 not active and 4 with a plan of their own; the two assigned owe 1,200,000 each in
  // 4 instalments, which gives 2,400,000 and 8.
  app.state.institutes.byCode('alnoor')!.students.change('student-6', { status: 'INACTIVE' });
  // كريم, جنى, آدم and تالا have a plan of their own; عمر and حلا have none.
  expect(await assignTo({ gradeId: 'grade-ninth' })).toMatchObject({
    requested: 7,
    assigned: 2,
    skippedNotActive: 1,
    skippedHasSpecificPlan: 4,
    totalAmountAssigned: 2_400_000,
    installmentsCreated: 8,
    replacedPlans: 0,
  });
  // Another amount doesn't make it a new assignment: the two who got the plan just before are
  // skipped and keep their old total.
  expect(await assignTo({ gradeId: 'grade-ninth', overrideTotalAmount: 500 })).toMatchObject({
    assigned: 0,
    skippedAlreadyAssigned: 2,
  });

  // The only payment of آدم was reversed: his plan is replaced, but its instalments stay because of the receipt.
  const named = { studentIds: ['student-1', 'student-3', 'last-student-1', 'nobody'] };
  // The four add up again: one assigned, one skipped for payments and two not found.
  expect(await assignTo(named)).toMatchObject({
    requested: 4,
    assignedStudentIds: ['student-3'],
    skippedHasPayments: 1,
    replacedPlans: 1,
    notFound: ['last-student-1', 'nobody'],
  });
  // Three cancelled instalments of the old plan stay beside four pending ones of the new plan. The
  // statuses are sorted first so that the order of the records doesn't matter.
  const states = (await installments('student-3')).map(({ status }) => status).toSorted();
  expect(states).toEqual([...Array(3).fill('CANCELLED'), ...Array(4).fill('PENDING')]);
  // The old plan is gone from the list, and its cancelled instalments don't count in what is due,
  // which is the new total alone.
  expect(await read('/finance/students/student-3/fee-plans')).toHaveLength(1);
  expect(await read('/finance/students/student-3/summary')).toMatchObject({ totalDue: '1200000.00' });

  // A request names either a grade or students; giving both is refused.
  const both = await call('POST', '/finance/student-fee-plans/bulk', { ...general, ...named, gradeId: 'grade-ninth' });
  expect(both.status).toBe(400);
});

test('balances are counted within the search, and added up over the whole school', async () => {
  const { read } = await treasury();
  const all = await read<StudentBalancesPage>('/finance/students?limit=5');
  // The counts cover all nine students although the page holds five, and the four statuses add up
  // to ALL: 2 + 2 + 4 + 1.
  expect(all.counts).toEqual({ ALL: 9, OVERDUE: 2, OWING: 2, NO_PLAN: 4, PAID_UP: 1 });
  // Overdue students come first. The third place only has to be filled, whatever its status.
  expect(all.data.map(({ status }) => status).slice(0, 3)).toEqual(['OVERDUE', 'OVERDUE', expect.anything()]);
  // Four students still owe something, the two overdue and the two owing, but only the first two
  // add to the overdue sum.
  expect(all.totals).toEqual({ remaining: 780_000 + 600_000 + 900_000 + 800_000, overdue: 180_000 + 300_000 });

  const search = encodeURIComponent('الحموي كريم');
  const found = await read<StudentBalancesPage>(`/finance/students?search=${search}&status=OVERDUE`);
  // The search narrows the rows and the counts to one student, while the totals stay those of the
  // whole school.
  expect([found.total, found.counts.ALL, found.totals]).toEqual([1, 1, all.totals]);
  expect(found.data[0]!.nextInstallment).toMatchObject({ sequence: 1, overdue: true, remaining: '180000.00' });
});

test("last year's paid fees don't stand for a plan of this year", async () => {
  const { signIn } = await testServer({ now });
  const { call } = await signIn('admin@alnoor.test');
  const year = { name: '2026-2027', startDate: '2026-09-01', endDate: '2027-06-30' };
  const { id: academicYearId } = (await call('POST', '/academic-years', year)).body;
  const section = { name: 'أ', gradeId: 'grade-ninth', academicYearId, capacity: 30 };
  const { id: toSectionId } = (await call('POST', '/sections', section)).body;
  // The new year must be active before the students move, because a balance's status is judged
  // against the active year.
  await call('PATCH', `/academic-years/${academicYearId}/activate`);
  // تالا has paid everything, and جنى the first instalment.
  for (const id of ['student-4', 'student-2']) await call('POST', `/students/${id}/transfer`, { toSectionId });
  const { data } = (await call('GET', '/finance/students')).body as StudentBalancesPage;
  const statusOf = (id: string) => data.find(({ studentId }) => studentId === id)?.status;
  // Having paid everything last year doesn't read as paid up now: there is no plan yet. Unpaid
  // instalments do follow the student. Jest turns the text into a regular expression, so either
  // status passes.
  expect([statusOf('student-4'), statusOf('student-2')]).toEqual(['NO_PLAN', expect.stringMatching('OWING|OVERDUE')]);
});

test("a student with payments can't be deleted, nor can their grade", async () => {
  const { signIn } = await testServer();
  const { call } = await signIn('admin@alnoor.test');
  const remove = async (id: string) => (await call('POST', '/users/bulk-delete', { ids: [id] })).body;
  // This student's only payment was reversed, and it still blocks the deletion.
  expect((await remove('alnoor-student-3')).failed).toEqual([
    { reason: 'على الطالب دفعات مسجَّلة — عطّل حسابه بدل حذفه.' },
  ]);
  expect((await remove('alnoor-student-7')).succeededCount).toBe(1);
  // The deleted student's plan and instalments went too, so they no longer count among those who
  // owe.
  expect((await call('GET', '/finance/students')).body.counts.OWING).toBe(1);
  expect((await call('DELETE', '/grades/grade-ninth')).status).toBe(409);
});

test('the large school has every balance, every degree of lateness and hundreds of receipts, whatever the day', async () => {
  // The sample counts its due dates and payments back from the clock's day, so the spread has to
  // hold at a month's end as well as early in a month.
  for (const day of ['2026-03-31', '2026-09-02']) {
    const { signIn } = await testServer({ now: new Date(`${day}T09:00`) });
    const { call } = await signIn('accountant@manara.test');
    const { counts } = (await call('GET', '/finance/students')).body as StudentBalancesPage;
    expect(Object.values(counts).every((count) => count > 20)).toBe(true);
    const arrears = (await call('GET', '/finance/reports/arrears')).body as ArrearsRow[];
    // Each row's days are turned into a severity, and a set of three shows that every degree
    // occurs.
    expect(new Set(arrears.map(({ daysOverdue }) => severityOf(daysOverdue))).size).toBe(3);
    expect((await call('GET', '/finance/payments')).body.total).toBeGreaterThan(300);
  }
});
