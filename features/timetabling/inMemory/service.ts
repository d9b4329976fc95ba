/*
 * Implements the timetable API on one store in memory. Most calls go through "operation", which
 * waits, may simulate a network failure, and then runs a synchronous action on the store. A
 * refused change is turned into an error shaped like a server reply. generatePlan follows its own
 * sequence, since it can be cancelled and waits for a requested time. Teachers' loads, courses and
 * grade curricula aren't stored but derived again from the current settings, availability and
 * curriculum.
 */
import { AxiosError, AxiosHeaders, CanceledError, type InternalAxiosRequestConfig } from 'axios';

import type { TimetableApi } from '../api';
import {
  ChangeRefused,
  checkCurriculum,
  checkDeletion,
  checkedSettings,
  checkPublishing,
  checkWindows,
  coveredPlans,
  lockedEntry,
  movedEntry,
  NOT_FOUND,
  withEntry,
} from '../changes';
import { feasibilityOf, feasibilityReport, findIssues, inGrades } from '../feasibility';
import type { GenerateRequest, LockResult, SectionCurriculumRecord, SubjectLoad, TimetablePlan } from '../records';
import {
  type Course,
  gradeCurricula,
  type School,
  sectionCurriculum,
  teachersWithLoad,
  withValidDoubleSessions,
} from '../school';
import { computeScore } from '../score';
import { buildAssignments, buildPlan } from './buildPlan';
import {
  buildCurriculum,
  buildInitialAvailability,
  MOCK_GRADES,
  MOCK_SECTIONS,
  MOCK_SETTINGS,
  MOCK_SUBJECTS,
} from './sampleSchool';

/** The names of operations that fail with a network error, for testing error states: "getPlan, moveEntry". */
const FAULTS = new Set(
  String(process.env.EXPO_PUBLIC_TIMETABLE_FAULTS ?? '')
    .split(',')
    .map((name) => name.trim()),
);

/** The records are immutable: an update replaces them, so results that were returned earlier don't change. */
const freshStore = () => ({
  settings: MOCK_SETTINGS,
  availability: buildInitialAvailability(),
  curriculum: buildCurriculum(),
  /** The sections' own curriculum. It is stored and returned, but generating ignores it. */
  overrides: new Map<string, SubjectLoad[]>(),
  plans: [] as TimetablePlan[],
  nextPlanSeq: 1,
});

type Store = ReturnType<typeof freshStore>;

let currentStore: Store | undefined;
/**
 * Created at the first use and then shared by all operations.
 */
const getStore = () => (currentStore ??= freshStore());

/**
 * Assignments are computed again on each call, so a changed curriculum can give a section another
 * teacher.
 */
function schoolOf({ settings, availability, curriculum }: Store): School {
  const { bySectionSubject } = buildAssignments(curriculum);
  // The empty list in place of the overrides makes each section follow its grade's curriculum.
  // Feasibility and scores therefore ignore the sections' own curricula too.
  const courses = MOCK_SECTIONS.flatMap((section) =>
    sectionCurriculum(section, curriculum, [], []).entries.map((entry): Course => {
      const teacherId = bySectionSubject.get(`${section.id}|${entry.subjectId}`);
      return { ...entry, section, teacherIds: teacherId ? [teacherId] : [] };
    }),
  );
  return { settings, grades: MOCK_GRADES, sections: MOCK_SECTIONS, teachers: availability, curriculum, courses };
}

type Operation = keyof TimetableApi;
type ArgsOf<Name extends Operation> = Parameters<TimetableApi[Name]>;
type ResultOf<Name extends Operation> = Awaited<ReturnType<TimetableApi[Name]>>;

/** Operations that fail under another operation's name, or never. */
const faultNames: Partial<Record<Operation, string>> = {
  unlockEntry: 'lockEntry',
  removeSectionCurriculumEntry: 'none',
};

/** Wraps an operation with a delay, simulated failures and error replies like the server's. */
const operation =
  <Name extends Operation>(
    name: Name,
    wait: number,
    path: (...args: ArgsOf<Name>) => string,
    act: (store: Store, ...args: ArgsOf<Name>) => ResultOf<Name>,
  ) =>
  async (...args: ArgsOf<Name>): Promise<ResultOf<Name>> => {
    // The store is read only after this wait, so an operation sees the changes that others made in
    // the meantime. The action then runs without interruption, because it is synchronous.
    await pause(wait);
    // Thrown outside withErrorReplies, so this error has no response, as when the server can't be
    // reached.
    simulateFault(faultNames[name] ?? name);
    return withErrorReplies(path(...args), () => act(getStore(), ...args));
  };

