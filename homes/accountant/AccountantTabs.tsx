import { RoleAccountScreen } from '../../features/accounts/screens/RoleAccountScreen';
import { emptyTab } from '../NothingYet';
import { Notifications } from '../sharedRoutes';
import { stackOf, withoutHeader } from '../../ui/navigators';
import { tabsOf } from '../tabsOf';

const AccountantTabsRoot = tabsOf({
  AccountantJournal: { label: 'الصندوق', icon: 'cash', component: emptyTab('الصندوق') },
  AccountantFinance: { label: 'المالية', icon: 'wallet', component: emptyTab('المالية') },
  AccountantReports: { label: 'التقارير', icon: 'chart', component: emptyTab('التقارير') },
  AccountantAccount: { label: 'أنا', icon: 'user', component: RoleAccountScreen },
});

export const AccountantTabs = stackOf({
  AccountantTabsRoot: { component: AccountantTabsRoot, options: withoutHeader },
  Notifications,
});
