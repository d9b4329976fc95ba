import type { InfiniteData, UseInfiniteQueryResult } from '@tanstack/react-query';
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { getAuthErrorMessage } from '../../core/http/errors';
import { recordsOf } from '../../core/http/endlessPages';
import type { PagedList } from '../../core/http/records';
import { strings } from '../../core/text/strings';
import { useOneAtATime } from '../../core/useOneAtATime';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { centeredColumn, spacing } from '../../core/theme/tokens';
import { ErrorView, LoadingView, Screen } from '../compat';
import { LongList } from './LongList';

interface Props<Row> {
  query: UseInfiniteQueryResult<InfiniteData<PagedList<Row>>>;
  /** Stays, with what is being typed into it, whatever becomes of the query. */
  header: ReactElement;
  /** Stands where the server found nothing. */
  empty: ReactElement;
  renderRow: (row: Row) => ReactElement;
}

/** A page with a list that brings more of itself as its end comes near. */
export function EndlessList<Row extends { id: string }>({ query, header, empty, renderRow }: Props<Row>) {
  const [refresh, refreshing] = useOneAtATime(query.refetch);
  const { isPending, isError, isSuccess, isFetching, hasNextPage, fetchNextPage } = query;

  const inPlaceOfRows = () => {
    if (isPending) return <LoadingView />;
    return isError ? <ErrorView message={getAuthErrorMessage(query.error)} onRetry={refresh} /> : empty;
  };

  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        data={isError ? [] : recordsOf(query.data)}
        keyOf={({ id }) => id}
        renderItem={(item) => <View style={styles.row}>{renderRow(item)}</View>}
        header={<View style={styles.header}>{header}</View>}
        empty={inPlaceOfRows()}
        footer={query.isFetchingNextPage ? <MoreToCome /> : null}
        onEndReached={isSuccess && hasNextPage && !isFetching ? () => void fetchNextPage() : undefined}
        onRefresh={refresh}
        refreshing={refreshing}
        contentStyle={styles.content}
      />
    </Screen>
  );
}

const MoreToCome = () => <Text style={[styles.more, { color: theme().ink2 }]}>{strings.common.loadMore}…</Text>;

const styles = StyleSheet.create({
  content: { ...centeredColumn, flexGrow: 1, paddingHorizontal: spacing.md, paddingBottom: spacing.lg },
  header: { gap: 10, paddingTop: spacing.xs, paddingBottom: 14 },
  row: { paddingBottom: 10 },
  more: { fontSize: 13, textAlign: 'center' },
});
