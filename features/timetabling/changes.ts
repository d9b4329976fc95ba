/*
 * Enforces the rules for changing a timetable. The checks work only on the values they are given
 * and throw ChangeRefused at the first broken rule, so the order of the tests decides which
 * message a person sees. Functions that change a lesson return a copy and leave the plan as it
 * was; withEntry then puts such a copy into the list. Saving the outcome is left to the caller.
 */
import { dayName } from '../../core/weekdays';
import { entriesOfTeacher, teacherGapSlots } from './plans';
import type {
  AvailabilityWindow,
  GradeSubjectLoad,
  PlanEntry,
  SlotBody,
  TimetablePlan,
  TimetableSettings,
  TimetableSettingsRecord,
} from './records';
import type { StoredAvailability } from './school';
import { isAvailableAt, UNKNOWN_TIME, withPeriods } from './time';

/** A change that violates a rule, with the status code and message of the reply. */
export class ChangeRefused extends Error {
  constructor(
    readonly status: 400 | 404 | 409,
    message: string,
  ) {
    // Only the message goes to Error; the status becomes a readonly property through the
    // constructor parameter.
    super(message);
  }
}

export const NOT_FOUND = {
  teacher: 'الأستاذ غير موجود',
  section: 'الشعبة غير موجودة',
  override: 'لا يوجد استثناء لهذه المادة في هذه الشعبة',
  plan: 'الخطة غير موجودة',
} as const;

/** Validates the settings and adds the periods that follow from them. */
export function checkedSettings(settings: TimetableSettings): TimetableSettingsRecord {
  const { periodsPerDay, workingDays, breaks } = settings;
  if (periodsPerDay < 1 || periodsPerDay > 12) {
    throw new ChangeRefused(400, 'عدد الحصص اليومية يجب أن يكون بين 1 و12');
  }
  if (workingDays.length === 0) throw new ChangeRefused(400, 'يجب تحديد يوم دوام واحد على الأقل');
  // afterPeriod counts from 0, and a break needs a period after it. With 6 periods a day, 4 is the
  // highest value allowed: 5 >= 5 is refused, and the message calls it period 6.
  const late = breaks.find(({ afterPeriod }) => afterPeriod >= periodsPerDay - 1);
  if (late) {
    const period = late.afterPeriod + 1;
    throw new ChangeRefused(400, `استراحة بعد الحصة ${period} غير ممكنة: عدد الحصص في اليوم ${periodsPerDay}`);
  }
  // A set drops repeated values, so a smaller size means that two breaks follow the same period.
  if (new Set(breaks.map(({ afterPeriod }) => afterPeriod)).size < breaks.length) {
    throw new ChangeRefused(400, 'لا يمكن تعريف أكثر من استراحة بعد الحصة نفسها');
  }
  return withPeriods(settings);
}

export function checkWindows(windows: AvailabilityWindow[]): void {
  // Windows of zero length are refused too. An empty list passes.
  if (windows.some(({ fromTime, toTime }) => fromTime >= toTime)) {
    throw new ChangeRefused(400, 'وقت البداية يجب أن يسبق وقت النهاية في كل نافذة');
  }
}

export function checkCurriculum(rows: GradeSubjectLoad[]): void {
  // The same subject may occur in several grades, so grade and subject together form the key.
  if (new Set(rows.map(({ gradeId, subjectId }) => `${gradeId}|${subjectId}`)).size < rows.length) {
    throw new ChangeRefused(400, 'تركيبة (صف، مادة) مكرّرة في نفس الطلب');
  }
}

/** What a move is checked against, besides the plan. */
type MoveContext = {
  settings: TimetableSettingsRecord;
  teachers: StoredAvailability[];
  /** The name of the section in which the teacher has a lesson outside this plan at that time. */
  findLessonElsewhere?: (teacherId: string, slot: SlotBody) => string | undefined;
};

/**
 * Moves a lesson to another slot. Throws if a rule forbids it, and otherwise returns warnings about drawbacks for the
 * teacher.
 */
