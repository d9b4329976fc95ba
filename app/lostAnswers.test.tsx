/*
 * Makes writes fail in chosen ways and then reads the records back to see what was really stored.
 * Two tables drive two parametrised tests: `kinds` creates records through their mutation hooks,
 * and `forms` edits stored ones through rendered screens. Both set their faults on the shared
 * `institutes` handle before pressing, since a fault has to be waiting when the request comes. Two
 * interceptors on the shared `apiClient` shape replies and block reads, and the checks of what is
 * stored go through them as well.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react-native';
import { AxiosError } from 'axios';
import type { ComponentType } from 'react';

import { todayYMD } from '../core/dates';
import { apiClient } from '../core/http/client';
import { NotSent } from '../core/http/errors';
import { queryClient } from '../core/queryClient';
import { useAuthStore } from '../core/session/store';
import { signInAs, startWithNewPhone } from '../core/session/testing';
import { inApp, renderInApp } from '../core/testing';
import { inMemory } from '../core/writes/sentRequests';
import { fetchActiveAcademicYear } from '../features/academic/api';
import { fetchUser, listUsers } from '../features/accounts/api';
import { useCreateUser } from '../features/accounts/queries';
import { UserEditScreen } from '../features/accounts/screens/UserEditScreen';
import { fetchAssessmentSettings } from '../features/assessments/api';
import { AssessmentTypeFormScreen } from '../features/assessments/screens/AssessmentTypeFormScreen';
import { fetchAttendancePolicies } from '../features/attendance/api';
import { useCreateAttendancePolicy } from '../features/attendance/queries';
import { fetchBehavioralNotes } from '../features/behavioralNotes/api';
import { useCreateBehavioralNote } from '../features/behavioralNotes/queries';
import { fetchCalendarEvents } from '../features/calendar/api';
import { CalendarEventFormScreen } from '../features/calendar/screens/CalendarEventFormScreen';
import { fetchCashEntries } from '../features/cashBox/api';
import { useCreateCashEntry } from '../features/cashBox/queries';
import { fetchFeePlan, fetchFeePlans, fetchPayments, fetchStudentInstallments } from '../features/fees/api';
import { useCreateFeePlan } from '../features/fees/queries';
import { FeePlanFormScreen } from '../features/fees/screens/FeePlanFormScreen';
import { useRecordPayment } from '../features/fees/useRecordPayment';
import { fetchDocuments } from '../features/papers/documentApi';
import { useUploadDocument } from '../features/papers/documentQueries';
import { fetchStaffPayrollDetail, fetchTeacherPayroll } from '../features/payroll/api';
import { currentMonth, shiftMonth } from '../features/payroll/months';
import { useCreateTeacherAdvance, useSetStaffSalary, useSetTeacherRate } from '../features/payroll/queries';
import { fetchAdminStudents, fetchStudentProfile } from '../features/students/api';
import { useCreateStudent } from '../features/students/queries';
import { EditStudentScreen } from '../features/students/screens/EditStudentScreen';
import { timetableApi } from '../features/timetabling/api';
import { CurriculumScreen } from '../features/timetabling/screens/CurriculumScreen';
import { SectionCurriculumScreen } from '../features/timetabling/screens/SectionCurriculumScreen';
import { TimetableSettingsScreen } from '../features/timetabling/screens/TimetableSettingsScreen';
import { serveInstitutes } from '../server/testing/institute';

const institutes = serveInstitutes();
startWithNewPhone();

/** What servers may leave out of their lists. */
const LEFT_OUT = ['method', 'visibleToGuardian'];

// Takes the fields out of the replies to reads and writes alike, so the app has to recognise a
// record without them, for instance a cash entry whose `method` it has sent but doesn't get back.
apiClient.interceptors.response.use((reply) => {
  const leftOut = reply.config.url === '/student-documents' ? ['description'] : LEFT_OUT;
  // An empty body becomes null, because JSON.stringify(undefined) yields undefined, which
  // JSON.parse can't read.
  const data = JSON.stringify(reply.data || null);
  // A reviver that returns undefined deletes the property, at whatever depth it lies.
  return { ...reply, data: JSON.parse(data, (field, value) => (leftOut.includes(field) ? undefined : value)) };
});

