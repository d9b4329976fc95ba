import { compareNames } from '../../core/text/arabic';
import type { DayOfWeek } from '../../core/weekdays';
import type { AvailabilityWindow, Named, PlanEntry, PlanSummary, TeacherAvailability } from './records';
import { isAvailableAt, type TimeStructure, workingDaysSorted } from './time';

/** The names of the grades that a plan covers. */
export const scopeLabel = (grades?: Pick<Named, 'name'>[]) =>
  grades?.length ? grades.map(({ name }) => name).join('، ') : 'كل الصفوف';

/** The names of the grades for which a later plan than this published one holds, if there are any. */
export function outdatedScope(
  { grades, publishedAt }: Pick<PlanSummary, 'grades' | 'publishedAt'>,
  plans: PlanSummary[],
): string | undefined {
  const later = plans.filter((plan) => plan.status === 'PUBLISHED' && plan.publishedAt! > publishedAt!);
  if (later.some((plan) => plan.grades.length === 0)) return scopeLabel(grades);
  const replaced = new Map(later.flatMap((plan) => plan.grades.map((grade) => [grade.id, grade])));
  const outdated = [...replaced.values()].filter(
    ({ id }) => grades.length === 0 || grades.some((own) => own.id === id),
  );
  return outdated.length > 0 ? scopeLabel(outdated) : undefined;
}

export const slotKey = (day: DayOfWeek, periodIndex: number) => `${day}:${periodIndex}`;

export const indexBySlot = (entries: PlanEntry[]) =>
  new Map(entries.map((entry) => [slotKey(entry.dayOfWeek, entry.periodIndex), entry]));

export const entriesOfSection = (entries: PlanEntry[], id: string) =>
  entries.filter(({ sectionId }) => sectionId === id);

export const entriesOfTeacher = (entries: PlanEntry[], id: string) =>
  entries.filter(({ teacherId }) => teacherId === id);

export const sectionsInPlan = (entries: PlanEntry[]) =>
  byName(new Map(entries.map(({ sectionId, sectionName }) => [sectionId, sectionName])));

export const teachersInPlan = (entries: PlanEntry[]) =>
  byName(new Map(entries.flatMap(({ teacherId, teacherName }) => (teacherId ? [[teacherId, teacherName ?? '']] : []))));

const byName = (names: Map<string, string>): Named[] =>
  [...names].map(([id, name]) => ({ id, name })).sort((a, b) => compareNames(a.name, b.name));

/** The idle periods between a teacher's first and last lesson of a day. */
export function teacherGapSlots(entriesOfDay: PlanEntry[], periodsPerDay: number): number[] {
  const taught = new Set(entriesOfDay.map(({ periodIndex }) => periodIndex));
  const first = Math.min(...taught);
  const last = Math.max(...taught);
  return Array.from({ length: periodsPerDay }, (_, index) => index).filter(
    (index) => index > first && index < last && !taught.has(index),
  );
}

/** The number of a teacher's idle periods in the whole week. */
export const teacherGapCount = (entries: PlanEntry[], { workingDays, periodsPerDay }: TimeStructure) =>
  workingDays
    .map((day) => entries.filter(({ dayOfWeek }) => dayOfWeek === day))
    .reduce((gaps, entriesOfDay) => gaps + teacherGapSlots(entriesOfDay, periodsPerDay).length, 0);

/** Whether a lesson can be moved to a slot, with the reason if it can't. */
export type Verdict = { valid: true; reason?: undefined } | { valid: false; reason: string };

const refuse = (reason: string): Verdict => ({ valid: false, reason });

/**
 * Checks a move before it is sent; the server checks it again. Without `windows`, the teacher's availability isn't
 * checked.
 */
export function slotVerdict(
  entry: PlanEntry,
  day: DayOfWeek,
  periodIndex: number,
  entries: PlanEntry[],
  structure: TimeStructure,
  windows?: AvailabilityWindow[],
): Verdict {
  if (entry.dayOfWeek === day && entry.periodIndex === periodIndex) return refuse('الحصة في هذه الخانة أصلاً');
  if (entry.isLocked) return refuse('الحصة مثبّتة — أزِل التثبيت أولاً');
  const others = entries.filter(
    (other) => other.dayOfWeek === day && other.periodIndex === periodIndex && other.id !== entry.id,
  );
  const ofSection = others.find(({ sectionId }) => sectionId === entry.sectionId);
  if (ofSection) return refuse(`الشعبة «${entry.sectionName}» لديها ${ofSection.subjectName} في هذا الوقت`);
  if (entry.teacherId == null) return { valid: true };
  const ofTeacher = others.find(({ teacherId }) => teacherId === entry.teacherId);
  if (ofTeacher) return refuse(`${entry.teacherName} لديه حصة بشعبة «${ofTeacher.sectionName}» في هذا الوقت`);
  if (windows && !isAvailableAt(windows, structure, day, periodIndex)) {
    return refuse(`${entry.teacherName} غير متوفّر في هذا الوقت`);
  }
  return { valid: true };
}

/** The verdicts for all slots of the week, by `slotKey`. */
export function verdictMap(
  entry: PlanEntry,
  entries: PlanEntry[],
  structure: TimeStructure,
  windows?: AvailabilityWindow[],
): Map<string, Verdict> {
  // A plan has hundreds of lessons, so those that can't conflict are filtered out once instead of for every slot.
  const possibleConflicts = entries.filter(
    ({ sectionId, teacherId }) => sectionId === entry.sectionId || (teacherId != null && teacherId === entry.teacherId),
  );
  const slots = workingDaysSorted(structure).flatMap((day) =>
    Array.from({ length: structure.periodsPerDay }, (_, periodIndex) => ({ day, periodIndex })),
  );
  return new Map(
    slots.map(({ day, periodIndex }) => [
      slotKey(day, periodIndex),
      slotVerdict(entry, day, periodIndex, possibleConflicts, structure, windows),
    ]),
  );
}

export const windowsOf = (list: TeacherAvailability[] | undefined, teacherId: string | null | undefined) =>
  teacherId ? list?.find((teacher) => teacher.teacherId === teacherId)?.windows : undefined;
