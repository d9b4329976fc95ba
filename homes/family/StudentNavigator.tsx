import { AccountProfile, Notifications } from '../sharedRoutes';
import { stackOf, withoutHeader } from '../../ui/navigators';
import { StudentTabs } from './StudentTabs';

export const StudentNavigator = stackOf({
  StudentTabs: { component: StudentTabs, options: withoutHeader },
  AccountProfile,
  Notifications,
});
