import type { HhmmTime } from '../../core/dates';
import type { DayOfWeek } from '../../core/weekdays';

export type Named = { id: string; name: string };

/** A break between two periods. */
export type BreakRule = {
  /** The index of the period that the break follows. */
  afterPeriod: number;
  minutes: number;
};

export type PlanPeriod = {
  index: number;
  /** "—" if the time structure has changed since the plan was generated. */
  startTime: HhmmTime;
  endTime: HhmmTime;
};

/** The editable settings of the school week. */
export type TimetableSettings = {
  workingDays: DayOfWeek[];
  dayStartTime: HhmmTime;
  periodDurationMinutes: number;
  periodsPerDay: number;
  /** The default daily limit for subjects in the curriculum. */
  defaultMaxSubjectPerDay: number;
  breaks: BreakRule[];
};

export type TimetableSettingsRecord = TimetableSettings & {
  periods: PlanPeriod[];
  /** Working days multiplied by periods per day. */
  weeklySlots: number;
};

export type AvailabilityWindow = { dayOfWeek: DayOfWeek; fromTime: HhmmTime; toTime: HhmmTime };

/** When a teacher is available. Without windows, that is the whole school week. A limit of null means no limit. */
export type AvailabilityBody = {
  windows: AvailabilityWindow[];
  maxPeriodsPerDay: number | null;
  maxWorkingDays: number | null;
};

export type TeacherAvailability = AvailabilityBody & {
  teacherId: string;
  teacherName: string;
  /** The number of weekly lessons assigned to the teacher. */
  assignedLoad: number;
  /** The number of weekly lessons that fit into the teacher's windows and limits. */
  availableSlots: number;
};

/** How many lessons of a subject are taught each week. */
export type SubjectLoad = {
  subjectId: string;
  weeklyPeriods: number;
  maxPerDay: number;
  /** Whether two lessons of the subject may follow each other. Needs a daily limit of at least 2. */
  allowDoubleSessions: boolean;
};

export type GradeSubjectLoad = SubjectLoad & { gradeId: string };

export type CurriculumEntry = GradeSubjectLoad & {
  gradeName: string;
  subjectName: string;
  /** "#rrggbb" */
  subjectColor: string | null;
  /** The number of weekly lessons in the current class schedule, or null if the subject has none there. */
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
  /** Whether the values are the section's own or the grade's. */
  source: 'SECTION' | 'GRADE';
  gradeWeeklyPeriods: number | null;
};

export type SectionCurriculumRecord = {
  sectionId: string;
  /** Without the grade's name. */
  sectionName: string;
  gradeId: string;
  gradeName: string;
  entries: SectionCurriculumEntry[];
  totalWeeklyPeriods: number;
};

export type FeasibilityIssue = {
  /** Only errors prevent generating a timetable. */
  level: 'ERROR' | 'WARNING';
  scope: 'SETTINGS' | 'TEACHER' | 'SECTION' | 'GRADE';
  /** Where the problem can be fixed. */
  target: 'SETTINGS' | 'TEACHER_AVAILABILITY' | 'TEACHING_ASSIGNMENTS' | 'ATTENDANCE_POLICY' | 'CURRICULUM';
  refId: string | null;
  refName: string | null;
  gradeId: string | null;
  message: string;
  required: number | null;
  available: number | null;
};

export type Feasibility = { ok: boolean; issues: FeasibilityIssue[] };

/** The result for one grade, checked as if it were generated alone. */
export type GradeReadiness = {
  gradeId: string;
  gradeName: string;
  sectionCount: number;
  ok: boolean;
  errorCount: number;
  warningCount: number;
};

export type FeasibilityReport = Feasibility & { scope: Named[]; grades: GradeReadiness[] };

export type PlanEntry = {
  id: string;
  sectionId: string;
  /** "الصف السابع · أ" */
  sectionName: string;
  subjectId: string;
  subjectName: string;
  subjectColor: string | null;
  /** Null for subjects that need no teacher. */
  teacherId: string | null;
  teacherName: string | null;
  dayOfWeek: DayOfWeek;
  periodIndex: number;
  /** "—" if the time structure has changed since the plan was generated. */
  startTime: HhmmTime;
  endTime: HhmmTime;
  /** A locked lesson can't be moved, and newly generated plans can keep it in place. */
  isLocked: boolean;
};

export type ScoreCode =
  'TEACHER_GAPS' | 'SLOT_DIVERSITY' | 'CONSECUTIVE_DAYS' | 'TEACHER_DAY_SPREAD' | 'DOUBLE_SESSION';

/** `refId` is a teacher's id for gaps and spread days, and otherwise a lesson's id. */
export type ScoreDetail = { refId: string; refName: string; note: string };

export type ScoreItem = { code: ScoreCode; label: string; count: number; penalty: number; details: ScoreDetail[] };

/** The plan's drawbacks as a penalty score; lower is better. */
export type PlanScore = { total: number; breakdown: ScoreItem[] };

type PlanHead = {
  id: string;
  academicYearId: string;
  /** A published plan has been written to the class schedule. */
  status: 'DRAFT' | 'PUBLISHED';
  /** Empty means the whole school. */
  grades: Named[];
  seed: number;
  createdAt: string;
  publishedAt: string | null;
  score: PlanScore;
};

export type TimetablePlan = PlanHead & { periods: PlanPeriod[]; workingDays: DayOfWeek[]; entries: PlanEntry[] };

/** A missing count is 0. */
export type PlanSummary = PlanHead & { entryCount?: number | null };

export type GenerationInfo = { seed: number; elapsedMs: number; iterations: number; constructAttempts: number };

export type GeneratedPlan = TimetablePlan & { generation: GenerationInfo };

export type GenerateRequest = {
  timeBudgetSeconds?: number;
  /** The id of a plan whose locked lessons keep their slots. */
  inheritLocksFromPlanId?: string;
  /** Missing or empty means the whole school. */
  gradeIds?: string[];
  /** The same seed generates the same plan again. */
  seed?: number;
};

export type FeasibilityRequest = Pick<GenerateRequest, 'gradeIds' | 'inheritLocksFromPlanId'>;

export type SlotBody = { dayOfWeek: DayOfWeek; periodIndex: number };

export type MoveResult = { entry: PlanEntry; score: PlanScore; warnings: string[] };

export type LockResult = { id: string; isLocked: boolean };

export type PublishResult = {
  publishedLessons: number;
  /** The number of lessons that the class schedule had in their place. */
  replacedLessons: number;
  /** Attendance records that were kept but lost the link to their removed lesson. */
  detachedAttendanceRecords: number;
  /** Attendance records of single lessons that were deleted, because a daily record covers the same date. */
  removedAttendanceRecords: number;
  publishedAt: string;
};

export type PublishedPlan = TimetablePlan & { publishResult: PublishResult };

/** Lessons that fit nowhere, grouped by a common label. */
export type UnplacedLesson = { label: string; count: number };
