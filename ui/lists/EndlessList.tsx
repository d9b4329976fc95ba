import type { InfiniteData, UseInfiniteQueryResult } from '@tanstack/react-query';
import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';

import { recordsOf } from '../../core/http/endlessPages';
import type { PagedList } from '../../core/http/records';
import { Text } from '../../core/text/Text';
import { strings } from '../../core/text/strings';
import { theme } from '../../core/theme/engine';
import { Screen } from '../compat';
import { NotRefreshed } from './Loaded';
import { LongList } from './LongList';

interface Props<Row> {
  query: UseInfiniteQueryResult<InfiniteData<PagedList<Row>>>;
  failureTitle?: string;
  /** Stays, with what is being typed into it, whatever becomes of the query. */
  header?: ReactElement;
  /** Stands where the server found nothing. */
  empty: ReactElement;
  renderRow: (row: Row) => ReactElement;
}

/** A page with a list that brings more of itself as its end comes near. */
export function EndlessList<Row extends { id: string }>({ query, failureTitle, header, empty, renderRow }: Props<Row>) {
  const { data, error, refetch, isFetching, isFetchNextPageError: isMoreMissing, hasNextPage, fetchNextPage } = query;
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={{ data, refetch, error: isMoreMissing ? null : error }}
        failureTitle={failureTitle}
        data={recordsOf(data)}
        keyOf={({ id }) => id}
        renderItem={renderRow}
        gap={10}
        header={header}
        empty={empty}
        footer={
          isMoreMissing ? (
            <NotRefreshed error={error} refetch={fetchNextPage} />
          ) : query.isFetchingNextPage ? (
            <MoreToCome />
          ) : null
        }
        onEndReached={hasNextPage && !isFetching && !error ? () => void fetchNextPage() : undefined}
      />
    </Screen>
  );
}

const MoreToCome = () => <Text style={[styles.more, { color: theme().ink2 }]}>{strings.common.loadMore}…</Text>;

const styles = StyleSheet.create({
  more: { fontSize: 13, textAlign: 'center' },
});
