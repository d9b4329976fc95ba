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
  /** Scrolls to an item, which may not be drawn yet. */
  reveal: (index: number, place?: 'top' | 'middle') => void;
}

export interface ItemsProps<Item> {
  ref?: Ref<ItemsHandle>;
  data: readonly Item[];
  keyOf: (item: Item) => string;
  renderItem: (item: Item, index: number) => ReactElement;
  /** Between two items. */
  gap: number;
  /** As many items as a page shows at most. */
  pageful: number;
  /** About how high an item is with its gap: lets a browser scroll by hundreds of rich ones evenly. */
  itemHeight?: number;
  /** These stay in sight while what follows them scrolls by. */
  isHeading?: (item: Item) => boolean;
  header?: ReactElement;
  footer?: ReactElement;
  /** Stands where there are no items. */
  empty?: ReactElement;
  /** The number of the page that the items are: another one begins at its top, not where the last one was left. */
  page?: number;
  /** Brings further items; absent while there are none to bring, or some are on their way. */
  onEndReached?: () => void;
  refreshControl?: ScrollViewProps['refreshControl'];
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
}

/** The scrolling part of a long list: its items, drawn a few at a time, between its header and its footer. */
export function Items<Item>(props: ItemsProps<Item>) {
  const { data, keyOf, renderItem, gap, pageful, isHeading, header } = props;
  const focusScroll = useKeyboardFocusScroll();
  const list = focusScroll.ref;
  useImperativeHandle(props.ref, () => ({
    toTop: () => list.current?.scrollToOffset({ offset: 0, animated: false }),
    reveal: (index, place) =>
      list.current?.scrollToIndex({ index, viewPosition: place === 'top' ? 0 : 0.5, animated: false }),
  }));

  // A new function would have the list draw every row anew.
  const renderRow = useCallback<ListRenderItem<Item>>(
    ({ item, index }) => <View style={gap > 0 && index > 0 && { paddingTop: gap }}>{renderItem(item, index)}</View>,
    [gap, renderItem],
  );

  // The list counts its header as well.
  const headings = isHeading && data.flatMap((item, index) => (isHeading(item) ? index + (header ? 1 : 0) : []));
  return (
    <FlatList
      {...focusScroll}
      data={data}
      keyExtractor={keyOf}
      renderItem={renderRow}
      initialNumToRender={pageful}
      // Tall items have more in them, so they come one at a time.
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
