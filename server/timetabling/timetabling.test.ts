/** @jest-environment node */
import type { AddressInfo } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';

import axios from 'axios';

import { dayName } from '../../core/weekdays';
import type {
  FeasibilityReport,
  GeneratedPlan,
  PlanEntry,
  PublishedPlan,
  TeacherAvailability,
  TimetablePlan,
} from '../../features/timetabling/records';
import { windowCoversSlot } from '../../features/timetabling/time';
import { testServer } from '../testing/people';
import { TimetableSearch } from './search';

/**
 * Derived from testServer, so the type follows whatever signIn returns.
 */
type Person = Awaited<ReturnType<Awaited<ReturnType<typeof testServer>>['signIn']>>;

const GENERATE = '/timetable/plans/generate';
/**
 * One second of search keeps the tests short; the test of cancelling asks for more.
 */
const quickly = { timeBudgetSeconds: 1 };
/**
 * Unwraps the body without looking at the status, so tests that expect a refusal use the whole
 * reply instead.
 */
const body = async <Body>(reply: Promise<{ body: Body }>) => (await reply).body;

/**
 * The large school, whose full plan has 720 lessons. The institute is handed out too, so that
 * tests can read and change its collections directly.
 */
async function manara() {
  const server = await testServer();
  const institute = server.app.state.institutes.byCode('manara')!;
  return { ...server, institute, admin: await server.signIn('admin@manara.test') };
}

/**
 * The request is spread last, so a test can override the time budget. A refused generation isn't
 * reported here; it shows when the test reads the plan's fields.
 */
const generate = (admin: Person, request: object = {}) =>
  body<GeneratedPlan>(admin.call('POST', GENERATE, { ...quickly, ...request }));

/** A draft for two sections with three lessons each. */
async function draftOfNinthGrade() {
  const server = await testServer();
  const institute = server.app.state.institutes.byCode('alnoor')!;
  const admin = await server.signIn('admin@alnoor.test');
  // One lesson a day at most puts a section's three lessons on three different days. The test with
  // the substitute depends on that.
  const load = { weeklyPeriods: 3, maxPerDay: 1, allowDoubleSessions: false };
  const gradeId = 'grade-ninth';
  await admin.call('PUT', '/timetable/curriculum', { entries: [{ ...load, gradeId, subjectId: 'subject-math' }] });
  const plan = await generate(admin, { gradeIds: [gradeId] });
  return { ...server, admin, institute, plan, path: `/timetable/plans/${plan.id}` };
}

/**
 * A key for a weekly slot: '1:0' is the first period of day 1, because periods count from zero.
 */
const slotOf = ({ dayOfWeek, periodIndex }: PlanEntry) => `${dayOfWeek}:${periodIndex}`;

// The first column becomes the e-mail address to sign in with. 403 rows fail on the role; 404 rows
// have a permitted role but name something that isn't there. alnoor-admin is an account but no
// teacher, and ninth-a starts without an exception of its own for mathematics.
test.each([
  ['secretary', 'GET', '/timetable/settings', undefined, 200],
  ['secretary', 'POST', '/timetable/feasibility', undefined, 200],
  ['secretary', 'POST', GENERATE, quickly, 403],
  ['secretary', 'PUT', '/timetable/curriculum', { entries: [] }, 403],
  ['teacher', 'GET', '/timetable/plans', undefined, 403],
  ['admin', 'GET', '/timetable/availability/alnoor-admin', undefined, 404],
  ['admin', 'GET', '/timetable/plans/none', undefined, 404],
  ['admin', 'POST', GENERATE, { gradeIds: ['none'] }, 404],
  ['admin', 'DELETE', '/timetable/curriculum/sections/ninth-a/subjects/subject-math', undefined, 404],
] as const)('%s: %s %s %j gives %i', async (name, method, path, sent, status) => {
  // Each row gets its own server, so no row builds on the changes of another.
  const { signIn } = await testServer();
  expect((await (await signIn(`${name}@alnoor.test`)).call(method, path, sent)).status).toBe(status);
});

