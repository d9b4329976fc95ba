/*
 * Opens routes by name in their navigators, signed in with the matching role, and checks that they
 * show their text and that their rows lead to the expected screens. The requests are answered by
 * the institute server that is set up for the whole file.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';

import { signInAs, startWithNewPhone } from '../core/session/testing';
import { renderInApp } from '../core/testing';
import { ReportsNavigator } from '../features/reports/navigator';
import { serveInstitutes } from '../server/testing/institute';
import { AccountantNavigator } from './accountant/AccountantNavigator';
import { SecretaryNavigator } from './secretary/SecretaryNavigator';
import { TeacherNavigator } from './teacher/TeacherNavigator';

serveInstitutes();
startWithNewPhone();

// No button opens these routes yet, but a link or a later screen may. Each has the text that it shows and the screens
// that its rows open.
const ROUTES: [string, ComponentType, string, string, Record<string, string>][] = [
  [
    'secretary',
    SecretaryNavigator,
    'SecretaryHome',
    'العمل نيابةً عن معلم',
    { 'secretary-home-act-on-behalf': 'secretary-teacher-search', 'secretary-home-users': 'users-add' },
  ],
  ['secretary', SecretaryNavigator, 'Security', 'تسجيل خروج', {}],
  ['teacher', TeacherNavigator, 'MyAssessments', 'تقييم جديد', {}],
  ['student', ReportsNavigator, 'PerformanceTrend', 'كل المواد', {}],
  [
    'accountant',
    AccountantNavigator,
    'AccountantHome',
    'إيرادات ومصروفات المعهد',
    {
      'accountant-home-report': 'report-net',
      'accountant-home-profile': 'account-profile-security',
      'accountant-home-security': 'security-logout',
    },
  ],
];

// The rows map the test ID of a pressed row to one on the screen that it opens. An empty map
// checks only the route's text.
test.each(ROUTES)('as %s, a route that no button opens works: %#', async (role, Navigator, route, shown, rows) => {
  // Signing in comes before rendering, so the navigator starts with a session of that role.
  await act(() => signInAs(`${role}@alnoor.test`));
  renderInApp(<Navigator />, route);
  await screen.findByText(shown);
  // Going back after each row returns to the route under test, where the next row is pressed.
  for (const [row, opened] of Object.entries(rows)) {
    fireEvent.press(await screen.findByTestId(row));
    await screen.findByTestId(opened);
    fireEvent.press(screen.getByTestId('header-back-button'));
  }
});
