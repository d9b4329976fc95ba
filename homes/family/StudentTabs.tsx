import { type RouteProp, useRoute } from '@react-navigation/native';

import { StudentScopeProvider } from '../../features/students/studentScope';
import { SwitchBoard } from '../../ui';
import { lazyComponent } from '../../ui/navigators';
import { tabsOf } from '../tabsOf';
import { GradesScreen } from './grades/GradesScreen';
import { HomeScreen } from './today/HomeScreen';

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

const Tabs = tabsOf({
  Home: { label: 'اليوم', icon: 'sun', component: HomeScreen },
  Record: { label: 'السجلّ', icon: 'cap', component: RecordScreen },
  Calendar: { label: 'المواعيد', icon: 'calendar', component: Calendar, holdsStack: true },
  Bag: { label: 'الحقيبة', icon: 'box', component: BagScreen },
});

/** The tabs about one student, for the student and for guardians who chose that child. */
export function StudentTabs() {
  const route = useRoute<RouteProp<{ StudentTabs?: { studentId?: string } }, 'StudentTabs'>>();
  return (
    <StudentScopeProvider studentId={route.params?.studentId}>
      <Tabs />
    </StudentScopeProvider>
  );
}
