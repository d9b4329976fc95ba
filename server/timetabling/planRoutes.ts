/*
 * Serves the plan endpoints: office callers may read plans, and ADMIN may generate, delete,
 * publish and edit them. Generation passes from a feasibility check to the search and then to a
 * stored draft, and answers with status 422 if the check fails or lessons are left over. The edits
 * get the changed entry from a rule function, merge it into the stored entries and write the audit
 * record last, so a refused change is neither stored nor audited.
 */
import { z } from 'zod';
import { DAYS } from '../../core/weekdays';
import { checkDeletion, lockedEntry, movedEntry, withEntry } from '../../features/timetabling/changes';
import { feasibilityOf, inGrades } from '../../features/timetabling/feasibility';
import type {
  GeneratedPlan,
  LockResult,
  MoveResult,
  PlanSummary,
  PublishedPlan,
} from '../../features/timetabling/records';
import { computeScore } from '../../features/timetabling/score';
import { activeYearOf } from '../academic/years';
import type { Api } from '../api';
import { audit } from '../audit';
import { type Caller, office } from '../caller';
import { newestFirst } from '../paging';
import { conflict } from '../refusal';
import { withHttpErrors } from './withHttpErrors';
import { findingsOf } from './findings';
import { generateLessons } from './generation';
import { pinnedIn, planOf, sectionIdsOf } from './plans';
import { publish } from './publishing';
import { lessonsElsewhere, schoolOf } from './school';

const MODULE = 'جدول الدوام';
/**
 * Only the lower end of periodIndex is checked, since the number of periods depends on the
 * school's settings.
 */
const slotBody = z.object({ dayOfWeek: z.literal(DAYS), periodIndex: z.number().int().min(0) });

const generateBody = z.object({
  timeBudgetSeconds: z.number().default(10),
  inheritLocksFromPlanId: z.string().optional(),
  gradeIds: z.array(z.string()).default([]),
  seed: z.number().int().optional(),
});

/** Generates, edits and publishes timetable plans. */
export function planRoutes(api: Api): void {
  api.get('/timetable/plans', { for: office }, ({ institute }): PlanSummary[] =>
    newestFirst(institute.timetablePlans.where('academicYearId', activeYearOf(institute)?.id ?? '')).map(
      ({ entries, periods, workingDays, ...head }) => ({ ...head, entryCount: entries.length }),
    ),
  );

  api.post('/timetable/plans/generate', { for: ['ADMIN'], body: generateBody }, async (caller, { body, reply }) => {
    // Links the search to the connection, so that it can stop when the client goes away. The close
    // event also follows a completed response, but by then generate has returned and the abort has
    // no effect on it.
    const cutOff = new AbortController();
    reply.raw.once('close', () => cutOff.abort());
    const answer = await generate(caller, body, cutOff.signal);
    // A refusal brings its own status code, while a generated plan keeps the default one. After a
    // disconnect the answer is undefined and there is nothing to set.
    if (answer && 'statusCode' in answer) reply.code(answer.statusCode);
    return answer;
  });

  const ofPlan = '/timetable/plans/:planId';

  api.get(ofPlan, { for: office }, ({ institute }, { planId }) => planOf(institute, planId));

  api.delete(ofPlan, { for: ['ADMIN'] }, (caller, { planId }) => {
    // Neither the check nor the audit record needs the lessons, so they are split off here. The
    // check has to come before the removal.
    const { entries, ...removed } = caller.institute.timetablePlans.get(planId);
    withHttpErrors(() => checkDeletion(removed));
    caller.institute.timetablePlans.remove(planId);
    audit(caller, MODULE, 'حذف خطة', { before: removed });
  });

  api.post(`${ofPlan}/publish`, { for: ['ADMIN'] }, (caller, { planId }): PublishedPlan => {
    const publishResult = publish(caller.institute, planId);
    audit(caller, MODULE, 'اعتماد خطة', { details: { planId, ...publishResult } });
    // The plan is read again after publishing, so the response has the new status and publication
    // time.
    return { ...planOf(caller.institute, planId), publishResult };
  });

  const ofEntry = '/timetable/plans/:planId/entries/:entryId';

  api.patch(ofEntry, { for: ['ADMIN'], body: slotBody }, (caller, { planId, entryId, body }): MoveResult => {
    const { institute } = caller;
    const plan = planOf(institute, planId);
    const school = schoolOf(institute);
    // The plan's own sections are left out because publishing replaces their lessons. Counting
    // those would make a teacher look busy with lessons that are about to go.
    const findLessonElsewhere = lessonsElsewhere(institute, school, sectionIdsOf(plan));
    const { entry, warnings } = withHttpErrors(() =>
      movedEntry(plan, entryId, body, { ...school, findLessonElsewhere }),
    );
    // The stored entries are changed, not those of planOf, which may have UNKNOWN_TIME in place of
    // outdated times. Saving those would overwrite the times of lessons that weren't moved.
    const { entries: before } = institute.timetablePlans.get(planId);
    const entries = withEntry(before, entry);
    const score = computeScore(entries, school);
    institute.timetablePlans.change(planId, { entries, score });
    audit(caller, MODULE, 'نقل حصة', { before: before.find(({ id }) => id === entryId), after: entry });
    return { entry, score, warnings };
  });

  // Registers two routes that differ only in their last path segment, the flag they set and the
  // audit text.
  for (const isLocked of [true, false]) {
    api.post(
      `${ofEntry}/${isLocked ? 'lock' : 'unlock'}`,
      { for: ['ADMIN'] },
      (caller, { planId, entryId }): LockResult => {
        const { timetablePlans } = caller.institute;
        const plan = timetablePlans.get(planId);
        const entry = withHttpErrors(() => lockedEntry(plan, entryId, isLocked));
        timetablePlans.change(planId, { entries: withEntry(plan.entries, entry) });
        audit(caller, MODULE, isLocked ? 'تثبيت حصة' : 'إزالة تثبيت حصة', { after: entry });
        return { id: entryId, isLocked };
      },
    );
  }
}

