/*
 * Lets treasurers assign fee plans to one student or to many, remove an assignment and switch its
 * reminders. The single route answers an obstacle with a conflict, while the bulk route skips that
 * student and reports the reason. Both need an active plan, ask `obstacleTo` before they call
 * `assign`, and write to the audit log only once the change is made.
 */
import { z } from 'zod';
import type { BulkAssignResult } from '../../features/fees/records';
import type { Api } from '../api';
import { audit } from '../audit';
import { amount, sumOf, treasurers } from '../cashBox/amounts';
import type { Institute } from '../institute';
import { conflict, invalid } from '../refusal';
import type { StudentRecord } from '../students/records';
import { assign, hasPayments, type Obstacle, obstacleTo, removePlan } from './assigning';
import type { AssignmentLevel, FeePlanRecord } from './records';

const assignBody = z.object({ feePlanId: z.string(), overrideTotalAmount: amount.optional() });
/**
 * All three are optional here. `scopeOf` enforces that exactly one of them is given.
 */
const bulkBody = assignBody.extend({
  studentIds: z.array(z.string()).min(1).max(500).optional(),
  sectionId: z.string().optional(),
  gradeId: z.string().optional(),
});

const MODULE = 'إسناد الرسوم';

/**
 * Typed by `Obstacle`, so a new obstacle doesn't compile until it has a message.
 */
const REFUSALS: Record<Obstacle, string> = {
  NOT_ACTIVE: 'حساب الطالب غير نشط',
  ALREADY_ASSIGNED: 'الخطة مُسنَدة لهذا الطالب من قبل',
  HAS_SPECIFIC_PLAN: 'على الطالب خطة أخصّ',
  HAS_PAYMENTS: 'على خطة الطالب الحالية دفعات — ألغِ الدفعات أولاً',
};

export function assignmentRoutes(api: Api): void {
  api.post('/finance/students/:id/fee-plans', { for: treasurers, body: assignBody }, (caller, { id, body }) => {
    const { institute } = caller;
    const plan = activePlan(institute, body.feePlanId);
    const student = institute.students.get(id);
    // `obstacleTo` doesn't compare the years, so it has to be done here. The bulk route does it in
    // `scopeOf`.
    if (student.academicYearId !== plan.academicYearId) throw conflict('الطالب ليس من طلاب سنة هذه الخطة');
    // At this level `HAS_SPECIFIC_PLAN` can't occur, because no rank is above that of `STUDENT`.
    const obstacle = obstacleTo(institute, plan, student, 'STUDENT');
    if (obstacle) throw conflict(REFUSALS[obstacle]);
    const { assigned } = assign(institute, {
      plan,
      studentId: id,
      level: 'STUDENT',
      ownTotal: body.overrideTotalAmount,
    });
    audit(caller, MODULE, 'إسناد', { after: { student: student.fullName, plan: plan.name, ...body } });
    return assigned;
  });

  api.post('/finance/student-fee-plans/bulk', { for: treasurers, body: bulkBody }, (caller, { body }) => {
    const plan = activePlan(caller.institute, body.feePlanId);
    const result = assignAll(caller.institute, plan, scopeOf(caller.institute, plan, body), body.overrideTotalAmount);
    audit(caller, MODULE, 'إسناد جماعي', { after: { plan: plan.name, ...body }, details: result });
    return result;
  });

  api.delete('/finance/student-fee-plans/:id', { for: treasurers }, (caller, { id }) => {
    const { institute } = caller;
    const assignment = institute.studentFeePlans.get(id);
    // Only completed payments prevent the removal. If all were reversed, `removePlan` keeps the
    // assignment with its instalments cancelled.
    if (hasPayments(institute, assignment)) throw conflict('على الخطة دفعات — ألغِ الدفعات أولاً');
    removePlan(institute, assignment);
    audit(caller, MODULE, 'إلغاء', { before: assignment });
  });

  api.patch(
    '/finance/student-fee-plans/:id/reminders',
    { for: treasurers, body: z.object({ enabled: z.boolean() }) },
    (caller, { id, body }) => {
      const after = caller.institute.studentFeePlans.change(id, { remindersEnabled: body.enabled });
      audit(caller, MODULE, 'تعديل التذكيرات', { after });
      return after;
    },
  );
}

