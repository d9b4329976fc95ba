/*
 * Lists students for staff and lets admins and secretaries move a student to another section or
 * take them out of one. The list filters and sorts all students before it cuts out a page, and
 * only then builds the rows. Both writes read the record first and change it afterwards, so that
 * the audit entry can hold the two states.
 */
import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import { compareNames } from '../../core/text/arabic';
import type { StudentRow } from '../../features/students/records';
import { audit } from '../audit';
import { type ById, requireRole, requireStaff } from '../caller';
import type { Institute, StudentRecord } from '../data/records';
import { studentName, studentsIn } from '../families';
import { pageOf, pageQuery } from '../paging';
import { parse } from '../parse';
import { conflict } from '../refusal';
import { activeYearOf } from '../years';

const listQuery = pageQuery.extend({
  gradeId: z.string().optional(),
  sectionId: z.string().optional(),
  academicYearId: z.string().optional(),
  search: z.string().trim().default(''),
});
const transferBody = z.object({ toSectionId: z.string() });

const MODULE = 'الطلاب';

export function studentRoutes(app: FastifyInstance): void {
  app.get('/students', async (request) => {
    const { institute } = requireStaff(request);
    const query = parse(listQuery, request.query);
    const yearId = query.academicYearId ?? activeYearOf(institute)?.id;
    // The filters produce new arrays, so the sort doesn't reorder what all() returned. A search
    // text may match either the name or the academic number.
    const wanted = institute.students
      .all()
      .filter(({ academicYearId }) => academicYearId === yearId)
      .filter(({ gradeId }) => !query.gradeId || gradeId === query.gradeId)
      .filter(({ sectionId }) => !query.sectionId || sectionId === query.sectionId)
      .filter((student) => [studentName(student), student.academicNumber].some((text) => text.includes(query.search)))
      .sort((a, b) => compareNames(studentName(a), studentName(b)));
    const page = pageOf(wanted, query);
    return { ...page, data: page.data.map((student) => studentRow(institute, student)) };
  });

  app.post<ById>('/students/:id/transfer', async (request, reply) => {
    const caller = requireRole(request, 'ADMIN', 'SECRETARY');
    const { institute } = caller;
    const before = institute.students.get(request.params.id);
    const { toSectionId } = parse(transferBody, request.body);
    // Grade and year are taken from the target section together with its id, so the student's
    // three fields agree after the move.
    const { id: sectionId, name, capacity, gradeId, academicYearId } = institute.sections.get(toSectionId);
    // The student's own seat doesn't count. With a capacity of 3 and three students, one of the
    // three may "move" there again (2 others), but a fourth is refused (3 others). A null capacity
    // means no limit.
    const others = studentsIn(institute, sectionId).filter(({ id }) => id !== before.id);
    if (capacity !== null && others.length >= capacity) throw conflict(`الشعبة «${name}» ممتلئة`);
    const after = institute.students.change(before.id, { sectionId, gradeId, academicYearId });
    audit(caller, MODULE, 'نقل', { before, after });
    return reply.code(204).send();
  });

  app.delete<ById>('/students/:id/section', async (request, reply) => {
    const caller = requireRole(request, 'ADMIN', 'SECRETARY');
    const before = caller.institute.students.get(request.params.id);
    // Grade and year stay, so the student remains in the lists of both.
    const after = caller.institute.students.change(before.id, { sectionId: null });
    audit(caller, MODULE, 'فك من الشعبة', { before, after });
    return reply.code(204).send();
  });
}

function studentRow({ grades, sections }: Institute, student: StudentRecord): StudentRow {
  const { id, academicNumber, gradeId, sectionId } = student;
  // A student may have no section; the row then has no `section` key at all.
  const section = sections.find(sectionId);
  return {
    id,
    fullName: studentName(student),
    academicNumber,
    gradeId,
    sectionId,
    grade: { id: gradeId, name: grades.get(gradeId).name },
    ...(section && { section: { name: section.name } }),
  };
}
