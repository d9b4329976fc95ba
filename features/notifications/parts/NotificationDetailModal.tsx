/*
 * Shows a single notification in full in a centred window: category, title, whole text and time.
 * The parent controls it through `item` alone, so there is no separate flag for visibility that
 * could disagree with it. The window itself, the cross and the button at the end all close it
 * through the same `onClose`.
 */
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';

import { formatDateTime } from '../../../core/dates';
import type { NotificationItem } from '../records';
import { Button, centeredColumn, IconButton, KitBadge, radius, spacing, Text, theme } from '../../../ui';
import { Icon } from '../../../ui/icons';
import { OverlayWindow } from '../../../ui/overlays';
import { categoryMeta } from '../categories';
import { CategoryWell } from './CategoryWell';

interface Props {
  /**
   * Null keeps the window closed.
   */
  item: NotificationItem | null;
  onClose: () => void;
}

export function NotificationDetailModal({ item, onClose }: Props) {
  // Must stay above the early return, because React needs the same hooks to run in each render,
  // whether or not there is an item.
  const { height } = useWindowDimensions();
  if (!item) return null;
  const { surface, glassLine, ink, ink2, ink3 } = theme();
  const { label, tone } = categoryMeta(item.category);
  // The sheet takes at most 80% of the window's height, for example 640 of 800, and longer texts
  // scroll inside it.
  return (
    <OverlayWindow visible placement="center" label={item.title} onClose={onClose} testID="notification-detail">
      <ScrollView
        style={[styles.sheet, { maxHeight: 0.8 * height, backgroundColor: surface, borderColor: glassLine }]}
        contentContainerStyle={styles.content}
      >
        <View style={styles.line}>
          <CategoryWell category={item.category} look="strong" />
          <View style={styles.category}>
            <KitBadge label={label} tone={tone} />
          </View>
          <IconButton icon="x" accessibilityLabel="إغلاق" onPress={onClose} />
        </View>
        <Text role="heading" style={[styles.title, { color: ink }]}>
          {item.title}
        </Text>
        <Text style={[styles.text, { color: ink2 }]}>{item.body}</Text>
        <View style={styles.line}>
          <Icon name="clock" size={15} color={ink3} />
          <Text style={[styles.time, { color: ink3 }]}>{formatDateTime(item.createdAt)}</Text>
        </View>
        <Button variant="secondary" label="إغلاق" onPress={onClose} />
      </ScrollView>
    </OverlayWindow>
  );
}

/**
 * `flexGrow: 0` keeps the sheet as short as its content, since a ScrollView otherwise grows to
 * fill its parent. `maxWidth` has to follow the spread to win over a width set there.
 */
const styles = StyleSheet.create({
  sheet: { ...centeredColumn, maxWidth: 420, flexGrow: 0, borderWidth: 1, borderRadius: radius.lg },
  content: { gap: 12, padding: spacing.md },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  category: { flex: 1 },
  title: { fontSize: 18, fontWeight: '700' },
  text: { fontSize: 15, lineHeight: 25 },
  time: { fontSize: 12 },
});
