/*
 * Checks that screens remain readable when the server leaves something out. Each case strips one
 * field, or the whole body, from the answer to one URL, signs in with the fitting role and renders
 * the screen alone in a stack. The screen must then show its expected text and no trace of a
 * missing value.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';

import { changeReplies } from '../core/http/testing';
import { signInAs, startWithNewPhone } from '../core/session/testing';
import { renderInApp } from '../core/testing';
import { GuardianDetailScreen } from '../features/students/screens/GuardianDetailScreen';
import { serveInstitutes } from '../server/testing/institute';
import { AdminDashboardScreen } from './admin/AdminDashboardScreen';
import { AttendanceScreen } from './family/attendance/AttendanceScreen';
import { TeacherDailyScreen } from './teacher/TeacherDailyScreen';

serveInstitutes();
startWithNewPhone();

const Stack = createNativeStackNavigator();

/** What a server may leave out of an answer, or the whole answer, and a text that people then read. */
const MISSING: [string, string, string, ComponentType, RegExp][] = [
  ['upcomingEvents', '/teacher/overview', 'teacher', TeacherDailyScreen, /^حضور شعبي$/],
  ['students', '/admin/overview', 'admin', AdminDashboardScreen, /^الطلاب النشطون$/],
  ['ratePercent', '/students/student-1/attendance-rate', 'student', AttendanceScreen, /^الكل · —$/],
  ['everything', '/guardians/guardian-1', 'admin', GuardianDetailScreen, /^تعذّر تحميل بيانات ولي الأمر$/],
];

test.each(MISSING)('without %s of %s, the %s still has a screen', async (field, url, role, component, expected) => {
  // The replacer drops the key at every depth, so `{ a: { students: 5 } }` becomes `{ a: {} }`
  // without `students`. The round trip also makes a copy and leaves the original answer unchanged.
  const lack = (answer: unknown) =>
    JSON.parse(JSON.stringify(answer, (key, value: unknown) => (key === field ? undefined : value)));
  // Installed before signing in, so that the first load is already affected. Answers from other
  // URLs pass unchanged, and `everything` is no field name but stands for a null body.
  changeReplies((response) => {
    if (response.config.url !== url) return response;
    return { ...response, data: field === 'everything' ? null : lack(response.data) };
  });
  await act(() => signInAs(`${role}@alnoor.test`));
  renderInApp(
    <Stack.Navigator>
      <Stack.Screen name="Shown" component={component} initialParams={{ guardianId: 'guardian-1' }} />
    </Stack.Navigator>,
  );
  expect(await screen.findAllByText(expected)).not.toHaveLength(0);
  // «ليس رقم» is how Arabic number formatting writes NaN, so a search for the Latin form alone
  // would miss it.
  expect(screen.queryAllByText(/undefined|NaN|null|ليس رقم/)).toEqual([]);
});
