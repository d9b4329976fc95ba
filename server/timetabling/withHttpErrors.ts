import { ChangeRefused } from '../../features/timetabling/changes';
import { Refusal } from '../refusal';

/** Converts an error of the timetable's rules into an HTTP error. */
export function withHttpErrors<Result>(change: () => Result): Result {
  try {
    return change();
  } catch (error) {
    throw error instanceof ChangeRefused ? new Refusal(error.status, error.message) : error;
  }
}
