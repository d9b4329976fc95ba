import { act, renderHook } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { inApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { fetchAdminStudents } from './api';
import type { NewStudentBody } from './records';
import { useCreateStudent } from './writes';

serveInstitutes();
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
  email: 'rahaf@alnoor.test',
  password: '12345678',
};

test('an enrolment that the browser sent twice has gone well; another one under the same phone is refused', async () => {
  await signInAs('admin@alnoor.test');
  const { result } = renderHook(useCreateStudent, inApp);
  const enrol = (body: NewStudentBody) => act(() => result.current.mutateAsync(body).catch((refusal) => refusal));

  await enrol(rahaf);
  expect(await enrol(rahaf)).toEqual({ accountReactivated: false });
  expect(await enrol({ ...rahaf, firstName: 'ريم' })).toBeInstanceOf(Error);
  expect(await enrol({ ...rahaf, sectionId: 'ninth-b' })).toBeInstanceOf(Error);
  expect((await fetchAdminStudents({ search: 'النجار' })).total).toBe(1);
});
