import { act, renderHook } from '@testing-library/react-native';

import { todayYMD } from '../core/dates';
import { apiClient } from '../core/http/client';
import { NotSent } from '../core/http/errors';
import { queryClient } from '../core/queryClient';
import { useAuthStore } from '../core/session/store';
import { signInAs, startWithNewPhone } from '../core/session/testing';
import { inApp } from '../core/testing';
import { inMemory } from '../core/writes/unanswered';
import { fetchActiveAcademicYear } from '../features/academic/api';
import { listUsers } from '../features/accounts/api';
import { useCreateUser } from '../features/accounts/queries';
import { fetchAttendancePolicies } from '../features/attendance/api';
import { useCreateAttendancePolicy } from '../features/attendance/queries';
import { fetchBehavioralNotes } from '../features/behavioralNotes/api';
import { useCreateBehavioralNote } from '../features/behavioralNotes/queries';
import { fetchCashEntries } from '../features/cashBox/api';
import { useCreateCashEntry } from '../features/cashBox/queries';
import { fetchFeePlans, fetchPayments, fetchStudentInstallments } from '../features/fees/api';
import { useCreateFeePlan } from '../features/fees/queries';
import { useRecordPayment } from '../features/fees/useRecordPayment';
import { fetchDocuments } from '../features/papers/documentApi';
import { useUploadDocument } from '../features/papers/documentQueries';
import { fetchStaffPayrollDetail, fetchTeacherPayroll } from '../features/payroll/api';
import { currentMonth, shiftMonth } from '../features/payroll/months';
import { useCreateTeacherAdvance, useSetStaffSalary, useSetTeacherRate } from '../features/payroll/queries';
import { fetchAdminStudents } from '../features/students/api';
import { useCreateStudent } from '../features/students/queries';
import { serveInstitutes } from '../server/testing/institute';

const institutes = serveInstitutes();
startWithNewPhone();

/** What servers may leave out of their lists. */
const LEFT_OUT = ['method', 'visibleToGuardian'];

apiClient.interceptors.response.use((reply) => {
  const leftOut = reply.config.url === '/student-documents' ? ['description'] : LEFT_OUT;
  const data = JSON.stringify(reply.data || null);
  return { ...reply, data: JSON.parse(data, (field, value) => (leftOut.includes(field) ? undefined : value)) };
});

interface Kind {
  /** The account that creates the record; the administrator by default. */
  by?: string;
  path: string;
  useForm: () => { mutateAsync: (input: never) => Promise<unknown> };
  /** The input of the form, and the change that corrects it. */
  fillIn: () => Promise<object>;
  correction: object;
  /** Reads the list in which a duplicate would appear. */
  read: () => Promise<unknown[]>;
}

const today = todayYMD();
const nextMonth = `${shiftMonth(currentMonth(), 1)}-01`;
const teacherId = 'alnoor-teacher';
const secretaryId = 'alnoor-secretary';
const rahaf = { firstName: 'رهف', phone: '+963991112223', email: 'rahaf@alnoor.test' };

