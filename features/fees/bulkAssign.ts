import { isCancel } from 'axios';

import { getErrorMessage } from '../../core/http/errors';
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
function mergeResults(results: readonly BulkAssignResult[]): Required<BulkAssignResult> {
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

export interface BulkOutcome {
  result: Required<BulkAssignResult>;
  /** Why the remaining requests weren't sent. */
  stopped?: string;
}

/**
 * Sends the requests one after the other and stops at the first failure. The outcome still holds what was assigned before
 * it. Rejects if that is nothing, or if the person has changed.
 */
export async function assignEach<Part>(
  parts: readonly Part[],
  send: (part: Part) => Promise<BulkAssignResult>,
): Promise<BulkOutcome> {
  const done: BulkAssignResult[] = [];
  for (const part of parts) {
    try {
      done.push(await send(part));
    } catch (failure) {
      if (done.length === 0 || isCancel(failure)) throw failure;
      const stopped = `توقّف الإسناد عند ${done.length + 1} من ${parts.length}: ${getErrorMessage(failure)}`;
      return { result: mergeResults(done), stopped };
    }
  }
  return { result: mergeResults(done) };
}

/** The outcome in words, for whoever doesn't see its page. */
export const describeOutcome = ({ result: { assigned, skipped, notFound }, stopped }: BulkOutcome) =>
  [`أُسندت الخطة إلى ${assigned}، وتُخُطّي ${skipped.length + notFound.length}.`, stopped].filter(Boolean).join('\n');
