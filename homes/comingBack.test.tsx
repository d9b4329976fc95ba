/*
 * Tests what happens when users return to a home screen or to something they left open. The homes
 * run whole against the test server, with real navigation between tabs. The cases cover refetching
 * after some time, keeping unsaved input, and a family whose child's record is replaced. Time
 * passes by moving `Date.now` forward, not by waiting.
 */
import { focusManager } from '@tanstack/react-query';
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { RefreshControl } from 'react-native';

import { apiClient } from '../core/http/client';
import { readSession } from '../core/session/changes';
import { useAuthStore } from '../core/session/store';
import { signInAs, startWithNewPhone } from '../core/session/testing';
import { renderInApp } from '../core/testing';
import { serveInstitutes } from '../server/testing/institute';
import { AdminTabs } from './admin/AdminTabs';
import { GuardianNavigator } from './family/GuardianNavigator';
import { TeacherNavigator } from './teacher/TeacherNavigator';

const institutes = serveInstitutes();
startWithNewPhone();
// Puts the real `Date.now` back, so that a clock moved forward doesn't leak into the next test.
afterEach(() => jest.restoreAllMocks());

/**
 * Switches the ranking to grades of one assessment type, which makes the admin's home send its
 * second request for sections. Waiting for a ranked section ensures that the answer has arrived.
 */
const showMarksByType = async () => {
  const press = async (testID: string, text: string) =>
    fireEvent.press(await within(await screen.findByTestId(testID)).findByText(text));
  await press('section-metric', 'الدرجات');
  await press('section-type', 'مذاكرة');
  await screen.findByTestId('ranked-ninth-a');
};

/**
 * Each entry has the role, its home, the name of the home tab, a wait until the home is loaded,
 * and the expected paths. The paths must be sorted and repeated as often as they are requested,
 * because the test compares them with a sorted list.
 */
const HOMES: [string, ComponentType, string, () => Promise<unknown>, string[]][] = [
  [
    'teacher',
    TeacherNavigator,
    'حصصي',
    () => screen.findAllByTestId(/^todo-/),
    ['/assessments', '/teacher/at-risk-students', '/teacher/overview', '/teacher/section-grade-trends'],
  ],
  // The overview of sections is requested twice: for the whole school and for the selected type.
  [
    'admin',
    AdminTabs,
    'اليوم',
    showMarksByType,
    ['/admin/overview', '/admin/sections-overview', '/admin/sections-overview'],
  ],
];

test.each(HOMES)(
  'as %s, coming back to the home later refetches everything that it shows',
  async (role, Home, tab, ready, paths) => {
    await act(() => signInAs(`${role}@alnoor.test`));
    renderInApp(<Home />);
    await ready();
    // Requests up to here belong to the first load and are skipped below.
    const before = (await institutes.requests()).length;
    // Keeps the real function, since the mock would otherwise call itself without end.
    const now = Date.now;
    jest.spyOn(Date, 'now').mockImplementation(() => now() + 120_000);
    // The last tab serves as the place to go; the next press comes back two minutes later by the
    // mocked clock.
    fireEvent.press(screen.getAllByRole('tab').at(-1)!);
    fireEvent.press(screen.getByRole('tab', { name: tab }));
    await waitFor(async () => {
      const asked = (await institutes.requests()).slice(before).map(({ path }) => path);
      // Other requests are ignored, but a path requested too often or not at all fails the
      // comparison.
      expect(asked.filter((path) => paths.includes(path)).sort()).toEqual(paths);
    });
  },
);

// Goes through three states of the book: an assessment opened without changes, one with an unsaved
// mark, and the same one after saving. The list replaces the book in the first and the last.
test('"all assessments" opens the list, whichever assessment the book still shows, but keeps unsaved marks', async () => {
  await act(() => signInAs('teacher@alnoor.test'));
  renderInApp(<TeacherNavigator />);
  const goHome = () => fireEvent.press(screen.getByRole('tab', { name: 'حصصي' }));
  const openAll = () => fireEvent.press(screen.getByText(/^كل التقييمات/));
  const openFirst = async () => fireEvent.press((await screen.findAllByTestId(/^todo-/))[0]!);

  await openFirst();
  await screen.findByTestId('roster-save');
  goHome();
  openAll();
  await screen.findByTestId('assessments-new');

  goHome();
  await openFirst();
  // Picks a mark that is still empty, so that typing 7 is certainly a change.
  const emptyMark = async () => (await screen.findAllByTestId(/^mark-/)).find(({ props }) => props.value === '')!;
  fireEvent.changeText(await emptyMark(), '7');
  goHome();
  openAll();
  expect(await screen.findByDisplayValue('7')).toBeVisible();

  fireEvent.press(screen.getByTestId('roster-save'));
  goHome();
  // The message must appear before the list is opened, because until then the marks may still
  // count as unsaved. Hidden elements are included since the home tab is in front by now.
  await screen.findByText('حُفظت الدرجات.', { includeHiddenElements: true });
  openAll();
  await screen.findByTestId('assessments-new');
});

