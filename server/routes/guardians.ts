/*
 * Gives guardians the list of their own children with grade and section names.
 */
import type { FastifyInstance } from 'fastify';
import { type ById, requireRole } from '../caller';
import { childrenOf, guardianOf, studentName } from '../families';
import { notFound } from '../refusal';

export function guardianRoutes(app: FastifyInstance): void {
  app.get<ById>('/guardians/:id/students', async (request) => {
    const { account, institute } = requireRole(request, 'GUARDIAN');
    // Another guardian's id and an account without a guardian record get the same answer, so ids
    // can't be probed.
    if (guardianOf(institute, account.id)?.id !== request.params.id) throw notFound('ولي الأمر غير موجود');
    return childrenOf(institute, account.id).map(({ student }) => {
      // A student may have no section, shown as null.
      const section = institute.sections.find(student.sectionId);
      return {
        id: student.id,
        fullName: studentName(student),
        academicNumber: student.academicNumber,
        grade: { name: institute.grades.get(student.gradeId).name },
        section: section ? { name: section.name } : null,
      };
    });
  });
}
