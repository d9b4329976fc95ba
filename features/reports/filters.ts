import { type DateRange, type QuickRangeKey, quickRanges } from '../../core/dateRanges';
import type { SectionOption } from '../academic/sectionOptions';
import type { ReportScope } from './kit/scope';
import type { AcademicReportParams } from './records';

/** A stored period. Quick ranges are stored by name, so that "this week" is always the current one. */
export type StoredRange = DateRange & { quick: QuickRangeKey | null };

export const EMPTY_RANGE: StoredRange = { fromDate: null, toDate: null, quick: null };

type Fields = Record<string, unknown>;

const isRecord = (stored: unknown): stored is Fields => typeof stored === 'object' && stored !== null;

export function parseStoredRange(stored: unknown, now?: Date): StoredRange | null {
  if (!isRecord(stored)) return null;
  const quick = quickRanges(now).find(({ key }) => key === stored.quick);
  if (quick) return { fromDate: quick.fromDate, toDate: quick.toDate, quick: quick.key };
  const [fromDate, toDate] = [dayIn(stored.fromDate), dayIn(stored.toDate)];
  return fromDate && toDate && fromDate > toDate ? null : { fromDate, toDate, quick: null };
}

const dayIn = (value: unknown) => (typeof value === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(value) ? value : null);

export const parseStoredId = (stored: unknown) => (typeof stored === 'string' && stored ? stored : null);

export function parseStoredScope(stored: unknown): ReportScope | null {
  if (!isRecord(stored)) return null;
  const { kind, id, gradeId, gradeName } = stored;
  if (kind === 'all') return { kind };
  if (kind === 'section' && typeof id === 'string') return { kind, id };
  const isGrade = kind === 'grade' && typeof gradeId === 'string' && typeof gradeName === 'string';
  return isGrade ? { kind, gradeId, gradeName } : null;
}

/** The stored section if it is still available, or else the only one if there is just one. */
export function resolveSectionId(stored: string | null, options: readonly SectionOption[]): string | null {
  if (options.some(({ id }) => id === stored)) return stored;
  return options.length === 1 ? options[0]!.id : null;
}

/** The same for a scope. Only users who see all sections can select whole grades or the institute. */
export function resolveScope(
  stored: ReportScope | null,
  options: readonly SectionOption[],
  allowWide: boolean,
): ReportScope | null {
  if (stored?.kind === 'all' && allowWide) return stored;
  if (stored?.kind === 'grade' && allowWide && options.some(({ gradeId }) => gradeId === stored.gradeId)) return stored;
  const id = resolveSectionId(stored?.kind === 'section' ? stored.id : null, options);
  return id === null ? null : { kind: 'section', id };
}

/** The parameters of the request. Without any, the report covers the whole institute. */
export function paramsOf(scope: ReportScope): Pick<AcademicReportParams, 'sectionId' | 'gradeId'> {
  if (scope.kind === 'section') return { sectionId: scope.id };
  return scope.kind === 'grade' ? { gradeId: scope.gradeId } : {};
}
