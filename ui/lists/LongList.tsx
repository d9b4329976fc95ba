import { memo, type ReactElement, type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { FlatList, Platform, type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

import { useOneAtATime } from '../../core/useOneAtATime';
import { PullRefresh } from '../board';
import { pageContent } from '../compat';
import { useKeyboardFocusScroll } from '../inputs';
import { Loaded, NotRefreshed } from './Loaded';
import type { Reading } from './reading';
import { undrawn } from './undrawn';

/** In a browser, ten pages before and after the one in sight: its own search finds only what is drawn. */
const DRAWN_PAGES = Platform.OS === 'web' ? 21 : 5;

export interface LongListHandle {
  /** Scrolls to an item, which may not be drawn yet. */
  reveal: (index: number, place?: 'top' | 'middle') => void;
}

interface Props<Item> extends Pick<ItemProps<Item>, 'renderItem'> {
  ref?: Ref<LongListHandle>;
  data: readonly Item[];
  keyOf: (item: Item) => string;
  /**
   * The read that brings the items: the list then says that it is under way or has failed, and can be pulled down to
   * repeat it.
   */
  query?: Reading<unknown>;
  /** Stands until the read has answered. */
  waiting?: ReactElement;
  /** Heads the reason why there is nothing to show: "تعذّر تحميل الطلاب". */
  failureTitle?: string;
  explain?: (error: Error) => string;
  /** Stands, with what is being typed into it, whatever becomes of the items. */
  header?: ReactElement;
  footer?: ReactElement | null;
  /** Stands where there are no items. */
  empty?: ReactElement;
  /** Between two items. */
  gap?: number;
  /** As many items as a page shows at most. */
  pageful?: number;
  /** About how high an item is with its gap: lets a browser scroll by hundreds of rich ones evenly. */
  itemHeight?: number;
  /** These stay in sight while what follows them scrolls by. */
  isHeading?: (item: Item) => boolean;
  /** The number of the page that the items are: another one begins at its top, not where the last one was left. */
  page?: number;
  /** Brings further items; absent while there are none to bring, or some are on their way. */
  onEndReached?: () => void;
  /** For a list in a sheet or panel, which has margins of its own: it is no higher than its items. */
  inSheet?: boolean;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
}

/** A scrolling page of up to hundreds of items. Drawn a few at a time, they never hold up a cheap phone. */
export function LongList<Item>(props: Props<Item>) {
  const {
    data,
    keyOf,
    renderItem,
    query,
    header,
    footer,
    empty,
    gap = 0,
    pageful = 8,
    isHeading,
    page,
    itemHeight,
  } = props;
  const focusScroll = useKeyboardFocusScroll();
  const [refresh, refreshing] = useOneAtATime(async () => query?.refetch());

  const shownPage = useRef(page);
  useLayoutEffect(() => {
    if (shownPage.current !== page) focusScroll.ref.current?.scrollToOffset({ offset: 0, animated: false });
    shownPage.current = page;
  });

  useImperativeHandle(props.ref, () => ({
    reveal: (index, place = 'middle') => {
      const viewPosition = place === 'top' ? 0 : 0.5;
      focusScroll.ref.current?.scrollToIndex({ index, viewPosition, animated: false });
    },
  }));

  const failure = query?.error && data.length > 0 && (
    <NotRefreshed error={query.error} refetch={query.refetch} explain={props.explain} />
  );
  const hasTop = !!(header || failure);
  // The list counts its header as well.
  const headings = isHeading && data.flatMap((item, index) => (isHeading(item) ? index + (hasTop ? 1 : 0) : []));
  return (
    <FlatList
      {...focusScroll}
      data={data}
      keyExtractor={keyOf}
      renderItem={({ item, index }) => (
        <ListItem item={item} index={index} gap={index > 0 ? gap : 0} height={itemHeight} renderItem={renderItem} />
      )}
      CellRendererComponent={Cell}
      initialNumToRender={pageful}
      // Tall items have more in them, so they come one at a time.
      maxToRenderPerBatch={pageful > 4 ? 2 : 1}
      windowSize={DRAWN_PAGES}
      ListHeaderComponent={
        hasTop ? (
          <View style={styles.header}>
            {header}
            {failure}
          </View>
        ) : undefined
      }
      ListFooterComponent={footer && <View style={styles.footer}>{footer}</View>}
      ListEmptyComponent={
        query ? (
          <Loaded query={query} waiting={props.waiting} failureTitle={props.failureTitle} explain={props.explain}>
            {() => empty}
          </Loaded>
        ) : (
          empty
        )
      }
      stickyHeaderIndices={headings}
      onScrollToIndexFailed={({ index, averageItemLength }) =>
        focusScroll.ref.current?.scrollToOffset({ offset: index * averageItemLength, animated: false })
      }
      onEndReached={props.onEndReached}
      onEndReachedThreshold={0.4}
      refreshControl={query && <PullRefresh onRefresh={refresh} refreshing={refreshing} />}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={[props.inSheet && styles.inSheet, props.style]}
      contentContainerStyle={[!props.inSheet && styles.page, props.contentStyle]}
    />
  );
}

interface ItemProps<Item> {
  item: Item;
  index: number;
  renderItem: (item: Item, index: number) => ReactElement;
  /** Before it. */
  gap: number;
  height?: number;
}

function ListItem<Item>({ item, index, renderItem, gap, height }: ItemProps<Item>) {
  return <View style={[gap > 0 && { paddingTop: gap }, !!height && undrawn(height)]}>{renderItem(item, index)}</View>;
}

type CellProps = ViewProps & { cellKey: string; index: number; item: unknown };

/**
 * The frame that the list puts around an item. For every few items that it adds it draws all others again, which takes a
 * slow phone longer than the new ones; here it keeps those that hold the same as before.
 */
const Cell = memo(
  function Cell({ cellKey: _key, index: _index, item: _item, ...frame }: CellProps) {
    return <View {...frame} />;
  },
  (before, now) => {
    const [former, next] = [propsOfItem(before), propsOfItem(now)];
    return Object.entries(next).every(([name, value]) => Object.is(value, former[name as keyof object]));
  },
);

/** The place behind the item is for a separator, which these lists don't have. */
const propsOfItem = ({ children }: CellProps) => (children as [ReactElement<object>, undefined])[0].props;

const styles = StyleSheet.create({
  page: { ...pageContent, flexGrow: 1 },
  header: { gap: 14, paddingBottom: 14 },
  footer: { paddingTop: 14 },
  inSheet: { flexGrow: 0, flexShrink: 1 },
});
