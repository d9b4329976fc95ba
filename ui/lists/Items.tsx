import { type ReactElement, type Ref, useCallback, useImperativeHandle } from 'react';
import {
  FlatList,
  type ListRenderItem,
  type ScrollViewProps,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';

import { useKeyboardFocusScroll } from '../inputs';

export interface ItemsHandle {
  toTop: () => void;
  /** Scrolls to an item, which may not be rendered yet. */
  reveal: (index: number, place?: 'top' | 'middle') => void;
}

export interface ItemsProps<Item> {
  ref?: Ref<ItemsHandle>;
  data: readonly Item[];
  keyOf: (item: Item) => string;
  renderItem: (item: Item, index: number) => ReactElement;
  /** Between two items. */
  gap: number;
  /** How many items fill a screen at most; so many are rendered first. */
  pageful: number;
  /** The estimated height of an item with its gap. It lets browsers skip the items of a long list out of view. */
  itemHeight?: number;
  /** Marks the sticky headings. */
  isHeading?: (item: Item) => boolean;
  header?: ReactElement;
  footer?: ReactElement;
  /** Shown when there are no items. */
  empty?: ReactElement;
  /** The page number in a paginated list, which scrolls to the top when it changes. */
  page?: number;
  /** Loads more items; undefined while they are loading or when there are no more. */
  onEndReached?: () => void;
  refreshControl?: ScrollViewProps['refreshControl'];
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
}

/** A virtualized list between a header and a footer. */
export function Items<Item>(props: ItemsProps<Item>) {
  const { data, keyOf, renderItem, gap, pageful, isHeading, header } = props;
  const focusScroll = useKeyboardFocusScroll();
  const list = focusScroll.ref;
  useImperativeHandle(props.ref, () => ({
    toTop: () => list.current?.scrollToOffset({ offset: 0, animated: false }),
    reveal: (index, place) =>
      list.current?.scrollToIndex({ index, viewPosition: place === 'top' ? 0 : 0.5, animated: false }),
  }));

  // Memoized, because a new function would re-render every row.
  const renderRow = useCallback<ListRenderItem<Item>>(
    ({ item, index }) => <View style={gap > 0 && index > 0 && { paddingTop: gap }}>{renderItem(item, index)}</View>,
    [gap, renderItem],
  );

  // `stickyHeaderIndices` counts the list's header as well.
  const headings = isHeading && data.flatMap((item, index) => (isHeading(item) ? index + (header ? 1 : 0) : []));
  return (
    <FlatList
      {...focusScroll}
      data={data}
      keyExtractor={keyOf}
      renderItem={renderRow}
      initialNumToRender={pageful}
      // Tall items take longer to render, so they are added one at a time.
      maxToRenderPerBatch={pageful > 4 ? 2 : 1}
      windowSize={5}
      ListHeaderComponent={header}
      ListFooterComponent={props.footer}
      ListEmptyComponent={props.empty}
      stickyHeaderIndices={headings}
      onScrollToIndexFailed={({ index, averageItemLength }) =>
        list.current?.scrollToOffset({ offset: index * averageItemLength, animated: false })
      }
      onEndReached={props.onEndReached}
      onEndReachedThreshold={0.4}
      refreshControl={props.refreshControl}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={props.style}
      contentContainerStyle={props.contentStyle}
    />
  );
}
