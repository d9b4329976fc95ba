import { useUnreadCount } from '../core/notifications/unreadCount';
import type { RouteEntry } from '../ui/navigators';

/** The link to the notifications in a menu, with the number of unread ones. */
export function useNotificationsEntry(testID: string): RouteEntry {
  const { data: unread = 0 } = useUnreadCount();
  return {
    opens: 'Notifications',
    label: 'الإشعارات',
    hint: unread > 0 ? `${unread} غير مقروء` : 'كل ما أُرسل إليك',
    icon: 'bell',
    tone: 'sec',
    badge: unread || undefined,
    testID,
  };
}
