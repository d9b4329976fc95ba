/*
 * Serves the sections of a year, with their number of students, and lets the office edit them. A
 * section stands between students and their grade and year, so a change to it is passed on to its
 * students, and accounts are then looked at again. The count is not stored but worked out for each
 * answer.
 */
import { z } from 'zod';
import type { Section } from '../../features/academic/records';
import { reactivate } from '../accounts/accounts';
import type { Api } from '../api';
import { office, staff } from '../caller';
import type { Institute } from '../institute';
import { pageOf, pageQuery } from '../paging';
import { nameText } from '../parse';
import { addRecordWrites } from '../recordWrites';
import { studentsIn } from '../students/places';
import type { SectionRecord } from './records';
import { activeYearOf } from './years';

const listQuery = pageQuery.extend({ gradeId: z.string().optional(), academicYearId: z.string().optional() });

const sectionBody = z.object({
  name: nameText('اسم الشعبة مطلوب'),
  gradeId: z.string(),
  academicYearId: z.string(),
  // The app omits the field for a section without a limit, so an omitted value must clear an earlier one.
  capacity: z.number().int().min(1, 'السعة عدد صحيح لا يقل عن 1').nullable().default(null),
});

export function sectionRoutes(api: Api): void {
  api.get('/sections', { for: staff, query: listQuery }, ({ institute }, { query }) => {
    // A request without a year means the active one. If none is active, the list is not widened to
    // all years.
    const { gradeId, academicYearId = activeYearOf(institute)?.id ?? '' } = query;
    const wanted = institute.sections
      .where('academicYearId', academicYearId)
      .filter((section) => !gradeId || section.gradeId === gradeId);
    return pageOf(wanted, query, (section) => withCount(institute, section));
  });

  addRecordWrites(api, {
    path: '/sections',
    for: office,
    module: 'الشعب',
    collection: ({ sections }) => sections,
    body: sectionBody,
    // Called for their refusal: get fails on an unknown id, so a section cannot be put into a
    // missing grade or year.
    fields: ({ grades, years }, body) => {
      grades.get(body.gradeId);
      years.get(body.academicYearId);
      return body;
    },
    unique: {
      // The same name may be used again in another grade or year, as with أ in the sample data.
      by: ({ gradeId, academicYearId, name }) => [gradeId, academicYearId, name],
      taken: 'توجد شعبة بهذا الاسم في الصف',
    },
    shown: withCount,
    // Students hold their own copy of grade and year, which would no longer match a moved section.
    // They are updated first, so that reactivate sees the years they now belong to.
    afterChange: (institute, { id: sectionId, gradeId, academicYearId }) => {
      const { accounts, students } = institute;
      students.where('sectionId', sectionId).forEach(({ id }) => students.change(id, { gradeId, academicYearId }));
      reactivate(institute, accounts.all());
    },
    kind: 'section',
  });
}

/**
 * Adds the count that SectionRecord leaves out.
 */
function withCount(institute: Institute, section: SectionRecord): Section {
  return { ...section, studentCount: studentsIn(institute, section.id).length };
}
