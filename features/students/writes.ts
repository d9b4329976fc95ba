import type { QueryClient } from '@tanstack/react-query';

import { cacheRoots } from '../../core/cacheRoots';
import { showChanged, showRemoved } from '../../core/cachedRecords';
import { getErrorStatus } from '../../core/http/errors';
import { useWrite } from '../../core/useWrite';
import { updateUser } from '../accounts/api';
import type { UserChanges } from '../accounts/records';
import { m2Keys } from '../academic/queries';
import type { Grade } from '../academic/records';
import type { SectionOption } from '../academic/sectionOptions';
import {
  addGuardianChildren,
  assignStudentToSection,
  bulkHardDeleteStudents,
  createGuardian,
  createStudent,
  deactivateStudent,
  fetchGuardianDetail,
  removeGuardianChild,
  updateStudent,
} from './api';
import { adminStudentsQuery, m3Keys, profileQuery } from './queries';
import type { Guardian, Student, StudentChanges } from './records';
import { fullNameOf } from './rules';

/** Where students are listed or counted. */
const STUDENT_LISTS = [
  m3Keys.allAdminStudents,
  cacheRoots.users,
  cacheRoots.adminFigures,
  cacheRoots.academicStudents,
  cacheRoots.sections,
];
const studentAndLists = (studentId: string) => [m3Keys.studentProfile(studentId), ...STUDENT_LISTS];

export const useUpdateStudent = (studentId: string) =>
  useWrite((changes: StudentChanges) => updateStudent(studentId, changes), {
    refreshes: studentAndLists(studentId),
    shows: (cache, _, changes) => showStudent(cache, studentId, recordOf(cache, changes)),
  });

export const useTransferStudent = (studentId: string) =>
  useWrite(
    ({ toSectionId }: { toSectionId: string }): Promise<unknown> => assignStudentToSection(studentId, toSectionId),
    {
      refreshes: studentAndLists(studentId),
      shows: (cache, _, { toSectionId }) => {
        const section = cache
          .getQueryData<SectionOption[]>(m3Keys.sectionOptions)
          ?.find(({ id }) => id === toSectionId);
        if (!section) return;
        const { id, name, gradeId, gradeName } = section;
        const grade = gradeName === null ? null : { name: gradeName };
        showStudent(cache, studentId, { sectionId: id, section: { id, name }, gradeId, grade });
      },
      // A second move to the same section would stand in the student's history as well.
      finds: {
        kind: () => ['transfer', studentId],
        list: () => profileQuery(studentId),
        equal: (student, { toSectionId }) => (student.sectionId === toSectionId ? [student] : []),
      },
    },
  );

/** Changes the student's login account. */
export const useUpdateStudentAccount = (studentId: string) =>
  useWrite(({ userId, changes }: { userId: string; changes: UserChanges }) => updateUser(userId, changes), {
    refreshes: [cacheRoots.users, m3Keys.studentProfile(studentId), m3Keys.allAdminStudents],
    shows: (cache, { email, phone, isActive }) => showStudent(cache, studentId, { user: { email, phone, isActive } }),
  });

export const useDeactivateStudent = (studentId: string) =>
  useWrite(() => deactivateStudent(studentId), {
    refreshes: studentAndLists(studentId),
    shows: (cache) => showStudent(cache, studentId, { status: 'INACTIVE' }),
  });

export const useReactivateStudent = (studentId: string) =>
  useWrite(() => updateStudent(studentId, { status: 'ACTIVE' }), {
    refreshes: studentAndLists(studentId),
    shows: (cache) => showStudent(cache, studentId, { status: 'ACTIVE' }),
  });

export const useCreateStudent = () =>
  useWrite(createStudent, {
    refreshes: STUDENT_LISTS,
    finds: {
      kind: () => m3Keys.allAdminStudents,
      list: (sent) => adminStudentsQuery({ search: fullNameOf(sent) }),
      equal: ({ data }, sent) =>
        data
          .filter(({ fullName }) => fullName === fullNameOf(sent))
          .map(({ id }) => ({ id, accountReactivated: false })),
    },
  });

export const useBulkHardDeleteStudents = () =>
  useWrite(bulkHardDeleteStudents, {
    refreshes: [cacheRoots.students, cacheRoots.users, cacheRoots.reports, cacheRoots.academic],
    shows: (cache, { failedCount }, ids) => {
      if (failedCount === 0) ids.forEach((id) => showRemoved(cache, m3Keys.allAdminStudents, id));
    },
  });

const FAMILIES = [cacheRoots.students, cacheRoots.users];

export const useCreateGuardian = () =>
  useWrite(createGuardian, {
    refreshes: FAMILIES,
    finds: {
      kind: () => m3Keys.allGuardians,
      list: ({ studentIds }) => profileQuery(studentIds[0]!),
      equal: ({ guardians }, { fullName, phone }) =>
        guardians.filter(({ guardian }) => guardian.fullName === fullName && guardian.phone === phone),
    },
  });

export const useAddGuardianChildren = (guardianId: string) =>
  useWrite((studentIds: string[]) => addGuardianChildren(guardianId, studentIds), { refreshes: FAMILIES });

export const useRemoveGuardianChild = (guardianId: string) =>
  useWrite((studentId: string) => removeChild(guardianId, studentId), {
    // A guardian who went with the last child can't be read again.
    refreshes: (_, result) => (result?.guardianDeleted ? [...m3Keys.allButGuardians, cacheRoots.users] : FAMILIES),
    shows: (cache, { guardianDeleted }, studentId) => {
      if (guardianDeleted) return;
      cache.setQueriesData<Guardian>({ queryKey: m3Keys.allGuardians }, (guardian) =>
        guardian?.id === guardianId
          ? { ...guardian, students: guardian.students.filter(({ id }) => id !== studentId) }
          : guardian,
      );
    },
  });

/** A child whom a lost request or somebody else has taken away is away, and the guardian may have gone as well. */
async function removeChild(guardianId: string, studentId: string) {
  try {
    return await removeGuardianChild(guardianId, studentId);
  } catch (failure) {
    if (getErrorStatus(failure) !== 404) throw failure;
    return { guardianDeleted: await isGone(guardianId) };
  }
}

const isGone = (guardianId: string) =>
  fetchGuardianDetail(guardianId).then(
    () => false,
    (failure: unknown) => {
      if (getErrorStatus(failure) !== 404) throw failure;
      return true;
    },
  );

/** Puts what was saved into the student's record and the rows of the lists. */
function showStudent(cache: QueryClient, studentId: string, changes: Partial<Student>): void {
  const { fullName, status } = changes;
  cache.setQueryData<Student>(m3Keys.studentProfile(studentId), (student) => {
    if (!student) return student;
    // The login goes off and on with the status.
    const user = student.user && status ? { ...student.user, isActive: status === 'ACTIVE' } : student.user;
    return { ...student, user, ...changes };
  });
  const row = { id: studentId, ...(fullName && { fullName }), ...(status && { status }) };
  showChanged(cache, m3Keys.allAdminStudents, row);
}

function recordOf(cache: QueryClient, { dateOfBirth, ...changes }: StudentChanges): Partial<Student> {
  const grade = cache.getQueryData<Grade[]>(m2Keys.grades)?.find(({ id }) => id === changes.gradeId);
  return {
    ...changes,
    ...(changes.firstName && { fullName: fullNameOf(changes) }),
    ...(dateOfBirth && { birthDate: dateOfBirth }),
    ...(grade && { grade }),
  };
}
