/*
 * Holds the cache keys, the reads and the writes for students and guardians. Reads use `useQuery`
 * with these keys. Writes hand `useWrite` a request and the keys to refresh after it, and those
 * that create a record also describe in `finds` where to look for it and how to recognize it.
 * `changesStudent` holds the options common to several writes to one student, and `STUDENT_LISTS`
 * the lists such writes affect.
 */
import { skipToken, useQuery } from '@tanstack/react-query';

import { showChanged } from '../../core/writes/cachedRecords';
import { cacheRoots } from '../../core/writes/cacheRoots';
import { isRequestError } from '../../core/http/client';
import { getErrorStatus } from '../../core/http/errors';
import { keepPreviousRows } from '../../core/http/keepPreviousRows';
import { queryClient } from '../../core/queryClient';
import { holds } from '../../core/writes/recordWrites';
import { useWrite } from '../../core/writes/useWrite';
import { m2Keys, useAssignStudentToSection } from '../academic/queries';
import { sectionOptionKeys } from '../academic/sectionOptions';
import { updateUser } from '../accounts/api';
import type { UserChanges } from '../accounts/records';
import {
  addGuardianChildren,
  bulkHardDeleteStudents,
  createGuardian,
  createStudent,
  deactivateStudent,
  fetchAdminStudents,
  fetchGuardianByUser,
  fetchGuardianDetail,
  fetchStudents,
  removeGuardianChild,
  updateStudent,
} from './api';
import type { AdminStudentFilter, Student, StudentChanges } from './records';
import { profileKey, profileQuery } from './profileQuery';
import { fullNameOf } from './rules';

/**
 * Query keys match by prefix, so `allAdminStudents` covers each page and filter, and
 * `allGuardians` each guardian.
 */
export const m3Keys = {
  allAdminStudents: ['m3', 'admin-students'],
  // Defaults give equal requests equal keys: a filter without a page and one with page 1 share an
  // entry.
  adminStudents: ({ search, sectionId, status, page, limit }: AdminStudentFilter) => [
    'm3',
    'admin-students',
    search ?? null,
    sectionId ?? null,
    status ?? null,
    page ?? 1,
    limit ?? null,
  ],
  sectionOptions: sectionOptionKeys.students,
  studentProfile: profileKey,
  allGuardians: ['m3', 'guardian'],
  // The same guardian opened by `guardianId` and by `userId` gets two separate entries.
  guardian: ({ guardianId, userId }: GuardianIds) => ['m3', 'guardian', guardianId ?? null, userId ?? null],
  allButGuardians: ['admin-students', 'section-options', 'student-profile'].map((part) => ['m3', part]),
};

/** A guardian is identified by the guardian's id or by the account's. */
export type GuardianIds = { guardianId?: string; userId?: string };

/** One page of the active year's students. The previous page stays visible while it loads. */
export const useAdminStudents = (filter: AdminStudentFilter) =>
  useQuery({
    queryKey: m3Keys.adminStudents(filter),
    queryFn: () => fetchAdminStudents(filter),
    staleTime: 30_000,
    placeholderData: keepPreviousRows,
  });

/**
 * Nothing is fetched until there is a student id.
 */
export const useStudentProfile = (studentId: string | undefined) =>
  useQuery({ ...profileQuery(studentId ?? ''), enabled: !!studentId });

/**
 * `guardianId` wins if both ids are given. With neither, `skipToken` keeps the query from running.
 */
export const useGuardianDetail = ({ guardianId, userId }: GuardianIds) =>
  useQuery({
    queryKey: m3Keys.guardian({ guardianId, userId }),
    queryFn: guardianId
      ? () => fetchGuardianDetail(guardianId)
      : userId
        ? () => fetchGuardianByUser(userId)
        : skipToken,
  });

/** The queries that list or count students. */
const STUDENT_LISTS = [
  m3Keys.allAdminStudents,
  cacheRoots.users,
  cacheRoots.adminFigures,
  cacheRoots.academicStudents,
  cacheRoots.sections,
];

/**
 * Only reads the cache, so it gives undefined for a student whose profile hasn't been loaded.
 */
const nameOf = (studentId: string) => queryClient.getQueryData<Student>(m3Keys.studentProfile(studentId))?.fullName;

/** The replies don't hold the changed record, so it is refetched before the write ends. */
const changesStudent = (studentId: string) => ({
  about: nameOf(studentId),
  refreshes: [m3Keys.studentProfile(studentId), ...STUDENT_LISTS],
  endsRefreshed: true,
});

/**
 * `dateOfBirth` is taken out of the changes because the cached student calls it `birthDate`. The
 * full name is rebuilt only if a first name was sent, which relies on the parts of the name being
 * sent together. A change of status alone therefore leaves the cached name as it is.
 */
export const useUpdateStudent = (studentId: string) =>
  useWrite(({ id, body }: { id: string; body: StudentChanges }) => updateStudent(id, body), {
    ...changesStudent(studentId),
    // The next form starts from the cached student, perhaps before the record is refetched.
    shows: (cache, _, { id, body: { dateOfBirth, ...changes } }) =>
      showChanged(cache, cacheRoots.students, {
        id,
        ...changes,
        ...(changes.firstName && { fullName: fullNameOf(changes) }),
        ...(dateOfBirth && { birthDate: dateOfBirth }),
      }),
  });

