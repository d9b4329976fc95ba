import type { ReactElement } from 'react';
import { FlatList, type StyleProp, type ViewStyle } from 'react-native';

import { PullRefresh } from '../board';
import { useKeyboardFocusScroll } from '../inputs';
import { ListItem, type ItemProps } from './ListItem';

export interface LongListProps<Item> extends Pick<ItemProps<Item>, 'renderItem'> {
  data: readonly Item[];
  keyOf: (item: Item) => string;
  /** As many items as a page shows at most. */
  pageful?: number;
  header?: ReactElement;
  footer?: ReactElement | null;
  /** Stands where there are no items. */
  empty?: ReactElement;
  /** These stay in sight while what follows them scrolls by. */
  isHeading?: (item: Item) => boolean;
  /** Brings further items; absent while there are none to bring, or some are on their way. */
  onEndReached?: () => void;
  onRefresh?: () => void;
  refreshing?: boolean;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
}

/** A scrolling page of up to hundreds of items. Drawn a few at a time, they never hold up a cheap phone. */
export function LongList<Item>(props: LongListProps<Item>) {
  const { data, keyOf, renderItem, pageful = 8, header, footer, empty, isHeading, onEndReached } = props;
  const { onRefresh, refreshing, style, contentStyle } = props;
  const focusScroll = useKeyboardFocusScroll();
  // The list counts its header as well.
  const headings = isHeading && data.flatMap((item, index) => (isHeading(item) ? index + (header ? 1 : 0) : []));
  return (
    <FlatList
      {...focusScroll}
      data={data}
      keyExtractor={keyOf}
      renderItem={({ item, index }) => <ListItem item={item} index={index} renderItem={renderItem} />}
      initialNumToRender={pageful}
      maxToRenderPerBatch={2}
      windowSize={5}
      ListHeaderComponent={header}
      ListFooterComponent={footer}
      ListEmptyComponent={empty}
      stickyHeaderIndices={headings}
      onEndReached={onEndReached}
      onEndReachedThreshold={0.4}
      refreshControl={onRefresh && <PullRefresh onRefresh={onRefresh} refreshing={refreshing} />}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={style}
      contentContainerStyle={contentStyle}
    />
  );
}
