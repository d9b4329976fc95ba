/*
 * Builds the accountant's four tabs and places them in an outer stack. Notifications and the
 * payroll page belong to that stack, so they open over the tabs.
 */
import { RoleAccountScreen } from '../../features/accounts/screens/RoleAccountScreen';
import { stackOf, lazyComponent, withoutHeader } from '../../ui/navigators';
import { CashJournalNavigator } from '../finance/cashNavigator';
import { MyStaffPayroll, Notifications } from '../sharedRoutes';
import { tabsOf } from '../tabsOf';
import { AccountantReportsScreen } from './AccountantReportsScreen';

/**
 * The import sits inside the function, so loading this module does not load the finance screens.
 */
const Finance = lazyComponent(async () => (await import('../finance/navigator')).FinanceNavigator);

/**
 * holdsStack marks the two tabs whose component is itself a navigator.
 */
const AccountantTabsRoot = tabsOf({
  AccountantJournal: { label: 'الصندوق', icon: 'cash', component: CashJournalNavigator, holdsStack: true },
  AccountantFinance: { label: 'المالية', icon: 'wallet', component: Finance, holdsStack: true },
  AccountantReports: { label: 'التقارير', icon: 'chart', component: AccountantReportsScreen },
  AccountantAccount: { label: 'أنا', icon: 'user', component: RoleAccountScreen },
});

export const AccountantTabs = stackOf({
  AccountantTabsRoot: { component: AccountantTabsRoot, options: withoutHeader },
  Notifications,
  MyStaffPayroll,
});
