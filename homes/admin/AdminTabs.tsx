/*
 * Assembles the administrator's four tabs, each with a stack of its own. A stack starts with an
 * index or main screen, followed by the routes reachable from it; some of those are shared with
 * other homes. Whole feature areas are imported lazily, which keeps their code out of the start of
 * the app. Route keys are what the index screens and openNested refer to by name, so they cannot
 * be renamed here alone.
 */
import { strings } from '../../core/text/strings';
import { withFinanceGate } from '../../features/cashBox/roleRule';
import { helpOf } from '../../ui/chrome';
import {
  AccountProfile,
  AdminStudentDetail,
  BehavioralNoteForm,
  BehavioralNotes,
  EditStudent,
  GuardianDetail,
  NewGuardian,
  NewStudent,
  Notifications,
  Security,
  UserCreate,
  UserDetail,
  UserEdit,
} from '../sharedRoutes';
import { stackOf, type StackRoute, lazyComponent, withoutHeader } from '../../ui/navigators';
import { PeopleScreen } from '../PeopleScreen';
import { tabsOf } from '../tabsOf';
import { AdminDashboardScreen } from './AdminDashboardScreen';
import { AdminOfficeIndexScreen } from './AdminOfficeIndexScreen';
import { AdminStudyIndexScreen } from './AdminStudyIndexScreen';
import { AdminSectionDetail } from './sectionDetailRoute';

/**
 * The section detail sits in the same stack as the dashboard, because the ranking there opens it
 * and going back should return to the dashboard.
 */
const TodayTabStack = stackOf({
  AdminDashboard: {
    component: AdminDashboardScreen,
    title: 'اليوم',
    help: helpOf(
      'تبدأ الشاشة بما يجري الآن من حصص، ثم حضور اليوم ومؤشراته.',
      'اختيار الفترة (اليوم، الأسبوع، الشهر، الكل) يغيّر المؤشرات وترتيب الشعب، والضغط على شعبة يفتح تفاصيلها.',
    ),
  },
  AdminSectionDetail,
});

/**
 * Checked with satisfies instead of an annotation, so the object must fit StackRoute yet keeps its
 * own narrower type for stackOf. The same key names the tab and the screen inside it, which is why
 * the dashboard opens the path People, then People.
 */
const People = {
  component: PeopleScreen,
  title: 'المستخدمون',
  help: helpOf(
    '«الطلاب» ملفات الطلاب وحضورهم اليوم، و«الحسابات» حسابات كل من يدخل التطبيق: الموظفون وأولياء الأمور والطلاب.',
    'ابحث في الحقل، واضغط زرّ الفلترة بجانبه. الفلاتر الفعّالة تظهر تحته وتُمسح بلمسة.',
    '«تحديد» أو الضغط المطوّل يبدأ التحديد الجماعي، ثم يُحذف المحدَّدون نهائياً.',
  ),
} satisfies StackRoute;

/**
 * Holds the people screen along with the detail and form routes for students, guardians,
 * behavioural notes and accounts, so moving between them stays within one tab and its back
 * history.
 */
const PeopleTabStack = stackOf({
  People,
  AdminStudentDetail,
  EditStudent,
  NewStudent,
  NewGuardian,
  GuardianDetail,
  BehavioralNotes,
  BehavioralNoteForm,
  UserDetail,
  UserCreate,
  UserEdit,
});

/**
 * Apart from the index, these routes lead to the navigators of whole features and are registered
 * without this stack's header.
 */
const StudyTabStack = stackOf({
  StudyIndex: {
    component: AdminStudyIndexScreen,
    title: 'الدراسة',
    help: helpOf('فهرس ما يخصّ التدريس نفسه: بنية المعهد والتقييم والتقويم والدوام. اضغط أي بند لفتحه.'),
  },
  AcademicAdmin: {
    component: lazyComponent(async () => (await import('../../features/academic/navigator')).AcademicAdminNavigator),
    options: withoutHeader,
  },
  AssessmentsAdmin: {
    component: lazyComponent(
      async () => (await import('../../features/assessments/navigator')).AssessmentsAdminNavigator,
    ),
    options: withoutHeader,
  },
  Calendar: {
    component: lazyComponent(async () => (await import('./AdminCalendar')).AdminCalendar),
    options: withoutHeader,
  },
  AttendanceAdmin: {
    component: lazyComponent(
      async () => (await import('../../features/attendance/navigator')).AttendanceAdminNavigator,
    ),
    title: 'الدوام اليومي',
    options: withoutHeader,
  },
  GateDevicesAdmin: {
    component: lazyComponent(async () => (await import('../../features/gate/navigator')).GateDevicesAdminNavigator),
    title: 'أجهزة البوابة',
    options: withoutHeader,
  },
  TimetablingAdmin: {
    component: lazyComponent(
      async () => (await import('../../features/timetabling/navigator')).TimetablingAdminNavigator,
    ),
    options: withoutHeader,
  },
});

/**
 * Created at module level, as the gate around it is. A component made during rendering would have
 * a new identity each time, and React would remount everything beneath it.
 */
const Finance = lazyComponent(async () => (await import('../finance/navigator')).FinanceNavigator);

/**
 * The gate wraps the finance route itself, in addition to the office index leaving out the entry,
 * so the role rule does not rest on the link being hidden. The audit log is a plain screen, not a
 * navigator, and therefore keeps the header with its title and help.
 */
const OfficeTabStack = stackOf({
  OfficeIndex: { component: AdminOfficeIndexScreen, title: 'المكتب' },
  Finance: { component: withFinanceGate(Finance), options: withoutHeader },
  Reports: {
    component: lazyComponent(async () => (await import('../../features/reports/navigator')).ReportsNavigator),
    options: withoutHeader,
  },
  AuditLog: {
    component: lazyComponent(
      async () => (await import('../../features/accounts/screens/AuditLogScreen')).AuditLogScreen,
    ),
    title: strings.auditLog.title,
    help: helpOf(
      'حقول الوحدة والإجراء والتاريخ تصفّي السجل، وهو للقراءة فقط.',
      'اضغط أي عملية لعرض تفاصيلها الكاملة.',
      'مرّر إلى الأسفل لتحميل عمليات أقدم.',
    ),
  },
  AccountProfile,
  Security,
  Notifications,
});

/** Secretaries see these tabs too, while they act as the administrator. */
export const AdminTabs = tabsOf({
  Today: { label: 'اليوم', icon: 'sun', component: TodayTabStack, holdsStack: true },
  People: { label: 'المستخدمون', icon: 'users', component: PeopleTabStack, holdsStack: true },
  Study: { label: 'الدراسة', icon: 'book', component: StudyTabStack, holdsStack: true },
  Office: { label: 'المكتب', icon: 'building', component: OfficeTabStack, holdsStack: true },
});
