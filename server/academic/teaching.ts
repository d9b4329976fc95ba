/*
 * Holds what the routes for teaching records share: the query they accept, the filter that applies
 * it and the check that an account is a teacher's. The records needn't carry a year, because the
 * filter looks it up through their section.
 */
import { z } from 'zod';
import type { Institute } from '../institute';
import { pageQuery } from '../paging';
import { invalid } from '../refusal';

export const teachingQuery = pageQuery.extend({
  teacherId: z.string().optional(),
  sectionId: z.string().optional(),
  academicYearId: z.string().optional(),
});

/** Filters assignments or lessons by section, or else by year (by default the active one), and by teacher if given. */
export function filterTeaching<T extends { sectionId: string; teacherId: string | null }>(
  { sections, years }: Institute,
  records: T[],
  { sectionId, teacherId, academicYearId }: Omit<z.output<typeof teachingQuery>, 'page' | 'limit'>,
): T[] {
  const isOfYear = ({ sectionId: ownSectionId }: T) => {
    const { id, isActive } = years.get(sections.get(ownSectionId).academicYearId);
    return academicYearId ? id === academicYearId : isActive;
  };
  // With a sectionId the year isn't compared at all, so a section of an archived year still yields
  // its records.
  return records
    .filter((record) => (sectionId ? record.sectionId === sectionId : isOfYear(record)))
    .filter((record) => !teacherId || record.teacherId === teacherId);
}

export function checkTeacher({ accounts }: Institute, teacherId: string): void {
  if (accounts.get(teacherId).role !== 'TEACHER') throw invalid('الحساب المختار ليس حساب مدرّس');
}
