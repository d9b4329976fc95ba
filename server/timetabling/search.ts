import { rng } from '../../core/rng';
import { mostDaysFor, SCORE_WEIGHTS } from '../../features/timetabling/score';

/**
 * The input of the search, in numbers for speed. Sections, teachers, courses and lessons are indexes, and a slot is
 * `day * periodsPerDay + period`.
 */
export type Problem = {
  days: number;
  periodsPerDay: number;
  sections: number;
  teachers: {
    days: {
      /** A bit mask of the periods in which the teacher is available. */
      openPeriods: number;
      maxPeriods: number;
      /** Has lessons on this day that aren't part of the timetable. */
      comesAnyway: boolean;
    }[];
    /** How many days may be added to those on which the teacher comes anyway. */
    maxFurtherDays: number;
  }[];
  /** Each subject of each section. */
  courses: { section: number; maxPerDay: number; allowsDoubles: boolean }[];
  lessons: {
    course: number;
    teacher: number | null;
    /** The slot that a pinned lesson stays in. */
    pinnedTo?: number;
  }[];
};

const NONE = -1;

/** The cost of a broken rule. All penalty points of a timetable together are less. */
const BROKEN_RULE_COST = 1_000_000;

/**
 * The penalty points of a broken rule when the search decides on a swap. So few let it pass through invalid timetables.
 */
const BROKEN_RULE_POINTS = 60;

/** The temperatures of the simulated annealing, in penalty points. */
const TEMPERATURE = { first: 8, last: 1.5 };

/**
 * Searches by simulated annealing. Each step swaps two slots in the week of a section. Where that would double-book a
 * teacher, the other section swaps the same slots too, and so on (a Kempe chain). So the timetable stays complete, even
 * if every slot of the school is taken.
 */
export class TimetableSearch {
  iterations = 0;

  private readonly slots: number;
  private readonly random: () => number;
  private readonly teacherOf: Int16Array;
  private readonly courseOf: Int16Array;
  private readonly isPinned: Uint8Array;
  private readonly loads: Int16Array;
  private readonly slotOf: Int16Array;
  /** The lesson in each slot of each section. */
  private readonly lessonIn: Int16Array;
  /**
   * The number of lessons of each teacher in each slot, and the sum of their sections, which gives the other one of
   * two.
   */
  private readonly lessonsAt: Int16Array;
  private readonly sectionsAt: Int32Array;
  /** Bit masks of the periods that each teacher, and each course, has on each day. */
  private readonly teacherDays: Int16Array;
  private readonly courseDays: Int16Array;
  private readonly teacherCosts: Int32Array;
  private readonly courseCosts: Int32Array;
  private cost = 0;
  private bestCost = Infinity;
  private readonly bestSlotOf: Int16Array;
  /** The sections that take part in a swap. */
  private readonly chain: number[] = [];

  constructor(
    private readonly problem: Problem,
    seed: number,
  ) {
    const { days, periodsPerDay, sections, teachers, courses, lessons } = problem;
    this.slots = days * periodsPerDay;
    this.random = rng(seed);
    this.teacherOf = Int16Array.from(lessons, ({ teacher }) => teacher ?? NONE);
    this.courseOf = Int16Array.from(lessons, ({ course }) => course);
    this.isPinned = new Uint8Array(lessons.length);
    this.loads = new Int16Array(teachers.length);
    this.slotOf = new Int16Array(lessons.length).fill(NONE);
    this.bestSlotOf = this.slotOf.slice();
    this.lessonIn = new Int16Array(sections * this.slots).fill(NONE);
    this.lessonsAt = new Int16Array(teachers.length * this.slots);
    this.sectionsAt = new Int32Array(teachers.length * this.slots);
    this.teacherDays = new Int16Array(teachers.length * days);
    this.courseDays = new Int16Array(courses.length * days);
    this.teacherCosts = new Int32Array(teachers.length);
    this.courseCosts = new Int32Array(courses.length);

    lessons.forEach(({ pinnedTo }, lesson) => pinnedTo !== undefined && this.pin(lesson, pinnedTo));
    // Pinned lessons break the same rules in every timetable, so these costs are left out.
    this.cost %= BROKEN_RULE_COST;
    for (const lesson of lessons.keys()) if (!this.isPinned[lesson]) this.put(lesson, this.bestFreeSlot(lesson));
    this.keepBest();
  }

  /** The penalty points of the best timetable so far; infinite until one keeps every rule. */
  get score() {
    return this.bestCost < BROKEN_RULE_COST ? this.bestCost : Infinity;
  }

