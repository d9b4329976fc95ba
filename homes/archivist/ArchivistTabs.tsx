/*
 * Builds the archivist's home: three tabs inside a stack that also holds the notifications, so
 * these open above the tabs. The stack hides its own header for the tabs.
 */
import { RoleAccountScreen } from '../../features/accounts/screens/RoleAccountScreen';
import { usePapersActionableCount } from '../../features/papers/queries';
import { PapersQueueScreen } from '../../features/papers/screens/PapersQueueScreen';
import { stackOf, lazyComponent, withoutHeader } from '../../ui/navigators';
import { Notifications } from '../sharedRoutes';
import { tabsOf } from '../tabsOf';

/**
 * Loaded on first use, unlike the other two tabs' screens.
 */
const Documents = lazyComponent(
  async () => (await import('../../features/papers/screens/DocumentsScreen')).DocumentsScreen,
);

const tabs = {
  ArchivistPapers: { label: 'سلالم التصحيح', icon: 'clipboard', component: PapersQueueScreen },
  ArchivistDocuments: { label: 'الأوراق', icon: 'file', component: Documents },
  ArchivistAccount: { label: 'أنا', icon: 'user', component: RoleAccountScreen },
} as const;

/**
 * The keys match those of `tabs`. A count of 0 becomes undefined, so the tab gets no number. The
 * callback calls a hook, so it has to run during rendering.
 */
const ArchivistTabsRoot = tabsOf(tabs, () => ({ ArchivistPapers: usePapersActionableCount() || undefined }));

export const ArchivistTabs = stackOf({
  ArchivistTabsRoot: { component: ArchivistTabsRoot, options: withoutHeader },
  Notifications,
});
