import { type DocumentScope, MOST_RECIPIENTS, type NewDocument, type StudentDocument } from './records';

export const SCOPE_LABELS: Record<DocumentScope, string> = {
  ALL_STUDENTS: 'كل طلاب المعهد',
  SECTION: 'شعبة محدّدة',
  STUDENTS: 'طلاب محدّدون',
};

/** Describes who can see an uploaded document. */
export function audienceLine({ scope, section, _count }: Pick<StudentDocument, 'scope' | 'section' | '_count'>) {
  if (scope === 'ALL_STUDENTS') return SCOPE_LABELS.ALL_STUDENTS;
  if (scope === 'SECTION') return `شعبة ${`${section?.grade?.name ?? ''} ${section?.name ?? ''}`.trim()}`;
  return `${_count?.recipients ?? 0} طالباً محدَّداً`;
}

/**
 * The audience fields of the upload form. Choices are kept when the scope changes, but only those of the current scope
 * are sent.
 */
export type Audience = { scope: DocumentScope; gradeId?: string; sectionId?: string; studentIds: string[] };

export const everybody: Audience = { scope: 'ALL_STUDENTS', studentIds: [] };

/** Adds or removes a student. At the limit nobody is added. */
export function toggleStudent(studentIds: string[], id: string): string[] {
  if (studentIds.includes(id)) return studentIds.filter((other) => other !== id);
  return studentIds.length < MOST_RECIPIENTS ? [...studentIds, id] : studentIds;
}

/** The audience as the server expects it, or undefined while the choice is incomplete. */
export function addressOf({ scope, sectionId, studentIds }: Audience): Omit<NewDocument, 'title'> | undefined {
  if (scope === 'ALL_STUDENTS') return { scope };
  if (scope === 'SECTION') return sectionId ? { scope, sectionId } : undefined;
  return studentIds.length > 0 ? { scope, studentIds } : undefined;
}

/** Says before the upload who will be able to see the document. */
export function summaryLine({ scope, studentIds }: Audience, sectionName: string | undefined): string {
  if (scope === 'ALL_STUDENTS') return 'سيراها كل طلاب المعهد.';
  if (scope === 'SECTION') return sectionName ? `سيراها طلاب شعبة ${sectionName}.` : 'اختر الشعبة.';
  return studentIds.length > 0 ? `سيراها ${studentIds.length} طالباً مختاراً.` : 'اختر طالباً واحداً على الأقل.';
}
