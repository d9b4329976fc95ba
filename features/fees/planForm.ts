import type { YmdDate } from '../../core/dates';
import { isAmount, money, parseAmount } from '../../core/money';
import type { FeePlan, FeePlanBody, FeePlanChanges } from './records';

/** The option for a plan that isn't limited to one grade. */
export const ALL_GRADES = '__all__';

/** The raw text of the plan form's fields. */
export type TypedPlan = {
  name: string;
  gradeId: string;
  total: string;
  count: string;
  firstDueDate: YmdDate | '';
  interval: string;
  isActive: boolean;
};

export const typedPlanOf = (plan?: FeePlan): TypedPlan => ({
  name: plan?.name ?? '',
  gradeId: plan?.gradeId ?? ALL_GRADES,
  total: plan ? String(money(plan.totalAmount)) : '',
  count: plan ? String(plan.installmentsCount) : '',
  firstDueDate: plan?.firstDueDate.slice(0, 10) ?? '',
  interval: plan ? String(plan.intervalMonths) : '1',
  isActive: plan?.isActive ?? true,
});

const isCount = (figure: number) => Number.isInteger(figure) && figure >= 1;

/** Parses the form. Returns the values to send, the invalid fields, and the message for the first of them. */
export function readPlan({ name, gradeId, total, count, firstDueDate, interval }: TypedPlan) {
  const values = {
    name: name.trim(),
    gradeId: gradeId === ALL_GRADES ? null : gradeId,
    totalAmount: parseAmount(total),
    installmentsCount: parseAmount(count),
    firstDueDate,
    intervalMonths: parseAmount(interval),
  };
  const wrong = {
    name: !values.name,
    total: !isAmount(values.totalAmount),
    count: !isCount(values.installmentsCount),
    firstDueDate: !/^\d{4}-\d{2}-\d{2}$/.test(firstDueDate),
    interval: !isCount(values.intervalMonths),
  };
  const hints: Record<keyof typeof wrong, string> = {
    name: 'أدخل اسم الخطة.',
    total: 'المبلغ الإجمالي يجب أن يكون رقماً أكبر من صفر.',
    count: 'عدد الأقساط يجب أن يكون رقماً صحيحاً لا يقلّ عن 1.',
    firstDueDate: 'اختر تاريخ أول استحقاق.',
    interval: 'الفاصل بالأشهر يجب أن يكون 1 فأكثر.',
  };
  const firstWrong = (Object.keys(wrong) as (keyof typeof wrong)[]).find((field) => wrong[field]);
  return { values, wrong, hint: firstWrong && hints[firstWrong] };
}

export type PlanValues = ReturnType<typeof readPlan>['values'];

export const newPlanBody = ({ gradeId, ...values }: PlanValues, academicYearId: string): FeePlanBody => ({
  ...values,
  ...(gradeId && { gradeId }),
  academicYearId,
});

/**
 * Sends only changed fields: once a plan is assigned, the server refuses its amounts and dates even if they are
 * unchanged.
 */
export function planChanges(plan: FeePlan, values: PlanValues, isActive: boolean): FeePlanChanges {
  const now = { ...values, isActive };
  const before: typeof now = {
    name: plan.name,
    gradeId: plan.gradeId ?? null,
    totalAmount: money(plan.totalAmount),
    installmentsCount: plan.installmentsCount,
    firstDueDate: plan.firstDueDate.slice(0, 10),
    intervalMonths: plan.intervalMonths,
    isActive: plan.isActive,
  };
  const fields = Object.keys(now) as (keyof typeof now)[];
  const changed = fields.filter((field) => now[field] !== before[field]);
  return Object.fromEntries(changed.map((field) => [field, now[field]]));
}
