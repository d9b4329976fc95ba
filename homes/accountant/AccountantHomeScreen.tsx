/*
 * Lists the accountant's three links, to the finance report, the profile and the security page,
 * and leaves drawing and navigation to RouteRows.
 */
import { Screen } from '../../ui/student';
import { type RouteRow, RouteRows } from '../RouteRows';

/**
 * The opens values must be routes that the surrounding navigator knows; AccountantNavigator
 * registers these three.
 */
const ROWS: RouteRow[] = [
  {
    opens: 'FinancialReport',
    title: 'التقارير المالية',
    subtitle: 'إيرادات ومصروفات المعهد',
    icon: 'cash-outline',
    testID: 'accountant-home-report',
  },
  {
    opens: 'AccountProfile',
    title: 'حسابي',
    subtitle: 'بياناتك وجلسات الدخول',
    icon: 'person-circle-outline',
    testID: 'accountant-home-profile',
  },
  {
    opens: 'Security',
    title: 'الأمان',
    subtitle: 'الجلسات وتسجيل الخروج',
    icon: 'shield-checkmark-outline',
    testID: 'accountant-home-security',
  },
];

export const AccountantHomeScreen = () => (
  <Screen>
    <RouteRows rows={ROWS} discSize={44} />
  </Screen>
);
