/*
 * Turns a curriculum into timetable entries by way of a numeric search. Courses become single
 * lessons, the lessons become a problem of plain indexes, the search runs in batches, and its
 * slots are translated back into entries. Position is the only link between the stages: slots[i]
 * belongs to lessons[i], so the lessons must keep their order throughout. A slot is the place of
 * the day times periodsPerDay plus the period, and both directions must take their days from
 * daysOf.
 */
import { setImmediate as yieldToEventLoop } from 'node:timers/promises';
import { newEntryId } from '../../features/timetabling/changes';
import type { GenerationInfo, PlanEntry, SlotBody, UnplacedLesson } from '../../features/timetabling/records';
import { type Course, fullSectionName, type School, teachersOfLessons } from '../../features/timetabling/school';
import { isAvailableAt } from '../../features/timetabling/time';
import { type Problem, TimetableSearch } from './search';

/**
 * Iterations for each second of the time budget. Counted instead of timed, so that a seed gives the same timetable
 * again.
 */
const ITERATIONS_PER_SECOND = 200_000;
/** A small school needs fewer iterations. */
const ITERATIONS_PER_LESSON = 1_500;
/**
 * Iterations between two yields. Larger batches keep other requests waiting longer and delay the
 * reaction to an abort.
 */
const BATCH_SIZE = 1_000;

/** After so many iterations without an improvement the search stops. */
const STALLED_ITERATIONS_PER_LESSON = 10_000;

/** Until a timetable keeps every rule, the annealing restarts after so many iterations. */
const RESTART_AFTER = 100_000;

type Task = {
  /** The part of the school that the timetable is for. */
  school: School;
  /** Lessons to leave in their places. */
  pinned: PlanEntry[];
  /**
   * Lessons outside this part of the school. They close periods and use up the teacher's daily
   * limit and working days.
   */
  isBusyElsewhere: (teacherId: string, slot: SlotBody) => boolean;
  seed: number;
  /**
   * Limits the running time and also sets the number of planned iterations.
   */
  seconds: number;
  /**
   * An abort ends the search early, but the result reached so far is still returned.
   */
  signal: AbortSignal;
};

type Generated = { entries: PlanEntry[]; unplaced: UnplacedLesson[]; generation: GenerationInfo };

/**
 * One weekly lesson, so a course with four of them yields four. The pinned entry is the place it
 * should keep, which the problem may still give up.
 */
type Lesson = { course: Course; teacherId: string | null; pinned?: PlanEntry };

/**
 * Places every lesson of the curriculum, or reports those without a place. Yields to the event loop, so that other
 * requests are answered meanwhile.
 */
export async function generateLessons(task: Task): Promise<Generated> {
  const { school, seed, seconds, signal } = task;
  const lessons = lessonsOf(school, task.pinned);
  const search = new TimetableSearch(problemOf(task, lessons), seed);
  const start = performance.now();
  // The share of the time budget used: 3 of 10 seconds give 0.3.
  const elapsed = () => (performance.now() - start) / 1000 / seconds;
  // For 100 lessons and 10 seconds this is 10 × 150,000 = 1,500,000. From 134 lessons on, the
  // limit for each second is the smaller number.
  const planned = seconds * Math.min(ITERATIONS_PER_SECOND, ITERATIONS_PER_LESSON * lessons.length);
  const best = { score: Infinity, since: 0 };

  while (!signal.aborted && elapsed() < 1 && search.score > 0) {
    const { score, iterations } = search;
    if (score < best.score) Object.assign(best, { score, since: iterations });
    // Counting starts at the later of the last improvement and the planned end, so a search never
    // counts as stalled before its plan is done. With 100 lessons and 1,500,000 planned, that is
    // after 2,500,000 iterations at the earliest.
    const isStalled = iterations - Math.max(best.since, planned) >= STALLED_ITERATIONS_PER_LESSON * lessons.length;
    if (score < Infinity && isStalled) break;
    // While the score is infinite, progress starts over with each restart: iteration 250,000 gives
    // 0.5. After that the larger share of iterations or time counts, so a slow machine also
    // reaches the end of the annealing within its budget.
    const progress =
      score < Infinity ? Math.max(iterations / planned, elapsed()) : (iterations % RESTART_AFTER) / RESTART_AFTER;
    search.run(BATCH_SIZE, Math.min(1, progress));
    await yieldToEventLoop();
  }

  const slots = search.result();
  return {
    entries: entriesOf(school, lessons, slots),
    unplaced: unplacedOf(lessons.filter((_, index) => slots[index] === null)),
    generation: {
      seed,
      elapsedMs: Math.round(performance.now() - start),
      iterations: search.iterations,
      constructAttempts: 1,
    },
  };
}

