/*
 * Defines the stack of a guardian's home, from the list of children to one child's tabs and the
 * screens opened above them. Routes shared with other homes are reused, with help texts or header
 * actions added for guardians.
 */
import { openRoute, useAppNavigation } from '../../core/navigation';
import { IconButton } from '../../ui';
import { helpOf } from '../../ui/chrome';
import { AccountProfile, GateScanHistory, Notifications } from '../sharedRoutes';
import { stackOf, lazyComponent, withoutHeader } from '../../ui/navigators';
import { ChildrenListScreen } from './ChildrenListScreen';
import { StudentTabs } from './StudentTabs';
import { TimetableScreen } from './TimetableScreen';

/**
 * Names both the header button and the screen it opens, so the two stay the same.
 */
const preferences = 'تفضيلات الإشعارات';

/**
 * A component of its own because it needs the navigation hook, which can't be called in the route
 * table below.
 */
function PreferencesAction() {
  const navigation = useAppNavigation();
  return (
    <IconButton
      icon="sliders"
      accessibilityLabel={preferences}
      testID="notification-preferences"
      onPress={() => openRoute(navigation, 'NotificationPreferences')}
    />
  );
}

/**
 * Where a shared route is spread, the guardian's own entries come after it, since the later key
 * wins.
 */
export const GuardianNavigator = stackOf({
  Children: { component: ChildrenListScreen, options: withoutHeader },
  StudentTabs: { component: StudentTabs, options: withoutHeader },
  Timetable: {
    component: TimetableScreen,
    title: 'الجدول الدراسي',
    help: helpOf('جدول ابنك الأسبوعي: كل يوم بحصصه وموادّه.'),
  },
  GateScanHistory: {
    ...GateScanHistory,
    help: helpOf('بصمات دخول ابنك وخروجه التي سجّلها جهاز البوابة. «السابق» و«التالي» ينقلان بين الصفحات.'),
  },
  AccountProfile,
  Notifications: { ...Notifications, options: { headerRight: PreferencesAction } },
  NotificationPreferences: {
    component: lazyComponent(
      async () =>
        (await import('../../features/notifications/screens/NotificationPreferencesScreen'))
          .NotificationPreferencesScreen,
    ),
    title: preferences,
    help: helpOf('شغّل أي فئة من الإشعارات أو أوقفها (الحضور، المالية، السلوك…) لكل ابن على حدة.'),
  },
});
