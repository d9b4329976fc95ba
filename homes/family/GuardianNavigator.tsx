import { AccountProfile } from '../sharedRoutes';
import { stackOf, withoutHeader } from '../stackOf';
import { ChildrenListScreen } from './ChildrenListScreen';
import { StudentTabs } from './StudentTabs';

export const GuardianNavigator = stackOf({
  Children: { component: ChildrenListScreen, options: withoutHeader },
  StudentTabs: { component: StudentTabs, options: withoutHeader },
  AccountProfile,
});
