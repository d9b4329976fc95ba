/*
 * Wraps the calls that change students and guardians in useWrite, naming for each the cached
 * queries that go stale. Some writes also pass finds, which describes how to recognise on the
 * server a record that an earlier sending has already produced: list gives the query to look in
 * and equal picks the matches from its data. Removing a child from a guardian handles repetition
 * differently, by interpreting a 404 in removeChild and isGone.
 */
import { cacheRoots } from '../../core/cacheRoots';
import { getErrorStatus } from '../../core/http/errors';
import { holds } from '../../core/recordWrites';
import { useWrite } from '../../core/useWrite';
import { updateUser } from '../accounts/api';
import type { UserChanges } from '../accounts/records';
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
import type { StudentChanges } from './records';
import { fullNameOf } from './rules';

/** The queries that list or count students. */
const STUDENT_LISTS = [
  m3Keys.allAdminStudents,
  cacheRoots.users,
  cacheRoots.adminFigures,
  cacheRoots.academicStudents,
  cacheRoots.sections,
];

/** The replies don't hold the changed record, so it is refetched before the write ends. */
const changesStudent = (studentId: string) => ({
  refreshes: [m3Keys.studentProfile(studentId), ...STUDENT_LISTS],
  endsRefreshed: true,
});

export const useUpdateStudent = (studentId: string) =>
  useWrite((changes: StudentChanges) => updateStudent(studentId, changes), changesStudent(studentId));

export const useTransferStudent = (studentId: string) =>
  useWrite(
    ({ toSectionId }: { toSectionId: string }): Promise<unknown> => assignStudentToSection(studentId, toSectionId),
    {
      ...changesStudent(studentId),
      // A repeated transfer would appear twice in the student's history.
      finds: {
        kind: () => ['transfer', studentId],
        list: () => profileQuery(studentId),
        // A match is an array with the student, and an empty array means that the transfer hasn't
        // happened. A student now in ninth-b matches a transfer to ninth-b but not one to ninth-a.
        equal: (student, { toSectionId }) => (student.sectionId === toSectionId ? [student] : []),
      },
    },
  );

/** Changes the student's login account. */
export const useUpdateStudentAccount = (studentId: string) =>
  useWrite(({ userId, changes }: { userId: string; changes: UserChanges }) => updateUser(userId, changes), {
    refreshes: [cacheRoots.users, m3Keys.studentProfile(studentId), m3Keys.allAdminStudents],
    endsRefreshed: true,
  });

export const useDeactivateStudent = (studentId: string) =>
  useWrite(() => deactivateStudent(studentId), changesStudent(studentId));

/**
 * Reactivation is an ordinary update of the status, whereas deactivation has a call of its own.
 */
export const useReactivateStudent = (studentId: string) =>
  useWrite(() => updateStudent(studentId, { status: 'ACTIVE' }), changesStudent(studentId));

export const useCreateStudent = () =>
  useWrite(createStudent, {
    refreshes: STUDENT_LISTS,
    finds: {
      kind: () => m3Keys.allAdminStudents,
      // Section and status narrow the search, so a student of the same name in another section
      // isn't taken for the one just sent.
      list: (sent) => adminStudentsQuery({ search: fullNameOf(sent), sectionId: sent.sectionId, status: sent.status }),
      // The search may return more than exact matches, hence the comparison of full names. Each
      // match is reshaped into a creation result, with accountReactivated set to false.
      equal: ({ data }, sent) =>
        data
          .filter(({ fullName }) => fullName === fullNameOf(sent))
          .map(({ id }) => ({ id, accountReactivated: false })),
    },
  });

export const useBulkHardDeleteStudents = () =>
  useWrite(bulkHardDeleteStudents, {
    refreshes: [cacheRoots.students, cacheRoots.users, cacheRoots.reports, cacheRoots.academic],
    endsRefreshed: true,
  });

const FAMILIES = [cacheRoots.students, cacheRoots.users];

export const useCreateGuardian = () =>
  useWrite(createGuardian, {
    refreshes: FAMILIES,
    finds: {
      kind: () => m3Keys.allGuardians,
      // New guardians are looked up through the profile of their first child, so studentIds must
      // hold at least one id.
      list: ({ studentIds }) => profileQuery(studentIds[0]!),
      equal: ({ guardians }, sent) =>
        guardians.filter(({ guardian }) => holds(guardian, sent, ['fullName', 'phone', 'relation'])),
    },
  });

export const useAddGuardianChildren = (guardianId: string) =>
  useWrite((studentIds: string[]) => addGuardianChildren(guardianId, studentIds), { refreshes: FAMILIES });

/**
 * The refreshes depend on the result here: guardian queries are left out only if guardianDeleted
 * is true.
 */
export const useRemoveGuardianChild = (guardianId: string) =>
  useWrite((studentId: string) => removeChild(guardianId, studentId), {
    // A guardian who was deleted with the last child can't be refetched.
    refreshes: (_, result) => (result?.guardianDeleted ? [...m3Keys.allButGuardians, cacheRoots.users] : FAMILIES),
    endsRefreshed: true,
  });

/** Treats 404 as success: a lost request or somebody else has removed the link, and perhaps the guardian with it. */
async function removeChild(guardianId: string, studentId: string) {
  try {
    // Without await, a rejection would leave the function past the catch below.
    return await removeGuardianChild(guardianId, studentId);
  } catch (failure) {
    if (getErrorStatus(failure) !== 404) throw failure;
    // The 404 doesn't tell whether only the link or the whole guardian is gone, so a second
    // request finds out.
    return { guardianDeleted: await isGone(guardianId) };
  }
}

const isGone = (guardianId: string) =>
  fetchGuardianDetail(guardianId).then(
    () => false,
    (failure: unknown) => {
      // Any failure but 404 leaves the question open, so it is passed on and the removal fails
      // instead of reporting a guess.
      if (getErrorStatus(failure) !== 404) throw failure;
      return true;
    },
  );
