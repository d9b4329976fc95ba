/*
 * Assembles the finance stack from one table that gives each route its component, title and help,
 * and lets `stackOf` turn it into a navigator typed by the finance routes. The cash screens come
 * from a table of their own and are spread in among the others. A title that depends on what was
 * opened is a function of the route's params, with a general text to fall back on. The home screen
 * chooses its header at render time, because the same stack can sit in a tab or be pushed onto
 * another stack.
 */
import type { NativeStackHeaderProps } from '@react-navigation/native-stack';

import * as feesHelp from '../../features/fees/help';
import { ArrearsScreen } from '../../features/fees/screens/ArrearsScreen';
import { AssignFeePlanScreen } from '../../features/fees/screens/AssignFeePlanScreen';
import { BulkAssignFeePlanScreen } from '../../features/fees/screens/BulkAssignFeePlanScreen';
import { FeePlanFormScreen } from '../../features/fees/screens/FeePlanFormScreen';
import { FeePlansScreen } from '../../features/fees/screens/FeePlansScreen';
import { PaymentDetailScreen } from '../../features/fees/screens/PaymentDetailScreen';
import { PaymentsScreen } from '../../features/fees/screens/PaymentsScreen';
import { RecordPaymentScreen } from '../../features/fees/screens/RecordPaymentScreen';
import { StudentFeesScreen } from '../../features/fees/screens/StudentFeesScreen';
import { StudentFinanceScreen } from '../../features/fees/screens/StudentFinanceScreen';
import * as payrollHelp from '../../features/payroll/help';
import { ExtraSessionFormScreen } from '../../features/payroll/screens/ExtraSessionFormScreen';
import { StaffPayrollDetailScreen } from '../../features/payroll/screens/StaffPayrollDetailScreen';
import { StaffPayrollScreen } from '../../features/payroll/screens/StaffPayrollScreen';
import { TeacherPayrollDetailScreen } from '../../features/payroll/screens/TeacherPayrollDetailScreen';
import { TeacherPayrollScreen } from '../../features/payroll/screens/TeacherPayrollScreen';
import { TeacherRateFormScreen } from '../../features/payroll/screens/TeacherRateFormScreen';
import { GradientHeader, GradientHeaderForcedBack, helpOf } from '../../ui/chrome';
import { stackOf } from '../../ui/navigators';
import { cashScreens } from './cashNavigator';
import { FinanceHomeScreen } from './FinanceHomeScreen';
import type { FinanceRoutes } from './routes';

/**
 * These texts quote labels that people see elsewhere, such as «خطط الرسوم», «إسناد جماعي» and «سجل
 * الدفعات» from financeIndex.ts, so a label renamed there has to be renamed here too.
 */
const HOME_HELP = helpOf(
  'لتحصيل قسط: اضغط «تحصيل قسط طالب» في الأعلى، وابحث عن الطالب ثم اضغط «تحصيل». المبلغ جاهز والإيصال يصدر فوراً.',
  'بطاقة «الذمم المتأخّرة» تعرض ما تجاوز موعده، والضغط عليها يفتح التقرير المفصّل.',
  '«خطط الرسوم» لإنشاء قوالب الأقساط، و«إسناد جماعي» لإسنادها لشعبة أو صفّ كامل، و«سجل الدفعات» لمراجعة كل ما سُجِّل.',
);

/** Shows a back button if it was opened from an index. As a tab it has nothing to go back to. */
const HomeHeader = (props: NativeStackHeaderProps) => {
  // `navigation` belongs to the finance stack, so its parent is the navigator around the whole
  // stack. If there is no parent, the optional chaining gives undefined and the plain header is
  // used.
  const isInStack = props.navigation.getParent()?.getState().type === 'stack';
  // As the root of its own stack the home screen has no earlier screen there. The way back lies in
  // the parent, so the button has to be forced.
  return isInStack ? <GradientHeaderForcedBack {...props} /> : <GradientHeader {...props} />;
};

/** All finance screens, for people who may handle money. */
export const FinanceNavigator = stackOf<FinanceRoutes>({
  FinanceHome: {
    component: FinanceHomeScreen,
    title: 'المالية',
    help: HOME_HELP,
    options: { header: HomeHeader },
  },
  FeePlans: { component: FeePlansScreen, title: 'خطط الرسوم', help: feesHelp.feePlans },
  FeePlanForm: {
    component: FeePlanFormScreen,
    // One route serves both creating and editing. A new plan may be opened without params, hence
    // the `?.`: an id gives the title for editing, no params or no id the title for a new plan.
    title: (plan) => (plan?.id ? 'تعديل خطة الرسوم' : 'خطة رسوم جديدة'),
    help: feesHelp.feePlanForm,
  },
  Arrears: { component: ArrearsScreen, title: 'الذمم المتأخّرة', help: feesHelp.arrears },
  Payments: { component: PaymentsScreen, title: 'سجل الدفعات', help: feesHelp.payments },
  PaymentDetail: { component: PaymentDetailScreen, title: 'تفاصيل الدفعة', help: feesHelp.paymentDetail },
  StudentFinance: {
    component: StudentFinanceScreen,
    // `||` and not `??`, so that an empty name also falls back to the general title.
    title: (student) => student?.studentName || 'ماليّة الطالب',
    help: feesHelp.studentFinance,
  },
  AssignFeePlan: { component: AssignFeePlanScreen, title: 'إسناد خطة رسوم', help: feesHelp.assignFeePlan },
  BulkAssignFeePlan: { component: BulkAssignFeePlanScreen, title: 'إسناد خطة', help: feesHelp.bulkAssignFeePlan },
  ...cashScreens,
  TeacherPayroll: { component: TeacherPayrollScreen, title: 'رواتب الأساتذة', help: payrollHelp.teacherPayroll },
  TeacherPayrollDetail: {
    component: TeacherPayrollDetailScreen,
    // Unlike the student's title, this reads the params without `?.`, so the route has to be
    // opened with a params object. Only the name in it may be empty.
    title: (teacher) => teacher.fullName || 'راتب الأستاذ',
    help: payrollHelp.teacherPayrollDetail,
  },
  TeacherRateForm: { component: TeacherRateFormScreen, title: 'سعر الجلسة', help: payrollHelp.teacherRateForm },
  StudentFees: { component: StudentFeesScreen, title: 'أقساط الطلاب', help: feesHelp.studentFees },
  StaffPayroll: { component: StaffPayrollScreen, title: 'رواتب الموظفين', help: payrollHelp.staffPayroll },
  StaffPayrollDetail: {
    component: StaffPayrollDetailScreen,
    // The same rule as for the teacher's title: the params must be there, the name may be empty.
    title: (member) => member.fullName || 'راتب الموظف',
    help: payrollHelp.staffPayrollDetail,
  },
  ExtraSessionForm: { component: ExtraSessionFormScreen, title: 'جلسة إضافية', help: payrollHelp.extraSessionForm },
  RecordPayment: { component: RecordPaymentScreen, title: 'تسجيل دفعة', help: feesHelp.recordPayment },
});
