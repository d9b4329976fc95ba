import { z } from 'zod';
import { compareNames } from '../../core/text/arabic';
import type { StudentRow } from '../../features/students/records';
import { activeYearOf } from '../academic/years';
import type { Api } from '../api';
import { audit } from '../audit';
import { office, staff } from '../caller';
import type { Institute } from '../institute';
import { pageOf, pageQuery } from '../paging';
import { conflict } from '../refusal';
import type { StudentRecord } from './records';

const listQuery = pageQuery.extend({
  gradeId: z.string().optional(),
  sectionId: z.string().optional(),
  academicYearId: z.string().optional(),
  search: z.string().trim().default(''),
});
const transferBody = z.object({ toSectionId: z.string() });

const MODULE = 'الطلاب';

export function studentRoutes(api: Api): void {
  api.get('/students', { for: staff, query: listQuery }, ({ institute }, { query }) => {
    const wanted = institute.students
      .where('academicYearId', query.academicYearId ?? activeYearOf(institute)?.id ?? '')
      .filter(({ gradeId }) => !query.gradeId || gradeId === query.gradeId)
      .filter(({ sectionId }) => !query.sectionId || sectionId === query.sectionId)
      .filter((student) => [student.fullName, student.academicNumber].some((text) => text.includes(query.search)))
      .sort((a, b) => compareNames(a.fullName, b.fullName));
    return pageOf(wanted, query, (student) => studentRow(institute, student));
  });

  api.post('/students/:id/transfer', { for: office, body: transferBody }, (caller, { id, body }) => {
    const { sections, students } = caller.institute;
    const before = students.get(id);
    const { id: sectionId, name, capacity, gradeId, academicYearId } = sections.get(body.toSectionId);
    const others = students.where('sectionId', sectionId).filter((student) => student.id !== id);
    if (capacity !== null && others.length >= capacity) throw conflict(`الشعبة «${name}» ممتلئة`);
    const after = students.change(id, { sectionId, gradeId, academicYearId });
    audit(caller, MODULE, 'نقل', { before, after });
  });

  api.delete('/students/:id/section', { for: office }, (caller, { id }) => {
    const { students } = caller.institute;
    const before = students.get(id);
    const after = students.change(id, { sectionId: null });
    audit(caller, MODULE, 'فك من الشعبة', { before, after });
  });
}

function studentRow({ grades, sections }: Institute, student: StudentRecord): StudentRow {
  const { id, academicNumber, gradeId, sectionId } = student;
  const section = sections.find(sectionId);
  return {
    id,
    fullName: student.fullName,
    academicNumber,
    gradeId,
    sectionId,
    grade: { id: gradeId, name: grades.get(gradeId).name },
    ...(section && { section: { name: section.name } }),
  };
}