// Messages are a plain string where checkedSettings refuses and an array where the schema or the
// midnight check does. The school has 7 periods of 45 minutes, so a start at 20:00 would end at
// 01:15. Breaks count periods from zero: afterPeriod 6 means after the seventh period, the last of
// the day.
test.each([
  [{ periodsPerDay: 13 }, 'عدد الحصص اليومية يجب أن يكون بين 1 و12'],
  [{ dayStartTime: '25:00' }, ['الوقت غير صالح، اكتبه مثل 08:00']],
  [{ dayStartTime: '20:00' }, ['يمتد الدوام إلى ما بعد منتصف الليل']],
  [{ breaks: [{ afterPeriod: 6, minutes: 15 }] }, 'استراحة بعد الحصة 7 غير ممكنة: عدد الحصص في اليوم 7'],
])('settings with %j are refused and change nothing', async (fault, message) => {
  const { signIn } = await testServer();
  const admin = await signIn('admin@alnoor.test');
  const before = await body<object>(admin.call('GET', '/timetable/settings'));
  // The fault replaces one field of settings that are valid otherwise, so the refusal can't come
  // from anything else.
  const refused = await admin.call('PUT', '/timetable/settings', { ...before, ...fault });
  expect(refused).toMatchObject({ status: 400, body: { message } });
  expect(await body(admin.call('GET', '/timetable/settings'))).toEqual(before);
});

test("a school's class schedule, assignments and exceptions give suggestions and loads", async () => {
  const { signIn } = await testServer();
  const admin = await signIn('admin@alnoor.test');
  const load = { maxPerDay: 2, allowDoubleSessions: true };
  const ninth = { ...load, gradeId: 'grade-ninth' };
  // Both entries belong to one grade, so the reply holds that grade alone and its first element is
  // enough.
  const [grade] = await body<{ entries: object[] }[]>(
    admin.call('PUT', '/timetable/curriculum', {
      entries: [
        { ...ninth, subjectId: 'subject-math', weeklyPeriods: 5 },
        { ...ninth, subjectId: 'subject-study', weeklyPeriods: 1 },
      ],
    }),
  );
  // The suggestion stays at 6 although 5 was entered, so the two numbers are independent. Arabic
  // wasn't sent, yet it is listed with a load of 0. The array must match in length and order.
  expect(grade!.entries).toMatchObject([
    { subjectId: 'subject-math', suggestedWeeklyPeriods: 6 },
    { subjectId: 'subject-arabic', suggestedWeeklyPeriods: 4, weeklyPeriods: 0, maxPerDay: 1 },
    { subjectId: 'subject-study', suggestedWeeklyPeriods: 1 },
  ]);
  // Sends allowDoubleSessions as true together with one lesson a day. Two lessons can't follow
  // each other then, so the route stores false, as the next check shows.
  await admin.call('PUT', '/timetable/curriculum/sections/ninth-b', {
    entries: [{ ...load, maxPerDay: 1, subjectId: 'subject-math', weeklyPeriods: 2 }],
  });
  // The section's own 2 lessons of mathematics replace the grade's 5, and 1 of study is inherited,
  // which makes 3. The empty object just requires a third entry.
  expect(await body(admin.call('GET', '/timetable/curriculum/sections/ninth-b'))).toMatchObject({
    totalWeeklyPeriods: 3,
    entries: [{ source: 'SECTION', allowDoubleSessions: false, gradeWeeklyPeriods: 5 }, { source: 'GRADE' }, {}],
  });

  // Two teachers share the five lessons of one section; the first also has the other section's two.
  const loads = (await body<TeacherAvailability[]>(admin.call('GET', '/timetable/availability')))
    .filter(({ assignedLoad }) => assignedLoad > 0)
    .map(({ teacherId, assignedLoad }) => [teacherId, assignedLoad]);
  // The five lessons are split 3 and 2, so the first teacher has 3 + 2 = 5 and the second has 2.
  expect(loads).toEqual([
    ['alnoor-teacher', 5],
    ['alnoor-teacher-02', 2],
  ]);
  const { entries } = await generate(admin);
  // The study lesson of each section has no teacher, and it is planned all the same.
  expect(entries.filter(({ teacherId }) => teacherId === null)).toHaveLength(2);
  // One section has 5 + 1 lessons and the other 2 + 1.
  expect(entries).toHaveLength(9);
});

