import { toTenths } from '../../core/rounding';
import { createSearchMatcher } from '../../core/text/search';
import type { GradeEntry, SentMark } from './records';
import { readScore } from './rules';

export interface TypedMark {
  /** Empty if the field was emptied. */
  text: string;
  /** The text of the stored mark that it was typed over, once its sheet has been left. */
  over?: string;
}

/** The marks that were typed and not saved yet, by student id. */
export type TypedMarks = ReadonlyMap<string, TypedMark>;

export interface MarkRow {
  student: GradeEntry['student'];
  text: string;
  /** `NaN` if the text isn't a number. */
  score: number;
  state: 'blank' | 'valid' | 'invalid';
}

/** The stored marks, replaced by what was typed. A maximum of 0 means that there is no limit. */
export const rowsOf = (entries: readonly GradeEntry[], typed: TypedMarks, max: number): MarkRow[] =>
  entries.map(({ student, score: stored }) => {
    const text = typed.get(student.id)?.text ?? String(stored ?? '');
    const score = readScore(text);
    const isValid = score >= 0 && (!(max > 0) || score <= max);
    return { student, text, score, state: text.trim() === '' ? 'blank' : isValid ? 'valid' : 'invalid' };
  });

/** Each save sends the whole sheet, without the blank marks. */
export const marksToSend = (rows: readonly MarkRow[]): SentMark[] =>
  rows.filter(({ state }) => state === 'valid').map(({ student, score }) => ({ studentId: student.id, score }));

const storedTexts = (entries: readonly GradeEntry[]) =>
  new Map(entries.map(({ student, score }) => [student.id, String(score ?? '')]));

/** The typed marks as they are kept when their sheet is left. */
export function typedOver(typed: TypedMarks, entries: readonly GradeEntry[]): TypedMarks {
  const stored = storedTexts(entries);
  return new Map([...typed].map(([id, { text }]) => [id, { text, over: stored.get(id) }]));
}

/**
 * Leaves out the kept marks whose stored one has changed since: either they were saved after all, or somebody has
 * corrected them.
 */
export function stillUnsaved(typed: TypedMarks, entries: readonly GradeEntry[]): TypedMarks {
  const stored = storedTexts(entries);
  const left = [...typed].filter(([id, { over }]) => over === undefined || over === (stored.get(id) ?? over));
  return left.length < typed.size ? new Map(left) : typed;
}

/**
 * Replaces the marks that weren't typed here by the latest ones, because somebody else may have changed them. If those
 * couldn't be read, only the typed ones are left.
 */
export function withLatest(marks: readonly SentMark[], typed: TypedMarks, latest?: readonly GradeEntry[]): SentMark[] {
  if (!latest) return marks.filter(({ studentId }) => typed.has(studentId));
  const unsaved = stillUnsaved(typed, latest);
  const scores = new Map(latest.map(({ student, score }) => [student.id, score]));
  return marks.map(({ studentId, score }) => ({
    studentId,
    score: (unsaved.has(studentId) ? undefined : scores.get(studentId)) ?? score,
  }));
}

export type StatusFilter = 'all' | 'todo' | 'done';

/**
 * The focused row is always included. Otherwise the filter for missing marks would remove it after the first digit, and
 * a 15 would be saved as 1.
 */
export function rowsShown(
  rows: readonly MarkRow[],
  search: string,
  filter: StatusFilter,
  focusedStudentId: string | null,
) {
  const isFound = createSearchMatcher(search);
  return rows.filter(({ student, state }) => {
    if (student.id === focusedStudentId) return true;
    const isNamed = isFound(`${student.fullName} ${student.academicNumber ?? ''}`);
    return isNamed && (filter === 'all' || (filter === 'done') === (state === 'valid'));
  });
}

const BUCKETS = 5;

/** The average to one decimal, and a histogram of the marks in five equal ranges, the highest first. */
export function summaryOf(scores: readonly number[], max: number) {
  const average = toTenths(scores.reduce((sum, score) => sum + score, 0) / scores.length);
  const bound = (index: number) => (max * index) / BUCKETS;
  const buckets = Array.from({ length: BUCKETS }, (_, index) => {
    const isLast = index === BUCKETS - 1;
    const isInside = (score: number) =>
      score >= bound(index) && (score < bound(index + 1) || (isLast && score <= bound(index + 1)));
    return {
      label: `${short(bound(index))}–${short(bound(index + 1))}`,
      count: scores.filter(isInside).length,
    };
  });
  return { average, buckets: buckets.reverse() };
}

const short = (value: number) => (Number.isInteger(value) ? String(value) : value.toFixed(1));