interface Kind {
  /** The account that creates the record; the administrator by default. */
  by?: string;
  /**
   * The path that the hook posts to. The fault is matched by it, so with a wrong path the first
   * press would succeed and the test would fail at once.
   */
  path: string;
  useForm: () => { mutateAsync: (input: never) => Promise<unknown> };
  /** The input of the form, and the change that corrects it. */
  fillIn: () => Promise<object>;
  /**
   * Spread over the input one level deep, so a nested object such as `body` or `document` has to
   * be given whole.
   */
  correction: object;
  /** Reads the list in which a duplicate would appear. */
  read: () => Promise<unknown[]>;
}

const today = todayYMD();
const nextMonth = `${shiftMonth(currentMonth(), 1)}-01`;
const teacherId = 'alnoor-teacher';
const secretaryId = 'alnoor-secretary';
const rahaf = { firstName: 'رهف', phone: '+963991112223', email: 'rahaf@alnoor.test' };

/**
 * `read` has to find the original and the corrected record alike, so its filters use values that
 * the correction leaves as they are.
 */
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
    // The correction changes the category only, so both entries pass this filter. The rows are
    // counted, so beyond 100 of them a new one would go unnoticed.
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
    // Looks the installment up anew at each call. The last press of the test calls this again and
    // so gets the installment as it is after the first payment.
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
    // The year has to be read first, and the form can't be filled in if none is active.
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
    // The phone is undefined, which JSON leaves out, and the address has a capital letter, so the
    // account that is read back needn't match the input literally.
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
    // The price starts next month although the payroll is read for the current one, so the count
    // relies on `rates` containing prices yet to come.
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
    // The tolerance is undefined, so what is sent and what is stored may differ in it.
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
    // Builds a new File at each call, so the last press doesn't reuse the object of the earlier
    // ones. The size of 9 is the length of the content: eight characters and a line feed.
    fillIn: async () => ({
      document: { title: 'استمارة', description: 'للمسابقة', scope: 'ALL_STUDENTS' },
      file: { name: 'form.pdf', size: 9, part: new File(['%PDF-1.4\n'], 'form.pdf', { type: 'application/pdf' }) },
    }),
    correction: { document: { title: 'استمارة المسابقة', scope: 'ALL_STUDENTS' } },
    read: () => fetchDocuments(),
  },
};

/**
 * Pairs the 11 kinds with the 5 situations, which gives 55 tests. `as const` keeps each pair a
 * tuple, so its two halves become the test's two arguments.
 */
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
  // Mounts the hook afresh, as if the form were opened again; `form.current` keeps following the
  // latest render.
  const open = () => renderHook(useForm, inApp).result;
  // Turns a rejection into a returned value, so that the class of the failure can be checked and
  // success is simply no Error.
  const press = (form: ReturnType<typeof open>, input: object) =>
    act(() => form.current.mutateAsync(input as never).catch((failure: unknown) => failure));

  let form = open();
  const typed = await fillIn();
  // A dropped request stores nothing, whereas a lost answer leaves the record stored. The counts
  // below, 0 and 1, confirm which it was.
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
    // Empties what is held in memory, so whatever the next form knows of the lost request has to
    // come from elsewhere.
    inMemory.clear();
    queryClient.clear();
    // Somebody has renamed the account meanwhile, so the record bears another name.
    useAuthStore.setState(({ user }) => ({ user: { ...user!, fullName: 'هالة المصري الخطيب' } }));
  }
  if (situation === 'after a restart' || situation === 'after somebody else') form = open();
  // The same form with the same input goes through without a question, and the count ends at 1
  // both ways: 1 + 0 after a lost answer, 0 + 1 after a dropped request.
  if (situation === 'pressed again' || situation === 'never arrived') {
    expect(await press(form, typed)).not.toBeInstanceOf(Error);
    expect(await added()).toBe(1);
    return;
  }
  // What is typed anew may be meant as a second record, so the person decides.
  const changes = situation === 'corrected' ? correction : {};
  // The first new attempt is stopped with NotSent and the count stays at 1. The next one, with the
  // correction, goes out and raises it to 2.
  expect(await press(form, { ...typed, ...changes })).toBeInstanceOf(NotSent);
  expect(await added()).toBe(1);
  expect(await press(form, { ...(await fillIn()), ...correction })).not.toBeInstanceOf(Error);
  expect(await added()).toBe(2);
});

