/*
 * Holds the rules for giving a student a fee plan and taking it away. `obstacleTo` decides whether
 * a plan may be assigned, and `assign` then splits the total, removes the plan it replaces and
 * stores the new one with its instalments. `assign` and `removePlan` don't check for obstacles or
 * completed payments themselves, so callers must do it first.
 */
import { previewSchedule } from '../../features/fees/schedule';
import type { Institute } from '../institute';
import { SCHOOL_YEARS } from '../parse';
import { invalid } from '../refusal';
import type { StudentRecord } from '../students/records';
import type { AssignmentLevel, FeePlanRecord, StudentFeePlanRecord } from './records';

const MOST_INSTALLMENTS = 120;

type Terms = Pick<FeePlanRecord, 'installmentsCount' | 'firstDueDate' | 'intervalMonths'>;

/** Splits the total into instalments. Throws if one of them would be 0. */
export function splitOf(total: number, terms: Terms) {
  // Checked before the schedule is built, so that an excessive count never reaches
  // `previewSchedule`.
  if (terms.installmentsCount > MOST_INSTALLMENTS) throw invalid(`عدد الأقساط لا يتجاوز ${MOST_INSTALLMENTS}`);
  const schedule = previewSchedule(total, terms);
  // An empty schedule needs its own test, since `some` is false for an empty array.
  if (schedule.length === 0 || schedule.some(({ amount }) => amount <= 0))
    throw invalid('لا يمكن تقسيم هذا المبلغ على عدد الأقساط');
  // Tests each date, because a long interval can carry the later ones far beyond a valid first
  // date.
  if (!schedule.every(({ dueDate }) => SCHOOL_YEARS.test(dueDate))) throw invalid('موعد آخر قسط بعيد جداً');
  return schedule;
}

/** The plan that the student has in that school year. */
export const presentPlan = ({ studentFeePlans, feePlans }: Institute, studentId: string, academicYearId: string) =>
  studentFeePlans
    .where('studentId', studentId)
    .find(({ isCurrent, feePlanId }) => isCurrent && feePlans.get(feePlanId).academicYearId === academicYearId);

/**
 * Includes payments of any status, also reversed ones.
 */
const paymentsOn = ({ installments, payments }: Institute, { id }: StudentFeePlanRecord) =>
  installments.where('studentFeePlanId', id).flatMap((installment) => payments.where('installmentId', installment.id));

export const hasPayments = (institute: Institute, assignment: StudentFeePlanRecord) =>
  paymentsOn(institute, assignment).some(({ status }) => status === 'COMPLETED');

export type Obstacle = 'NOT_ACTIVE' | 'ALREADY_ASSIGNED' | 'HAS_SPECIFIC_PLAN' | 'HAS_PAYMENTS';

/**
 * A higher rank is more specific. A grade's plan (1) can't replace a section's (2), but plans of
 * equal rank can replace each other.
 */
const RANKS: Record<AssignmentLevel, number> = { GRADE: 1, SECTION: 2, STUDENT: 3 };

/** The first reason why the plan can't be assigned to the student at this level. */
export function obstacleTo(
  institute: Institute,
  plan: FeePlanRecord,
  student: StudentRecord,
  level: AssignmentLevel,
): Obstacle | undefined {
  const present = presentPlan(institute, student.id, plan.academicYearId);
  if (student.status !== 'ACTIVE') return 'NOT_ACTIVE';
  if (!present) return undefined;
  if (present.feePlanId === plan.id) return 'ALREADY_ASSIGNED';
  if (RANKS[present.level] > RANKS[level]) return 'HAS_SPECIFIC_PLAN';
  return hasPayments(institute, present) ? 'HAS_PAYMENTS' : undefined;
}

type Assignment = { id?: string; plan: FeePlanRecord; studentId: string; level: AssignmentLevel; ownTotal?: number };

/** Assigns the plan to the student and creates the instalments. Replaces the student's current plan. */
export function assign(institute: Institute, { id, plan, studentId, level, ownTotal }: Assignment) {
  // Comes first because it can throw: the student's present plan is then still untouched.
  const schedule = splitOf(ownTotal ?? plan.totalAmount, plan);
  const replaced = presentPlan(institute, studentId, plan.academicYearId);
  // Removed before the new one is added, so that `presentPlan` finds at most one current plan for
  // the year.
  if (replaced) removePlan(institute, replaced);
  const assigned = institute.studentFeePlans.add({
    id,
    studentId,
    feePlanId: plan.id,
    level,
    overrideTotalAmount: ownTotal ?? null,
    remindersEnabled: true,
    isCurrent: true,
  });
  for (const installment of schedule) {
    // The id joins the assignment's id and the sequence: the second instalment of `a` is `a-2`.
    institute.installments.add({
      ...installment,
      id: `${assigned.id}-${installment.sequence}`,
      studentId,
      studentFeePlanId: assigned.id,
      paidAmount: 0,
      status: 'PENDING',
    });
  }
  return { assigned, schedule, replaced };
}

/** Removes a plan from its student. If it has payments, all of them reversed, it stays as a record. */
export function removePlan(institute: Institute, assignment: StudentFeePlanRecord): void {
  const { installments, studentFeePlans } = institute;
  // Counts reversed payments too, unlike `hasPayments`. They still refer to these instalments,
  // which therefore can't be removed.
  if (paymentsOn(institute, assignment).length > 0) {
    for (const { id } of installments.where('studentFeePlanId', assignment.id)) {
      installments.change(id, { status: 'CANCELLED' });
    }
    // From here on `presentPlan` passes over it, so another plan can be assigned for that year.
    studentFeePlans.change(assignment.id, { isCurrent: false });
  } else {
    installments.removeWhere(({ studentFeePlanId }) => studentFeePlanId === assignment.id);
    studentFeePlans.remove(assignment.id);
  }
}