const kinds: Record<string, Kind> = {
  'a cash entry': {
    path: '/finance/cash-entries',
    useForm: () => useCreateCashEntry(today),
    fillIn: async () => ({
      direction: 'IN',
      amount: 7000,
      category: 'DONATION',
      description: 'للملعب',
      occurredAt: today,
      method: 'CASH',
    }),
    correction: { category: 'SALE' },
    read: async () => (await fetchCashEntries({ direction: 'IN', from: today, limit: 100 })).data,
  },
  'an advance': {
    path: `/finance/teacher-payroll/teachers/${teacherId}/advances`,
    useForm: useCreateTeacherAdvance,
    fillIn: async () => ({ teacherId, body: { amount: 1000, method: 'CASH' } }),
    correction: { body: { amount: 2000, method: 'CASH' } },
    read: async () => (await fetchTeacherPayroll(teacherId, currentMonth())).advances!,
  },
  'a payment': {
    path: '/finance/installments/plan-of-student-3-1/payments',
    useForm: () => useRecordPayment('student-3'),
    fillIn: async () => {
      const installments = await fetchStudentInstallments('student-3');
      return { installment: installments.find(({ id }) => id === 'plan-of-student-3-1'), amount: 1000, method: 'CASH' };
    },
    correction: { amount: 2000 },
    read: async () => (await fetchPayments({ studentId: 'student-3' })).data,
  },
  'a note': {
    path: '/behavioral-notes',
    useForm: useCreateBehavioralNote,
    fillIn: async () => ({
      studentId: 'student-1',
      sectionId: 'ninth-a',
      category: 'أخرى',
      note: 'نسي كتابه',
      visibleToGuardian: false,
    }),
    correction: { note: 'نسي كتابه ودفتره' },
    read: async () => (await fetchBehavioralNotes({ studentId: 'student-1' })).data,
  },
  'a fee plan': {
    path: '/finance/fee-plans',
    useForm: useCreateFeePlan,
    fillIn: async () => ({
      name: 'رسوم النقل',
      totalAmount: 120_000,
      installmentsCount: 3,
      firstDueDate: today,
      intervalMonths: 1,
      academicYearId: (await fetchActiveAcademicYear())!.id,
    }),
    correction: { installmentsCount: 12 },
    read: fetchFeePlans,
  },
  'a student': {
    path: '/students',
    useForm: useCreateStudent,
    fillIn: async () => ({
      ...rahaf,
      lastName: 'النجار',
      fatherName: 'كمال',
      motherName: 'هدى',
      dateOfBirth: '2011-05-04',
      gender: 'FEMALE',
      gradeId: 'grade-ninth',
      status: 'ACTIVE',
      password: '12345678',
    }),
    correction: { firstName: 'ريم', phone: '+963991112224', email: 'reem@alnoor.test' },
    read: async () => (await fetchAdminStudents({ search: 'كمال' })).data,
  },
  'an account': {
    path: '/users',
    useForm: useCreateUser,
    fillIn: async () => ({
      fullName: 'نور الصبّاغ',
      role: 'TEACHER',
      email: 'Nour@alnoor.test',
      phone: undefined,
      password: '12345678',
      isActive: true,
    }),
    correction: { fullName: 'نورا الصبّاغ', email: 'Noura@alnoor.test' },
    read: async () => (await listUsers({ search: 'الصبّاغ' })).data,
  },
  'a price of lessons': {
    path: `/finance/teacher-payroll/teachers/${teacherId}/rates`,
    useForm: () => useSetTeacherRate(teacherId),
    fillIn: async () => ({ sessionRate: 17_000, effectiveFrom: nextMonth, note: 'زيادة سنوية' }),
    correction: { sessionRate: 18_000 },
    read: async () => (await fetchTeacherPayroll(teacherId, currentMonth())).rates,
  },
  'a monthly salary': {
    path: `/finance/staff-payroll/users/${secretaryId}/salaries`,
    useForm: () => useSetStaffSalary(secretaryId),
    fillIn: async () => ({ monthlyAmount: 700_000, effectiveFrom: nextMonth }),
    correction: { monthlyAmount: 710_000 },
    read: async () => (await fetchStaffPayrollDetail(secretaryId)).salaries,
  },
  'hours of work with a blank tolerance': {
    path: '/attendance-policies',
    useForm: useCreateAttendancePolicy,
    fillIn: async () => ({
      gradeId: 'grade-scientific',
      dayOfWeek: 1,
      startTime: '08:00',
      endTime: '12:00',
      lateToleranceMinutes: undefined,
      isSchoolDay: true,
    }),
    correction: { dayOfWeek: 2 },
    read: () => fetchAttendancePolicies('grade-scientific'),
  },
  'a document': {
    by: 'archivist@alnoor.test',
    path: '/student-documents',
    useForm: useUploadDocument,
    fillIn: async () => ({
      document: { title: 'استمارة', description: 'للمسابقة', scope: 'ALL_STUDENTS' },
      file: { name: 'form.pdf', size: 9, part: new File(['%PDF-1.4\n'], 'form.pdf', { type: 'application/pdf' }) },
    }),
    correction: { document: { title: 'استمارة المسابقة', scope: 'ALL_STUDENTS' } },
    read: () => fetchDocuments(),
  },
};

const cases = Object.keys(kinds).flatMap((kind) =>
  ['pressed again', 'never arrived', 'corrected', 'after a restart', 'after somebody else'].map(
    (situation) => [kind, situation] as const,
  ),
);

test.each(cases)("%s whose answer got lost isn't created twice: %s", async (name, situation) => {
  const { by = 'admin@alnoor.test', path, useForm, fillIn, correction, read } = kinds[name]!;
  await signInAs(by);
  const before = (await read()).length;
  const added = async () => (await read()).length - before;
  const open = () => renderHook(useForm, inApp).result;
  const press = (form: ReturnType<typeof open>, input: object) =>
    act(() => form.current.mutateAsync(input as never).catch((failure: unknown) => failure));

  let form = open();
  const typed = await fillIn();
  await institutes.fault({
    method: 'POST',
    path,
    ...(situation === 'never arrived' ? { drop: true } : { loseAnswer: true }),
  });
  expect(await press(form, typed)).toBeInstanceOf(Error);
  expect(await added()).toBe(situation === 'never arrived' ? 0 : 1);

  if (situation === 'after somebody else') {
    await signInAs('secretary@alnoor.test');
    await signInAs(by);
  }
  if (situation === 'after a restart') {
    inMemory.clear();
    queryClient.clear();
    // Somebody has renamed the account meanwhile, so the record bears another name.
    useAuthStore.setState(({ user }) => ({ user: { ...user!, fullName: 'هالة المصري الخطيب' } }));
  }
  if (situation === 'after a restart' || situation === 'after somebody else') form = open();
  if (situation === 'pressed again' || situation === 'never arrived') {
    expect(await press(form, typed)).not.toBeInstanceOf(Error);
    expect(await added()).toBe(1);
    return;
  }
  // What is typed anew may be meant as a second record, so the person decides.
  const changes = situation === 'corrected' ? correction : {};
  expect(await press(form, { ...typed, ...changes })).toBeInstanceOf(NotSent);
  expect(await added()).toBe(1);
  expect(await press(form, { ...(await fillIn()), ...correction })).not.toBeInstanceOf(Error);
  expect(await added()).toBe(2);
});
