import type { HhmmTime } from '../../core/dates';
import type { DayOfWeek } from '../../core/weekdays';

export type Named = { id: string; name: string };

/** A pause between two periods. */
export type BreakRule = {
  /** The index of the period that the break follows. */
  afterPeriod: number;
  minutes: number;
};

export type PlanPeriod = {
  index: number;
  /** "—" in a plan whose time structure has changed since. */
  startTime: HhmmTime;
  endTime: HhmmTime;
};

/** What the administrator decides about the school's week. */
export type TimetableSettings = {
  workingDays: DayOfWeek[];
  dayStartTime: HhmmTime;
  periodDurationMinutes: number;
  periodsPerDay: number;
  /** The daily limit that a subject starts with in the curriculum. */
  defaultMaxSubjectPerDay: number;
  breaks: BreakRule[];
};

export type TimetableSettingsRecord = TimetableSettings & {
  periods: PlanPeriod[];
  /** Working days times periods a day. */
  weeklySlots: number;
};

export type AvailabilityWindow = { dayOfWeek: DayOfWeek; fromTime: HhmmTime; toTime: HhmmTime };

/** When a teacher can come. Without windows that is whenever the school works; a limit of null is none. */
export type AvailabilityBody = {
  windows: AvailabilityWindow[];
  maxPeriodsPerDay: number | null;
  maxWorkingDays: number | null;
};

export type TeacherAvailability = AvailabilityBody & {
  teacherId: string;
  teacherName: string;
  /** The weekly lessons that the teacher's assignments call for. */
  assignedLoad: number;
  /** The weekly lessons that the teacher's hours and limits leave room for. */
  availableSlots: number;
};

/** How often a subject is taught. */
export type SubjectLoad = {
  subjectId: string;
  weeklyPeriods: number;
  maxPerDay: number;
  /** Two lessons of the subject may follow each other; only with two or more a day. */
  allowDoubleSessions: boolean;
};

export type GradeSubjectLoad = SubjectLoad & { gradeId: string };

export type CurriculumEntry = GradeSubjectLoad & {
  gradeName: string;
  subjectName: string;
  /** "#rrggbb" */
  subjectColor: string | null;
  /** What the class schedule in force has; null when it has no lesson of the subject. */
  suggestedWeeklyPeriods: number | null;
};

export type GradeCurriculum = {
  gradeId: string;
  gradeName: string;
  entries: CurriculumEntry[];
  totalWeeklyPeriods: number;
  weeklySlots: number;
};

export type SectionCurriculumEntry = SubjectLoad & {
  subjectName: string;
  subjectColor: string | null;
  requiresTeacher: boolean;
  /** Whether the section has values of its own or the grade's. */
  source: 'SECTION' | 'GRADE';
  gradeWeeklyPeriods: number | null;
};

export type SectionCurriculumRecord = {
  sectionId: string;
  /** The section's own name, without the grade. */
  sectionName: string;
  gradeId: string;
  gradeName: string;
  entries: SectionCurriculumEntry[];
  totalWeeklyPeriods: number;
};

export type FeasibilityIssue = {
  /** Only an error keeps a timetable from being generated. */
  level: 'ERROR' | 'WARNING';
  scope: 'SETTINGS' | 'TEACHER' | 'SECTION' | 'GRADE';
  /** Where the cause is repaired. */
  target: 'SETTINGS' | 'TEACHER_AVAILABILITY' | 'TEACHING_ASSIGNMENTS' | 'ATTENDANCE_POLICY' | 'CURRICULUM';
  refId: string | null;
  refName: string | null;
  gradeId: string | null;
  message: string;
  required: number | null;
  available: number | null;
};

export type Feasibility = { ok: boolean; issues: FeasibilityIssue[] };

/** A grade judged as if it were generated alone. */
export type GradeReadiness = {
  gradeId: string;
  gradeName: string;
  sectionCount: number;
  ok: boolean;
  errorCount: number;
  warningCount: number;
};

export type FeasibilityReport = Feasibility & { scope: Named[]; grades: GradeReadiness[] };

/** One lesson of a plan. */
export type PlanEntry = {
  id: string;
  sectionId: string;
  /** "الصف السابع · أ" */
  sectionName: string;
  subjectId: string;
  subjectName: string;
  subjectColor: string | null;
  /** Null for a subject that needs no teacher. */
  teacherId: string | null;
  teacherName: string | null;
  dayOfWeek: DayOfWeek;
  periodIndex: number;
  /** "—" when the plan's time structure has changed since. */
  startTime: HhmmTime;
  endTime: HhmmTime;
  /** Pinned: it isn't moved, and a new generation can leave it in its place. */
  isLocked: boolean;
};

export type ScoreCode =
  'TEACHER_GAPS' | 'SLOT_DIVERSITY' | 'CONSECUTIVE_DAYS' | 'TEACHER_DAY_SPREAD' | 'DOUBLE_SESSION';

/** `refId` is a teacher for gaps and spread days, otherwise a lesson of the plan. */
export type ScoreDetail = { refId: string; refName: string; note: string };

export type ScoreItem = { code: ScoreCode; label: string; count: number; penalty: number; details: ScoreDetail[] };

/** What is unpleasant about a plan; lower is better. */
export type PlanScore = { total: number; breakdown: ScoreItem[] };

type PlanHead = {
  id: string;
  academicYearId: string;
  /** A published plan is written into the class schedule. */
  status: 'DRAFT' | 'PUBLISHED';
  /** Empty for the whole school. */
  grades: Named[];
  seed: number;
  createdAt: string;
  publishedAt: string | null;
  score: PlanScore;
};

export type TimetablePlan = PlanHead & { periods: PlanPeriod[]; workingDays: DayOfWeek[]; entries: PlanEntry[] };

export type PlanSummary = PlanHead & { entryCount: number };

export type GenerationInfo = { seed: number; elapsedMs: number; iterations: number; constructAttempts: number };

export type GeneratedPlan = TimetablePlan & { generation: GenerationInfo };

export type GenerateRequest = {
  timeBudgetSeconds?: number;
  /** A plan whose pinned lessons keep their places. */
  inheritLocksFromPlanId?: string;
  /** Without any, the whole school. */
  gradeIds?: string[];
  /** Repeats an earlier run. */
  seed?: number;
};

export type SlotBody = { dayOfWeek: DayOfWeek; periodIndex: number };

export type MoveResult = { entry: PlanEntry; score: PlanScore; warnings: string[] };

export type LockResult = { id: string; isLocked: boolean };

export type PublishResult = {
  publishedLessons: number;
  /** Lessons that left the class schedule. */
  replacedLessons: number;
  /** Attendance that stays, without its link to a lesson that left. */
  detachedAttendanceRecords: number;
  /** Attendance of a lesson that a daily record of the same date covers. */
  removedAttendanceRecords: number;
  publishedAt: string;
};

export type PublishedPlan = TimetablePlan & { publishResult: PublishResult };

/** Lessons that found no place, by what they have in common. */
export type UnplacedLesson = { label: string; count: number };
