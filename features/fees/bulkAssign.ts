import { isCancel } from 'axios';

import type { BulkAssignResult } from './records';

export const MOST_PICKED = 500;

/** The names of the picked records by id, in the order in which they were picked. */
export type Picks = ReadonlyMap<string, string>;

/** Adds the pick, or removes it if it was picked already. At the limit nothing is added. */
export function toggleIn(picks: Picks, id: string, name: string, most = Infinity): Picks {
  const changed = new Map(picks);
  if (!changed.delete(id) && changed.size < most) changed.set(id, name);
  return changed;
}

export const togglePick = (picks: Picks, id: string, name: string) => toggleIn(picks, id, name, MOST_PICKED);

const COUNTERS = [
  'requested',
  'assigned',
  'skippedAlreadyAssigned',
  'skippedNotActive',
  'skippedHasSpecificPlan',
  'skippedHasPayments',
  'replacedPlans',
  'totalAmountAssigned',
  'installmentsCreated',
] as const;

/** Adds up the replies to the requests of one bulk assignment. */
export function mergeResults(results: readonly BulkAssignResult[]): Required<BulkAssignResult> {
  const sums = Object.fromEntries(
    COUNTERS.map((counter) => [counter, results.reduce((sum, result) => sum + (result[counter] ?? 0), 0)]),
  ) as Record<(typeof COUNTERS)[number], number>;
  return {
    ...sums,
    feePlanId: results[0]?.feePlanId ?? '',
    assignedStudentIds: results.flatMap(({ assignedStudentIds }) => assignedStudentIds),
    skipped: results.flatMap(({ skipped }) => skipped),
    notFound: results.flatMap(({ notFound }) => notFound),
  };
}

/**
 * Sends the requests one after the other and stops at the first failure. `done` holds the replies up to then; it rejects
 * if there are none, or if the person has changed.
 */
export async function sendSequentially<Part, Reply>(parts: readonly Part[], send: (part: Part) => Promise<Reply>) {
  const done: Reply[] = [];
  for (const part of parts) {
    try {
      done.push(await send(part));
    } catch (failure) {
      if (done.length === 0 || isCancel(failure)) throw failure;
      return { done, failure };
    }
  }
  return { done };
}
