import { ChangeRefused } from '../../features/timetabling/changes';
import { Refusal } from '../refusal';

/** Answers what the timetable's own rules forbid as any other refusal. */
export function byRule<Result>(change: () => Result): Result {
  try {
    return change();
  } catch (error) {
    throw error instanceof ChangeRefused ? new Refusal(error.status, error.message) : error;
  }
}
