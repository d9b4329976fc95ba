/*
 * Drives edit forms against a served institute and checks that a held answer or an outdated record
 * does not undo what was saved. A table gives each form a record, a correction and the request it
 * leads to; one shared test saves the form twice while the first answer is held back, then reads
 * the record again. Two more tests cover settings saved elsewhere while their form is open, and a
 * device and mark sheet that cannot be read after a save. The tests sign in first, and the shared
 * test uses the query client's counts to know when to go on.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';

import { apiClient } from '../core/http/client';
import { navigationContainer } from '../core/inFront';
import { queryClient } from '../core/queryClient';
import { signInAs, startWithNewPhone } from '../core/session/testing';
import { inApp, renderInApp, renderScreen } from '../core/testing';
import {
  fetchAcademicYears,
  fetchClassSchedule,
  fetchGrades,
  fetchSections,
  fetchSubjects,
  fetchTeachingAssignments,
} from '../features/academic/api';
import { CreateAcademicYearScreen } from '../features/academic/screens/CreateAcademicYearScreen';
import { CreateClassScheduleScreen } from '../features/academic/screens/CreateClassScheduleScreen';
import { CreateGradeScreen } from '../features/academic/screens/CreateGradeScreen';
import { CreateSectionScreen } from '../features/academic/screens/CreateSectionScreen';
import { CreateSubjectScreen } from '../features/academic/screens/CreateSubjectScreen';
import { CreateTeachingAssignmentScreen } from '../features/academic/screens/CreateTeachingAssignmentScreen';
import { fetchAssessments } from '../features/assessments/api';
import { AssessmentActions } from '../features/assessments/parts/AssessmentActions';
import { useAssessmentGrades, useUpdateAssessment } from '../features/assessments/queries';
import { fetchAttendancePolicies } from '../features/attendance/api';
import { CreateAttendancePolicyScreen } from '../features/attendance/screens/CreateAttendancePolicyScreen';
import { fetchBehavioralNotes } from '../features/behavioralNotes/api';
import { BehavioralNoteFormScreen } from '../features/behavioralNotes/screens/BehavioralNoteFormScreen';
import { fetchCalendarEvents } from '../features/calendar/api';
import { CalendarEventFormScreen } from '../features/calendar/screens/CalendarEventFormScreen';
import { fetchGateDevices } from '../features/gate/api';
import { useCurrentDevice, useUpdateGateDevice } from '../features/gate/queries';
import { EditGateDeviceScreen } from '../features/gate/screens/EditGateDeviceScreen';
import { timetableApi } from '../features/timetabling/api';
import { m12Keys } from '../features/timetabling/queries';
import { TeacherAvailabilityEditScreen } from '../features/timetabling/screens/TeacherAvailabilityEditScreen';
import { TimetableSettingsScreen } from '../features/timetabling/screens/TimetableSettingsScreen';
import { settingsToEdit } from '../features/timetabling/settingsForm';
import { serveInstitutes } from '../server/testing/institute';

const institutes = serveInstitutes();
startWithNewPhone();

/**
 * One row of the table below. `never` as the parameter type lets each row declare its own screen
 * props and record shape; the test pays for that with casts where it uses them.
 */
interface Kind {
  Screen: ComponentType<never>;
  /** The record as the server has it. */
  read: () => Promise<object | undefined>;
  /** The parameters of the form's route. */
  openedWith: (record: never) => object;
  /**
   * Must equal the path of the form's own request exactly: it selects which answer is held and
   * which requests are counted, and the colleague's change is sent to it too.
   */
  path: string;
  /**
   * PATCH when left out. The colleague's change is sent as PATCH in any case, so the rows with PUT
   * give no `meanwhile`.
   */
  method?: string;
  /**
   * May return a promise, as `choose` does, or nothing of use; the test awaits either.
   */
  correct: () => unknown;
  /** What the correction changes. */
  corrected: object;
  /** What a colleague changes after the list was read that the form is opened from. */
  meanwhile?: object;
}

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const press = (label: string | RegExp) => fireEvent.press(screen.getByLabelText(label));
/**
 * A select field's label holds its current value after a colon, so it is found by its beginning,
 * whatever is chosen now. The options appear after the press, hence the awaited search.
 */
async function choose(field: string, option: string) {
  press(new RegExp(`^${field}: `));
  fireEvent.press(await screen.findByRole('radio', { name: option }));
}
const withId = async (rows: Promise<{ id: string }[]>, wanted: string) => (await rows).find(({ id }) => id === wanted);
const item = (record: object) => ({ item: record });

