import { RoleAccountScreen } from '../../features/accounts/screens/RoleAccountScreen';
import { emptyTab } from '../NothingYet';
import { Notifications } from '../sharedRoutes';
import { stackOf, withoutHeader } from '../../ui/navigators';
import { tabsOf } from '../tabsOf';

const ArchivistTabsRoot = tabsOf({
  ArchivistPapers: { label: 'سلالم التصحيح', icon: 'clipboard', component: emptyTab('أوراق التقييمات') },
  ArchivistDocuments: { label: 'الأوراق', icon: 'file', component: emptyTab('الأوراق') },
  ArchivistAccount: { label: 'أنا', icon: 'user', component: RoleAccountScreen },
});

export const ArchivistTabs = stackOf({
  ArchivistTabsRoot: { component: ArchivistTabsRoot, options: withoutHeader },
  Notifications,
});