  /** `progress` is 0 at the beginning of the search and 1 at its end. */
  run(iterations: number, progress: number): void {
    const temperature = TEMPERATURE.first * (TEMPERATURE.last / TEMPERATURE.first) ** progress;
    for (let count = 0; count < iterations; count += 1) this.trySwap(temperature);
    this.iterations += iterations;
  }

  /** The slot of each lesson in the best timetable; null for those that would break a rule in it. */
  result(): (number | null)[] {
    for (const lesson of this.slotOf.keys()) this.take(lesson);
    const pinnedFirst = [...this.slotOf.keys()].sort((a, b) => this.isPinned[b]! - this.isPinned[a]!);
    for (const lesson of pinnedFirst) {
      this.put(lesson, this.bestSlotOf[lesson]!);
      if (this.cost >= BROKEN_RULE_COST) this.take(lesson);
    }
    return Array.from(this.slotOf, (slot) => (slot === NONE ? null : slot));
  }

  /** Places a pinned lesson even if it breaks rules, unless that would double-book its section or teacher. */
  private pin(lesson: number, slot: number): void {
    const teacher = this.teacherOf[lesson]!;
    const isSectionBusy = this.lessonIn[this.sectionOf(lesson) * this.slots + slot] !== NONE;
    const isTeacherBusy = teacher !== NONE && this.lessonsAt[teacher * this.slots + slot]! > 0;
    if (isSectionBusy || isTeacherBusy) return;
    this.put(lesson, slot);
    this.isPinned[lesson] = 1;
  }

  private trySwap(temperature: number): void {
    const lesson = this.below(this.slotOf.length);
    const from = this.slotOf[lesson]!;
    const to = this.below(this.slots);
    const before = this.cost;
    if (from === to || !this.swapChain(this.sectionOf(lesson), from, to)) return;
    const worse = this.cost - before;
    const broken = Math.round(worse / BROKEN_RULE_COST);
    const points = worse - broken * (BROKEN_RULE_COST - BROKEN_RULE_POINTS);
    if (points <= 0 || this.random() < Math.exp(-points / temperature)) {
      if (this.cost < this.bestCost) this.keepBest();
    } else {
      for (const section of this.chain) this.swap(section, from, to);
    }
  }

  /** Swaps two slots of a section, and of every section that would otherwise share a teacher with it. */
  private swapChain(section: number, a: number, b: number): boolean {
    const { chain } = this;
    chain.length = 0;
    chain.push(section);
    for (let link = 0; link < chain.length; link += 1) {
      const current = chain[link]!;
      if (this.isFixed(current, a) || this.isFixed(current, b)) {
        for (const done of chain.slice(0, link)) this.swap(done, a, b);
        return false;
      }
      this.swap(current, a, b);
      this.follow(current, a);
      this.follow(current, b);
    }
    return true;
  }

  private follow(section: number, slot: number): void {
    const lesson = this.lessonIn[section * this.slots + slot]!;
    const teacher = lesson === NONE ? NONE : this.teacherOf[lesson]!;
    if (teacher === NONE) return;
    const at = teacher * this.slots + slot;
    const other = this.sectionsAt[at]! - section;
    if (this.lessonsAt[at] === 2 && !this.chain.includes(other)) this.chain.push(other);
  }

  private isFixed(section: number, slot: number): boolean {
    const lesson = this.lessonIn[section * this.slots + slot]!;
    return lesson !== NONE && this.isPinned[lesson] === 1;
  }

  private swap(section: number, a: number, b: number): void {
    const first = this.lessonIn[section * this.slots + a]!;
    const second = this.lessonIn[section * this.slots + b]!;
    if (first !== NONE) this.take(first);
    if (second !== NONE) {
      this.take(second);
      this.put(second, a);
    }
    if (first !== NONE) this.put(first, b);
  }

  private put(lesson: number, slot: number): void {
    const section = this.sectionOf(lesson);
    this.slotOf[lesson] = slot;
    this.lessonIn[section * this.slots + slot] = lesson;
    this.count(lesson, slot, section, 1);
  }

  private take(lesson: number): void {
    const slot = this.slotOf[lesson]!;
    if (slot === NONE) return;
    const section = this.sectionOf(lesson);
    this.slotOf[lesson] = NONE;
    this.lessonIn[section * this.slots + slot] = NONE;
    this.count(lesson, slot, section, -1);
  }

