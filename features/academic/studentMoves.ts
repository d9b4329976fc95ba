import { cacheRoots } from '../../core/cacheRoots';
import { useWrite } from '../../core/useWrite';
import {
  type AfterFailure,
  assignStudentsToSection,
  assignStudentToSection,
  unassignStudentFromSection,
} from '../students/api';
import { m2Keys } from './queries';

/** Who is in which list, and how many each section has, the server alone knows. */
const effects = { refreshes: [m2Keys.allStudents, m2Keys.allSections, cacheRoots.students], endsRefreshed: true };

export const useAssignStudentToSection = () =>
  useWrite(
    ({ studentId, toSectionId }: { studentId: string; toSectionId: string }) =>
      assignStudentToSection(studentId, toSectionId),
    effects,
  );

/** Moves many, one after the other, and refreshes the lists once. It never fails: the report says who was refused. */
export const useAssignStudentsToSection = (afterFailure: AfterFailure) =>
  useWrite(
    ({ studentIds, toSectionId }: { studentIds: string[]; toSectionId: string }) =>
      assignStudentsToSection(studentIds, toSectionId, afterFailure),
    effects,
  );

export const useUnassignStudentFromSection = () => useWrite(unassignStudentFromSection, effects);
