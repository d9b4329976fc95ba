/*
 * Assembles the stack of finance screens, giving each a title and a help text. The table is typed
 * by FinanceRoutes, so the names and the params that titles read follow the route list; the cash
 * screens are spread in from their own module, which keeps them the same wherever they are
 * mounted. Some titles are fixed and others are worked out from the params, so the header can show
 * a name before the screen has loaded anything. FinanceHome brings a header of its own, chosen by
 * the kind of navigator around this one.
 */
import type { NativeStackHeaderProps } from '@react-navigation/native-stack';

import { GradientHeader, GradientHeaderForcedBack } from '../../ui/chrome';
import { stackOf } from '../../ui/navigators';
import { cashScreens } from './cashNavigator';
import * as help from './help';
import type { FinanceRoutes } from './routes';
import { ArrearsScreen } from './screens/ArrearsScreen';
import { AssignFeePlanScreen } from './screens/AssignFeePlanScreen';
import { BulkAssignFeePlanScreen } from './screens/BulkAssignFeePlanScreen';
import { ExtraSessionFormScreen } from './screens/ExtraSessionFormScreen';
import { FeePlanFormScreen } from './screens/FeePlanFormScreen';
import { FeePlansScreen } from './screens/FeePlansScreen';
import { FinanceHomeScreen } from './screens/FinanceHomeScreen';
import { PaymentDetailScreen } from './screens/PaymentDetailScreen';
import { PaymentsScreen } from './screens/PaymentsScreen';
import { RecordPaymentScreen } from './screens/RecordPaymentScreen';
import { StaffPayrollDetailScreen } from './screens/StaffPayrollDetailScreen';
import { StaffPayrollScreen } from './screens/StaffPayrollScreen';
import { StudentFeesScreen } from './screens/StudentFeesScreen';
import { StudentFinanceScreen } from './screens/StudentFinanceScreen';
import { TeacherPayrollDetailScreen } from './screens/TeacherPayrollDetailScreen';
import { TeacherPayrollScreen } from './screens/TeacherPayrollScreen';
import { TeacherRateFormScreen } from './screens/TeacherRateFormScreen';

/** Opened from an index, the home leads back to it; as a tab of its own it has nowhere to go. */
const HomeHeader = (props: NativeStackHeaderProps) => {
  // The home is the first screen of this stack, so whatever it can return to lies in the parent.
  // Without a parent the whole chain gives undefined, and a tab navigator reports 'tab'; both end
  // in the plain header.
  const isInStack = props.navigation.getParent()?.getState().type === 'stack';
  return isInStack ? <GradientHeaderForcedBack {...props} /> : <GradientHeader {...props} />;
};

/** Everything about the institute's money, for those who handle it. */
export const FinanceNavigator = stackOf<FinanceRoutes>({
  FinanceHome: {
    component: FinanceHomeScreen,
    title: 'المالية',
    help: help.financeHome,
    options: { header: HomeHeader },
  },
  FeePlans: { component: FeePlansScreen, title: 'خطط الرسوم', help: help.feePlans },
  FeePlanForm: {
    component: FeePlanFormScreen,
    // This route may be opened without params, hence the optional access. Nothing, or an object
    // without an id, means a new plan; an id means editing.
    title: (plan) => (plan?.id ? 'تعديل خطة الرسوم' : 'خطة رسوم جديدة'),
    help: help.feePlanForm,
  },
  Arrears: { component: ArrearsScreen, title: 'الذمم المتأخّرة', help: help.arrears },
  Payments: { component: PaymentsScreen, title: 'سجل الدفعات', help: help.payments },
  PaymentDetail: { component: PaymentDetailScreen, title: 'تفاصيل الدفعة', help: help.paymentDetail },
  StudentFinance: {
    component: StudentFinanceScreen,
    // An empty name falls back to the general title too, which ?? would not do.
    title: (student) => student?.studentName || 'ماليّة الطالب',
    help: help.studentFinance,
  },
  AssignFeePlan: { component: AssignFeePlanScreen, title: 'إسناد خطة رسوم', help: help.assignFeePlan },
  BulkAssignFeePlan: { component: BulkAssignFeePlanScreen, title: 'إسناد خطة', help: help.bulkAssignFeePlan },
  ...cashScreens,
  TeacherPayroll: { component: TeacherPayrollScreen, title: 'رواتب الأساتذة', help: help.teacherPayroll },
  TeacherPayrollDetail: {
    component: TeacherPayrollDetailScreen,
    // The params are obligatory on this route, so they are read directly, but the name within them
    // is optional: an opener that knows only the teacherId gets the general title.
    title: (teacher) => teacher.fullName || 'راتب الأستاذ',
    help: help.teacherPayrollDetail,
  },
  TeacherRateForm: { component: TeacherRateFormScreen, title: 'سعر الجلسة', help: help.teacherRateForm },
  StudentFees: { component: StudentFeesScreen, title: 'أقساط الطلاب', help: help.studentFees },
  StaffPayroll: { component: StaffPayrollScreen, title: 'رواتب الموظفين', help: help.staffPayroll },
  StaffPayrollDetail: {
    component: StaffPayrollDetailScreen,
    // Works like the teacher's title, though this route identifies its person by userId.
    title: (member) => member.fullName || 'راتب الموظف',
    help: help.staffPayrollDetail,
  },
  ExtraSessionForm: { component: ExtraSessionFormScreen, title: 'جلسة إضافية', help: help.extraSessionForm },
  RecordPayment: { component: RecordPaymentScreen, title: 'تسجيل دفعة', help: help.recordPayment },
});
