import { type ReactElement, type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { useLasting } from '../../core/useLasting';
import { useOneAtATime } from '../../core/useOneAtATime';
import { PullRefresh } from '../board';
import { pageContent } from '../kit';
import { Items, type ItemsHandle, type ItemsProps } from './Items';
import { Loaded, NotRefreshed } from './Loaded';
import type { Reading } from './reading';

export type LongListHandle = Pick<ItemsHandle, 'reveal'>;

interface Props<Item> extends Omit<ItemsProps<Item>, 'ref' | 'refreshControl' | 'gap' | 'pageful' | 'footer'> {
  ref?: Ref<LongListHandle>;
  /** The query that loads the items. With it, the list has loading and error states and pull-to-refresh. */
  query?: Reading<unknown> & { isPlaceholderData?: boolean };
  /** Shown until the query has answered. */
  waiting?: ReactElement;
  /** The title above the error message: "تعذّر تحميل الطلاب". */
  failureTitle?: string;
  explain?: (error: Error) => string;
  footer?: ReactElement | null;
  gap?: number;
  pageful?: number;
  /**
   * For a list in a sheet or panel, which has margins of its own: it is no higher than its items. A "steady" one always
   * fills the sheet: it is read anew at each letter, and the search field above it would jump.
   */
  inSheet?: boolean | 'steady';
}

/**
 * A scrolling page of up to hundreds of items, rendered a few at a time so that a cheap phone stays responsive. The
 * header stays mounted whatever happens to the items, so that text being typed into it isn't lost.
 */
export function LongList<Item>(props: Props<Item>) {
  const { ref, query, waiting, failureTitle, explain, inSheet, ...items } = props;
  const { data, page, header, footer, empty, gap = 0, pageful = 8 } = items;
  const [refresh, refreshing] = useOneAtATime(async () => query?.refetch());
  // Placeholder data are the rows of the former page or filter. An iPhone moves the list, and the search field on it, to
  // show that it is being refreshed.
  const isOld = useLasting(query?.isPlaceholderData);

  const list = useRef<ItemsHandle>(null);
  useImperativeHandle(ref, () => ({ reveal: (index, place) => list.current?.reveal(index, place) }));
  const shownPage = useRef(page);
  useLayoutEffect(() => {
    if (shownPage.current !== page) list.current?.toTop();
    shownPage.current = page;
  });

  const failure = query?.error && data.length > 0 && (
    <NotRefreshed error={query.error} refetch={query.refetch} explain={explain} />
  );
  return (
    <Items
      {...items}
      ref={list}
      gap={gap}
      pageful={pageful}
      header={
        header || failure ? (
          <View style={styles.header}>
            {header}
            {failure}
          </View>
        ) : undefined
      }
      footer={footer ? <View style={styles.footer}>{footer}</View> : undefined}
      empty={
        query ? (
          <Loaded query={query} waiting={waiting} failureTitle={failureTitle} explain={explain}>
            {() => empty}
          </Loaded>
        ) : (
          empty
        )
      }
      refreshControl={query && <PullRefresh onRefresh={refresh} refreshing={refreshing || isOld} />}
      style={[inSheet && styles.inSheet, inSheet === 'steady' && styles.steady, items.style]}
      contentStyle={[!inSheet && styles.page, items.contentStyle]}
    />
  );
}

const styles = StyleSheet.create({
  page: { ...pageContent, flexGrow: 1 },
  header: { gap: 14, paddingBottom: 14 },
  footer: { paddingTop: 14 },
  inSheet: { flexGrow: 0, flexShrink: 1 },
  // More than any sheet has, which makes it shrink to what there is.
  steady: { height: 4000 },
});
