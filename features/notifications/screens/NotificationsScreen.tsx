/*
 * Shows the user's notifications grouped by day, with filters, a detail modal and, for two office
 * roles, composing, selecting and deleting. The unread filter is part of the request, whereas the
 * category filter is applied here to the rows that arrived. The filtered rows feed the selection,
 * the selection controls and the day groups alike, so all of them work on the same set. Opening an
 * unread row also marks it as read.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useMarkNotificationRead, useMyNotifications } from '../queries';
import type { NotificationItem } from '../records';
import { dateOf } from '../../../core/dates';
import { useAuth } from '../../../core/session/operations';
import { useLasting } from '../../../core/useLasting';
import { useToday } from '../../../core/useToday';
import { DButton, EmptyState, GroupCard, Screen, SectionLabel, useSelection } from '../../../ui';
import { Loaded } from '../../../ui/lists';
import { CATEGORY_META } from '../categories';
import { NotificationDetailModal } from '../parts/NotificationDetailModal';
import { type NotificationFilter, NotificationFilters } from '../parts/NotificationFilters';
import { NotificationRow } from '../parts/NotificationRow';
import { SelectionControls } from '../parts/SelectionControls';
import { SendAnnouncementModal } from '../parts/SendAnnouncementModal';
import { UnreadBar } from '../parts/UnreadBar';
import { useConfirmedDeletion } from '../parts/useConfirmedDeletion';
import { groupByDay } from '../rules';

export function NotificationsScreen() {
  const role = useAuth().user?.role;
  // Without a signed-in user the role is undefined, so this is false and the office controls stay
  // hidden.
  const isStaffOffice = role === 'ADMIN' || role === 'SECRETARY';
  const [filter, setFilter] = useState<NotificationFilter>({ unreadOnly: false, category: null });
  // Holds the notification itself rather than its id, so the modal keeps its content even if a
  // refetch drops the row, as can happen to a row just marked as read under the unread filter.
  const [opened, setOpened] = useState<NotificationItem | null>(null);
  const [isComposing, setComposing] = useState(false);

  const today = dateOf(useToday());
  // Each value of unreadOnly has its own cache entry. Until a new one has loaded, placeholder rows
  // can stand in, which the next line turns into the refresh indicator.
  const list = useMyNotifications(filter.unreadOnly);
  const isOld = useLasting(list.isPlaceholderData);
  const { mutate: markRead } = useMarkNotificationRead();
  const { askToDelete } = useConfirmedDeletion();

  // The request is limited to 30 rows before this filter runs. If 4 of those 30 belong to the
  // chosen category, 4 are shown, even if older ones exist on the server. Before the first answer
  // the list is empty.
  const inView = (list.data?.data ?? []).filter(({ category }) => !filter.category || category === filter.category);
  // The filter is passed as a string because its text is the same for equal filters, whereas the
  // object's identity changes with each new filter object.
  const selection = useSelection(
    JSON.stringify(filter),
    inView.map(({ id }) => id),
    list,
  );

  const open = (notification: NotificationItem) => {
    setOpened(notification);
    // Rows that already have a read time are skipped, so reopening one sends no request.
    if (!notification.readAt) markRead(notification.id);
  };

  // While a selection is in progress, a press toggles the row instead of opening it, and the
  // delete action is withdrawn. A long press toggles a row too, but only for the office roles.
  const dayGroup = ({ key, title, items }: ReturnType<typeof groupByDay>[number]) => (
    <View key={key} style={styles.group} testID={`notifications-group-${key}`}>
      <SectionLabel>{title}</SectionLabel>
      <GroupCard>
        {items.map((notification) => (
          <NotificationRow
            key={notification.id}
            notification={notification}
            selected={selection.isSelected(notification.id)}
            onPress={() => (selection.isSelecting ? selection.toggle(notification.id) : open(notification))}
            onLongPress={isStaffOffice ? () => selection.toggle(notification.id) : undefined}
            onDelete={
              isStaffOffice && !selection.isSelecting
                ? () => askToDelete({ subject: `«${notification.title}»`, ids: [notification.id] })
                : undefined
            }
          />
        ))}
      </GroupCard>
    </View>
  );

  return (
    <Screen scroll edges={['left', 'right', 'bottom']} onRefresh={list.refetch} refreshing={isOld}>
      {isStaffOffice && (
        <DButton
          block
          icon="send"
          label="إرسال إعلان"
          onPress={() => setComposing(true)}
          testID="notifications-compose"
        />
      )}
      <NotificationFilters filter={filter} onChange={setFilter} />
      <UnreadBar />
      {isStaffOffice && <SelectionControls inView={inView} selection={selection} />}
      <Loaded query={list}>
        {() => (inView.length === 0 ? <NothingInView {...filter} /> : groupByDay(inView, today).map(dayGroup))}
      </Loaded>
      <NotificationDetailModal item={opened} onClose={() => setOpened(null)} />
      {isStaffOffice && <SendAnnouncementModal visible={isComposing} onClose={() => setComposing(false)} />}
    </Screen>
  );
}

function NothingInView({ category, unreadOnly }: NotificationFilter) {
  // The category is tested first, so with both filters set the message names the category. It also
  // mentions the 30 newest notifications, since an empty category here doesn't mean that there are
  // no older ones.
  if (category) {
    return (
      <EmptyState
        icon="bell"
        title={`لا إشعارات في «${CATEGORY_META[category].label}»`}
        description="ضمن أحدث 30 إشعاراً. جرّب فئة أخرى أو «كل الفئات»."
      />
    );
  }
  return unreadOnly ? (
    <EmptyState icon="bell" title="لا إشعارات غير مقروءة" description="قرأتَ كل ما وصلك." />
  ) : (
    <EmptyState icon="bell" title="لا إشعارات" description="ستظهر هنا الإشعارات المرسَلة لك." />
  );
}

const styles = StyleSheet.create({ group: { gap: 10 } });
