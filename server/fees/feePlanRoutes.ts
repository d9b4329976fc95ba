/*
 * Serves the fee plans to treasurers: listing those of the active year, reading, adding, changing
 * and deleting one. Each write first runs its checks, then touches the records, then leaves an
 * audit entry, so a refused request changes nothing. Once a student has been given a plan, its
 * terms are locked and it can't be deleted, though its name, grade and active state can still
 * change. Amounts are numbers in the records and decimal text in the answers.
 */
import { z } from 'zod';
import type { FeePlan } from '../../features/fees/records';
import { activeYearOf } from '../academic/years';
import type { Api } from '../api';
import { audit } from '../audit';
import { amount, decimal, treasurers } from '../cashBox/amounts';
import type { Institute } from '../institute';
import { pageOf, pageQuery } from '../paging';
import { dateText, nameText } from '../parse';
import { conflict } from '../refusal';
import { splitOf } from './assigning';
import type { FeePlanRecord } from './records';

/**
 * In a query every value is text, so stringbool is needed to read "false" as false; plain coercion
 * would make it true.
 */
const listQuery = pageQuery.extend({
  gradeId: z.string().optional(),
  isActive: z.stringbool().optional(),
});
const count = z.number().int().min(1);
const planBody = z.object({
  name: nameText('اسم الخطة مطلوب'),
  gradeId: z.string().nullish(),
  totalAmount: amount,
  installmentsCount: count,
  firstDueDate: dateText('تاريخ أول استحقاق غير صالح'),
  intervalMonths: count,
});
const newPlanBody = planBody.extend({ academicYearId: z.string() });
/**
 * The school year isn't among the fields, so a plan can't move to another year; zod drops a key it
 * doesn't know.
 */
const changesBody = planBody.partial().extend({ isActive: z.boolean().optional() });

const MODULE = 'خطط الرسوم';

/** These can't change once a plan is assigned, because the students' instalments were made from them. */
const LOCKED = ['totalAmount', 'installmentsCount', 'firstDueDate', 'intervalMonths'] as const;

export function feePlanRoutes(api: Api): void {
  api.get('/finance/fee-plans', { for: treasurers, query: listQuery }, ({ institute }, { query }) => {
    // The isActive filter compares with undefined because false is a real choice: it asks for the
    // inactive plans.
    const plans = institute.feePlans
      .where('academicYearId', activeYearOf(institute)?.id ?? '')
      .filter(({ gradeId }) => !query.gradeId || gradeId === query.gradeId)
      .filter(({ isActive }) => query.isActive === undefined || isActive === query.isActive)
      .toReversed();
    return pageOf(plans, query, (plan) => feePlan(institute, plan));
  });

  api.get('/finance/fee-plans/:id', { for: treasurers }, ({ institute }, { id }) =>
    feePlan(institute, institute.feePlans.get(id)),
  );

  api.post('/finance/fee-plans', { for: treasurers, body: newPlanBody }, (caller, { body }) => {
    const { feePlans, grades, years } = caller.institute;
    // The lookups and splitOf are called for what they refuse, and their results aren't used. A
    // total of 0.05 over 10 instalments stops here, since it has only 5 hundredths to share out.
    years.get(body.academicYearId);
    if (body.gradeId) grades.get(body.gradeId);
    splitOf(body.totalAmount, body);
    const added = feePlans.add({ ...body, gradeId: body.gradeId ?? null, isActive: true });
    audit(caller, MODULE, 'إضافة', { after: added });
    return feePlan(caller.institute, added);
  });

  api.patch('/finance/fee-plans/:id', { for: treasurers, body: changesBody }, (caller, { id, body }) => {
    const { feePlans, studentFeePlans, grades } = caller.institute;
    const before = feePlans.get(id);
    if (body.gradeId) grades.get(body.gradeId);
    // Fields left out of the body keep their old values here, so a form that sends an unchanged
    // total back doesn't trip the lock. Only a value that really differs does.
    const changed = { ...before, ...body };
    const isLocked = studentFeePlans.where('feePlanId', id).length > 0;
    if (isLocked && LOCKED.some((field) => changed[field] !== before[field]))
      throw conflict('الخطة مُسنَدة لطلاب — لا يمكن تعديل مبلغها أو أقساطها أو مواعيدها');
    // The merged terms are checked, not just the body: a new number of instalments alone can make
    // the old total impossible to split.
    splitOf(changed.totalAmount, changed);
    const after = feePlans.change(id, body);
    audit(caller, MODULE, 'تعديل', { before, after });
    return feePlan(caller.institute, after);
  });

  api.delete('/finance/fee-plans/:id', { for: treasurers }, (caller, { id }) => {
    const { feePlans, studentFeePlans } = caller.institute;
    const removed = feePlans.get(id);
    if (studentFeePlans.where('feePlanId', id).length > 0) throw conflict('الخطة مُسنَدة لطلاب — عطّلها بدل حذفها');
    feePlans.remove(id);
    audit(caller, MODULE, 'حذف', { before: removed });
  });
}

/**
 * The total must come after the spread, or the plain number from the record would replace the
 * decimal text.
 */
const feePlan = ({ grades }: Institute, plan: FeePlanRecord): FeePlan => ({
  ...plan,
  grade: plan.gradeId ? { name: grades.get(plan.gradeId).name } : null,
  totalAmount: decimal(plan.totalAmount),
});
