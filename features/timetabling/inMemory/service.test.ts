/*
 * Runs the in-memory API through whole scenarios, with fake timers in place of its delays. All
 * tests share the one store inside the service, so plans made by an earlier test are still there
 * in a later one, and the expected id plan-1 depends on this order. The last test calls buildPlan
 * directly and leaves the store alone.
 */
import { getErrorMessage, getErrorStatus } from '../../../core/http/errors';
import { buildAssignments, buildPlan } from './buildPlan';
import { buildCurriculum, buildInitialAvailability, MOCK_SETTINGS } from './sampleSchool';
import { mockTimetableApi as api } from './service';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Resolves the simulated delay at once. */
async function now<Answer>(answer: Promise<Answer>): Promise<Answer> {
  // Handles a rejection that happens while the timers run, which could otherwise be reported as
  // unhandled. The returned promise still rejects for the caller.
  answer.catch(() => undefined);
  await jest.runAllTimersAsync();
  return answer;
}

/**
 * The default creates a fresh signal for each call, so aborting one generation can't cancel
 * another.
 */
const generate = (body: Parameters<typeof api.generatePlan>[0], signal = new AbortController().signal) =>
  now(api.generatePlan(body, signal));

test('the sample teachers have 25 to 27 lessons, and one of them too few available periods for the whole school', async () => {
  const { loadByTeacher } = buildAssignments(buildCurriculum());
  expect([Math.min(...loadByTeacher.values()), Math.max(...loadByTeacher.values())]).toEqual([25, 27]);
  const report = await now(api.checkFeasibility());
  expect(report.issues.filter(({ level }) => level === 'ERROR')).toMatchObject([
    { refId: 't01', required: 27, available: 21 },
  ]);
  // Each grade alone has no error. Its single warning is about the 2 slots that stay free, as 33
  // of 35 are needed.
  expect(report.grades.map(({ ok, warningCount }) => [ok, warningCount])).toEqual(Array(3).fill([true, 1]));
  // The overload of t01 blocks generating the whole school. The refusal comes before a plan number
  // is used up.
  await expect(generate({})).rejects.toMatchObject({ response: { status: 422, data: { feasibility: { ok: false } } } });
});

test('a plan for the seventh grade places 131 of 132 lessons, and keeps a locked one', async () => {
  const plan = await generate({ gradeIds: ['g7'] });
  expect([plan.id, plan.seed, plan.entries.length]).toEqual(['plan-1', 1, 131]);

  const [first] = plan.entries;
  await now(api.lockEntry(plan.id, first!.id));
  // The target is the lesson's own slot, so the lock alone is the reason for the refusal.
  const refused = await now(api.moveEntry(plan.id, first!.id, first!)).catch((error: unknown) => error);
  expect([getErrorStatus(refused), getErrorMessage(refused)]).toEqual([409, 'الحصة مثبّتة — أزِل التثبيت قبل نقلها']);
  const next = await generate({ gradeIds: ['g7'], inheritLocksFromPlanId: plan.id });
  // "first" was read before locking and still says unlocked, because the store replaces records
  // instead of changing them.
  expect(next.entries).toContainEqual({ ...first, isLocked: true });
});

test('publishing a plan turns the published plans that it covers into drafts', async () => {
  const narrow = await generate({ gradeIds: ['g8'] });
  const wide = await generate({ gradeIds: ['g8', 'g9'] });
  await now(api.publishPlan(narrow.id));
  expect((await now(api.publishPlan(wide.id))).publishResult.replacedLessons).toBe(narrow.entries.length);
  // The wide plan is published and can't be deleted. The narrow one became a draft again, so the
  // next call succeeds.
  await expect(now(api.deletePlan(wide.id))).rejects.toThrow('لا يمكن حذف خطة منشورة');
  await now(api.deletePlan(narrow.id));
  expect((await now(api.listPlans())).map(({ id }) => id)).not.toContain(narrow.id);
});

test("a cancelled generation doesn't create a plan", async () => {
  const before = await now(api.listPlans());
  const cancel = new AbortController();
  // Aborts half a second into the default wait of ten seconds, before anything is stored.
  setTimeout(() => cancel.abort(), 500);
  await expect(generate({ gradeIds: ['g7'] }, cancel.signal)).rejects.toThrow('canceled');
  expect(await now(api.listPlans())).toEqual(before);
});

test('a new lesson in the old slot of a moved, locked lesson gets an id of its own', () => {
  const curriculum = buildCurriculum();
  const input = {
    settings: MOCK_SETTINGS,
    curriculum,
    availability: buildInitialAvailability(),
    assignments: buildAssignments(curriculum).bySectionSubject,
    seed: 1,
  };
  const [first, second] = buildPlan(input);
  // Moves the lesson to the next lesson's slot but keeps its id, as a real move does. Its old slot
  // is then free for a new lesson, which would otherwise get the same id.
  const moved = { ...first!, dayOfWeek: second!.dayOfWeek, periodIndex: second!.periodIndex };
  const next = buildPlan({ ...input, inheritedLocks: [moved] });
  expect(next.filter(({ id }) => id.startsWith(first!.id))).toHaveLength(2);
  expect(new Set(next.map(({ id }) => id)).size).toBe(next.length);
});