const SETTINGS = () => '/timetable/settings';
const AVAILABILITY = () => '/timetable/availability';
const CURRICULUM = () => '/timetable/curriculum';
const PLANS = () => '/timetable/plans';
const ofTeacher = (teacherId: string) => `${AVAILABILITY()}/${teacherId}`;
const ofSection = (sectionId: string) => `${CURRICULUM()}/sections/${sectionId}`;
const ofPlan = (planId: string) => `${PLANS()}/${planId}`;
const ofEntry = (planId: string, entryId: string) => `${ofPlan(planId)}/entries/${entryId}`;

/** An in-memory implementation of the timetable API with a sample school. Restarting the app resets it. */
export const mockTimetableApi: TimetableApi = {
  getSettings: operation('getSettings', 280, SETTINGS, ({ settings }) => settings),

  updateSettings: operation(
    'updateSettings',
    400,
    SETTINGS,
    (store, settings) => (store.settings = checkedSettings(settings)),
  ),

  getAvailability: operation('getAvailability', 280, AVAILABILITY, (store) => teachersWithLoad(schoolOf(store))),

  getTeacherAvailability: operation('getTeacherAvailability', 280, ofTeacher, teacherOf),

  updateTeacherAvailability: operation('updateTeacherAvailability', 400, ofTeacher, (store, teacherId, body) => {
    // Called only for its check: an unknown teacher is refused with 404 before the windows are
    // looked at, and nothing is stored if either check throws.
    teacherOf(store, teacherId);
    checkWindows(body.windows);
    store.availability = store.availability.map((teacher) =>
      teacher.teacherId === teacherId ? { ...teacher, ...body } : teacher,
    );
    return teacherOf(store, teacherId);
  }),

  getCurriculum: operation('getCurriculum', 280, CURRICULUM, curriculaOf),

  updateCurriculum: operation('updateCurriculum', 500, CURRICULUM, (store, { entries }) => {
    checkCurriculum(entries);
    // Only existing rows are updated. Rows that weren't sent stay as they are, and a sent pair of
    // grade and subject without a row is ignored.
    store.curriculum = store.curriculum.map((row) => {
      const sent = entries.find(({ gradeId, subjectId }) => gradeId === row.gradeId && subjectId === row.subjectId);
      return sent ? { ...row, ...withValidDoubleSessions(sent) } : row;
    });
    const gradeIds = new Set(entries.map(({ gradeId }) => gradeId));
    // Entries of a single grade are answered with that grade alone. Entries of several grades, or
    // none, are answered with all grades.
    return curriculaOf(store, gradeIds.size === 1 ? [...gradeIds][0] : undefined);
  }),

  getSectionCurriculum: operation('getSectionCurriculum', 280, ofSection, curriculumOfSection),

  updateSectionCurriculum: operation('updateSectionCurriculum', 400, ofSection, (store, sectionId, { entries }) => {
    // Refuses an unknown section before an override is stored under its id.
    curriculumOfSection(store, sectionId);
    const sent = new Set(entries.map(({ subjectId }) => subjectId));
    // Sent subjects replace their old overrides, and the section's other overrides are kept.
    const others = (store.overrides.get(sectionId) ?? []).filter(({ subjectId }) => !sent.has(subjectId));
    store.overrides.set(sectionId, [...others, ...entries.map(withValidDoubleSessions)]);
    return curriculumOfSection(store, sectionId);
  }),

  removeSectionCurriculumEntry: operation(
    'removeSectionCurriculumEntry',
    300,
    (sectionId, subjectId) => `${ofSection(sectionId)}/subjects/${subjectId}`,
    (store, sectionId, subjectId) => {
      const overrides = store.overrides.get(sectionId) ?? [];
      const left = overrides.filter((override) => override.subjectId !== subjectId);
      // An unchanged length means that there was no override for this subject.
      if (left.length === overrides.length) throw new ChangeRefused(404, NOT_FOUND.override);
      store.overrides.set(sectionId, left);
      return curriculumOfSection(store, sectionId);
    },
  ),

  checkFeasibility: operation(
    'checkFeasibility',
    280,
    () => '/timetable/feasibility',
    (store, body) => feasibilityReport(schoolOf(store), body?.gradeIds),
  ),

  generatePlan,

  listPlans: operation('listPlans', 280, PLANS, ({ plans }) =>
    plans.map(({ entries, periods, workingDays, ...head }) => ({ ...head, entryCount: entries.length })),
  ),

  getPlan: operation('getPlan', 280, ofPlan, planOf),

  moveEntry: operation('moveEntry', 350, ofEntry, (store, planId, entryId, slot) => {
    const plan = planOf(store, planId);
    const school = schoolOf(store);
    const { entry, warnings } = movedEntry(plan, entryId, slot, school);
    // Lesson and score are stored together, so the score matches the plan's current entries. If
    // movedEntry refuses the move, nothing has changed yet.
    const entries = withEntry(plan.entries, entry);
    const score = computeScore(entries, school);
    changePlan(store, planId, { entries, score });
    return { entry, score, warnings };
  }),

  lockEntry: operation(
    'lockEntry',
    250,
    (planId, entryId) => `${ofEntry(planId, entryId)}/lock`,
    (store, planId, entryId) => lock(store, planId, entryId, true),
  ),

  unlockEntry: operation(
    'unlockEntry',
    250,
    (planId, entryId) => `${ofEntry(planId, entryId)}/unlock`,
    (store, planId, entryId) => lock(store, planId, entryId, false),
  ),

  publishPlan: operation(
    'publishPlan',
    900,
    (planId) => `${ofPlan(planId)}/publish`,
    (store, planId) => {
      const plan = planOf(store, planId);
      checkPublishing(plan);
      // Collected before any status changes. These records keep their entries after being replaced
      // in the store, so they can still be counted below.
      const replaced = coveredPlans(plan, store.plans);
      for (const { id } of replaced) changePlan(store, id, { status: 'DRAFT', publishedAt: null });
      const publishedAt = new Date().toISOString();
      changePlan(store, planId, { status: 'PUBLISHED', publishedAt });
      const replacedLessons = replaced.reduce((sum, { entries }) => sum + entries.length, 0);
      const publishResult = {
        publishedLessons: plan.entries.length,
        replacedLessons,
        // There is no class schedule in memory, so these numbers are made up.
        detachedAttendanceRecords: 3 * replacedLessons,
        removedAttendanceRecords: 0,
        publishedAt,
      };
      // Reads the plan again, because "plan" is still the record from before publishing.
      return { ...planOf(store, planId), publishResult };
    },
  ),

  deletePlan: operation('deletePlan', 350, ofPlan, (store, planId) => {
    checkDeletion(planOf(store, planId));
    store.plans = store.plans.filter(({ id }) => id !== planId);
  }),
};

