/*
 * Puts a plan into force as the class schedule. The plan is first checked by its own rules and
 * against the school's present data, before anything is written, so a refusal leaves the records
 * as they were. The lessons are then matched by content, which decides what stays, goes or is
 * added. Finally, former plans that have lost their last lessons return to draft and this one is
 * marked as published.
 */
import { dayName } from '../../core/weekdays';
import { checkPublishing, coveredPlans } from '../../features/timetabling/changes';
import { inGrades } from '../../features/timetabling/feasibility';
import type { PublishResult, TimetablePlan } from '../../features/timetabling/records';
import type { LessonRecord } from '../academic/records';
import { activeYearOf } from '../academic/years';
import type { Institute } from '../institute';
import { conflict } from '../refusal';
import { removeWith } from '../removal';
import { withHttpErrors } from './withHttpErrors';
import { planOf, sectionIdsOf } from './plans';
import { lessonsElsewhere, schoolOf } from './school';

/**
 * Publishes a plan: its lessons replace all current ones of the same sections. Those that are in both stay the same
 * records, because their attendance is found by their ids.
 */
export function publish(institute: Institute, planId: string): PublishResult {
  const plan = planOf(institute, planId);
  withHttpErrors(() => checkPublishing(plan));
  checkStillTrue(institute, plan);

  const { clock, lessons, timetablePlans } = institute;
  const sectionIds = sectionIdsOf(plan);
  const current = [...sectionIds].flatMap((id) => lessons.where('sectionId', id));
  const coming = new Map(plan.entries.map((entry) => [contentOf(entry), entry]));
  // A successful delete does two things: it keeps the current lesson and takes its entry off the
  // list of those to add. A second current lesson with the same content finds no entry any more
  // and leaves.
  const leaving = current.filter((lesson) => !coming.delete(contentOf(lesson)));
  // Records that depend on the leaving lessons are dealt with while those lessons are still
  // stored. A count that isn't reported becomes 0.
  const { detachedAttendanceRecords = 0, removedAttendanceRecords = 0 } = removeWith(institute, 'lessons', leaving);
  leaving.forEach(({ id }) => lessons.remove(id));
  for (const { sectionId, subjectId, teacherId, dayOfWeek, startTime, endTime } of coming.values()) {
    lessons.add({ sectionId, subjectId, teacherId, dayOfWeek, startTime, endTime });
  }

  for (const former of coveredPlans(plan, [...timetablePlans.where('academicYearId', plan.academicYearId)])) {
    // A former plan stays published while a section that the new plan doesn't cover still has
    // lessons. If it had sections A, B and C and the new one has A and B, the lessons of C decide.
    // If nothing is left over, it becomes a draft.
    const kept = [...sectionIdsOf(former)].filter((id) => !sectionIds.has(id));
    const isStillInForce = kept.some((id) => lessons.where('sectionId', id).length > 0);
    if (!isStillInForce) timetablePlans.change(former.id, { status: 'DRAFT', publishedAt: null });
  }
  const publishedAt = clock.now().toISOString();
  // Stores the entries with the times from planOf, so they agree with the lessons in the schedule.
  timetablePlans.change(planId, { status: 'PUBLISHED', publishedAt, entries: plan.entries });
  // replacedLessons also counts the lessons that stayed: with 30 current ones, of which 28 match,
  // it is 30 and not 2.
  return {
    publishedLessons: plan.entries.length,
    replacedLessons: current.length,
    detachedAttendanceRecords,
    removedAttendanceRecords,
    publishedAt,
  };
}

/**
 * The key by which entries and lessons are compared. Ids are left out because an entry and its
 * lesson don't share one. A missing teacher becomes an empty part, so such lessons match each
 * other too.
 */
const contentOf = ({
  sectionId,
  subjectId,
  teacherId,
  dayOfWeek,
  startTime,
  endTime,
}: Omit<LessonRecord, 'id'>): string => [sectionId, subjectId, teacherId, dayOfWeek, startTime, endTime].join();

/** Throws if the school's data has changed so much since the generation that the plan no longer fits. */
function checkStillTrue(institute: Institute, plan: TimetablePlan): void {
  // Without an active year the right side is undefined, so the plan is refused then as well.
  if (plan.academicYearId !== activeYearOf(institute)?.id) throw conflict('هذه الخطة لسنة دراسية غير نشطة');
  const school = schoolOf(institute);
  const ofGrades = inGrades(
    school,
    plan.grades.map(({ id }) => id),
  );
  const sectionIds = new Set(ofGrades.sections.map(({ id }) => id));
  // schoolOf lists active accounts only, so a teacher who was deactivated since the generation is
  // refused below.
  const teacherIds = new Set(school.teachers.map(({ teacherId }) => teacherId));
  const lessonElsewhere = lessonsElsewhere(institute, school, sectionIdsOf(plan));
  for (const { sectionId, sectionName, subjectId, subjectName, teacherId, teacherName, ...slot } of plan.entries) {
    if (!sectionIds.has(sectionId)) throw conflict(`الشعبة «${sectionName}» لم تعد موجودة — أعد التوليد قبل الاعتماد`);
    if (!institute.subjects.find(subjectId)) {
      throw conflict(`المادة «${subjectName}» لم تعد موجودة — أعد التوليد قبل الاعتماد`);
    }
    // The remaining checks are all about the teacher, so a lesson without one is done here.
    if (teacherId === null) continue;
    if (!teacherIds.has(teacherId)) {
      throw conflict(`الأستاذ ${teacherName} لم يعد بين الأساتذة — أعد التوليد قبل الاعتماد`);
    }
    const isAssigned = institute.assignments
      .where('sectionId', sectionId)
      .some((assignment) => assignment.subjectId === subjectId && assignment.teacherId === teacherId);
    if (!isAssigned) {
      const what = `${subjectName} في الشعبة «${sectionName}»`;
      throw conflict(`الأستاذ ${teacherName} لم يعد يدرّس ${what} — أعد التوليد قبل الاعتماد`);
    }
    // The lookup returns the name of the other section, which the message shows.
    const busyIn = lessonElsewhere(teacherId, slot);
    if (busyIn) {
      const when = `يوم ${dayName(slot.dayOfWeek)} في وقت حصته بشعبة «${sectionName}»`;
      throw conflict(`الأستاذ ${teacherName} لديه حصة بشعبة «${busyIn}» ${when}`);
    }
  }
}