/**
 * Lets a component that takes plain props stand as a screen: the route's parameters become its
 * props. The test also recognises this row by it, because here the form needs one more press to
 * open.
 */
function Assessment({ route }: { route: { params: Parameters<typeof AssessmentActions>[0] } }) {
  return <AssessmentActions {...route.params} />;
}

/**
 * In a row, `corrected` and `meanwhile` must name different fields, because the test expects both
 * to hold at the end. Both must also differ from what the server starts with, or the row would
 * prove nothing.
 */
const kinds: Record<string, Kind> = {
  'a hidden note': {
    Screen: BehavioralNoteFormScreen,
    read: async () =>
      withId(
        fetchBehavioralNotes().then(({ data }) => data),
        'note-4',
      ),
    openedWith: (note) => ({ note }),
    path: '/behavioral-notes/note-4',
    correct: () => fireEvent(screen.getByTestId('note-visible'), 'valueChange', false),
    corrected: { visibleToGuardian: false },
    meanwhile: { category: 'أخرى' },
  },
  "an assessment's title": {
    Screen: Assessment,
    read: async () => withId(fetchAssessments(), 'assessment-7'),
    // The route calls the id `assessmentId`, so it is renamed and the other fields are passed on
    // unchanged.
    openedWith: ({ id, ...opened }: { id: string }) => ({ ...opened, assessmentId: id }),
    path: '/assessments/assessment-7',
    correct: () => type('العنوان', 'سبر الدائرة'),
    corrected: { title: 'سبر الدائرة' },
    meanwhile: { maxScore: 90 },
  },
  "a section's capacity, which is taken away": {
    Screen: CreateSectionScreen,
    read: async () => withId(fetchSections(), 'ninth-a'),
    openedWith: item,
    path: '/sections/ninth-a',
    // An emptied field has to arrive as an explicit null. If it were left out of the request, the
    // old capacity would stay.
    correct: () => type('السعة (اختياري)', ''),
    corrected: { capacity: null },
    meanwhile: { name: 'هـ' },
  },
  "a lesson's day": {
    Screen: CreateClassScheduleScreen,
    read: async () => withId(fetchClassSchedule({ sectionId: 'ninth-a' }), 'lesson-4-1'),
    openedWith: item,
    path: '/class-schedule/lesson-4-1',
    // Saturday is day 6, which is the number expected below.
    correct: () => choose('اليوم', 'السبت'),
    corrected: { dayOfWeek: 6 },
    meanwhile: { endTime: '11:20' },
  },
  "a grade's name": {
    Screen: CreateGradeScreen,
    read: async () => withId(fetchGrades(), 'grade-literary'),
    openedWith: item,
    path: '/grades/grade-literary',
    correct: () => fireEvent.press(screen.getByText('تأسيس')),
    corrected: { name: 'تأسيس' },
    meanwhile: { order: 7 },
  },
  "a subject's need of a teacher": {
    Screen: CreateSubjectScreen,
    read: async () => withId(fetchSubjects(), 'subject-study'),
    openedWith: item,
    path: '/subjects/subject-study',
    // The switch says the opposite of the field: turning "without a teacher" off gives
    // `requiresTeacher: true`.
    correct: () => fireEvent(screen.getByLabelText('مادة بلا أستاذ'), 'valueChange', false),
    corrected: { requiresTeacher: true },
    meanwhile: { color: '#123456' },
  },
  "a school year's name": {
    Screen: CreateAcademicYearScreen,
    read: async () => withId(fetchAcademicYears(), 'alnoor-year-last'),
    openedWith: item,
    path: '/academic-years/alnoor-year-last',
    correct: () => type('الاسم', 'السنة الماضية'),
    corrected: { name: 'السنة الماضية' },
    meanwhile: { endDate: '2026-06-20' },
  },
  'who teaches a subject': {
    Screen: CreateTeachingAssignmentScreen,
    read: async () => withId(fetchTeachingAssignments({ sectionId: 'ninth-b' }), 'assignment-4'),
    openedWith: item,
    path: '/teaching-assignments/assignment-4',
    correct: () => choose('المادة', 'اللغة العربية'),
    corrected: { subjectId: 'subject-arabic' },
    meanwhile: { teacherId: 'alnoor-teacher-02' },
  },
  'the tolerance for being late': {
    Screen: CreateAttendancePolicyScreen,
    read: async () => withId(fetchAttendancePolicies('grade-ninth'), 'policy-ninth'),
    openedWith: item,
    path: '/attendance-policies/policy-ninth',
    correct: () => type('تسامح التأخير (دقائق)', '20'),
    corrected: { lateToleranceMinutes: 20 },
    meanwhile: { earlyCheckInMinutes: 30 },
  },
  "an event's title": {
    Screen: CalendarEventFormScreen,
    read: async () => withId(fetchCalendarEvents(), 'alnoor-event-meeting'),
    openedWith: (event) => ({ event }),
    path: '/calendar-events/alnoor-event-meeting',
    correct: () => type('العنوان', 'لقاء الأولياء'),
    corrected: { title: 'لقاء الأولياء' },
    meanwhile: { type: 'ACADEMIC' },
  },
  "a gate device's place, which is taken away": {
    Screen: EditGateDeviceScreen,
    read: async () =>
      withId(
        fetchGateDevices(1, 20).then(({ data }) => data),
        'gate-main',
      ),
    openedWith: (device) => ({ device }),
    path: '/gate-devices/gate-main',
    correct: () => type('الموقع (اختياري)', ''),
    corrected: { location: null },
  },
  'the length of lessons': {
    Screen: TimetableSettingsScreen,
    // The settings are a single record, so there is no list to search and the route needs no
    // parameters.
    read: () => timetableApi.getSettings(),
    openedWith: () => ({}),
    method: 'PUT',
    path: '/timetable/settings',
    correct: () => type('مدة الحصة (دقيقة)', '50'),
    corrected: { periodDurationMinutes: 50 },
  },
  "a teacher's hours": {
    Screen: TeacherAvailabilityEditScreen,
    read: () => timetableApi.getTeacherAvailability('alnoor-teacher'),
    openedWith: () => ({ teacherId: 'alnoor-teacher' }),
    method: 'PUT',
    path: '/timetable/availability/alnoor-teacher',
    // The array in `corrected` matches just when there is exactly one window, whatever it holds.
    // So the teacher must start with another number of windows.
    correct: () => press('متوفّر كل الأيام كاملةً'),
    corrected: { windows: [expect.anything()] },
  },
};

