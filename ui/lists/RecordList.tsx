/*
 * Shows a query's records as rows that can be searched and pressed, with an optional button below
 * them for adding one. The search text is kept here and narrows the records at each render.
 * `LongList` gets both the narrowed rows and the query itself, from which it shows the loading and
 * error states.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { createSearchMatcher } from '../../core/text/search';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { centeredColumn, spacing } from '../../core/theme/tokens';
import { useAnnouncement } from '../../core/useAnnouncement';
import { usePlace } from '../../core/usePlace';
import { Button, EmptyState, ListRow, Screen } from '../kit';
import { FilterTray } from '../pickers';
import { LongList } from './LongList';
import type { Reading } from './reading';
import { hasActions, offerActions, type RowActions } from './rowActions';

interface Props<Item> extends RowActions<Item> {
  query: Reading<Item[]>;
  renderTitle: (item: Item) => string;
  renderSubtitle?: (item: Item) => string;
  emptyText: string;
  /**
   * The button needs both this and `onCreate`, and waits until the query has data, though an empty
   * list is enough.
   */
  createLabel?: string;
  onCreate?: () => void;
  /** Called on a press, instead of showing the menu of actions. */
  onRowPress?: (item: Item) => void;
  /** Stays above the list in all its states. */
  header?: ReactNode;
  /** What a record is found by; without it there is no search. */
  searchText?: (item: Item) => string;
  searchPlaceholder?: string;
}

/** A list where records are added, changed and deleted. */
export function RecordList<Item extends { id: string }>(props: Props<Item>) {
  const { query, renderTitle, renderSubtitle, searchText, searchPlaceholder = 'بحث…' } = props;
  const { data: items = [] } = query;
  const [search, setSearch] = useState('');
  const isFound = createSearchMatcher(search);
  // `items` stays whole beside `found`, because its length decides what an empty list means: 3
  // items with 0 found shows `NothingFound`, while 0 items shows `EmptyState`. It also keeps the
  // search field on show when nothing matches, so the text can still be changed.
  const found = searchText ? items.filter((item) => isFound(searchText(item))) : items;

  const rememberPlace = usePlace();
  const offer = (item: Item) => offerActions(item, renderTitle(item), renderSubtitle?.(item), props, rememberPlace);
  // Stays undefined when there is neither a handler nor an action to offer, and the rows then get
  // no `onPress`.
  const press = props.onRowPress ?? (hasActions(props) ? offer : undefined);

  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      {props.header}
      {searchText && items.length > 0 && (
        <View style={styles.bar}>
          <FilterTray search={{ value: search, onChange: setSearch, placeholder: searchPlaceholder }} />
        </View>
      )}
      <LongList
        query={query}
        data={found}
        keyOf={({ id }) => id}
        renderItem={(item) => (
          <ListRow title={renderTitle(item)} subtitle={renderSubtitle?.(item)} onPress={press && (() => press(item))} />
        )}
        empty={
          items.length > 0 ? <NothingFound /> : <EmptyState title="لا توجد بيانات" description={props.emptyText} />
        }
        gap={10}
      />
      {query.data && props.createLabel && props.onCreate && (
        <View style={styles.bar}>
          <Button label={props.createLabel} onPress={props.onCreate} />
        </View>
      )}
    </Screen>
  );
}

/**
 * A component of its own, so that the announcement hook runs only while this text is mounted, not
 * whenever the list renders.
 */
function NothingFound() {
  const text = 'لا نتائج مطابقة للبحث';
  useAnnouncement(text);
  return <Text style={[styles.nothing, { color: theme().ink3 }]}>{text}</Text>;
}

const styles = StyleSheet.create({
  bar: { ...centeredColumn, paddingHorizontal: spacing.md, paddingVertical: spacing.sm },
  nothing: { fontSize: 14, textAlign: 'center' },
});
