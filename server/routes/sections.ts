/*
 * Serves an institute's sections to staff: a filtered, paged list, and the writes that
 * addRecordWrites sets up from the callbacks given here. Both use withCount, which counts a
 * section's students at that moment instead of reading a stored figure. The callbacks keep related
 * records in step: a changed section hands its grade and year on to its students, and a removal
 * takes the section's assignments and lessons along.
 */
import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import type { Section } from '../../features/academic/records';
import { requireStaff } from '../caller';
import type { Institute, SectionRecord } from '../data/records';
import { studentsIn } from '../families';
import { pageOf, pageQuery } from '../paging';
import { parse } from '../parse';
import { addRecordWrites } from '../recordWrites';
import { conflict } from '../refusal';
import { activeYearOf } from '../years';

const listQuery = pageQuery.extend({ gradeId: z.string().optional(), academicYearId: z.string().optional() });

const sectionBody = z.object({
  name: z.string().trim().min(1, 'اسم الشعبة مطلوب'),
  gradeId: z.string(),
  academicYearId: z.string(),
  // The app leaves the field out for a section without a limit, also when it had one.
  capacity: z.number().int().min(1, 'السعة عدد صحيح لا يقل عن 1').nullable().default(null),
});

export function sectionRoutes(app: FastifyInstance): void {
  app.get('/sections', async (request) => {
    const { institute } = requireStaff(request);
    // Without a year in the query the active year applies. If there is none either, the id stays
    // undefined and no section that has a year matches.
    const { gradeId, academicYearId = activeYearOf(institute)?.id, ...paging } = parse(listQuery, request.query);
    const page = pageOf(
      institute.sections
        .all()
        .filter((section) => section.academicYearId === academicYearId && (!gradeId || section.gradeId === gradeId)),
      paging,
    );
    return { ...page, data: page.data.map((section) => withCount(institute, section)) };
  });

  addRecordWrites(app, {
    path: '/sections',
    module: 'الشعب',
    collection: ({ sections }) => sections,
    fields: ({ grades, years }, body) => {
      const fields = parse(sectionBody, body);
      grades.get(fields.gradeId);
      years.get(fields.academicYearId);
      return fields;
    },
    shown: withCount,
    // Students hold a gradeId and academicYearId of their own, which the student list filters by,
    // so they must follow the section.
    afterChange: (institute, { id: sectionId, gradeId, academicYearId }) =>
      studentsIn(institute, sectionId).forEach(({ id }) => institute.students.change(id, { gradeId, academicYearId })),
    beforeRemoval: (institute, { id }) => {
      const isOfSection = ({ sectionId }: { sectionId: string }) => sectionId === id;
      // Both refusals come before the first removal, so a section that has to stay keeps its
      // assignments and lessons.
      if (studentsIn(institute, id).length > 0) throw conflict('لا يمكن حذف شعبة فيها طلاب');
      if (institute.attendance.all().some(isOfSection)) throw conflict('لا يمكن حذف شعبة لها سجلات حضور');
      institute.assignments.removeWhere(isOfSection);
      institute.lessons.removeWhere(isOfSection);
    },
  });
}

function withCount(institute: Institute, section: SectionRecord): Section {
  return { ...section, studentCount: studentsIn(institute, section.id).length };
}
