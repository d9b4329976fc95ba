/*
 * Filters records by a search text and draws them as a scrolling list of rows with pull to
 * refresh. Callers supply functions that turn a record into its title, subtitle and searchable
 * text, so the list knows nothing of a record but its id. An empty source and a search without
 * matches end in different messages.
 */
import { FlatList, StyleSheet } from 'react-native';

import {
  centeredColumn,
  EmptyState,
  ListRow,
  PullRefresh,
  spacing,
  Text,
  theme,
  useKeyboardFocusScroll,
} from '../../../../ui';

interface Props<Item> {
  items: Item[];
  search: string;
  /**
   * Without this function the search text is ignored and every item is shown.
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
  const focusScroll = useKeyboardFocusScroll();
  // Both sides are lowercased, so " Ali " finds "ALI HASAN". A blank search becomes an empty
  // string, which every text includes, so nothing is filtered out.
  const wanted = search.trim().toLowerCase();
  const found = searchText ? items.filter((item) => searchText(item).toLowerCase().includes(wanted)) : items;

  // Only a search that hides existing items ends here. When there were no items to begin with, the
  // list below is drawn and shows `emptyText`, still with its pull to refresh.
  if (items.length > 0 && found.length === 0) {
    return <Text style={[styles.nothingFound, { color: theme().ink3 }]}>لا نتائج مطابقة للبحث</Text>;
  }
  // Made here and not by the list, which would draw all of them again whenever more come into view.
  const rows = found.map((item) => (
    <ListRow
      key={item.id}
      title={renderTitle(item)}
      subtitle={renderSubtitle?.(item)}
      onPress={onRowPress && (() => onRowPress(item))}
    />
  ));
  // The data are finished elements, so drawing an item just returns it. Each one was given its
  // record's id as key, which is why the key can't be null here.
  return (
    <FlatList
      {...focusScroll}
      data={rows}
      keyExtractor={({ key }) => key!}
      renderItem={({ item: row }) => row}
      ListEmptyComponent={<EmptyState title="لا توجد بيانات" description={emptyText} />}
      refreshControl={<PullRefresh onRefresh={props.onRefresh} refreshing={props.refreshing} />}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={styles.rows}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  rows: { ...centeredColumn, flexGrow: 1, gap: 10, paddingHorizontal: spacing.md, paddingVertical: spacing.sm },
  nothingFound: { flex: 1, fontSize: 14, textAlign: 'center', padding: spacing.lg },
});