test('the whole of a large school is placed in a second, nobody twice at once or outside their hours', async () => {
  const { admin, institute } = await manara();
  const plan = await generate(admin);
  expect(plan.entries).toHaveLength(720);
  for (const who of ['sectionId', 'teacherId'] as const) {
    // A set drops equal keys, so 720 different ones prove that no section and no teacher has two
    // lessons in one slot.
    expect(new Set(plan.entries.map((entry) => `${entry[who]} ${slotOf(entry)}`)).size).toBe(720);
  }
  // Identifies an assignment. With the day appended, the same map below also counts its lessons
  // per day; the extra part keeps the two kinds of key apart.
  const taught = (entry: PlanEntry) => `${entry.sectionId} ${entry.subjectId} ${entry.teacherId}`;
  const counts = new Map<string, number>();
  for (const entry of plan.entries) {
    for (const key of [taught(entry), `${taught(entry)} ${entry.dayOfWeek}`])
      counts.set(key, (counts.get(key) ?? 0) + 1);
  }
  for (const { sectionId, subjectId, teacherId } of institute.assignments.all()) {
    // Main subjects have 6 lessons a week and at most 2 a day, the others 3 and at most 1.
    const isMain = ['manara-subject-0', 'manara-subject-3'].includes(subjectId);
    const key = `${sectionId} ${subjectId} ${teacherId}`;
    expect(counts.get(key)).toBe(isMain ? 6 : 3);
    // A day without a lesson has no key in the map and counts as 0.
    const busiestDay = Math.max(...[0, 1, 2, 3, 4].map((day) => counts.get(`${key} ${day}`) ?? 0));
    expect(busiestDay).toBeLessThanOrEqual(isMain ? 2 : 1);
  }
  for (const { id, windows, maxPeriodsPerDay } of institute.teacherHours.all()) {
    const lessons = plan.entries.filter(({ teacherId }) => teacherId === id);
    expect(lessons).toHaveLength(18);
    // No windows at all means that the teacher can come at any time. Otherwise one window of the
    // same day has to cover the lesson's period.
    const isOpen = (lesson: PlanEntry) =>
      windows.length === 0 ||
      windows.some(
        (window) =>
          window.dayOfWeek === lesson.dayOfWeek && windowCoversSlot(window, plan.periods[lesson.periodIndex]!),
      );
    expect(lessons.every(isOpen)).toBe(true);
    const perDay = [0, 1, 2, 3, 4].map((day) => lessons.filter(({ dayOfWeek }) => dayOfWeek === day).length);
    // Without a limit of their own, a teacher is bounded by the 6 periods of the day.
    expect(Math.max(...perDay)).toBeLessThanOrEqual(maxPeriodsPerDay ?? 6);
  }
});

test('a teacher with too few hours blocks the generation until they are given more', async () => {
  const { admin } = await manara();
  const path = '/timetable/availability/manara-teacher-1';
  // A single morning holds 6 periods, far fewer than the 18 lessons that this teacher has to give.
  const windows = [{ dayOfWeek: 0, fromTime: '08:00', toTime: '13:10' }];
  const limits = { maxPeriodsPerDay: null, maxWorkingDays: null };
  await admin.call('PUT', path, { ...limits, windows });
  // The refusal carries the feasibility report, and the array has to hold exactly this one issue.
  expect(await admin.call('POST', GENERATE, quickly)).toMatchObject({
    status: 422,
    body: { feasibility: { ok: false, issues: [{ refId: 'manara-teacher-1', required: 18, available: 6 }] } },
  });
  const report = await body<FeasibilityReport>(admin.call('POST', '/timetable/feasibility'));
  // The shortage is charged to the grade concerned; the other five stay feasible.
  expect(report.grades.map(({ ok }) => ok)).toEqual([false, true, true, true, true, true]);
  // An empty list lifts the restriction, because it stands for any time and not for none. It
  // replaces the hours saved above.
  await admin.call('PUT', path, { ...limits, windows: [] });
  expect((await admin.call('POST', GENERATE, quickly)).status).toBe(200);
});

