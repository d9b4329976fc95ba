import { type DocumentScope, MOST_RECIPIENTS, type NewDocument, type StudentDocument } from './records';

export const SCOPE_LABELS: Record<DocumentScope, string> = {
  ALL_STUDENTS: 'كل طلاب المعهد',
  SECTION: 'شعبة محدّدة',
  STUDENTS: 'طلاب محدّدون',
};

/** Whom an uploaded document is for. */
export function audienceLine({ scope, section, _count }: Pick<StudentDocument, 'scope' | 'section' | '_count'>) {
  if (scope === 'ALL_STUDENTS') return SCOPE_LABELS.ALL_STUDENTS;
  if (scope === 'SECTION') return `شعبة ${`${section?.grade?.name ?? ''} ${section?.name ?? ''}`.trim()}`;
  return `${_count?.recipients ?? 0} طالباً محدَّداً`;
}

/**
 * Whom a new document will be for. What was chosen for one scope stays while another is looked at; only what belongs to
 * the scope in view is sent.
 */
export type Audience = { scope: DocumentScope; gradeId?: string; sectionId?: string; studentIds: string[] };

export const everybody: Audience = { scope: 'ALL_STUDENTS', studentIds: [] };

/** Takes a chosen student out again; another one joins while there is room. */
export function toggleStudent(studentIds: string[], id: string): string[] {
  if (studentIds.includes(id)) return studentIds.filter((other) => other !== id);
  return studentIds.length < MOST_RECIPIENTS ? [...studentIds, id] : studentIds;
}

/** Which of the choices go with the document; undefined while they are incomplete. */
export function addressOf({ scope, sectionId, studentIds }: Audience): Omit<NewDocument, 'title'> | undefined {
  if (scope === 'ALL_STUDENTS') return { scope };
  if (scope === 'SECTION') return sectionId ? { scope, sectionId } : undefined;
  return studentIds.length > 0 ? { scope, studentIds } : undefined;
}

/** Says before the upload who will see it; the section is named by its grade and its own name. */
export function summaryLine({ scope, studentIds }: Audience, sectionName: string | undefined): string {
  if (scope === 'ALL_STUDENTS') return 'سيراها كل طلاب المعهد.';
  if (scope === 'SECTION') return sectionName ? `سيراها طلاب شعبة ${sectionName}.` : 'اختر الشعبة.';
  return studentIds.length > 0 ? `سيراها ${studentIds.length} طالباً مختاراً.` : 'اختر طالباً واحداً على الأقل.';
}
