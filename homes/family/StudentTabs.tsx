/*
 * Builds the tab bar for one student and puts the id from the route into a scope around it. Two of
 * the tabs hold a SwitchBoard, which gets the route's params as its request. The home and grades
 * pages are imported directly, the others through lazyComponent. Meanwhile the guardian's list of
 * children is watched, and the tabs give way to that list when the id is not in it.
 */
import { type RouteProp, StackActions, useIsFocused, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';

import { useAppNavigation } from '../../core/navigation';
import { useAuth } from '../../core/session/operations';
import { useGuardianChildren } from '../../features/students/familyQueries';
import { StudentScopeProvider } from '../../features/students/studentScope';
import { SwitchBoard } from '../../ui';
import { lazyComponent } from '../../ui/navigators';
import type { HomeRoutes } from '../routes';
import { tabsOf } from '../tabsOf';
import { GradesScreen } from './grades/GradesScreen';
import { HomeScreen } from './today/HomeScreen';

/**
 * The module exports the page by name, so the loader awaits the import and returns the component
 * itself.
 */
const Attendance = lazyComponent(async () => (await import('./attendance/AttendanceScreen')).AttendanceScreen);
const Documents = lazyComponent(
  async () => (await import('../../features/papers/screens/MyDocumentsScreen')).MyDocumentsScreen,
);
const Fees = lazyComponent(
  async () => (await import('../../features/fees/screens/ChildFinanceScreen')).ChildFinanceScreen,
);

const Calendar = lazyComponent(async () => (await import('./StudentCalendar')).StudentCalendar);

const RecordScreen = () => (
  <SwitchBoard
    placement="hero"
    testID="record-view"
    request={useRoute().params}
    views={[
      { value: 'grades', label: 'الدرجات', render: () => <GradesScreen /> },
      { value: 'attendance', label: 'الحضور', render: () => <Attendance /> },
    ]}
  />
);

const BagScreen = () => (
  <SwitchBoard
    placement="hero"
    testID="bag-view"
    request={useRoute().params}
    views={[
      { value: 'documents', label: 'الأوراق', render: () => <Documents /> },
      { value: 'fees', label: 'الرسوم', render: () => <Fees /> },
    ]}
  />
);

/**
 * Calendar is marked with holdsStack because StudentCalendar renders a navigator of its own, not a
 * single page.
 */
const Tabs = tabsOf({
  Home: { label: 'اليوم', icon: 'sun', component: HomeScreen },
  Record: { label: 'السجلّ', icon: 'cap', component: RecordScreen },
  Calendar: { label: 'المواعيد', icon: 'calendar', component: Calendar, holdsStack: true },
  Bag: { label: 'الحقيبة', icon: 'box', component: BagScreen },
});

/** The tabs about one student, for the student and for guardians who chose that child. */
export function StudentTabs() {
  const studentId = useRoute<RouteProp<HomeRoutes, 'StudentTabs'>>().params?.studentId;
  useReturnWithoutChild(studentId);
  return (
    <StudentScopeProvider studentId={studentId}>
      <Tabs />
    </StudentScopeProvider>
  );
}

/** A child who is enrolled for another year has a new id then: the list of children leads to it. */
function useReturnWithoutChild(studentId: string | undefined) {
  const navigation = useAppNavigation();
  const isFocused = useIsFocused();
  const children = useGuardianChildren(useAuth().user?.guardianId);
  // A running fetch gives false and a list without data gives undefined, so neither sends the user
  // away. With the children "a" and "b" and the id "c", every comparison differs and the value is
  // true.
  const isOff = !children.isFetching && children.data?.every(({ id }) => id !== studentId);
  useEffect(() => {
    // Waits for focus, so a page opened on top of the tabs is not closed under the user. The
    // effect runs again when the focus comes back.
    if (isOff && isFocused) navigation.dispatch(StackActions.popTo('Children'));
  }, [navigation, isOff, isFocused]);
}
