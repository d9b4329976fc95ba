import { StyleSheet, View } from 'react-native';

import { formatDateTime } from '../../../core/dates';
import type { NotificationItem } from '../../../core/notifications/records';
import { alignEnd } from '../../../core/platform/direction';
import { colors, KitBadge, Row, SelectionCheckbox, Text, theme } from '../../../ui';
import { Press } from '../../../ui/board';
import { Icon } from '../../../ui/icons';
import { categoryMeta } from '../categories';
import { CategoryWell } from './CategoryWell';

interface Props {
  notification: NotificationItem;
  /** Only while notifications are being selected. */
  selected?: boolean;
  onPress: () => void;
  onLongPress?: () => void;
  onDelete?: () => void;
}

export function NotificationRow({ notification, selected, onPress, onLongPress, onDelete }: Props) {
  const { id, title, category, createdAt } = notification;
  const { label, tone } = categoryMeta(category);
  const isSelecting = selected !== undefined;
  return (
    <Row
      title={title}
      leading={isSelecting ? <SelectionCheckbox checked={selected} /> : <ReadState {...notification} />}
      trailing={
        <View style={styles.end}>
          <View style={styles.actions}>
            <KitBadge label={label} tone={tone} />
            {onDelete && (
              <Press onPress={onDelete} hitSlop={8} aria-label="حذف الإشعار" testID={`notification-delete-${id}`}>
                <Icon name="trash" size={18} color={theme().danger} />
              </Press>
            )}
          </View>
          <Text style={[styles.time, { color: theme().ink3 }]} numberOfLines={2}>
            {formatDateTime(createdAt)}
          </Text>
        </View>
      }
      chevron={false}
      checked={selected}
      onPress={onPress}
      onLongPress={onLongPress}
      testID={`notification-${id}`}
    />
  );
}

function ReadState({ category, readAt }: NotificationItem) {
  if (readAt) return <CategoryWell category={category} look="soft" />;
  return (
    <View accessible role="img" aria-label="غير مقروء">
      <CategoryWell category={category} look="strong" />
      <View style={[styles.dot, { backgroundColor: categoryMeta(category).fg, borderColor: colors.white }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  end: { alignItems: 'flex-end', gap: 4, maxWidth: 116 },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  time: { fontSize: 11, textAlign: alignEnd },
  dot: { position: 'absolute', top: -1, end: -1, width: 12, height: 12, borderWidth: 2, borderRadius: 6 },
});