const Stack = createNativeStackNavigator();

test.each(Object.entries(kinds))(
  '%s stays corrected when the form is opened and saved again before the answer, and so does what a colleague changed',
  async (_, { Screen, read, openedWith, method = 'PATCH', path, correct, corrected, meanwhile }) => {
    await signInAs('admin@alnoor.test');
    // Read before the colleague's change, so that the form is later opened from an outdated
    // record.
    const record = await read();
    // Guards against a row that passes without any change: neither set of values may be there yet.
    for (const changes of [corrected, meanwhile]) if (changes) expect(record).not.toMatchObject(changes);
    // Fields that are null in the record are left out of the colleague's request.
    const isGiven = ([, value]: [string, unknown]) => value !== null;
    const whole = Object.fromEntries(Object.entries({ ...record, ...meanwhile }).filter(isGiven));
    // The colleague sends the whole record with the changed fields on top, through the client
    // directly and not through the feature's mutations.
    if (meanwhile) await apiClient.patch(path, whole);
    renderInApp(
      <Stack.Navigator>
        <Stack.Screen name="GateDeviceDetail">{() => null}</Stack.Screen>
        <Stack.Screen name="Form" component={Screen as ComponentType} />
      </Stack.Navigator>,
    );
    // Both openings pass the same `record`, read at the start. The second form is therefore given
    // neither the first correction nor the colleague's change by its route, and must not send the
    // old values back.
    const open = async () => {
      act(() => navigationContainer.current!.navigate('Form', openedWith(record as never)));
      if (Screen === Assessment) press('تعديل التقييم');
      await waitFor(() => expect(queryClient.isFetching()).toBe(0));
      // What was read is drawn a moment later.
      await waitFor(() => expect(screen.queryByLabelText('جارٍ التحميل')).toBeNull());
    };
    // The button's name begins with the same word in all forms. A press on a disabled button would
    // do nothing, so it is awaited until it is enabled.
    const save = async () => {
      const button = await screen.findByRole('button', { name: /^حفظ/ });
      await waitFor(() => expect(button).toBeEnabled());
      fireEvent.press(button);
    };

    // Set up after the colleague's request, which can have the same method and path and should not
    // be the one held. The first save stays unanswered until `answer()` is called.
    const answer = await institutes.hold({ method, path });
    await open();
    await correct();
    await save();
    // Shows that the first save is under way before the form is left.
    await waitFor(() => expect(queryClient.isMutating()).toBe(1));
    act(() => navigationContainer.current!.goBack());
    await open();
    await save();
    // Two pending mutations prove that the second save began before the first was answered, which
    // is the case this test is about.
    await waitFor(() => expect(queryClient.isMutating()).toBe(2));
    await answer();
    await waitFor(() => expect(queryClient.isMutating()).toBe(0));
    // With a colleague's PATCH there are three matching requests, so the last two are taken: those
    // are the form's saves.
    const answers = (await institutes.requests()).filter((one) => one.method === method && one.path === path);
    expect(answers.slice(-2).map(({ status }) => status)).toEqual([200, 200]);
    // Read from the server, not from the screen. For the lesson this expects `dayOfWeek: 6` and
    // `endTime: '11:20'` together; a row without `meanwhile` adds nothing to the spread.
    expect(await read()).toMatchObject({ ...corrected, ...meanwhile });
  },
);

