import { cacheRoots } from '../../core/cacheRoots';
import { useWrite } from '../../core/useWrite';
import {
  type AfterFailure,
  assignStudentsToSection,
  assignStudentToSection,
  unassignStudentFromSection,
} from '../students/api';
import { m2Keys } from './queries';

/** Only the server knows the new rosters and student counts. */
const effects = { refreshes: [m2Keys.allStudents, m2Keys.allSections, cacheRoots.students], endsRefreshed: true };

export const useAssignStudentToSection = () =>
  useWrite(
    ({ studentId, toSectionId }: { studentId: string; toSectionId: string }) =>
      assignStudentToSection(studentId, toSectionId),
    effects,
  );

/** Moves the students one by one and refreshes the lists once. It never rejects: the report lists the failures. */
export const useAssignStudentsToSection = (afterFailure: AfterFailure) =>
  useWrite(
    ({ studentIds, toSectionId }: { studentIds: string[]; toSectionId: string }) =>
      assignStudentsToSection(studentIds, toSectionId, afterFailure),
    effects,
  );

export const useUnassignStudentFromSection = () => useWrite(unassignStudentFromSection, effects);
