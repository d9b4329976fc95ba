import { holdsWords } from '../../core/text/search';
import type { GradeEntry, SentMark } from './records';
import { readScore } from './rules';

/** What has been typed for students and not saved yet, by their ids; an emptied field is an empty text. */
export type TypedMarks = ReadonlyMap<string, string>;

export interface MarkRow {
  student: GradeEntry['student'];
  text: string;
  /** Not a number for a text that is none. */
  score: number;
  state: 'blank' | 'valid' | 'invalid';
}

/** Each student's mark as it stands with what was typed. A maximum of 0 sets no bound. */
export const rowsOf = (entries: readonly GradeEntry[], typed: TypedMarks, max: number): MarkRow[] =>
  entries.map(({ student, score: stored }) => {
    const text = typed.get(student.id) ?? (stored === null ? '' : String(stored));
    const score = readScore(text);
    const isValid = score >= 0 && (!(max > 0) || score <= max);
    return { student, text, score, state: text.trim() === '' ? 'blank' : isValid ? 'valid' : 'invalid' };
  });

/** The whole sheet is sent each time, without the blanks. */
export const marksToSend = (rows: readonly MarkRow[]): SentMark[] =>
  rows.filter(({ state }) => state === 'valid').map(({ student, score }) => ({ studentId: student.id, score }));

/** Where nothing was typed, the marks as the server has them now: somebody else may have changed them. */
export function withLatest(marks: readonly SentMark[], typed: TypedMarks, latest: readonly GradeEntry[]): SentMark[] {
  const scores = new Map(latest.map(({ student, score }) => [student.id, score]));
  return marks.map(({ studentId, score }) => ({
    studentId,
    score: (typed.has(studentId) ? undefined : scores.get(studentId)) ?? score,
  }));
}

export type StatusFilter = 'all' | 'todo' | 'done';

/**
 * The row that is being typed into stays, whatever the filter: it would leave at the first digit, and a 15 would stay a 1.
 */
export function rowsShown(rows: readonly MarkRow[], search: string, filter: StatusFilter, typedInto: string | null) {
  const isFound = holdsWords(search);
  return rows.filter(({ student, state }) => {
    if (student.id === typedInto) return true;
    const isNamed = isFound(`${student.fullName} ${student.academicNumber ?? ''}`);
    return isNamed && (filter === 'all' || (filter === 'done') === (state === 'valid'));
  });
}

const BUCKETS = 5;

/** The average to one decimal, and how many marks lie in each fifth of the maximum; the highest fifth comes first. */
export function summaryOf(scores: readonly number[], max: number) {
  const average = Math.round((scores.reduce((sum, score) => sum + score, 0) / scores.length) * 10) / 10;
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
