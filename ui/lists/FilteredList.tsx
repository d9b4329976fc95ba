/*
 * Narrows the items by a search text that the parent holds, and shows the matches as rows of a
 * `LongList`. Nothing is stored here: the matches are worked out again at each render.
 */
import { StyleSheet } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { centeredColumn, spacing } from '../../core/theme/tokens';
import { EmptyState, ListRow } from '../compat';
import { LongList } from './LongList';

interface Props<Item> {
  items: Item[];
  search: string;
  /**
   * Without it, `search` has no effect and all items are shown.
   */
  searchText?: (item: Item) => string;
  renderTitle: (item: Item) => string;
  renderSubtitle?: (item: Item) => string;
  emptyText: string;
  onRowPress?: (item: Item) => void;
  onRefresh: () => void;
  refreshing: boolean;
}

export function FilteredList<Item extends { id: string }>(props: Props<Item>) {
  const { items, search, searchText, renderTitle, renderSubtitle, emptyText, onRowPress } = props;
  // A blank search becomes an empty string, which every text includes, so no item is dropped.
  const wanted = search.trim().toLowerCase();
  const found = searchText ? items.filter((item) => searchText(item).toLowerCase().includes(wanted)) : items;

  // Tells a search without matches from a list without items. With no items at all, the code goes
  // on to `LongList`, which is given `EmptyState` for that case.
  if (items.length > 0 && found.length === 0) {
    return <Text style={[styles.nothingFound, { color: theme().ink3 }]}>لا نتائج مطابقة للبحث</Text>;
  }
  return (
    <LongList
      data={found}
      keyOf={({ id }) => id}
      renderItem={(item) => (
        <ListRow
          title={renderTitle(item)}
          subtitle={renderSubtitle?.(item)}
          onPress={onRowPress && (() => onRowPress(item))}
        />
      )}
      empty={<EmptyState title="لا توجد بيانات" description={emptyText} />}
      onRefresh={props.onRefresh}
      refreshing={props.refreshing}
      style={styles.list}
      contentStyle={styles.rows}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  rows: { ...centeredColumn, flexGrow: 1, gap: 10, paddingHorizontal: spacing.md, paddingVertical: spacing.sm },
  nothingFound: { flex: 1, fontSize: 14, textAlign: 'center', padding: spacing.lg },
});
