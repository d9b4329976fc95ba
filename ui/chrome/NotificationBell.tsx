import { openNested, openRoute, useAppNavigation, type AppNavigation } from '../../core/navigation';
import { useUnreadCount } from '../../core/notifications/unreadCount';
import { IconButton } from '../board';

/** The bell among a screen's own actions. */
export function NotificationBellAction() {
  const navigation = useAppNavigation();
  return <Bell onPress={() => openRoute(navigation, 'Notifications')} />;
}

/** The header's bell, hidden where no navigator around the screen has a route to the notifications. */
export function HeaderBell() {
  const open = findNotificationsRoute(useAppNavigation());
  return open && <Bell onPress={open} testID="header-bell" />;
}

/** Searches the navigators from the innermost out; the administrator's notifications are in the tab "Office". */
function findNotificationsRoute(navigation: AppNavigation | undefined): (() => void) | null {
  if (!navigation) return null;
  const { routeNames } = navigation.getState();
  if (routeNames.includes('Notifications')) return () => openRoute(navigation, 'Notifications');
  if (routeNames.includes('Office')) return () => openNested(navigation, ['Office', 'Notifications']);
  return findNotificationsRoute(navigation.getParent());
}

function Bell({ onPress, testID }: { onPress: () => void; testID?: string }) {
  const { data: unread = 0 } = useUnreadCount();
  return (
    <IconButton
      icon="bell"
      badge={unread}
      accessibilityLabel={unread === 0 ? 'الإشعارات' : `الإشعارات، ${unread} غير مقروء`}
      testID={testID}
      onPress={onPress}
    />
  );
}
