import type { UseQueryResult } from '@tanstack/react-query';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getErrorMessage } from '../../core/http/errors';
import { centeredColumn, spacing } from '../../core/theme/tokens';
import { Button, ErrorView, LoadingView, Screen } from '../compat';
import { FilterTray } from '../pickers';
import { FilteredList } from './FilteredList';
import { hasActions, offerActions, type RowActions } from './rowActions';

type Query<Item> = Pick<
  UseQueryResult<Item[]>,
  'data' | 'isLoading' | 'isError' | 'error' | 'isRefetching' | 'refetch'
>;

interface Props<Item> extends RowActions<Item> {
  query: Query<Item>;
  renderTitle: (item: Item) => string;
  renderSubtitle?: (item: Item) => string;
  emptyText: string;
  createLabel?: string;
  onCreate?: () => void;
  /** Instead of offering the actions. */
  onRowPress?: (item: Item) => void;
  /** Stays above the list, whatever becomes of it. */
  header?: ReactNode;
  /** What a record is found by; without it there is no search. */
  searchText?: (item: Item) => string;
  searchPlaceholder?: string;
}

/** A list where records are added, changed and deleted. */
export function RecordList<Item extends { id: string }>(props: Props<Item>) {
  const { query, renderTitle, renderSubtitle, onRowPress, searchText, searchPlaceholder = 'بحث…' } = props;
  const { data: items = [], isLoading, isError, error } = query;
  const [search, setSearch] = useState('');
  const refetch = () => void query.refetch();

  const inPlaceOfList = isLoading ? (
    <LoadingView />
  ) : (
    isError && <ErrorView message={getErrorMessage(error)} onRetry={refetch} />
  );
  const offer = (item: Item) => offerActions(item, renderTitle(item), renderSubtitle?.(item), props);

  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      {props.header}
      {inPlaceOfList || (
        <>
          {searchText && items.length > 0 && (
            <View style={styles.bar}>
              <FilterTray search={{ value: search, onChange: setSearch, placeholder: searchPlaceholder }} />
            </View>
          )}
          <FilteredList
            items={items}
            search={search}
            searchText={searchText}
            renderTitle={renderTitle}
            renderSubtitle={renderSubtitle}
            emptyText={props.emptyText}
            onRowPress={onRowPress ?? (hasActions(props) ? offer : undefined)}
            onRefresh={refetch}
            refreshing={query.isRefetching}
          />
          {props.createLabel && props.onCreate && (
            <View style={styles.bar}>
              <Button label={props.createLabel} onPress={props.onCreate} />
            </View>
          )}
        </>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  bar: { ...centeredColumn, paddingHorizontal: spacing.md, paddingVertical: spacing.sm },
});
