/*
 * Builds a sample timetable in two steps. buildAssignments first gives each section's subjects a
 * teacher, and buildPlan then walks through the week's slots section by section and fills them
 * with lessons of those teachers. Locked lessons are entered before any others, so new ones are
 * placed around them. Nothing is random: the same input and seed lead to the same placement.
 */
import { newEntryId } from '../changes';
import type { CurriculumEntry, PlanEntry, TimetableSettingsRecord } from '../records';
import { fullSectionName, type StoredAvailability } from '../school';
import { isAvailableAt } from '../time';
import { MOCK_SECTIONS, MOCK_SUBJECTS, MOCK_TEACHERS } from './sampleSchool';

export type Assignments = {
  /** The teacher's id by "section|subject". */
  bySectionSubject: Map<string, string>;
  /**
   * The total weekly periods by teacher id, with 0 for teachers who got nothing.
   */
  loadByTeacher: Map<string, number>;
};

/**
 * Assigns each section's subjects to the teacher with the lowest load, preferring one who already teaches the subject.
 */
export function buildAssignments(curriculum: CurriculumEntry[]): Assignments {
  const bySectionSubject = new Map<string, string>();
  const loadByTeacher = new Map(MOCK_TEACHERS.map(({ id }) => [id, 0]));
  // Subjects form the outer loop so that "teaching" can collect the teachers of one subject across
  // all sections.
  for (const subject of MOCK_SUBJECTS) {
    const teaching = new Set<string>();
    for (const section of MOCK_SECTIONS) {
      const row = curriculum.find(({ gradeId, subjectId }) => gradeId === section.gradeId && subjectId === subject.id);
      // A subject with no periods gets no teacher, and buildPlan can't place a subject without
      // one.
      if (!row?.weeklyPeriods) continue;
      const leastLoad = Math.min(...loadByTeacher.values());
      const leastBusy = MOCK_TEACHERS.filter(({ id }) => loadByTeacher.get(id) === leastLoad);
      // The preference only breaks ties. With loads of 6, 6 and 5, the third teacher is chosen
      // even if the first already teaches the subject.
      const { id } = leastBusy.find((teacher) => teaching.has(teacher.id)) ?? leastBusy[0]!;
      bySectionSubject.set(`${section.id}|${subject.id}`, id);
      loadByTeacher.set(id, leastLoad + row.weeklyPeriods);
      teaching.add(id);
    }
  }
  return { bySectionSubject, loadByTeacher };
}

type PlanInput = {
  settings: TimetableSettingsRecord;
  curriculum: CurriculumEntry[];
  availability: StoredAvailability[];
  assignments: Assignments['bySectionSubject'];
  inheritedLocks?: PlanEntry[];
  seed: number;
};

/** A greedy algorithm: each slot gets the first lesson that fits. Lessons that fit nowhere are left out. */
export function buildPlan(input: PlanInput): PlanEntry[] {
  const { settings, curriculum, availability, assignments, inheritedLocks = [], seed } = input;
  // The copies leave the source plan's entries untouched.
  const entries = inheritedLocks.map((entry) => ({ ...entry, isLocked: true }));
  // A locked lesson that was moved keeps its id, so a new lesson in its old slot must avoid that
  // id.
  const takenIds = new Set(entries.map(({ id }) => id));
  // Copied before sorting, because sort would reorder the days in the settings themselves.
  const slots = [...settings.workingDays]
    .sort((a, b) => a - b)
    .flatMap((dayOfWeek) =>
      Array.from({ length: settings.periodsPerDay }, (_, periodIndex) => ({ dayOfWeek, periodIndex })),
    );

  let slotOffset = seed;
  for (const section of MOCK_SECTIONS) {
    const unplaced = curriculum
      .filter(({ gradeId }) => gradeId === section.gradeId)
      .flatMap((row) => {
        const inherited = entries.filter(
          ({ sectionId, subjectId }) => sectionId === section.id && subjectId === row.subjectId,
        );
        // One item per lesson still to place: 6 weekly periods with 2 inherited lessons leave 4
        // items.
        return Array.from({ length: Math.max(0, row.weeklyPeriods - inherited.length) }, () => row);
      });
    // Each section starts at a different place in the week, so they don't all compete for the same
    // first slots. With seed 1, the offsets begin 13, 0, 17.
    slotOffset = (slotOffset * 31 + 17) % 35;

    for (const { dayOfWeek, periodIndex } of rotated(slots, slotOffset)) {
      const period = settings.periods[periodIndex];
      const onDay = entries.filter((entry) => entry.dayOfWeek === dayOfWeek);
      const inSameSlot = onDay.filter((entry) => entry.periodIndex === periodIndex);
      // An inherited lesson may already occupy this slot for the section.
      if (!period || inSameSlot.some(({ sectionId }) => sectionId === section.id)) continue;

      const teacherOf = (row: CurriculumEntry) => assignments.get(`${section.id}|${row.subjectId}`);
      // The teacher must be free in this slot and available, and below the daily maximum over all
      // sections. The subject must also be below its daily maximum in this section. Without a
      // stored maximum for the teacher, there is no limit.
      const fits = (row: CurriculumEntry) => {
        const teacherId = teacherOf(row);
        if (!teacherId || inSameSlot.some((entry) => entry.teacherId === teacherId)) return false;
        const teacher = availability.find((candidate) => candidate.teacherId === teacherId);
        if (!isAvailableAt(teacher?.windows ?? [], settings, dayOfWeek, periodIndex)) return false;
        const taught = onDay.filter((entry) => entry.teacherId === teacherId).length;
        const ofSubject = onDay.filter(
          ({ sectionId, subjectId }) => sectionId === section.id && subjectId === row.subjectId,
        );
        return taught < (teacher?.maxPeriodsPerDay ?? Infinity) && ofSubject.length < row.maxPerDay;
      };
      // Candidates are tried in curriculum order, and a placed lesson is never moved again.
      // Earlier rows therefore get the better slots.
      const index = unplaced.findIndex(fits);
      if (index < 0) continue;
      const [row] = unplaced.splice(index, 1) as [CurriculumEntry];
      const teacherId = teacherOf(row)!;
      entries.push({
        id: newEntryId(section.id, { dayOfWeek, periodIndex }, takenIds),
        sectionId: section.id,
        sectionName: fullSectionName(section),
        subjectId: row.subjectId,
        subjectName: row.subjectName,
        subjectColor: MOCK_SUBJECTS.find(({ id }) => id === row.subjectId)?.color ?? null,
        teacherId,
        teacherName: MOCK_TEACHERS.find(({ id }) => id === teacherId)?.name ?? '',
        dayOfWeek,
        periodIndex,
        startTime: period.startTime,
        endTime: period.endTime,
        isLocked: false,
      });
    }
  }
  // Sections are compared as plain strings, giving -1, 0 or 1. Day and period decide only within a
  // section.
  return entries.sort(
    (a, b) =>
      Number(a.sectionId > b.sectionId) - Number(a.sectionId < b.sectionId) ||
      a.dayOfWeek - b.dayOfWeek ||
      a.periodIndex - b.periodIndex,
  );
}

/**
 * Starts the list at the given place and appends the skipped items: place 13 in a list of 5 starts
 * at index 3. The check for an empty list avoids a remainder by zero, which is NaN.
 */
function rotated<Item>(items: Item[], place: number): Item[] {
  const start = items.length === 0 ? 0 : place % items.length;
  return [...items.slice(start), ...items.slice(0, start)];
}
