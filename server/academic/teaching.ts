import { z } from 'zod';
import type { Institute } from '../institute';
import { pageQuery } from '../paging';
import { invalid } from '../refusal';

export const teachingQuery = pageQuery.extend({ teacherId: z.string().optional(), sectionId: z.string().optional() });

/** Assignments or lessons of one section or, without one, of the active year; and of one teacher, if given. */
export function teachingWanted<T extends { sectionId: string; teacherId: string | null }>(
  { sections, years }: Institute,
  records: T[],
  { sectionId, teacherId }: { sectionId?: string; teacherId?: string },
): T[] {
  return records
    .filter((record) =>
      sectionId ? record.sectionId === sectionId : years.get(sections.get(record.sectionId).academicYearId).isActive,
    )
    .filter((record) => !teacherId || record.teacherId === teacherId);
}

export function checkTeacher({ accounts }: Institute, teacherId: string): void {
  if (accounts.get(teacherId).role !== 'TEACHER') throw invalid('الحساب المختار ليس حساب مدرّس');
}
