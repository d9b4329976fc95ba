import type { SectionRecord } from '../academic/records';
import { activeYearOf } from '../academic/years';
import type { Caller } from '../caller';
import type { Institute } from '../institute';
import { forbidden } from '../refusal';
import { inOrder } from './sectionLists';

export const currentSections = (institute: Institute): SectionRecord[] =>
  inOrder(institute, institute.sections.where('academicYearId', activeYearOf(institute)?.id ?? ''));

/** The sections in which the caller teaches this year. */
export function ownSections({ account, institute }: Caller): SectionRecord[] {
  const taught = new Set(institute.assignments.where('teacherId', account.id).map(({ sectionId }) => sectionId));
  return currentSections(institute).filter(({ id }) => taught.has(id));
}

/** The section of a report. Throws if the caller is a teacher of other sections. */
export function reportedSection(caller: Caller, id: string): SectionRecord {
  const section = caller.institute.sections.get(id);
  if (caller.account.role === 'TEACHER' && !ownSections(caller).some((own) => own.id === id)) throw forbidden();
  return section;
}