test('a school without weekly lessons has nothing to plan; an empty grade beside others holds nothing up', async () => {
  const { signIn } = await testServer();
  const admin = await signIn('admin@alnoor.test');
  // Without an argument gradeIds is undefined and the whole school is checked.
  const check = (gradeIds?: string[]) =>
    body<FeasibilityReport>(admin.call('POST', '/timetable/feasibility', { gradeIds }));
  // No curriculum has been entered at this point, so there isn't a single lesson to place.
  expect((await check()).issues).toContainEqual(expect.objectContaining({ level: 'ERROR', target: 'CURRICULUM' }));

  // One section's own curriculum is enough.
  const load = { subjectId: 'subject-math', weeklyPeriods: 2, maxPerDay: 1, allowDoubleSessions: false };
  // Saved for the section alone; its grade still has no load.
  await admin.call('PUT', '/timetable/curriculum/sections/ninth-a', { entries: [load] });
  expect((await check()).ok).toBe(true);
  // The same empty grade that was ignored beside others is an error when it is all that was asked
  // for.
  expect((await check(['grade-scientific'])).ok).toBe(false);
});

test('lessons without a place are reported, and no plan is saved', async () => {
  const { admin, institute } = await manara();
  // The first sections' teachers all come on the same three days, whose 18 slots can't hold 21 lessons.
  const taught = institute.assignments.where('sectionId', 'manara-section-7-1');
  // Three days of 6 periods each make the 18 slots.
  const windows = [0, 1, 2].map((dayOfWeek) => ({ dayOfWeek, fromTime: '08:00', toTime: '13:10' }));
  // These five assignments add up to 6 + 6 + 3 + 3 + 3 = 21 lessons of one section, since both
  // main subjects are among them.
  for (const { teacherId } of taught.slice(0, 5)) {
    const path = `/timetable/availability/${teacherId}`;
    await admin.call('PUT', path, { windows, maxPeriodsPerDay: null, maxWorkingDays: null });
  }
  const refused = await admin.call('POST', GENERATE, { ...quickly, gradeIds: ['manara-grade-7'] });
  expect(refused.status).toBe(422);
  // This refusal comes from the search and lists unplaced lessons, unlike the one for a teacher
  // with too few hours, which carries a feasibility report. Which lessons are left over can vary,
  // so just the grade in the label and the types are fixed.
  expect(refused.body.unplaced[0]).toEqual({
    label: expect.stringContaining('الصف السابع · '),
    count: expect.any(Number),
  });
  expect(await body(admin.call('GET', '/timetable/plans'))).toEqual([]);
});

test('a cancelled generation leaves no plan, and others are answered while it runs', async () => {
  const { admin, app, institute } = await manara();
  // Port 0 lets the system pick a free port. A real connection is needed here, so that aborting
  // the request closes something the server can notice.
  await app.listen({ port: 0 });
  const { port } = app.server.address() as AddressInfo;
  const cancel = new AbortController();
  // The spy still calls the real method and merely records the calls.
  const search = jest.spyOn(TimetableSearch.prototype, 'run');
  // The search advances through repeated calls of run, so it counts as active if new calls arrive
  // within 50 ms. Server and test share one process, and this wait also gives the server its turn.
  const isSearching = async () => {
    const { length } = search.mock.calls;
    await wait(50);
    return search.mock.calls.length > length;
  };
  // Not awaited, because the steps below have to happen while the request is open. The budget of
  // 60 seconds leaves room for them.
  const waiting = axios.post(
    `http://localhost:${port}/api/v1${GENERATE}`,
    { timeBudgetSeconds: 60 },
    {
      headers: { authorization: `Bearer ${admin.tokens.accessToken}` },
      signal: cancel.signal,
    },
  );
  // The abort rejects this promise well before the test awaits it. Without a handler by then, Node
  // would report an unhandled rejection.
  waiting.catch(() => undefined);
  // Holds the test until the search has really begun; an earlier abort would prove nothing about
  // stopping it.
  while (!(await isSearching()));
  const asked = performance.now();
  expect(await body(admin.call('GET', '/timetable/plans'))).toEqual([]);
  // An answer within half a second shows that the search gives way to other requests between its
  // steps.
  expect(performance.now() - asked).toBeLessThan(500);
  cancel.abort();
  // Ends once no new calls of run arrive, which shows that the abort reached the search and not
  // just the client.
  while (await isSearching());
  // Restored after the last use of isSearching, which reads the spy's calls.
  search.mockRestore();
  await app.close();
  await expect(waiting).rejects.toThrow('canceled');
  // Looks at the collection itself after the server has closed, when no late save can follow.
  expect(institute.timetablePlans.all()).toEqual([]);
});

