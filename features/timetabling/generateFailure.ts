/*
 * Turns a failed generation request into data that can be shown, checking each part of the reply's
 * body before using it.
 */
import { isRequestError } from '../../core/http/client';
import { getErrorMessage } from '../../core/http/errors';
import type { Feasibility, UnplacedLesson } from './records';

export type GenerationFailure = { message: string; feasibility?: Feasibility; unplaced?: UnplacedLesson[] };

/** Parses the server's explanation of why a timetable can't be generated. */
export function generateFailure(error: unknown): GenerationFailure | undefined {
  const response = isRequestError(error) ? error.response : undefined;
  const body = response?.data as Partial<Record<'message' | 'feasibility' | 'unplaced', unknown>> | undefined;
  // Other statuses, network errors without a response and empty bodies give undefined, so the
  // caller has to handle those itself.
  if (response?.status !== 422 || !body) return undefined;
  const feasibility = body.feasibility as Partial<Feasibility> | null | undefined;
  // Malformed lessons are filtered out one by one. The list may end up empty, but it is undefined
  // only if the body had no array.
  const isLesson = (lesson: Partial<UnplacedLesson> | null): lesson is UnplacedLesson =>
    typeof lesson?.label === 'string' && typeof lesson.count === 'number';
  return {
    message: typeof body.message === 'string' ? body.message : getErrorMessage(error),
    feasibility: Array.isArray(feasibility?.issues)
      ? { ok: feasibility.ok === true, issues: feasibility.issues }
      : undefined,
    unplaced: Array.isArray(body.unplaced) ? body.unplaced.filter(isLesson) : undefined,
  };
}
