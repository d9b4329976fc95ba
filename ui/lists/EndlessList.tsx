import type { InfiniteData, UseInfiniteQueryResult } from '@tanstack/react-query';
import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';

import { recordsOf } from '../../core/http/endlessPages';
import type { PagedList } from '../../core/http/records';
import { Text } from '../../core/text/Text';
import { strings } from '../../core/text/strings';
import { theme } from '../../core/theme/engine';
import { Screen } from '../kit';
import { NotRefreshed } from './Loaded';
import { LongList } from './LongList';

type KeyOf<Row> = (row: Row) => string;
/** Most records are told apart by their id. */
type Keyed<Row> = Row extends { id: string } ? { keyOf?: KeyOf<Row> } : { keyOf: KeyOf<Row> };

interface Props<Row> {
  query: UseInfiniteQueryResult<InfiniteData<PagedList<Row>>>;
  failureTitle?: string;
  /** Stays mounted in every state of the query, so that text being typed into it isn't lost. */
  header?: ReactElement;
  /** Shown when the server found nothing. */
  empty: ReactElement;
  renderRow: (row: Row) => ReactElement;
  /** Shown while the next page loads. */
  moreText?: string;
}

/** A page with infinite scrolling: the list loads its next page as its end comes near. */
export function EndlessList<Row>(props: Props<Row> & Keyed<Row>) {
  const { query, failureTitle, header, empty, renderRow, moreText = `${strings.common.loadMore}…` } = props;
  const keyOf = props.keyOf ?? ((row: Row) => (row as { id: string }).id);
  const { data, error, refetch, isFetching, isFetchNextPageError: isMoreMissing, hasNextPage, fetchNextPage } = query;
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={{ data, refetch, error: isMoreMissing ? null : error }}
        failureTitle={failureTitle}
        data={recordsOf(data, keyOf)}
        keyOf={keyOf}
        renderItem={renderRow}
        gap={10}
        itemHeight={100}
        header={header}
        empty={empty}
        footer={
          isMoreMissing ? (
            <NotRefreshed error={error} refetch={fetchNextPage} />
          ) : query.isFetchingNextPage ? (
            <MoreToCome text={moreText} />
          ) : null
        }
        onEndReached={hasNextPage && !isFetching && !error ? () => void fetchNextPage() : undefined}
      />
    </Screen>
  );
}

const MoreToCome = ({ text }: { text: string }) => <Text style={[styles.more, { color: theme().ink2 }]}>{text}</Text>;

const styles = StyleSheet.create({
  more: { fontSize: 13, textAlign: 'center' },
});