test('pinned lessons keep their places in the next plan', async () => {
  const { admin, plan, path } = await draftOfNinthGrade();
  // Takes the entries at index 0 and 3 of the six, which leaves four to be placed anew.
  const pinned = plan.entries.filter((_, index) => index % 3 === 0);
  for (const { id } of pinned) await admin.call('POST', `${path}/entries/${id}/lock`);
  const next = await generate(admin, { gradeIds: ['grade-ninth'], inheritLocksFromPlanId: plan.id, seed: 7 });
  // Compares whole entries, so a pinned lesson keeps its id, teacher and times as well as its
  // slot. The lock is the one difference.
  expect(next.entries.filter(({ isLocked }) => isLocked)).toEqual(
    pinned.map((entry) => ({ ...entry, isLocked: true })),
  );
  // Pinned entries bring their old ids along, and the new ones mustn't repeat them.
  expect(new Set(next.entries.map(({ id }) => id)).size).toBe(6);
});

test('pinned lessons hold against the rules that they break', async () => {
  const { admin, plan, path } = await draftOfNinthGrade();
  // Two on a day where the subject may have one, and on a day on which the teacher no longer comes.
  const pinned = plan.entries.filter(({ sectionId }) => sectionId === 'ninth-a').slice(0, 2);
  // Both places are on day 2, though the curriculum allows one lesson a day.
  const places = [0, 4].map((periodIndex) => ({ dayOfWeek: 2, periodIndex }));
  for (const [index, { id }] of pinned.entries()) {
    // The move comes before the lock, so what gets pinned is the new place.
    await admin.call('PATCH', `${path}/entries/${id}`, places[index]);
    await admin.call('POST', `${path}/entries/${id}/lock`);
  }
  // Day 2 is missing, which puts both pinned lessons outside the teacher's hours.
  const windows = [0, 1, 3, 4].map((dayOfWeek) => ({ dayOfWeek, fromTime: '08:00', toTime: '14:00' }));
  const limits = { maxPeriodsPerDay: null, maxWorkingDays: null };
  const hours = `/timetable/availability/${pinned[0]!.teacherId}`;
  expect((await admin.call('PUT', hours, { ...limits, windows })).status).toBe(200);

  const { entries } = await generate(admin, { gradeIds: ['grade-ninth'], inheritLocksFromPlanId: plan.id });
  // Pinned lessons count towards the weekly load: ninth-a gets one more beside its two, and
  // ninth-b its three.
  expect(entries).toHaveLength(6);
  expect(entries.filter(({ isLocked }) => isLocked)).toMatchObject(places);
  // The rules that the pins break still hold for the rest, so the section's third lesson stays off
  // day 2.
  expect(entries.filter(({ dayOfWeek, sectionId }) => dayOfWeek === 2 && sectionId === 'ninth-a')).toHaveLength(2);
});