// Leaves the students' tab on one student's page first, so the second press has to bring back the
// list instead of that page.
test('the number of students opens their list, whatever its tab has shown before', async () => {
  await act(() => signInAs('admin@alnoor.test'));
  renderInApp(<AdminTabs />);
  fireEvent.press(await screen.findByTestId('orbit-students'));
  fireEvent.press(await screen.findByTestId('student-student-1'));
  await screen.findByTestId('student-edit');
  fireEvent.press(screen.getByRole('tab', { name: 'اليوم' }));
  fireEvent.press(screen.getByTestId('orbit-students'));
  expect(await screen.findByTestId('student-student-1')).toBeVisible();
});

// Each case has a field, the steps to its form, the steps to another form with the same field, and
// the value expected there.
test.each([
  ['student-fatherName', ['student-student-1', 'student-edit'], ['student-student-3', 'student-edit'], 'ناصر'],
  [
    'user-edit-fullname',
    ['people-view-accounts', 'user-alnoor-student-3', 'user-detail-edit'],
    ['people-view-accounts', 'user-alnoor-newcomer', 'user-detail-edit'],
    'باسل الرفاعي',
  ],
  ['note-text', ['students-behavioral-notes', 'notes-add'], ['student-student-3', 'student-notes-add'], ''],
])('a half-filled form with %s stays when the home leads to another one', async (field, way, otherWay, ofOther) => {
  await act(() => signInAs('admin@alnoor.test'));
  renderInApp(<AdminTabs />);
  // Starts from the home each time. Screens opened earlier can stay mounted with the same test
  // IDs, so the last match is pressed.
  const follow = async (steps: string[]) => {
    fireEvent.press(screen.getByRole('tab', { name: 'اليوم' }));
    for (const step of ['orbit-students', ...steps]) fireEvent.press((await screen.findAllByTestId(step)).at(-1)!);
  };
  await follow(way);
  fireEvent.changeText(await screen.findByTestId(field), 'نصف');
  await follow(otherWay);
  // Covered forms are hidden but still mounted. Two values in this order prove that the second
  // form was added and the first kept its text.
  const texts = () => screen.getAllByTestId(field, { includeHiddenElements: true }).map(({ props }) => props.value);
  await waitFor(() => expect(texts()).toEqual(['نصف', ofOther]));
});

/**
 * Calls the handler directly in place of a pull gesture.
 */
const pullDown = () => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh();
/**
 * Moves the clock ten minutes on, then takes the focus away and gives it back, which makes React
 * Query refetch what is stale.
 */
const comeBackLater = () => {
  const now = Date.now;
  jest.spyOn(Date, 'now').mockImplementation(() => now() + 600_000);
  [false, true].forEach((isFocused) => focusManager.setFocused(isFocused));
};

// The school year has changed: the same child has a new id.
test.each([
  ['the list of two', 'guardian', comeBackLater, 'جنى وليد الحموي', 'student-2', 'اختر ابناً لعرض تبويباته'],
  ['the new record of an only child', 'guardian2', pullDown, undefined, 'student-3', 'سارة زياد الحسن'],
])('a family whose child was enrolled anew gets to %s', async (_, name, readAnew, child, formerId, expected) => {
  await act(() => signInAs('admin@alnoor.test'));
  // Has to be read before the guardian signs in, because the session then belongs to the guardian.
  // The token lets the office's changes go through while the guardian's home stays open.
  const office = { headers: { Authorization: `Bearer ${(await readSession()).accessToken}` } };
  await act(() => signInAs(`${name}@alnoor.test`));
  renderInApp(<GuardianNavigator />);
  // A guardian of two has to choose a child, while an only child's tabs open by themselves.
  if (child) fireEvent.press(await screen.findByLabelText(child));
  await screen.findByTestId('student-orbit');

  const children = `/guardians/${useAuthStore.getState().user!.guardianId}/students`;
  // The new record is linked before the former one is removed, so the guardian is never without a
  // child.
  await apiClient.post(children, { studentIds: ['student-6'] }, office);
  await apiClient.delete(`${children}/${formerId}`, office);
  act(readAnew);
  expect(await screen.findByText(expected)).toBeVisible();
});
