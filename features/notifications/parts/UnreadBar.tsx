/*
 * Tells how many notifications are unread and offers to mark them all as read. The count and the
 * mutation come from shared hooks, so the bar needs no props.
 */
import { StyleSheet, View } from 'react-native';

import { useUnreadCount } from '../../../core/notifications/unreadCount';
import { useMarkAllNotificationsRead } from '../queries';
import { DButton, Text, theme } from '../../../ui';

/** Shows the server's count of unread notifications, which can be higher than the number in the list. */
export function UnreadBar() {
  // Counts as 0 until an answer arrives, so the bar stays hidden while loading instead of showing
  // a wrong number.
  const { data: unread = 0 } = useUnreadCount();
  const { mutate: markAllRead, isPending } = useMarkAllNotificationsRead();
  if (unread === 0) return null;
  return (
    <View style={styles.bar}>
      <Text style={[styles.count, { color: theme().ink2 }]}>{unread} إشعار غير مقروء</Text>
      <DButton
        small
        variant="ghost"
        label="تحديد الكل كمقروء"
        loading={isPending}
        onPress={() => markAllRead()}
        testID="notifications-read-all"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  count: { fontSize: 13, fontWeight: '600' },
});