// The number of lessons is typed but not saved when the duration changes on the server. The
// untouched field must follow the server and the typed one must stay.
test('open settings take up what else was saved meanwhile, and keep what was typed', async () => {
  await signInAs('admin@alnoor.test');
  renderScreen(TimetableSettingsScreen);
  fireEvent.changeText(await screen.findByLabelText('عدد الحصص في اليوم'), '6');
  const settings = settingsToEdit(await timetableApi.getSettings());
  await timetableApi.updateSettings({ ...settings, periodDurationMinutes: 50 });
  // The update above bypasses the screen's mutation, so the open form learns of it through this
  // renewed read.
  await act(() => queryClient.invalidateQueries({ queryKey: m12Keys.settings }));
  // Saving has to wait for this: the new duration must be in the form before it is sent, or the
  // check at the end could not tell a merged form from a lucky one.
  await waitFor(() => expect(screen.getByLabelText('مدة الحصة (دقيقة)')).toHaveProp('value', '50'));
  press('حفظ الإعدادات');
  // The save runs on after the press, so the server is asked repeatedly until both values are
  // there.
  await waitFor(async () =>
    expect(await timetableApi.getSettings()).toMatchObject({ periodDurationMinutes: 50, periodsPerDay: 6 }),
  );
});

test('an opened device and mark sheet have what was saved, even when they cannot be read again', async () => {
  await signInAs('admin@alnoor.test');
  const [device] = (await fetchGateDevices(1, 20)).data;
  // Reading and changing sit in one hook, so the values checked at the end come from the same
  // query client that the changes go through.
  const { result } = renderHook(
    () => ({
      device: useCurrentDevice(device!),
      sheet: useAssessmentGrades('assessment-7').data,
      changeDevice: useUpdateGateDevice().mutateAsync,
      changeAssessment: useUpdateAssessment().mutateAsync,
    }),
    inApp,
  );
  // The sheet must be loaded before its path starts to fail, as no later read can bring it.
  await waitFor(() => expect(result.current.sheet).toBeDefined());
  // The count of 99 leaves room for repeated attempts, so that a retry does not get through.
  for (const path of ['/gate-devices', '/assessments/assessment-7/grades'])
    await institutes.fault({ method: 'GET', path, times: 99, status: 503 });
  // Drops what was read under this key. If the query is in use it is read again at once, and now
  // meets the 503.
  await act(() => queryClient.resetQueries({ queryKey: ['gate-devices', 1, 100] }));

  const { name, protocol, defaultDirection, serialNumber } = { ...device!, name: 'بوابة الملعب' };
  // Just these four fields are sent, not the whole device.
  const body = { name, protocol, defaultDirection, serialNumber: serialNumber! };
  await act(() => result.current.changeDevice({ id: device!.id, body }));
  const assessment = { title: 'سبر الدائرة', date: '2026-10-12' } as const;
  await act(() => result.current.changeAssessment({ id: 'assessment-7', body: assessment }));
  // Reads of both paths fail by now, so the new name and the new title and date can only come from
  // the saves themselves.
  expect(result.current).toMatchObject({ device: { name }, sheet: { assessment } });
});