async function generatePlan(request: GenerateRequest, signal: AbortSignal) {
  simulateFault('generatePlan');
  const { gradeIds = [], inheritLocksFromPlanId, timeBudgetSeconds = 10 } = request;
  // Checked before the wait, so impossible input is refused at once. The issues travel in the
  // reply's body, where generateFailure looks for them.
  const feasibility = feasibilityOf(findIssues(inGrades(schoolOf(getStore()), gradeIds)));
  if (!feasibility.ok) {
    const message = 'تعذّر بدء التوليد: المعطيات الحالية غير قابلة للتحقيق';
    throw requestRefused(422, message, 'Unprocessable Entity', '/api/v1/timetable/plans/generate', { feasibility });
  }
  // Keeps the wait between 1 and 60 seconds: 0 becomes 1, and 120 becomes 60.
  const budget = Math.min(60, Math.max(1, timeBudgetSeconds));
  await pause(budget * 1000, signal);

  // Read again after the wait, so that changes saved during it are used. From here on nothing is
  // awaited, so no other operation can come in between.
  const store = getStore();
  const whole = schoolOf(store);
  const school = inGrades(whole, gradeIds);
  const sectionIds = new Set(school.sections.map(({ id }) => id));
  const from = inheritLocksFromPlanId;
  // An unknown source plan gives a 404 under that plan's own path, and no new plan is stored.
  const locked = from
    ? withErrorReplies(ofPlan(from), () => planOf(store, from)).entries.filter(({ isLocked }) => isLocked)
    : [];
  // By default each plan gets another seed, so repeated requests can differ. An explicit seed of 0
  // is kept.
  const seed = request.seed ?? store.nextPlanSeq;
  const entries = buildPlan({
    settings: store.settings,
    curriculum: school.curriculum,
    availability: store.availability,
    assignments: buildAssignments(store.curriculum).bySectionSubject,
    inheritedLocks: locked.filter(({ sectionId }) => sectionIds.has(sectionId)),
    seed,
  });
  const plan: TimetablePlan = {
    id: `plan-${store.nextPlanSeq}`,
    academicYearId: 'ay-current',
    status: 'DRAFT',
    grades: gradeIds.length === 0 ? [] : school.grades,
    seed,
    createdAt: new Date().toISOString(),
    publishedAt: null,
    score: computeScore(entries, whole),
    periods: store.settings.periods,
    workingDays: store.settings.workingDays,
    entries,
  };
  // The number only goes up, so the id of a deleted plan isn't used again.
  store.nextPlanSeq += 1;
  store.plans = [plan, ...store.plans];
  // These figures are calculated from the budget and not measured. They are part of the reply but
  // not of the stored plan.
  const generation = { seed, elapsedMs: budget * 1000, iterations: budget * 90_000, constructAttempts: 1 };
  return { ...plan, generation };
}