  private count(lesson: number, slot: number, section: number, change: 1 | -1): void {
    const { days, periodsPerDay } = this.problem;
    const day = Math.floor(slot / periodsPerDay);
    const period = 1 << (slot % periodsPerDay);
    const course = this.courseOf[lesson]!;
    this.courseDays[course * days + day]! ^= period;
    const courseCost = this.costOfCourse(course);
    this.cost += courseCost - this.courseCosts[course]!;
    this.courseCosts[course] = courseCost;

    const teacher = this.teacherOf[lesson]!;
    if (teacher === NONE) return;
    const at = teacher * this.slots + slot;
    this.lessonsAt[at]! += change;
    this.sectionsAt[at]! += change * section;
    this.loads[teacher]! += change;
    if (this.lessonsAt[at]! > 0) this.teacherDays[teacher * days + day]! |= period;
    else this.teacherDays[teacher * days + day]! &= ~period;
    const teacherCost = this.costOfTeacher(teacher);
    this.cost += teacherCost - this.teacherCosts[teacher]!;
    this.teacherCosts[teacher] = teacherCost;
  }

  private costOfTeacher(teacher: number): number {
    const { days, periodsPerDay, teachers } = this.problem;
    const { days: teacherDays, maxFurtherDays } = teachers[teacher]!;
    let broken = 0;
    let points = 0;
    let taughtSlots = 0;
    let taughtDays = 0;
    let furtherDays = 0;
    for (let day = 0; day < days; day += 1) {
      const periods = this.teacherDays[teacher * days + day]!;
      if (periods === 0) continue;
      const { openPeriods, maxPeriods, comesAnyway } = teacherDays[day]!;
      const taught = bitsIn(periods);
      taughtDays += 1;
      taughtSlots += taught;
      if (!comesAnyway) furtherDays += 1;
      broken += bitsIn(periods & ~openPeriods) + Math.max(0, taught - maxPeriods);
      // Adding the lowest bit clears the first run of set bits. If any are left, there is a gap.
      if ((periods + (periods & -periods)) & periods) points += SCORE_WEIGHTS.TEACHER_GAPS;
    }
    const load = this.loads[teacher]!;
    broken += load - taughtSlots + Math.max(0, furtherDays - maxFurtherDays);
    if (taughtDays > mostDaysFor(load, periodsPerDay)) points += SCORE_WEIGHTS.TEACHER_DAY_SPREAD;
    return broken * BROKEN_RULE_COST + points;
  }

  private costOfCourse(course: number): number {
    const { days, courses } = this.problem;
    const { maxPerDay, allowsDoubles } = courses[course]!;
    let broken = 0;
    let points = 0;
    // Bit masks of the periods used on at least one, two and three days.
    let once = 0;
    let twice = 0;
    let thrice = 0;
    let run = 0;
    let longestRun = 0;
    for (let day = 0; day < days; day += 1) {
      const periods = this.courseDays[course * days + day]!;
      run = periods === 0 ? 0 : run + 1;
      if (periods === 0) continue;
      longestRun = Math.max(longestRun, run);
      broken += Math.max(0, bitsIn(periods) - maxPerDay);
      if (!allowsDoubles) points += SCORE_WEIGHTS.DOUBLE_SESSION * bitsIn(periods & (periods >> 1));
      thrice |= twice & periods;
      twice |= once & periods;
      once |= periods;
    }
    points += SCORE_WEIGHTS.SLOT_DIVERSITY * bitsIn(thrice);
    if (longestRun >= 3) points += SCORE_WEIGHTS.CONSECUTIVE_DAYS;
    return broken * BROKEN_RULE_COST + points;
  }

  private bestFreeSlot(lesson: number): number {
    const section = this.sectionOf(lesson);
    const start = this.below(this.slots);
    let best = NONE;
    let leastCost = Infinity;
    for (let step = 0; step < this.slots; step += 1) {
      const slot = (start + step) % this.slots;
      if (this.lessonIn[section * this.slots + slot] !== NONE) continue;
      this.put(lesson, slot);
      if (this.cost < leastCost) {
        leastCost = this.cost;
        best = slot;
      }
      this.take(lesson);
    }
    return best;
  }

  private keepBest(): void {
    this.bestCost = this.cost;
    this.bestSlotOf.set(this.slotOf);
  }

  private sectionOf(lesson: number): number {
    return this.problem.courses[this.courseOf[lesson]!]!.section;
  }

  private below(count: number): number {
    return Math.floor(this.random() * count);
  }
}

function bitsIn(value: number): number {
  let count = 0;
  for (let rest = value; rest !== 0; rest &= rest - 1) count += 1;
  return count;
}