test('a pinned lesson goes to the substitute, and the check names it if they cannot come then', async () => {
  const { admin, institute, plan, path } = await draftOfNinthGrade();
  const pinned = plan.entries.filter(({ sectionId }) => sectionId === 'ninth-b');
  for (const { id } of pinned) await admin.call('POST', `${path}/entries/${id}/lock`);
  const [assignment] = institute.assignments.where('sectionId', 'ninth-b');
  // Changes the assignment in the collection directly, so the draft and its locks stay as they
  // were.
  institute.assignments.change(assignment!.id, { teacherId: 'alnoor-teacher-03' });
  // The substitute comes on the day of the first pinned lesson only. The other two are on
  // different days, because the subject has one lesson a day at most.
  const windows = [{ dayOfWeek: pinned[0]!.dayOfWeek, fromTime: '08:00', toTime: '14:00' }];
  const limits = { maxPeriodsPerDay: null, maxWorkingDays: null };
  await admin.call('PUT', '/timetable/availability/alnoor-teacher-03', { ...limits, windows });

  const former = { gradeIds: ['grade-ninth'], inheritLocksFromPlanId: plan.id };
  // The check takes the plan's id from the query, whereas generating takes it from the body.
  const check = `/timetable/feasibility?inheritLocksFromPlanId=${plan.id}`;
  const { issues } = await body<FeasibilityReport>(admin.call('POST', check, { gradeIds: former.gradeIds }));
  const named = issues.filter(({ refId }) => refId === 'alnoor-teacher-03');
  // One warning for each of the two lessons on other days, and none for the first. As warnings
  // they don't stop the generation that follows.
  expect(named.map(({ level, message }) => [level, message])).toEqual(
    pinned.slice(1).map(({ dayOfWeek }) => ['WARNING', expect.stringContaining(`غير متوفّر يوم ${dayName(dayOfWeek)}`)]),
  );

  const { entries } = await generate(admin, former);
  // The slots come from the pins but the teacher from the current assignment, even on days when
  // the substitute isn't available.
  const places = entries.filter(({ isLocked }) => isLocked).map((entry) => [slotOf(entry), entry.teacherId]);
  expect(places).toEqual(pinned.map((entry) => [slotOf(entry), 'alnoor-teacher-03']));
});

test('sections without lessons in the plan keep theirs, and their teachers stay busy there', async () => {
  const { admin, institute } = await draftOfNinthGrade();
  const others = institute.lessons.all().filter(({ sectionId }) => !sectionId.startsWith('ninth-'));
  expect(others.length).toBeGreaterThan(0);
  const { teacherId } = institute.assignments.where('sectionId', 'ninth-a')[0]!;
  // Gives a lesson of another section to the teacher of ninth-a, at the time of slot 1:0 in this
  // school's day.
  institute.lessons.change(others[0]!.id, { teacherId, dayOfWeek: 1, startTime: '08:00', endTime: '08:45' });
  // Read after the change, so the comparison at the end expects the altered lesson.
  const kept = institute.lessons.all().filter(({ sectionId }) => !sectionId.startsWith('ninth-'));

  // Asks for the whole school, but just the ninth grade has a curriculum, so the other sections
  // get no entries.
  const plan = await generate(admin);
  const mine = plan.entries.filter((entry) => entry.teacherId === teacherId);
  expect(mine.map(slotOf)).not.toContain('1:0');
  const busy = { dayOfWeek: 1, periodIndex: 0 };
  // Moving a lesson by hand meets the same conflict that the search avoided.
  expect((await admin.call('PATCH', `/timetable/plans/${plan.id}/entries/${mine[0]!.id}`, busy)).status).toBe(409);
  expect((await admin.call('POST', `/timetable/plans/${plan.id}/publish`)).status).toBe(200);
  expect(institute.lessons.all().filter(({ sectionId }) => !sectionId.startsWith('ninth-'))).toEqual(kept);
});