/**
 * Wraps the general assignment to a section: the student is fixed here, so callers pass only the
 * target section.
 */
export function useTransferStudent(studentId: string) {
  const { mutateAsync: assign, allInDoubt } = useAssignStudentToSection('الشعبة', nameOf(studentId));
  return {
    allInDoubt,
    mutateAsync: ({ toSectionId }: { toSectionId: string }) => assign({ studentId, toSectionId }),
  };
}

/** Changes the student's login account. */
export const useUpdateStudentAccount = (studentId: string) =>
  useWrite(({ userId, changes }: { userId: string; changes: UserChanges }) => updateUser(userId, changes), {
    about: ['حساب الدخول', nameOf(studentId)],
    refreshes: [cacheRoots.users, m3Keys.studentProfile(studentId), m3Keys.allAdminStudents],
    endsRefreshed: true,
  });

/**
 * `about` has to come after the spread, which would otherwise put the student's name back.
 */
export const useDeactivateStudent = (studentId: string) =>
  // The screen's title is the student's name.
  useWrite(() => deactivateStudent(studentId), { ...changesStudent(studentId), about: 'تعطيل الطالب' });

/**
 * Reactivating is an ordinary update of the status, whereas deactivating has a request of its own.
 */
export const useReactivateStudent = (studentId: string) =>
  useWrite(() => updateStudent(studentId, { status: 'ACTIVE' }), {
    ...changesStudent(studentId),
    about: 'تفعيل الطالب',
  });

/** `yearId` is the year of the sections to choose from, unless that is the active one. */
export const useCreateStudent = (yearId?: string, fullName?: string) =>
  useWrite(createStudent, {
    about: fullName,
    refreshes: STUDENT_LISTS,
    finds: {
      kind: () => m3Keys.allAdminStudents,
      list: (sent) => {
        const { sectionId } = sent;
        // The year is included only together with a section: without a `sectionId`,
        // `academicYearId` is undefined even if `yearId` was given.
        const filter = { search: fullNameOf(sent), sectionId, academicYearId: sectionId && yearId };
        return { queryKey: m2Keys.students(filter), queryFn: () => fetchStudents(filter) };
      },
      // Only an exactly equal full name counts as the student who was sent. Several students may
      // share it, so the result can hold more than one.
      equal: (students, sent) =>
        students
          .filter(({ fullName }) => fullName === fullNameOf(sent))
          .map(({ id }) => ({ id, accountReactivated: false })),
    },
  });

export const useBulkHardDeleteStudents = () =>
  useWrite(bulkHardDeleteStudents, {
    refreshes: [cacheRoots.students, cacheRoots.users, cacheRoots.reports, cacheRoots.academic],
    endsRefreshed: true,
  });

/**
 * Guardians' keys and profiles sit beside the lists of students, and guardians can have accounts,
 * so changes to a family refresh both roots.
 */
const FAMILIES = [cacheRoots.students, cacheRoots.users];

export const useCreateGuardian = () =>
  useWrite(createGuardian, {
    refreshes: FAMILIES,
    finds: {
      kind: () => m3Keys.allGuardians,
      // A student's profile lists the guardians, so the first chosen child is enough to find the
      // new one. At least one student must have been sent.
      list: ({ studentIds }) => profileQuery(studentIds[0]!),
      equal: ({ guardians }, sent) =>
        guardians.filter(({ guardian }) => holds(guardian, sent, ['fullName', 'phone', 'relation'])),
    },
  });

export const useAddGuardianChildren = (guardianId: string) =>
  useWrite((studentIds: string[]) => addGuardianChildren(guardianId, studentIds), { refreshes: FAMILIES });

/**
 * With no result, or with the guardian still there, both family roots are refreshed in full.
 */
export const useRemoveGuardianChild = (guardianId: string) =>
  useWrite((studentId: string) => removeChild(guardianId, studentId), {
    // A guardian who was deleted with the last child can't be refetched.
    refreshes: (_, result) => (result?.guardianDeleted ? [...m3Keys.allButGuardians, cacheRoots.users] : FAMILIES),
    endsRefreshed: true,
  });

/** Treats 404 as success: a lost request or somebody else has removed the link, and perhaps the guardian with it. */
async function removeChild(guardianId: string, studentId: string) {
  // For a 404 the handler returns nothing, which leaves `report` undefined and leads to the check
  // below. Other failures are thrown on to the caller.
  const report = await removeGuardianChild(guardianId, studentId).catch((failure: unknown) => {
    if (getErrorStatus(failure) !== 404) throw failure;
  });
  // A 404 doesn't tell whether only the link is gone or the guardian as well, so the guardian is
  // looked up.
  return report ?? { guardianDeleted: await isGone(guardianId) };
}

/** Some servers answer with null in place of a 404. */
const isGone = (guardianId: string) =>
  fetchGuardianDetail(guardianId).then(
    () => false,
    (failure: unknown) => {
      // A request error with another status, such as 500, says nothing about whether the guardian
      // exists, so it is thrown on. A 404 counts as gone, and so does a failure that isn't a
      // request error, which is how an answer of null is covered.
      if (isRequestError(failure) && getErrorStatus(failure) !== 404) throw failure;
      return true;
    },
  );