interface Form {
  by?: string;
  Screen: ComponentType<never>;
  openedWith?: () => Promise<object>;
  /** The labels of a field and of the button that saves it. */
  field: string;
  submit: string | RegExp;
  /** What is saved at the second try though the answer gets lost, and what the server then refuses. */
  typed: [string, string];
  write: string;
  read: () => Promise<unknown>;
}

const forms: Record<string, Form> = {
  "a fee plan's total": {
    by: 'accountant@alnoor.test',
    Screen: FeePlanFormScreen,
    openedWith: async () => ({ id: 'fee-plan-summer' }),
    field: 'المبلغ الإجمالي السنوي',
    submit: 'حفظ التعديلات',
    typed: ['1750000', '1800000'],
    write: 'PATCH /finance/fee-plans/fee-plan-summer',
    // The field is typed without decimals, so a total given as text, say 1750000.00, has to become
    // the number 1750000 before it is compared.
    read: async () => Number((await fetchFeePlan('fee-plan-summer')).totalAmount),
  },
  "a grade's lessons": {
    Screen: CurriculumScreen,
    field: 'الحصص الأسبوعية — الرياضيات',
    submit: /^حفظ المنهاج/,
    typed: ['7', '8'],
    write: 'PUT /timetable/curriculum',
    read: async () => (await timetableApi.getCurriculum())[0]!.entries[0]!.weeklyPeriods,
  },
  "a section's lessons": {
    Screen: SectionCurriculumScreen,
    openedWith: async () => ({ sectionId: 'ninth-a' }),
    field: 'الحصص الأسبوعية — الرياضيات',
    submit: /^حفظ الاستثناءات/,
    typed: ['7', '8'],
    write: 'PUT /timetable/curriculum/sections/ninth-a',
    read: async () => (await timetableApi.getSectionCurriculum('ninth-a')).entries[0]!.weeklyPeriods,
  },
  'the length of a lesson': {
    Screen: TimetableSettingsScreen,
    field: 'مدة الحصة (دقيقة)',
    submit: 'حفظ الإعدادات',
    typed: ['40', '50'],
    write: 'PUT /timetable/settings',
    read: async () => (await timetableApi.getSettings()).periodDurationMinutes,
  },
  'the e-mail address of an account': {
    Screen: UserEditScreen,
    openedWith: async () => ({ user: await fetchUser(secretaryId) }),
    field: 'البريد الإلكتروني',
    submit: 'حفظ التغييرات',
    typed: ['one@alnoor.test', 'other@alnoor.test'],
    write: `PATCH /users/${secretaryId}`,
    read: async () => (await fetchUser(secretaryId)).email,
  },
  "a student's name": {
    Screen: EditStudentScreen,
    openedWith: async () => ({ studentId: 'student-1' }),
    field: 'الكنية',
    submit: 'حفظ التغييرات',
    typed: ['الشامي', 'الحلبي'],
    write: 'PATCH /students/student-1',
    read: async () => (await fetchStudentProfile('student-1')).lastName,
  },
  "a student's e-mail address": {
    Screen: EditStudentScreen,
    openedWith: async () => ({ studentId: 'student-1' }),
    field: 'البريد الإلكتروني',
    submit: 'حفظ التغييرات',
    typed: ['one@alnoor.test', 'other@alnoor.test'],
    write: 'PATCH /users/alnoor-student-1',
    // The same screen as for the name, but the address belongs to the account and is sent by a
    // request of its own.
    read: async () => (await fetchStudentProfile('student-1')).user!.email,
  },
  "an event's missing description": {
    Screen: CalendarEventFormScreen,
    openedWith: async () => ({ event: (await fetchCalendarEvents()).find(({ id }) => id === 'alnoor-event-staff') }),
    field: 'الوصف (اختياري)',
    submit: 'حفظ التعديلات',
    typed: ['تبدأ عند التاسعة', 'تبدأ عند العاشرة'],
    write: 'PATCH /calendar-events/alnoor-event-staff',
    // A missing description counts as empty, so that it compares equal whether it ends up missing
    // or empty.
    read: async () => (await fetchCalendarEvents()).find(({ id }) => id === 'alnoor-event-staff')!.description ?? '',
  },
  "an event's description, which is emptied": {
    Screen: CalendarEventFormScreen,
    openedWith: async () => ({ event: (await fetchCalendarEvents()).find(({ id }) => id === 'alnoor-event-meeting') }),
    field: 'الوصف (اختياري)',
    submit: 'حفظ التعديلات',
    typed: ['', 'تبدأ عند العاشرة'],
    write: 'PATCH /calendar-events/alnoor-event-meeting',
    // No fallback here: the test compares String(...) with an empty text, so a null description
    // would read as 'null' and fail.
    read: async () => (await fetchCalendarEvents()).find(({ id }) => id === 'alnoor-event-meeting')!.description,
  },
  'the time for correcting a mark': {
    Screen: AssessmentTypeFormScreen,
    field: 'مهلة تعديل العلامة',
    submit: 'حفظ',
    typed: ['30', '40'],
    write: 'PATCH /assessment-settings',
    read: async () => (await fetchAssessmentSettings()).editWindowHours,
  },
};
const Stack = createNativeStackNavigator();

