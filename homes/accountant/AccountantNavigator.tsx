/*
 * Builds the accountant's stack, from the home list to the report and the account pages. The
 * shared routes are spread in by name, so those names are what the home rows open. MyStaffPayroll
 * is registered too, though no home row links to it.
 */
import { withFinanceGate } from '../../features/cashBox/roleRule';
import { FinancialReportScreen } from '../../features/reports/screens/FinancialReportScreen';
import { LogoutAction } from '../../ui';
import { helpOf } from '../../ui/chrome';
import { stackOf } from '../../ui/navigators';
import { AccountProfile, MyStaffPayroll, Security } from '../sharedRoutes';
import { AccountantHomeScreen } from './AccountantHomeScreen';

/**
 * Wrapped once at module level, so the gated screen remains the same component across renders.
 */
const FinancialReport = withFinanceGate(FinancialReportScreen);

/** The finance report and the account screens without tabs. */
export const AccountantNavigator = stackOf({
  AccountantHome: {
    component: AccountantHomeScreen,
    title: 'التقارير',
    help: helpOf('نقطة انطلاقك — من هنا تفتح التقرير المالي، وحسابك الشخصي وإعدادات الأمان.'),
    options: { headerRight: () => <LogoutAction /> },
  },
  FinancialReport: {
    component: FinancialReport,
    title: 'التقارير المالية',
    help: helpOf('إيرادات المعهد ومصروفاته للفترة التي تختارها.'),
  },
  AccountProfile,
  MyStaffPayroll,
  Security,
});
