import type { GuardianChild } from '../../features/students/records';
import type { Api } from '../api';
import { notFound } from '../refusal';
import { childrenOf, guardianOf } from './families';

export function guardianRoutes(api: Api): void {
  api.get('/guardians/:id/students', { for: ['GUARDIAN'] }, ({ account, institute }, { id }): GuardianChild[] => {
    if (guardianOf(institute, account.id)?.id !== id) throw notFound('ولي الأمر غير موجود');
    return childrenOf(institute, account.id).map(({ student }) => {
      const section = institute.sections.find(student.sectionId);
      return {
        id: student.id,
        fullName: student.fullName,
        academicNumber: student.academicNumber,
        grade: { name: institute.grades.get(student.gradeId).name },
        section: section ? { name: section.name } : null,
      };
    });
  });
}