/**
 * Read by the interceptor at each request, and set back after each test so that a failure halfway
 * doesn't block the reads of the next.
 */
let isReadable = true;
afterEach(() => (isReadable = true));
apiClient.interceptors.request.use((request) => {
  // Throws before anything is sent, so a blocked read reaches neither the server nor its list of
  // requests; writes pass.
  if (request.method === 'get' && !isReadable) throw new AxiosError('Offline');
  return request;
});

test.each(Object.entries(forms))(
  '%s is saved when it is sent again after a failure, and typed back after a lost answer and a refusal',
  async (_, { by = 'admin@alnoor.test', Screen, openedWith, field, submit, typed, write, read }) => {
    await signInAs(by);
    const stored = await read();
    const initialParams = await openedWith?.();
    renderInApp(
      <Stack.Navigator>
        <Stack.Screen name="UserDetail">{() => null}</Stack.Screen>
        <Stack.Screen name="Form" component={Screen as ComponentType} initialParams={initialParams} />
      </Stack.Navigator>,
      'UserDetail',
      'Form',
    );
    const [method = '', path = ''] = write.split(' ');
    // Counts refused and unanswered requests too, which is how `save` sees that a request went
    // out, whatever became of it.
    const sent = async () => (await institutes.requests()).filter((one) => one.method === method && one.path === path);
    const save = async (text: string) => {
      const before = (await sent()).length;
      fireEvent.changeText(await screen.findByLabelText(field), text);
      await waitFor(() => expect(screen.getByRole('button', { name: submit })).toBeEnabled());
      fireEvent.press(screen.getByRole('button', { name: submit }));
      await waitFor(async () => expect(await sent()).toHaveLength(before + 1));
      // The answer has to be dealt with before the next save, or the form could still be busy with
      // this one.
      await waitFor(() => expect(queryClient.isMutating() + queryClient.isFetching()).toBe(0));
    };
    // Until the reads end, the field may not hold the stored value yet.
    await waitFor(() => expect(queryClient.isFetching()).toBe(0));
    // The text as the form shows it, which is typed back at the end.
    const shown = String((await screen.findByLabelText(field)).props.value);

    // Nothing can be read again, so the form knows only what it was opened with.
    await institutes.fault({ method, path, status: 503 });
    // For the fee plan the four saves go: 1750000 refused with 503, 1750000 stored without an
    // answer, 1800000 refused with 409, then the original total, which has to be sent although it
    // equals what the form was opened with.
    await institutes.fault({ method, path, nth: 2, loseAnswer: true });
    await institutes.fault({ method, path, nth: 3, status: 409, message: 'لا يمكن الآن' });
    isReadable = false;
    await save(typed[0]);
    await save(typed[0]);
    // The check reads through the same client, so reads are let through for it and blocked again
    // afterwards.
    isReadable = true;
    expect(String(await read())).toBe(typed[0]);
    isReadable = false;
    await save(typed[1]);
    await save(shown);
    isReadable = true;
    expect(await read()).toEqual(stored);
  },
);