/** Returns the new plan or the reason why there is none, and undefined if the client has disconnected. */
async function generate(caller: Caller, body: z.output<typeof generateBody>, signal: AbortSignal) {
  const { institute } = caller;
  const { gradeIds, inheritLocksFromPlanId } = body;
  gradeIds.forEach((id) => institute.grades.get(id));
  const year = activeYearOf(institute);
  if (!year) throw conflict('لا توجد سنة دراسية نشطة');
  // Both views are needed: the search plans only the narrowed school, but teachers may also have
  // lessons in grades outside it, and those are looked up in the whole one.
  const whole = schoolOf(institute);
  const school = inGrades(whole, gradeIds);
  const pinned = pinnedIn(institute, inheritLocksFromPlanId);
  const feasibility = feasibilityOf(findingsOf(institute, pinned)(school));
  if (!feasibility.ok) {
    return refused('تعذّر بدء التوليد: المعطيات الحالية غير قابلة للتحقيق', { feasibility }, institute.clock.now());
  }

  // A section without any weekly periods gets no lessons in the plan, so publishing will leave its
  // current ones in place. It therefore isn't left out below, and its lessons still keep their
  // teachers busy.
  const planned = school.courses.filter(({ weeklyPeriods }) => weeklyPeriods > 0).map(({ section }) => section.id);
  const lessonElsewhere = lessonsElsewhere(institute, whole, new Set(planned));
  // Without a requested seed, the next number is used: 5 if everAdded is 4. A requested seed of 0
  // is kept, because only a missing one is replaced. The seed is stored with the plan.
  const seed = body.seed ?? institute.timetablePlans.everAdded + 1;
  // The time budget is held between 1 and 60 seconds: a request for 0 gets 1, and one for 300 gets
  // 60.
  const { entries, unplaced, generation } = await generateLessons({
    school,
    pinned,
    isBusyElsewhere: (teacherId, slot) => lessonElsewhere(teacherId, slot) !== undefined,
    seed,
    seconds: Math.min(60, Math.max(1, body.timeBudgetSeconds)),
    signal,
  });
  // This comes before anything is stored, so a client that has left doesn't leave behind a draft
  // it never saw.
  if (signal.aborted) return undefined;
  if (unplaced.length > 0) {
    return refused('لم تتّسع الخانات المتاحة لكل الحصص', { unplaced }, institute.clock.now());
  }

  // The plan keeps its own copy of the periods it was made with. planOf compares them with the
  // current ones to tell whether a draft's times still hold.
  const { periods, workingDays } = school.settings;
  const plan = institute.timetablePlans.add({
    academicYearId: year.id,
    status: 'DRAFT',
    grades: gradeIds.length === 0 ? [] : school.grades,
    seed,
    createdAt: institute.clock.now().toISOString(),
    publishedAt: null,
    score: computeScore(entries, school),
    periods,
    workingDays,
    entries,
  });
  const { entries: _, ...head } = plan;
  audit(caller, MODULE, 'توليد خطة', { after: head, details: generation });
  return { ...plan, generation } satisfies GeneratedPlan;
}

/**
 * Builds the body of a 422 answer, with the fields of the reason beside the message at the top
 * level. The path is fixed because only generate uses this.
 */
const refused = (message: string, reason: object, now: Date) => ({
  statusCode: 422,
  message,
  error: 'Unprocessable Entity',
  ...reason,
  path: '/api/v1/timetable/plans/generate',
  timestamp: now.toISOString(),
});
