/*
 * Offers two independent filters for the list: all or only unread notifications, and all
 * categories or a single one. The parent owns the filter; a press reports a complete new one
 * through `onChange`, and the chips change once it comes back as a prop.
 */
import { StyleSheet, View } from 'react-native';

import { NOTIFICATION_CATEGORIES, type NotificationCategory } from '../records';
import { Chip } from '../../../ui';
import { CategoryChip } from './CategoryChip';

/**
 * Both conditions apply together. A `category` of null stands for all categories.
 */
export type NotificationFilter = { unreadOnly: boolean; category: NotificationCategory | null };

interface Props {
  filter: NotificationFilter;
  onChange: (filter: NotificationFilter) => void;
}

export function NotificationFilters({ filter, onChange }: Props) {
  // Keeps the part that wasn't touched: choosing finance while only unread ones are shown gives `{
  // unreadOnly: true, category: 'finance' }`.
  const choose = (changes: Partial<NotificationFilter>) => onChange({ ...filter, ...changes });
  // Pressing the chosen category again sets it back to null, the same as pressing "كل الفئات".
  return (
    <>
      <View style={styles.chips}>
        <Chip
          label="الكل"
          active={!filter.unreadOnly}
          onPress={() => choose({ unreadOnly: false })}
          style={styles.half}
          testID="notifications-filter-all"
        />
        <Chip
          label="غير المقروء"
          active={filter.unreadOnly}
          onPress={() => choose({ unreadOnly: true })}
          style={styles.half}
          testID="notifications-filter-unread"
        />
      </View>
      <View style={styles.chips}>
        <Chip
          label="كل الفئات"
          active={!filter.category}
          onPress={() => choose({ category: null })}
          testID="notifications-cat-all"
        />
        {NOTIFICATION_CATEGORIES.map((category) => (
          <CategoryChip
            key={category}
            category={category}
            chosen={category === filter.category}
            look="own"
            onPress={() => choose({ category: category === filter.category ? null : category })}
            testID={`notifications-cat-${category}`}
          />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  half: { flex: 1, justifyContent: 'center' },
});