/**
 * Matches each pinned lesson with one that the curriculum requires. The place of a teacher who was replaced goes to the
 * substitute.
 */
export const lessonsOf = ({ courses }: School, pinned: PlanEntry[]): Lesson[] =>
  courses.flatMap((course) => {
    // The filter makes a new array, so taking entries out of it below leaves the caller's list
    // alone.
    const left = pinned.filter(
      ({ sectionId, subjectId }) => sectionId === course.section.id && subjectId === course.subjectId,
    );
    const lessons = teachersOfLessons(course).map((teacherId): Lesson => {
      // Each match is taken out, so two lessons of one teacher get two different places.
      const own = left.findIndex((entry) => entry.teacherId === teacherId);
      return { course, teacherId, pinned: own < 0 ? undefined : left.splice(own, 1)[0] };
    });
    // Must follow the complete first pass, or a lesson could take the place of a teacher who comes
    // later. If A and B teach and the places belong to B and a former teacher C, B keeps their own
    // and A gets C's. Places beyond the required lessons are dropped.
    return lessons.map((lesson) => ({ ...lesson, pinned: lesson.pinned ?? left.shift() }));
  });

function problemOf({ school, isBusyElsewhere }: Task, lessons: Lesson[]): Problem {
  const { settings, sections, courses, teachers } = school;
  const { periodsPerDay } = settings;
  const days = daysOf(school);
  const periods = Array.from({ length: periodsPerDay }, (_, periodIndex) => periodIndex);
  // Teachers without a lesson are left out, so a teacher's index refers to this shorter list and
  // not to the school's.
  const teaching = teachers.filter(({ teacherId }) => lessons.some((lesson) => lesson.teacherId === teacherId));
  const teacherPlaces = placesOf(teaching, ({ teacherId }) => teacherId);
  const sectionPlaces = placesOf(sections, ({ id }) => id);
  // Keyed by the course object itself, which works because the lessons hold the very objects of
  // this list.
  const coursePlaces = placesOf(courses, (course) => course);

  return {
    days: days.length,
    periodsPerDay,
    sections: sections.length,
    courses: courses.map(({ section, maxPerDay, allowDoubleSessions }) => ({
      section: sectionPlaces.get(section.id)!,
      maxPerDay,
      allowsDoubles: allowDoubleSessions,
    })),
    teachers: teaching.map(({ teacherId, windows, maxPeriodsPerDay, maxWorkingDays }) => {
      const ofDays = days.map((dayOfWeek) => {
        const busy = periods.filter((periodIndex) => isBusyElsewhere(teacherId, { dayOfWeek, periodIndex }));
        const open = periods.filter(
          (periodIndex) => !busy.includes(periodIndex) && isAvailableAt(windows, settings, dayOfWeek, periodIndex),
        );
        // Each open period sets one bit: periods 0, 1 and 3 give 1 + 2 + 8 = 11. Lessons elsewhere
        // count towards the daily limit, so 5 allowed and 2 busy leave 3; without a limit it stays
        // infinite.
        return {
          openPeriods: open.reduce((bits, periodIndex) => bits | (1 << periodIndex), 0),
          maxPeriods: Math.max(0, (maxPeriodsPerDay ?? Infinity) - busy.length),
          comesAnyway: busy.length > 0,
        };
      });
      // Days on which the teacher comes for other lessons are already used: with 4 working days
      // allowed and 2 of them taken, 2 further days remain.
      const daysAnyway = ofDays.filter(({ comesAnyway }) => comesAnyway).length;
      return { days: ofDays, maxFurtherDays: Math.max(0, (maxWorkingDays ?? Infinity) - daysAnyway) };
    }),
    lessons: lessons.map(({ course, teacherId, pinned }) => {
      const day = pinned ? days.indexOf(pinned.dayOfWeek) : -1;
      const isBusy = pinned && teacherId !== null && isBusyElsewhere(teacherId, pinned);
      // A place is given up if its teacher is busy elsewhere, its day is no working day or its
      // period no longer exists; the lesson is then placed freely. The teacher's windows don't
      // matter here.
      const isThere = pinned && !isBusy && day >= 0 && pinned.periodIndex < periodsPerDay;
      return {
        course: coursePlaces.get(course)!,
        teacher: teacherId === null ? null : teacherPlaces.get(teacherId)!,
        pinnedTo: isThere ? day * periodsPerDay + pinned.periodIndex : undefined,
      };
    }),
  };
}

