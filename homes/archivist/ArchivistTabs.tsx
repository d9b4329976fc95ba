import { RoleAccountScreen } from '../../features/accounts/screens/RoleAccountScreen';
import { emptyTab } from '../NothingYet';
import { Notifications } from '../sharedRoutes';
import { stackOf, whenNeeded, withoutHeader } from '../../ui/navigators';
import { tabsOf } from '../tabsOf';

const Documents = whenNeeded(
  async () => (await import('../../features/papers/screens/DocumentsScreen')).DocumentsScreen,
);

const ArchivistTabsRoot = tabsOf({
  ArchivistPapers: { label: 'سلالم التصحيح', icon: 'clipboard', component: emptyTab('أوراق التقييمات') },
  ArchivistDocuments: { label: 'الأوراق', icon: 'file', component: Documents },
  ArchivistAccount: { label: 'أنا', icon: 'user', component: RoleAccountScreen },
});

export const ArchivistTabs = stackOf({
  ArchivistTabsRoot: { component: ArchivistTabsRoot, options: withoutHeader },
  Notifications,
});
