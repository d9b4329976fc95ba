/*
 * Lays out one notification in a list: its read state or a checkbox at the start, then the title,
 * and the category above the time at the end. It keeps no state, and the parent decides what a
 * press does. The delete button appears only if the parent passes `onDelete`.
 */
import { StyleSheet, View } from 'react-native';

import { formatDateTime } from '../../../core/dates';
import { alignEnd } from '../../../core/platform/direction';
import { useFontScale } from '../../../core/text/useFontScale';
import type { NotificationItem } from '../records';
import { colors, KitBadge, Row, SelectionCheckbox, Text, theme } from '../../../ui';
import { Press } from '../../../ui/board';
import { Icon } from '../../../ui/icons';
import { categoryMeta } from '../categories';
import { CategoryWell } from './CategoryWell';

/**
 * Sets both the size of the icon and the room kept free for it, so the two can't drift apart.
 */
const DELETE_SIZE = 18;
/** Room for "2026 في 10:00 ص", the longest half of a time. Two short lines leave the title more room than one. */
const TIME_WIDTH = 98;

interface Props {
  notification: NotificationItem;
  /** Undefined unless notifications are being selected. */
  selected?: boolean;
  onPress: () => void;
  onLongPress?: () => void;
  onDelete?: () => void;
}

export function NotificationRow({ notification, selected, onPress, onLongPress, onDelete }: Props) {
  const { id, title, category, createdAt } = notification;
  const { label, tone } = categoryMeta(category);
  // False also means that notifications are being selected, just not this one. A plain truth test
  // would hide the checkbox of each unselected row.
  const isSelecting = selected !== undefined;
  // The width for the time grows with the user's font size, or larger text would no longer fit in
  // two lines. At a scale of 1.5 it is 147 instead of 98.
  const fontScale = useFontScale();
  return (
    <View>
      <Row
        title={title}
        leading={isSelecting ? <SelectionCheckbox checked={selected} /> : <ReadState {...notification} />}
        trailing={
          <View style={[styles.end, { maxWidth: TIME_WIDTH * fontScale }]}>
            <View style={onDelete && styles.besideDelete}>
              <KitBadge label={label} tone={tone} />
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
      {/* Placed over the row, not inside it, because screen readers can't reach a button inside another button. */}
      {onDelete && (
        <Press
          onPress={onDelete}
          hitSlop={8}
          aria-label="حذف الإشعار"
          testID={`notification-delete-${id}`}
          style={styles.delete}
        >
          <Icon name="trash" size={DELETE_SIZE} color={theme().danger} />
        </Press>
      )}
    </View>
  );
}

/**
 * An unread notification has a strongly coloured icon and a dot. The wrapper makes the two a
 * single image labelled as unread, because colour alone tells a screen reader nothing.
 */
function ReadState({ category, readAt }: NotificationItem) {
  if (readAt) return <CategoryWell category={category} look="soft" />;
  return (
    <View accessible role="img" aria-label="غير مقروء">
      <CategoryWell category={category} look="strong" />
      <View style={[styles.dot, { backgroundColor: categoryMeta(category).fg, borderColor: colors.white }]} />
    </View>
  );
}

/**
 * `besideDelete` moves the badge 26 points (18 for the icon and 8 for the gap) away from the
 * button that lies over the row. The dot's white border separates it from the icon's circle.
 */
const styles = StyleSheet.create({
  end: { alignItems: 'flex-end', gap: 4 },
  besideDelete: { marginEnd: DELETE_SIZE + 8 },
  delete: { position: 'absolute', top: 13, end: 14 },
  time: { fontSize: 11, textAlign: alignEnd },
  dot: { position: 'absolute', top: -1, end: -1, width: 12, height: 12, borderWidth: 2, borderRadius: 6 },
});