/**
 * Guards new assignments only: existing ones can still be removed or changed after their plan is
 * deactivated.
 */
function activePlan({ feePlans }: Institute, id: string): FeePlanRecord {
  const plan = feePlans.get(id);
  if (!plan.isActive) throw conflict('الخطة غير مفعّلة');
  return plan;
}

type Scope = { level: AssignmentLevel; students: readonly StudentRecord[]; notFound: string[] };

/** The students that the request names in one of three ways. A plan is only for students of its own year. */
function scopeOf(
  { students, sections, grades }: Institute,
  plan: FeePlanRecord,
  body: z.output<typeof bulkBody>,
): Scope {
  const { studentIds, sectionId, gradeId } = body;
  // Counts the values that are present, so naming both a section and a grade is refused just like
  // naming none.
  if ([studentIds, sectionId, gradeId].filter(Boolean).length !== 1)
    throw invalid('حدّد الطلاب أو الشعبة أو الصف، واحداً منها فقط');
  // Also accepts undefined, which is what an unknown id yields, and treats it as not of the year.
  const isOfYear = (student?: StudentRecord): student is StudentRecord =>
    student?.academicYearId === plan.academicYearId;
  if (studentIds) {
    // Without this, a repeated id would be assigned once and then reported as `ALREADY_ASSIGNED`.
    const ids = [...new Set(studentIds)];
    // A student of another year ends up in `notFound` just like an unknown id.
    return {
      level: 'STUDENT',
      students: ids.map((id) => students.find(id)).filter(isOfYear),
      notFound: ids.filter((id) => !isOfYear(students.find(id))),
    };
  }
  // The assertion on `gradeId` holds because exactly one of the three was given and the other two
  // are ruled out by now.
  const [level, members] = sectionId
    ? (['SECTION', students.where('sectionId', sections.get(sectionId).id)] as const)
    : (['GRADE', students.where('gradeId', grades.get(gradeId!).id)] as const);
  // Members from another year are left out without being reported, since nobody asked for them by
  // id.
  return { level, students: members.filter(isOfYear), notFound: [] };
}

function assignAll(
  institute: Institute,
  plan: FeePlanRecord,
  { level, students, notFound }: Scope,
  ownTotal?: number,
): BulkAssignResult {
  const skipped: { studentId: string; reason: Obstacle }[] = [];
  const done: ReturnType<typeof assign>[] = [];
  // The total and the terms are the same for all students, so a total that can't be split already
  // throws at the first `assign`, before any plan is replaced.
  for (const student of students) {
    const reason = obstacleTo(institute, plan, student, level);
    if (reason) skipped.push({ studentId: student.id, reason });
    else done.push(assign(institute, { plan, studentId: student.id, level, ownTotal }));
  }
  const skippedFor = (wanted: Obstacle) => skipped.filter(({ reason }) => reason === wanted).length;
  const schedules = done.flatMap(({ schedule }) => schedule);
  // `requested` equals assigned, skipped and not found together: of 10 ids with 1 unknown and 2
  // skipped, 7 are assigned. The last two figures cover new instalments only, so 7 students with 4
  // instalments each make 28.
  return {
    feePlanId: plan.id,
    requested: students.length + notFound.length,
    assigned: done.length,
    assignedStudentIds: done.map(({ assigned }) => assigned.studentId),
    skipped,
    skippedNotActive: skippedFor('NOT_ACTIVE'),
    skippedAlreadyAssigned: skippedFor('ALREADY_ASSIGNED'),
    skippedHasSpecificPlan: skippedFor('HAS_SPECIFIC_PLAN'),
    skippedHasPayments: skippedFor('HAS_PAYMENTS'),
    replacedPlans: done.filter(({ replaced }) => replaced).length,
    notFound,
    totalAmountAssigned: sumOf(schedules.map(({ amount }) => amount)),
    installmentsCreated: schedules.length,
  };
}