export function movedEntry(
  { status, entries, workingDays, periods }: TimetablePlan,
  entryId: string,
  slot: SlotBody,
  { settings, teachers, findLessonElsewhere }: MoveContext,
): { entry: PlanEntry; warnings: string[] } {
  // The state of the plan and the lesson is checked before the target slot, so a published plan is
  // refused whatever the slot.
  if (status === 'PUBLISHED') throw new ChangeRefused(409, 'الخطة منشورة ولا تُعدَّل');
  const entry = entries.find(({ id }) => id === entryId);
  if (!entry) throw new ChangeRefused(404, 'الحصة غير موجودة');
  if (entry.isLocked) throw new ChangeRefused(409, 'الحصة مثبّتة — أزِل التثبيت قبل نقلها');

  const { dayOfWeek, periodIndex } = slot;
  // Undefined if the index lies outside the current settings, which the test below turns into a
  // refusal.
  const period = settings.periods[periodIndex];
  // A slot outside the plan's own days and periods wouldn't be shown anywhere.
  const isInPlan = workingDays.includes(dayOfWeek) && periods[periodIndex];
  // The slot must exist both in the plan and in the current settings, since the two can differ
  // once the settings have changed.
  if (!period || !isInPlan || !settings.workingDays.includes(dayOfWeek)) {
    throw new ChangeRefused(409, 'الخانة المطلوبة خارج أيام الدوام أو حصصه');
  }

  // Leaving out the lesson itself keeps it from clashing with its own old place.
  const others = entries.filter(({ id }) => id !== entryId);
  const there = others.filter((other) => other.dayOfWeek === dayOfWeek && other.periodIndex === periodIndex);
  const ofSection = there.find(({ sectionId }) => sectionId === entry.sectionId);
  if (ofSection) {
    throw new ChangeRefused(409, `الشعبة «${entry.sectionName}» لديها ${ofSection.subjectName} في هذا الوقت`);
  }

  const { startTime, endTime } = period;
  // The times are taken from the current settings along with the new slot, so they can't keep the
  // values of the old one.
  const moved = { ...entry, dayOfWeek, periodIndex, startTime, endTime };
  const { teacherId, teacherName } = entry;
  // A lesson without a teacher has passed all the checks that concern it, as the rest are about
  // the teacher.
  if (teacherId == null) return { entry: moved, warnings: [] };

  // Lessons of this plan are searched first, and the lookup outside it runs only if they show no
  // clash. A caller that gives no lookup has just this plan checked.
  const busyIn =
    there.find((other) => other.teacherId === teacherId)?.sectionName ?? findLessonElsewhere?.(teacherId, slot);
  if (busyIn) throw new ChangeRefused(409, `الأستاذ ${teacherName} لديه حصة بشعبة «${busyIn}» في هذا الوقت`);
  const teacher = teachers.find((candidate) => candidate.teacherId === teacherId);
  // A teacher without a stored record isn't bound by any windows.
  if (teacher && !isAvailableAt(teacher.windows, settings, dayOfWeek, periodIndex)) {
    throw new ChangeRefused(409, `الأستاذ ${teacherName} غير متوفّر في هذا الوقت`);
  }
  const onThatDay = (lessons: PlanEntry[]) =>
    entriesOfTeacher(lessons, teacherId).filter((lesson) => lesson.dayOfWeek === dayOfWeek);
  const limit = teacher?.maxPeriodsPerDay ?? Infinity;
  // The moved lesson is added as one because others lacks it. With a limit of 4 and 4 lessons that
  // day including this one, a move within the day gives 3 + 1 and passes; coming from another day,
  // it gives 4 + 1 and is refused.
  if (onThatDay(others).length + 1 > limit) {
    throw new ChangeRefused(409, `الأستاذ ${teacherName} بلغ حدّه الأقصى (${limit} حصص) في هذا اليوم`);
  }

  const gaps = (lessons: PlanEntry[]) => teacherGapSlots(onThatDay(lessons), settings.periodsPerDay).length;
  // Compares the target day before and after the move, so gaps that were there already don't cause
  // a warning. A gap is only a drawback and doesn't stop the move.
  const makesGap = gaps([...others, moved]) > gaps(entries);
  return {
    entry: moved,
    warnings: makesGap ? [`النقل يُنشئ فجوة للأستاذ ${teacherName} يوم ${dayName(dayOfWeek)}`] : [],
  };
}

export function lockedEntry({ entries }: TimetablePlan, entryId: string, isLocked: boolean): PlanEntry {
  const entry = entries.find(({ id }) => id === entryId);
  if (!entry) throw new ChangeRefused(404, 'الحصة غير موجودة في هذه الخطة');
  return { ...entry, isLocked };
}

/**
 * Keeps the order of the lessons. If no lesson has the id, the list comes back with the same
 * content and nothing is added.
 */
export const withEntry = (entries: PlanEntry[], changed: PlanEntry) =>
  entries.map((entry) => (entry.id === changed.id ? changed : entry));

export function checkPublishing({ status, entries }: TimetablePlan): void {
  if (status === 'PUBLISHED') throw new ChangeRefused(409, 'الخطة معتمدة أصلاً');
  if (entries.length === 0) throw new ChangeRefused(400, 'الخطة فارغة');
  // One lesson without a known time is enough to block publishing.
  if (entries.some(({ startTime }) => startTime === UNKNOWN_TIME)) {
    throw new ChangeRefused(409, 'تغيّر الهيكل الزمني بعد التوليد — أعد التوليد قبل الاعتماد');
  }
}

/** Published plans that the new plan replaces, because it covers all their sections. */
export const coveredPlans = (plan: TimetablePlan, plans: TimetablePlan[]) =>
  plans.filter(({ id, status, grades }) => {
    // A new plan without grades counts as covering everything. Otherwise each grade of the old
    // plan must be in the new one: a plan for grades 9 and 10 replaces one for 9, but not the
    // reverse. An old plan without grades needs the explicit length test, because every is true
    // for an empty list.
    if (id === plan.id || status !== 'PUBLISHED') return false;
    if (plan.grades.length === 0) return true;
    return grades.length > 0 && grades.every((grade) => plan.grades.some((covering) => covering.id === grade.id));
  });

/**
 * Needs nothing but the status, so a caller doesn't have to load the lessons first.
 */
export function checkDeletion({ status }: Pick<TimetablePlan, 'status'>): void {
  if (status === 'PUBLISHED') throw new ChangeRefused(409, 'لا يمكن حذف خطة منشورة');
}

/** An id for a new lesson. Lessons keep their id when they are moved, so the one of this slot may already be in use. */
export function newEntryId(sectionId: string, { dayOfWeek, periodIndex }: SlotBody, takenIds: Set<string>): string {
  const name = `e-${sectionId}-${dayOfWeek}-${periodIndex}`;
  let id = name;
  // Numbering starts at 2: if e-s1-0-3 is taken, the next try is e-s1-0-3-2, then e-s1-0-3-3.
  for (let number = 2; takenIds.has(id); number += 1) id = `${name}-${number}`;
  // The caller's set is changed on purpose, so that further calls with the same set can't hand out
  // this id again.
  takenIds.add(id);
  return id;
}
