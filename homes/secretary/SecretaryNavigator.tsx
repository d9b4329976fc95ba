/*
 * Puts together what a secretary can open: a set of tabs as one route, and a stack of further
 * screens around it. Acting for a teacher leads from the picker to that teacher's hub and on to
 * screens such as attendance, while acting as administrator is a single route with tabs of its
 * own. Definitions from sharedRoutes are used as they are, and several screens are loaded only
 * when they are needed.
 */
import { strings } from '../../core/text/strings';
import type { ActingRoutes } from '../../features/accounts/routes';
import { SecretaryActingScreen } from '../../features/accounts/screens/SecretaryActingScreen';
import { LogoutAction } from '../../ui';
import { helpOf } from '../../ui/chrome';
import { AdminSectionDetail } from '../admin/sectionDetailRoute';
import { PeopleScreen } from '../PeopleScreen';
import {
  AccountProfile,
  AdminStudentDetail,
  BehavioralNoteForm,
  BehavioralNotes,
  EditStudent,
  GuardianDetail,
  MyStaffPayroll,
  NewGuardian,
  NewStudent,
  MyAssessments,
  Notifications,
  Security,
  UserCreate,
  UserDetail,
  UserEdit,
  UsersList,
} from '../sharedRoutes';
import { stackOf, lazyComponent, withoutHeader } from '../../ui/navigators';
import { tabsOf } from '../tabsOf';
import { SecretaryActingAdminScreen } from './SecretaryActingAdminScreen';
import { SecretaryDashboardScreen } from './SecretaryDashboardScreen';
import { SecretaryHomeScreen } from './SecretaryHomeScreen';

/**
 * The table of tabs takes a component and not an element, so the prop is set in a wrapper. The
 * tabs have no stack header above them, hence the hero.
 */
const SecretaryPeopleScreen = () => <PeopleScreen hero />;

/**
 * The whole tab navigator is one screen of the stack below, so a screen pushed onto that stack
 * covers the tab bar as well.
 */
const SecretaryTabs = tabsOf({
  SecretaryDashboard: { label: 'المكتب', icon: 'building', component: SecretaryDashboardScreen },
  SecretaryPeople: { label: 'المستخدمون', icon: 'users', component: SecretaryPeopleScreen },
  SecretaryActing: { label: 'نيابة', icon: 'swap', component: SecretaryActingScreen },
});

export const SecretaryNavigator = stackOf({
  SecretaryTabs: { component: SecretaryTabs, options: withoutHeader },
  SecretaryHome: {
    component: SecretaryHomeScreen,
    title: 'الرئيسية',
    help: helpOf('نقطة انطلاقك إلى ما تقوم به كل يوم: العمل نيابةً عن معلم، وحسابات المستخدمين.'),
    options: { headerRight: () => <LogoutAction /> },
  },
  SecretaryTeacherPicker: {
    component: lazyComponent(
      async () =>
        (await import('../../features/accounts/screens/SecretaryTeacherPickerScreen')).SecretaryTeacherPickerScreen,
    ),
    title: strings.secretaryTeacherPicker.title,
    help: helpOf('اختر المعلم الذي تريد العمل نيابةً عنه.'),
  },
  SecretaryActingHub: {
    component: lazyComponent(
      async () => (await import('../../features/accounts/screens/SecretaryActingHubScreen')).SecretaryActingHubScreen,
    ),
    // A function, because the title is the teacher's name from the params, so the hub has to be
    // opened with them. The cast is needed because `stackOf` gets no route types here, unlike in
    // the finance navigator.
    options: ({ route }) => ({
      title: (route.params as ActingRoutes['SecretaryActingHub']).teacherName,
      help: helpOf('اختر ما تريد القيام به نيابةً عن هذا المعلم: الحضور والتقييمات وغيرهما.'),
    }),
  },
  MarkAttendance: {
    component: lazyComponent(
      async () => (await import('../../features/attendance/screens/MarkAttendanceScreen')).MarkAttendanceScreen,
    ),
    options: withoutHeader,
  },
  DailyAttendanceRoster: {
    component: lazyComponent(
      async () =>
        (await import('../../features/attendance/screens/DailyAttendanceRosterScreen')).DailyAttendanceRosterScreen,
    ),
    options: withoutHeader,
  },
  SecretaryActingAdmin: { component: SecretaryActingAdminScreen, options: withoutHeader },
  AdminSectionDetail,
  AdminStudentDetail,
  EditStudent,
  NewStudent,
  NewGuardian,
  GuardianDetail,
  UsersList,
  UserDetail,
  UserCreate,
  UserEdit,
  MyAssessments,
  BehavioralNotes,
  BehavioralNoteForm,
  AccountProfile,
  Security,
  Notifications,
  MyStaffPayroll,
});
