/*
 * Declares the teacher's navigation: a stack that starts with a bar of three tabs and has the
 * other screens as further routes. The timetable, payroll, work log, calendar and reports come
 * from dynamic imports, whereas the tabs' screens and the shared routes are imported up front.
 */
import { helpOf } from '../../ui/chrome';
import { AccountProfile, BehavioralNoteForm, BehavioralNotes, MyAssessments, Notifications } from '../sharedRoutes';
import { stackOf, lazyComponent, withoutHeader } from '../../ui/navigators';
import { tabsOf } from '../tabsOf';
import { TeacherDailyScreen } from './TeacherDailyScreen';
import { TeacherMeScreen } from './TeacherMeScreen';

/**
 * The assessments tab takes only the component of the shared route, so its label and icon are set
 * here and the route's other settings don't carry over.
 */
const TeacherTabs = tabsOf({
  TeacherDaily: { label: 'حصصي', icon: 'clock', component: TeacherDailyScreen },
  TeacherAssessments: { label: 'الدفتر', icon: 'clipboard', component: MyAssessments.component },
  TeacherMe: { label: 'أنا', icon: 'user', component: TeacherMeScreen },
});

/**
 * MyAssessments is a route here as well as a tab. BehavioralNotes is spread first, so the
 * teacher's help text replaces any help that the shared route has.
 */
export const TeacherNavigator = stackOf({
  TeacherTabs: { component: TeacherTabs, options: withoutHeader },
  Timetable: {
    component: lazyComponent(
      async () => (await import('../../features/academic/screens/TimetableScreen')).TimetableScreen,
    ),
    title: 'الجدول',
    help: helpOf('جدولك الأسبوعي: كل يوم بحصصه وموادها وشعبها.'),
  },
  MyPayroll: {
    component: lazyComponent(
      async () => (await import('../../features/payroll/screens/MyPayrollScreen')).MyPayrollScreen,
    ),
    options: withoutHeader,
  },
  MyWorkLog: {
    component: lazyComponent(
      async () => (await import('../../features/attendance/screens/MyWorkLogScreen')).MyWorkLogScreen,
    ),
    options: withoutHeader,
  },
  Calendar: {
    component: lazyComponent(async () => (await import('./TeacherCalendar')).TeacherCalendar),
    options: withoutHeader,
  },
  Reports: {
    component: lazyComponent(async () => (await import('../../features/reports/navigator')).ReportsNavigator),
    options: withoutHeader,
  },
  MyAssessments,
  BehavioralNotes: {
    ...BehavioralNotes,
    help: helpOf(
      'تعرض ملاحظات شعبك السلوكية — اضغط زرّ الفلترة لاختيار الفئة، واستخدم حقل البحث للتصفية.',
      'اضغط "+" لتسجيل ملاحظة جديدة، أو اضغط ملاحظة كتبتها أنت لتعديلها أو حذفها.',
    ),
  },
  BehavioralNoteForm,
  AccountProfile,
  Notifications,
});
