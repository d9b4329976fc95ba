/*
 * Tests the mutations of a draft plan and of the settings through their hooks, without screens.
 * openDraft prepares a plan on the test server and returns helpers: move changes an entry through
 * the app, shown reads it from the cached plan, and isAsOnServer compares the two sides. Faults
 * and delays on single requests then bring about the overlaps in question. Most tests look at the
 * cache first and at the server last, since a correct end state could hide a wrong value in
 * between.
 */
import { setTimeout as wait } from 'node:timers/promises';

import { focusManager } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { inApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { timetableApi } from './api';
import { useMoveEntry, usePlan, usePublishPlan, useSetEntryLock, useUpdateTimetableSettings } from './queries';
import type { PlanEntry, SlotBody } from './records';
import { settingsToEdit } from './settingsForm';

const institutes = serveInstitutes();
startWithNewPhone();

/** A draft with two weekly lessons in each section of the ninth grade. */
async function openDraft() {
  await signInAs('admin@alnoor.test');
  const load = { maxPerDay: 1, allowDoubleSessions: false, weeklyPeriods: 2 };
  await timetableApi.updateCurriculum({ entries: [{ ...load, gradeId: 'grade-ninth', subjectId: 'subject-math' }] });
  const plan = await timetableApi.generatePlan({ timeBudgetSeconds: 1 }, new AbortController().signal);
  const { result } = renderHook(
    () => ({
      plan: usePlan(plan.id).data,
      move: useMoveEntry(plan.id).mutateAsync,
      lock: useSetEntryLock(plan.id).mutateAsync,
      publish: usePublishPlan(plan.id).mutateAsync,
      openSchoolAt: useUpdateTimetableSettings().mutateAsync,
    }),
    inApp,
  );
  // The helper shown reads the plan without checking for undefined, so the first reading must be
  // complete.
  await waitFor(() => expect(result.current.plan).toBeDefined());
  const [first, second] = plan.entries as [PlanEntry, PlanEntry];
  // Four lessons leave one of the five days free.
  const dayOfWeek = ([0, 1, 2, 3, 4] as const).find((day) => plan.entries.every((entry) => entry.dayOfWeek !== day))!;
  // Targets lie on the free day, so they can't collide with a lesson of the generated plan. Two
  // entries need different periods, hence 5 and 6.
  const slot = (periodIndex: number): SlotBody => ({ dayOfWeek, periodIndex });
  const move = (entry: PlanEntry, to: SlotBody) => result.current.move({ entryId: entry.id, body: to });
  const shown = (entry: PlanEntry) => result.current.plan!.entries.find(({ id }) => id === entry.id);
  // Compares whole plans and reads the server again on each try, so a leftover or missing field
  // counts as well as a wrong slot.
  const isAsOnServer = () =>
    waitFor(async () => expect(result.current.plan).toEqual(await timetableApi.getPlan(plan.id)));
  return { plan, result, first, second, slot, move, shown, isAsOnServer, path: `/timetable/plans/${plan.id}` };
}

test('a move is an optimistic update, and a failed one rolls back only itself', async () => {
  const { first, second, slot, move, shown, isAsOnServer, path } = await openDraft();
  await institutes.fault({ method: 'PATCH', path: `${path}/entries/${first.id}`, status: 500, delayMs: 200 });
  // The expectation is attached at once, so the rejection is already handled when it comes during
  // the later steps.
  const fails = expect(move(first, slot(5))).rejects.toThrow();
  const saves = move(second, slot(6));
  // The failing answer is held back for 200 ms, which leaves time to see the move before it is
  // undone.
  await waitFor(() => expect(shown(first)).toMatchObject(slot(5)));
  await act(() => Promise.all([fails, saves]));
  // Putting back the whole plan as it was before the first move would also undo this one.
  expect(shown(second)).toMatchObject(slot(6));
  await isAsOnServer();
  expect(shown(first)).toEqual(first);
});

test.each([
  ['alone', 0],
  ['before one that is saved', 1],
])('a move whose answer got lost, %s, ends up as the server has it', async (_, further) => {
  const { first, second, slot, move, shown, isAsOnServer, path } = await openDraft();
  await institutes.fault({ method: 'PATCH', path: `${path}/entries/${first.id}`, loseAnswer: true });
  const fails = expect(move(first, slot(5))).rejects.toThrow();
  // With 0 the list is empty and the lost move stands alone; with 1 a second move runs beside it.
  const saves = [second].slice(0, further).map((entry) => move(entry, slot(6)));
  await act(() => Promise.all([fails, ...saves]));
  // Unlike after a refusal, the entry stays at its target: the server did carry out the move,
  // though the call failed for the app.
  await waitFor(() => expect(shown(first)).toMatchObject(slot(5)));
  await isAsOnServer();
});

test('a move made while an opened draft is read anew leaves out no change of a colleague', async () => {
  const { plan, first, second, slot, move, shown, isAsOnServer, path } = await openDraft();
  await timetableApi.moveEntry(plan.id, second.id, slot(6));
  await institutes.fault({ method: 'GET', path, delayMs: 300 });
  // A second user of the same plan starts a new reading, which takes 300 ms, so the move below
  // falls into it. If the move merely cancelled that reading, the colleague's change would stay
  // unseen.
  renderHook(() => usePlan(plan.id), inApp);
  await act(() => move(first, slot(5)));
  await waitFor(() => expect(shown(second)).toMatchObject(slot(6)));
  await isAsOnServer();
});

test('an open draft shows what a colleague has moved while the app was in the background', async () => {
  const { plan, first, slot, shown } = await openDraft();
  await timetableApi.moveEntry(plan.id, first.id, slot(5));
  // Going from unfocused to focused imitates the return to the app. The final undefined hands the
  // decision back to the library, so that later tests aren't affected.
  act(() => [false, true, undefined].forEach((isFocused) => focusManager.setFocused(isFocused)));
  await waitFor(() => expect(shown(first)).toMatchObject(slot(5)));
});

test('a move stays in its place when the plan was read before it and arrives after it', async () => {
  const { plan, first, slot, move, shown, isAsOnServer, path } = await openDraft();
  await institutes.fault({ method: 'PATCH', path: `${path}/entries/${first.id}`, delayMs: 100 });
  // Taken before the spy is installed, or the replacement would call itself.
  const { getPlan } = timetableApi;
  // Reads the plan at once but delivers it 300 ms later, while the move is answered after about
  // 100 ms. The outdated plan thus arrives last. It applies to one call, so isAsOnServer reads
  // normally.
  jest.spyOn(timetableApi, 'getPlan').mockImplementationOnce(async (id) => {
    const read = await getPlan(id);
    await wait(300);
    return read;
  });
  const saves = move(first, slot(5));
  await waitFor(() => expect(shown(first)).toMatchObject(slot(5)));
  renderHook(() => usePlan(plan.id), inApp);
  await act(() => saves);
  // Waits beyond the 300 ms, so that the outdated plan has had its chance to overwrite the move.
  await act(() => wait(400));
  expect(shown(first)).toMatchObject(slot(5));
  await isAsOnServer();
});

test('publishing waits for pending moves, and a later move is refused', async () => {
  const { result, first, slot, move, isAsOnServer } = await openDraft();
  // All three start without waiting for each other. allSettled is needed because the last one is
  // meant to fail.
  const ends = await act(() =>
    Promise.allSettled([move(first, slot(5)), result.current.publish(), move(first, slot(6))]),
  );
  // The published plan contains the first move, so publishing came after it. The second move meets
  // a published plan and gets a 409.
  expect(ends).toMatchObject([
    { status: 'fulfilled' },
    { value: { entries: expect.arrayContaining([expect.objectContaining({ id: first.id, ...slot(5) })]) } },
    { reason: { response: { status: 409 } } },
  ]);
  await isAsOnServer();
  expect(result.current.plan).toMatchObject({ status: 'PUBLISHED' });
  // The result of publishing must not remain in the cached plan.
  expect(result.current.plan).not.toHaveProperty('publishResult');
});

test('an open draft loses its times when the start of the school day changes', async () => {
  const { result, first, shown, isAsOnServer } = await openDraft();
  const settings = settingsToEdit(await timetableApi.getSettings());
  await act(() => result.current.openSchoolAt({ ...settings, dayStartTime: '09:00' }));
  // The dash is the text for a time that is unknown. The change of settings has to reach the open
  // plan too, though it is a different query.
  await waitFor(() => expect(shown(first)).toMatchObject({ startTime: '—' }));
  await isAsOnServer();
});