test("publishing a grade's plan replaces the lessons of its sections and leaves all others", async () => {
  const { admin, institute } = await manara();
  const ofGrade = ({ sectionId }: { sectionId: string }) => sectionId.startsWith('manara-section-8-');
  const before = institute.lessons.all();
  const plan = await generate(admin, { gradeIds: ['manara-grade-8'] });
  // Separates the counts of the publication from the plan that is returned with them.
  const { publishResult, ...published } = await body<PublishedPlan>(
    admin.call('POST', `/timetable/plans/${plan.id}/publish`),
  );
  // A sixth of the school's 720 lessons, as many as the grade had before.
  expect(publishResult).toMatchObject({ publishedLessons: 120, replacedLessons: 120 });
  expect(published.status).toBe('PUBLISHED');

  const after = institute.lessons.all();
  expect(after.filter((lesson) => !ofGrade(lesson))).toEqual(before.filter((lesson) => !ofGrade(lesson)));
  // Reduces lessons and plan entries to what they have in common, so they can be compared although
  // their other fields differ. Both lists are sorted because their order doesn't matter.
  const time = ({ sectionId, dayOfWeek, startTime, teacherId }: (typeof after)[number] | PlanEntry) =>
    `${sectionId} ${dayOfWeek} ${startTime} ${teacherId}`;
  expect(after.filter(ofGrade).map(time).sort()).toEqual(plan.entries.map(time).sort());
  const wanted = after.map(({ teacherId, dayOfWeek, startTime }) => `${teacherId} ${dayOfWeek} ${startTime}`);
  // Covers the whole school: the new lessons of this grade mustn't clash with the untouched ones
  // of teachers who also work elsewhere.
  expect(new Set(wanted).size).toBe(720);

  const [entry] = plan.entries;
  // The entry is sent with its own unchanged place, so the refusal is due to the plan's status and
  // not to a conflict.
  const moved = await admin.call('PATCH', `/timetable/plans/${plan.id}/entries/${entry!.id}`, entry);
  expect(moved).toMatchObject({ status: 409, body: { message: 'الخطة منشورة ولا تُعدَّل' } });
  expect((await admin.call('DELETE', `/timetable/plans/${plan.id}`)).status).toBe(409);
});

test('attendance of replaced lessons stays with their days', async () => {
  const { admin, institute, path } = await draftOfNinthGrade();
  const [held] = institute.heldLessons.where('sectionId', 'ninth-a');
  const saved = { 'student-1': { status: 'LATE' as const, excuseReason: null } };
  // Keeps the changed record, so the last check can require that publishing left it exactly as it
  // was.
  const before = institute.heldLessons.change(held!.id, { saved });
  const { publishResult } = await body<PublishedPlan>(admin.call('POST', `${path}/publish`));
  // Detached means that the record outlives the lesson it was taken in; nothing is removed.
  expect(publishResult).toMatchObject({ removedAttendanceRecords: 0, detachedAttendanceRecords: 1 });
  expect(institute.heldLessons.find(held!.id)).toEqual(before);
});

test('lessons given until then are still paid after a new timetable has replaced them', async () => {
  const { institute, path, signIn } = await draftOfNinthGrade();
  const former = institute.lessons.where('sectionId', 'ninth-b').length;
  // A function, because the count is needed both before the clock moves and after the publication.
  const given = () => institute.sessionsGiven.where('sectionId', 'ninth-b').length;
  const before = given();
  // Two weeks pass without any request.
  institute.clock.fix(new Date(institute.clock.now().getTime() + 14 * 86_400_000));
  // Signs in again after the clock has moved, instead of using the admin who made the draft.
  const admin = await signIn('admin@alnoor.test');
  expect((await admin.call('POST', `${path}/publish`)).status).toBe(200);
  // Each weekly lesson falls twice within 14 days, so 3 a week would add 6. The former lessons
  // have to be counted before they are replaced, or those two weeks would be lost.
  expect(given() - before).toBe(2 * former);
});