function entriesOf(school: School, lessons: Lesson[], slots: (number | null)[]): PlanEntry[] {
  const { settings, teachers } = school;
  const { periods, periodsPerDay } = settings;
  const days = daysOf(school);
  const names = new Map(teachers.map(({ teacherId, teacherName }) => [teacherId, teacherName]));
  // Ids of all pinned entries are reserved, even of those that lose their place, so that no new
  // entry is given one of them.
  const takenIds = new Set(lessons.flatMap(({ pinned }) => (pinned ? [pinned.id] : [])));

  const placed = lessons.flatMap(({ course, teacherId, pinned }, index) => {
    const slot = slots[index];
    if (slot === null || slot === undefined) return [];
    // Reverses the numbering: with 7 periods a day, slot 17 is period 3 of the day at place 2.
    const dayOfWeek = days[Math.floor(slot / periodsPerDay)]!;
    const periodIndex = slot % periodsPerDay;
    const { startTime, endTime } = periods[periodIndex]!;
    // Only a lesson that ended up in its pinned place keeps its id and its lock. Anywhere else it
    // counts as new.
    const kept = pinned?.dayOfWeek === dayOfWeek && pinned.periodIndex === periodIndex ? pinned : undefined;
    const entry: PlanEntry = {
      id: kept?.id ?? newEntryId(course.section.id, { dayOfWeek, periodIndex }, takenIds),
      sectionId: course.section.id,
      sectionName: fullSectionName(course.section),
      subjectId: course.subjectId,
      subjectName: course.subjectName,
      subjectColor: course.subjectColor,
      teacherId,
      teacherName: (teacherId && names.get(teacherId)) ?? null,
      dayOfWeek,
      periodIndex,
      startTime,
      endTime,
      isLocked: !!kept,
    };
    return [{ slot, entry }];
  });
  const sectionPlaces = placesOf(school.sections, ({ id }) => id);
  // Sections come in the order of the school's list, and the lessons of each by day and period.
  return placed
    .sort((a, b) => sectionPlaces.get(a.entry.sectionId)! - sectionPlaces.get(b.entry.sectionId)! || a.slot - b.slot)
    .map(({ entry }) => entry);
}

function unplacedOf(lessons: Lesson[]): UnplacedLesson[] {
  const counts = new Map<Course, number>();
  // Counted by course, so three unplaced lessons of one course give one line with the count 3.
  for (const { course } of lessons) counts.set(course, (counts.get(course) ?? 0) + 1);
  return [...counts].map(([{ subjectName, section }, count]) => ({
    label: `${subjectName} · ${fullSectionName(section)}`,
    count,
  }));
}

/**
 * Sorts a copy, because sort would otherwise reorder the working days in the school's settings.
 */
const daysOf = ({ settings }: School) => [...settings.workingDays].sort((a, b) => a - b);

/**
 * Maps each key to its index in the list. Callers use the result without a check, so they may ask
 * only for keys from that list.
 */
const placesOf = <Item, Key>(items: Item[], keyOf: (item: Item) => Key) =>
  new Map(items.map((item, place) => [keyOf(item), place]));
