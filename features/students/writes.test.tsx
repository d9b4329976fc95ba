/*
 * Exercises repeated writes against a served institute: creating a student, or taking a child from
 * a guardian, has to report success when an earlier sending already did the work. Each test signs
 * in first, renders a hook and calls its mutateAsync through a small helper that turns a rejection
 * into a value. Where an answer has to get lost, a fault is set for one method and path just
 * before the first attempt.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { inApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { createAcademicYear, createSection } from '../academic/api';
import { useStudentsOfYear } from '../academic/queries';
import { createStudent, fetchAdminStudents } from './api';
import { useCreateStudent, useRemoveGuardianChild } from './queries';
import type { NewStudentBody } from './records';
import { fullNameOf } from './rules';

const institutes = serveInstitutes();
startWithNewPhone();

const rahaf: NewStudentBody = {
  firstName: 'رهف',
  lastName: 'النجار',
  fatherName: 'كمال',
  motherName: 'هدى',
  dateOfBirth: '2011-05-04',
  gender: 'FEMALE',
  gradeId: 'grade-ninth',
  sectionId: 'ninth-a',
  status: 'ACTIVE',
  phone: '+963991112223',
  email: 'Rahaf@alnoor.test',
  password: '12345678',
};

test('an enrolment counts as created if the browser sent it twice; another one with the same phone is refused', async () => {
  await signInAs('admin@alnoor.test');
  const { result } = renderHook(
    () => ({
      namesakes: useStudentsOfYear({ search: fullNameOf(rahaf), sectionId: rahaf.sectionId }),
      ...useCreateStudent(),
    }),
    inApp,
  );
  // Catching the rejection hands the error back as a plain value, so one helper serves both the
  // accepted and the refused attempts.
  const enrol = (body: NewStudentBody) => act(() => result.current.mutateAsync(body).catch((refusal) => refusal));
  // The list of namesakes must be loaded before the student exists, so that the cached copy lacks
  // her when the hook sends the enrolment.
  await waitFor(() => expect(result.current.namesakes.isSuccess).toBe(true));

  // This call goes round the hook and plays the first of the two sendings.
  await createStudent(rahaf);
  expect(await enrol(rahaf)).toMatchObject({ accountReactivated: false });
  // Phone and section match but the name doesn't, so the student found on the server must not pass
  // for this one.
  expect(await enrol({ ...rahaf, firstName: 'ريم' })).toBeInstanceOf(Error);
  expect(await enrol({ ...rahaf, sectionId: 'ninth-b' })).toBeInstanceOf(Error);
  // A total of one shows that no attempt added a second record.
  expect((await fetchAdminStudents({ search: 'النجار' })).total).toBe(1);
});

test('an enrolment in the coming year whose answer got lost counts as created when it is sent again', async () => {
  await signInAs('admin@alnoor.test');
  const year = await createAcademicYear({ name: 'القادمة', startDate: '2040-09-01', endDate: '2041-06-30' });
  const { id: sectionId } = await createSection({ name: 'أ', gradeId: rahaf.gradeId, academicYearId: year.id });
  const { result } = renderHook(() => useCreateStudent(year.id), inApp);
  const enrol = () => act(() => result.current.mutateAsync({ ...rahaf, sectionId }).catch((failure) => failure));

  await institutes.fault({ method: 'POST', path: '/students', loseAnswer: true });
  expect(await enrol()).toBeInstanceOf(Error);
  expect(await enrol()).toMatchObject({ accountReactivated: false });
});

test.each([
  ['guardian-1', 'student-1', false],
  ['guardian-2', 'student-3', true],
])(
  'from %s, %s is removed even if the answer is lost; the guardian is deleted as well: %s',
  async (id, child, goes) => {
    await signInAs('admin@alnoor.test');
    const { result } = renderHook(() => useRemoveGuardianChild(id), inApp);
    const remove = () => act(() => result.current.mutateAsync(child).catch((failure) => failure));

    await institutes.fault({ method: 'DELETE', path: `/guardians/${id}/students/${child}`, loseAnswer: true });
    expect(await remove()).toBeInstanceOf(Error);
    // The second attempt finds the link already gone and must still tell whether the guardian went
    // with it.
    expect(await remove()).toEqual({ guardianDeleted: goes });
  },
);