function teacherOf(store: Store, id: string) {
  const teacher = teachersWithLoad(schoolOf(store)).find(({ teacherId }) => teacherId === id);
  if (!teacher) throw new ChangeRefused(404, NOT_FOUND.teacher);
  return teacher;
}

function curriculaOf(store: Store, gradeId?: string) {
  return gradeCurricula(schoolOf(store)).filter((grade) => !gradeId || grade.gradeId === gradeId);
}

function curriculumOfSection({ curriculum, overrides }: Store, id: string): SectionCurriculumRecord {
  const section = MOCK_SECTIONS.find((candidate) => candidate.id === id);
  if (!section) throw new ChangeRefused(404, NOT_FOUND.section);
  return sectionCurriculum(section, curriculum, overrides.get(id) ?? [], MOCK_SUBJECTS);
}

function planOf({ plans }: Store, planId: string): TimetablePlan {
  const plan = plans.find(({ id }) => id === planId);
  if (!plan) throw new ChangeRefused(404, NOT_FOUND.plan);
  return plan;
}

/**
 * Puts a new record in the plan's place and keeps the order. An unknown id changes nothing, so
 * callers look the plan up with planOf first.
 */
function changePlan(store: Store, planId: string, changes: Partial<TimetablePlan>): void {
  store.plans = store.plans.map((plan) => (plan.id === planId ? { ...plan, ...changes } : plan));
}

function lock(store: Store, planId: string, entryId: string, isLocked: boolean): LockResult {
  const plan = planOf(store, planId);
  changePlan(store, planId, { entries: withEntry(plan.entries, lockedEntry(plan, entryId, isLocked)) });
  return { id: entryId, isLocked };
}

/**
 * Resolves after the time, or rejects with a CanceledError as soon as the signal aborts. Without a
 * signal it can't be cancelled.
 */
function pause(milliseconds: number, signal?: AbortSignal): Promise<void> {
  return new Promise((resolve, reject) => {
    const cancel = () => {
      clearTimeout(timer);
      reject(new CanceledError());
    };
    const timer = setTimeout(() => {
      // Stops listening once the time is up, so a signal that lives longer doesn't hold on to
      // finished waits.
      signal?.removeEventListener('abort', cancel);
      resolve();
    }, milliseconds);
    // A signal that was aborted earlier sends no further event, so it has to be checked here. The
    // timer already exists at this point, which "cancel" needs.
    if (signal?.aborted) cancel();
    else signal?.addEventListener('abort', cancel);
  });
}

function simulateFault(name: string): void {
  if (FAULTS.has(name)) throw new AxiosError('Network Error', AxiosError.ERR_NETWORK);
}

/**
 * The action has to be synchronous, since the rejection of a returned promise wouldn't be caught
 * here.
 */
function withErrorReplies<Result>(path: string, act: () => Result): Result {
  try {
    return act();
  } catch (error) {
    // Other errors are passed on unchanged, so programming mistakes don't look like server
    // replies.
    if (!(error instanceof ChangeRefused)) throw error;
    const { status, message } = error;
    throw requestRefused(status, message, status === 409 ? 'Conflict' : 'Error', path);
  }
}

/** An error in the same shape as those of real requests. */
function requestRefused(status: number, message: string, error: string, path: string, more: object = {}) {
  const config: InternalAxiosRequestConfig = { headers: new AxiosHeaders() };
  // The extra fields sit next to the message at the top level of the body, not in an object of
  // their own.
  const data = { statusCode: status, message, error, ...more, path, timestamp: new Date().toISOString() };
  // The error is returned and not thrown, so callers must throw it. The status is set on the
  // response, where the code that handles real failures reads it.
  return new AxiosError(message, String(status), config, undefined, {
    status,
    statusText: '',
    headers: {},
    config,
    data,
  });
}