test("a draft has no times while the school's differ from it, and can't be published then", async () => {
  const { admin, plan, path, institute } = await draftOfNinthGrade();
  const settings = await body<object>(admin.call('GET', '/timetable/settings'));
  // Only the start of the day differs, and that is enough to make the draft's times unknown.
  await admin.call('PUT', '/timetable/settings', { ...settings, dayStartTime: '09:00' });
  const later = await body<TimetablePlan>(admin.call('GET', path));
  expect([later.periods[0], later.entries[0]]).toMatchObject([{ startTime: '—' }, { startTime: '—' }]);
  expect((await admin.call('POST', `${path}/publish`)).status).toBe(409);
  // A lesson that was moved in the meantime gets its times back too.
  const entry = plan.entries.find(({ sectionId }) => sectionId === 'ninth-a')!;
  // The last of the seven periods starts six periods of 45 minutes after 09:00, at 13:30. The
  // reply to a move uses the current settings, although the draft itself shows no times.
  const moved = await admin.call('PATCH', `${path}/entries/${entry.id}`, { ...entry, periodIndex: 6 });
  expect(moved).toMatchObject({ status: 200, body: { entry: { startTime: '13:30' } } });
  // With the original settings back, the draft fits the school again and can be published.
  await admin.call('PUT', '/timetable/settings', settings);
  const published = await body<PublishedPlan>(admin.call('POST', `${path}/publish`));
  // The same period counted from 08:00: 270 minutes later is 12:30, and it ends at 13:15.
  const times = { startTime: '12:30', endTime: '13:15' };
  expect(published.entries.find(({ id }) => id === entry.id)).toMatchObject(times);
  expect(institute.lessons.where('sectionId', 'ninth-a')).toContainEqual(expect.objectContaining(times));
});

test('a plan is refused if a teacher has got another lesson at the same time since', async () => {
  const { admin, institute, plan, path } = await draftOfNinthGrade();
  const { teacherId, dayOfWeek, startTime, endTime } = plan.entries[0]!;
  const [other] = institute.lessons.where('sectionId', 'scientific-a');
  // Puts the teacher of the draft's first entry into another section at the very same time, after
  // the draft was made.
  institute.lessons.change(other!.id, { teacherId, dayOfWeek, startTime, endTime });
  const before = institute.lessons.all();
  const refused = await admin.call('POST', `${path}/publish`);
  // The message names the section where the teacher is busy.
  expect(refused).toMatchObject({ status: 409, body: { message: expect.stringContaining('بكالوريا علمي · أ') } });
  // The conflict is found before the first lesson is replaced, so the timetable isn't left half
  // changed.
  expect(institute.lessons.all()).toEqual(before);
});

test("an older draft doesn't bring back a section's former teacher", async () => {
  const { admin, institute, path } = await draftOfNinthGrade();
  // The id goes into the path, and the remaining fields are sent back with just the teacher
  // replaced.
  const { id, ...assignment } = institute.assignments.where('sectionId', 'ninth-b')[0]!;
  await admin.call('PATCH', `/teaching-assignments/${id}`, { ...assignment, teacherId: 'alnoor-teacher-03' });
  expect((await admin.call('POST', `${path}/publish`)).status).toBe(409);
  // The lessons have the new teacher because changing the assignment updated them; the refused
  // publication contributed nothing.
  const teachers = institute.lessons.where('sectionId', 'ninth-b').map(({ teacherId }) => teacherId);
  expect(new Set(teachers)).toEqual(new Set(['alnoor-teacher-03']));
  // A fresh plan is built from the current assignments, so nothing stands against publishing it.
  const { id: next } = await generate(admin, { gradeIds: ['grade-ninth'] });
  expect((await admin.call('POST', `/timetable/plans/${next}/publish`)).status).toBe(200);
});

test("a published plan shows a section's new teacher, and the others keep theirs", async () => {
  const { admin, institute, path } = await draftOfNinthGrade();
  await admin.call('POST', `${path}/publish`);
  const { id, ...assignment } = institute.assignments.where('sectionId', 'ninth-b')[0]!;
  const next = institute.accounts.get('alnoor-teacher-03');
  // Read after publishing but before the change, so the change of teacher is the one thing between
  // the two readings.
  const before = await body<TimetablePlan>(admin.call('GET', path));
  await admin.call('PATCH', `/teaching-assignments/${id}`, { ...assignment, teacherId: next.id });
  // Full equality also proves that the slots, ids and order stay, and that entries of the other
  // section aren't touched.
  expect((await body<TimetablePlan>(admin.call('GET', path))).entries).toEqual(
    before.entries.map((entry) =>
      entry.sectionId === 'ninth-b' ? { ...entry, teacherId: next.id, teacherName: next.fullName } : entry,
    ),
  );
});
