/*
 * Tests the plan form from stored plan to request. A stored plan is turned into typed text,
 * readPlan parses and checks it, and the values become either the changes to that plan or the body
 * of a new one. The cases start from the same typed plan and override just the fields they are
 * about.
 */
import { ALL_GRADES, newPlanBody, planChanges, readPlan, typedPlanOf } from './planForm';
import type { FeePlan } from './records';

const plan: FeePlan = {
  id: 'plan',
  name: 'رسوم التاسع',
  gradeId: 'ninth',
  grade: { name: 'التاسع' },
  academicYearId: 'year',
  totalAmount: '1500.00',
  installmentsCount: 3,
  firstDueDate: '2026-09-01T00:00:00.000Z',
  intervalMonths: 1,
  isActive: true,
};
const typed = typedPlanOf(plan);

test.each([
  [{}, undefined],
  [{ name: '  ' }, 'أدخل اسم الخطة.'],
  [{ total: '12.5.1' }, 'المبلغ الإجمالي يجب أن يكون رقماً أكبر من صفر.'],
  [{ total: '٥٠٠' }, 'المبلغ الإجمالي يجب أن يكون رقماً أكبر من صفر.'],
  // Must not be read as 45.
  [{ count: '4.5' }, 'عدد الأقساط يجب أن يكون رقماً صحيحاً لا يقلّ عن 1.'],
  [{ firstDueDate: '' }, 'اختر تاريخ أول استحقاق.'],
  [{ interval: '1.5' }, 'الفاصل بالأشهر يجب أن يكون 1 فأكثر.'],
  [{ total: '0', interval: '' }, 'المبلغ الإجمالي يجب أن يكون رقماً أكبر من صفر.'],
])('a plan form with %j shows the hint %p', (changed, hint) => {
  // In the last case both total and interval are wrong. The total's hint wins because readPlan
  // reports the first wrong field in the order of its object.
  expect(readPlan({ ...typed, ...changed }).hint).toBe(hint);
});

test.each([
  [{}, {}],
  [{ total: '1,500.0', name: ' رسوم التاسع ' }, {}],
  [{ gradeId: ALL_GRADES }, { gradeId: null }],
  [
    { total: '1,500.50', isActive: false },
    { totalAmount: 1500.5, isActive: false },
  ],
  [{ firstDueDate: '2026-09-02' }, { firstDueDate: '2026-09-02' }],
])('editing a plan to %j sends only %j', (changed, sent) => {
  const edited = { ...typed, ...changed };
  // Values are compared after parsing, so '1,500.0' equals the stored '1500.00' and a name with
  // outer spaces equals the trimmed one: neither is sent.
  expect(planChanges(plan, readPlan(edited).values, edited.isActive)).toEqual(sent);
});

test('a new plan for all grades is sent without a grade', () => {
  const { values } = readPlan({ ...typed, gradeId: ALL_GRADES });
  expect(newPlanBody(values, 'year')).toEqual({
    name: 'رسوم التاسع',
    totalAmount: 1500,
    installmentsCount: 3,
    firstDueDate: '2026-09-01',
    intervalMonths: 1,
    academicYearId: 'year',
  });
});
