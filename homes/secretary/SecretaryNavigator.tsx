import { SecretaryActingScreen } from '../../features/accounts/screens/SecretaryActingScreen';
import { emptyTab } from '../NothingYet';
import { AccountProfile, Notifications, Security } from '../sharedRoutes';
import { stackOf, withoutHeader } from '../stackOf';
import { tabsOf } from '../tabsOf';
import { SecretaryActingAdminScreen } from './SecretaryActingAdminScreen';

const SecretaryTabs = tabsOf({
  SecretaryDashboard: { label: 'المكتب', icon: 'building', component: emptyTab('المكتب') },
  SecretaryPeople: { label: 'المستخدمون', icon: 'users', component: emptyTab('المستخدمون') },
  SecretaryActing: { label: 'نيابة', icon: 'swap', component: SecretaryActingScreen },
});

export const SecretaryNavigator = stackOf({
  SecretaryTabs: { component: SecretaryTabs, options: withoutHeader },
  SecretaryActingAdmin: { component: SecretaryActingAdminScreen, options: withoutHeader },
  AccountProfile,
  Security,
  Notifications,
});
