import { memo, startTransition, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';

import { useKeyedState } from '../../core/useKeyedState';
import { useStableCallback } from '../../core/useStableCallback';
import { useKeyboardFocusScroll } from '../inputs';
import type { ItemsProps } from './Items';

/** Ten screens, so that find-in-page also finds rows that nobody has scrolled to yet. */
const RENDER_MARGIN = '1000% 0px';
/** Items from the server are loaded only when they are about to be needed. */
const FETCH_MARGIN = '40% 0px';

/** How many rows the browser skips at once when they are out of view. */
const BLOCK = 20;
/** Screen readers don't find skipped rows, so a list no longer than a class or a staff skips none. */
const SHORT_LIST = 60;

/**
 * Renders more rows as the end comes near and keeps them mounted; the browser skips those out of view
 * (`content-visibility`). react-native-web's FlatList measures each row and re-renders all of them for every few that
 * it adds: opening 25 marks blocks a cheap phone for 450 ms at a stretch, not 230, and find-in-page finds only
 * nearby rows.
 */
export function Items<Item>(props: ItemsProps<Item>) {
  const { data, keyOf, renderItem, gap, pageful, itemHeight, isHeading, onEndReached } = props;
  const focusScroll = useKeyboardFocusScroll();
  const page = focusScroll.ref;
  const rows = useRef<any>(null);
  const end = useRef<any>(null);
  const isEndFocused = () => end.current.contains(document.activeElement);

  const [drawn, setDrawn] = useKeyedState(`${props.page}`, pageful);
  const [isAway, setAway] = useState(false);
  const [former, setFormer] = useState(data);
  const firstChange = former.findIndex((item, index) => !data[index] || keyOf(item) !== keyOf(data[index]));
  const goesOn = firstChange < 0;
  if (!goesOn || former.length < data.length) setFormer(data);
  // Rendering hundreds of new search results at once would delay the next keystroke, so the list goes on from its first
  // change with one screenful, unless somebody has scrolled down and would lose their place. What stands before, such as
  // the search field itself, stays mounted.
  if (!goesOn && !isAway && drawn > firstChange + pageful) setDrawn(firstChange + pageful);

  const canBringMore = !!onEndReached;
  const goOn = useStableCallback(() => {
    if (drawn < data.length) startTransition(() => setDrawn(drawn + 1));
    else onEndReached?.();
  });

  // Rows are split into blocks only where the browser may skip them: a sticky heading would scroll away with its block,
  // and a row that moves to another block is remounted, so that a field in it loses the focus.
  const isInBlocks = !!itemHeight && !isHeading;
  const blockful = isInBlocks ? BLOCK : data.length;
  const passedHeight = data.length > SHORT_LIST ? itemHeight : undefined;

  useEffect(() => {
    // An observer reports at once, then only when the end enters or leaves its range: each change needs a new one.
    // On a busy phone several reports come together, and the first may be out of date.
    const observer = new IntersectionObserver((sights) => sights.some((sight) => sight.isIntersecting) && goOn(), {
      root: page.current.getScrollableNode(),
      rootMargin: drawn < data.length ? RENDER_MARGIN : FETCH_MARGIN,
    });
    observer.observe(end.current);
    return () => observer.disconnect();
  }, [page, goOn, drawn, data.length, canBringMore]);

  // Each row drawn above a focused pager would push it further out of view. A button that loads more is left behind.
  const hasPages = props.page !== undefined;
  useLayoutEffect(() => {
    if (hasPages && isEndFocused()) page.current.scrollToEnd({ animated: false });
  }, [page, hasPages, drawn]);

  useImperativeHandle(props.ref, () => ({
    toTop: () => {
      // The pager stays far below. From here, the Tab key goes on with the first row.
      if (isEndFocused()) {
        rows.current.tabIndex = -1;
        rows.current.focus({ preventScroll: true });
      }
      page.current.scrollTo({ y: 0, animated: false });
    },
    reveal: (index, place) => {
      if (index >= drawn) flushSync(() => setDrawn(index + 1));
      const row = rows.current.children[Math.floor(index / blockful)]?.children[index % blockful];
      row?.scrollIntoView({ block: place === 'top' ? 'start' : 'center' });
    },
  }));

  const shown = data.slice(0, drawn);
  return (
    <ScrollView
      {...focusScroll}
      onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) =>
        setAway(contentOffset.y > layoutMeasurement.height)
      }
      refreshControl={props.refreshControl}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={props.style}
      contentContainerStyle={props.contentStyle}
    >
      {props.header}
      {data.length === 0 && props.empty}
      <View ref={rows} style={styles.rows}>
        {Array.from({ length: Math.ceil(shown.length / blockful) }, (_, block) => (
          <View key={block} style={isInBlocks && passedHeight ? undrawn(BLOCK * passedHeight) : undefined}>
            {shown.slice(block * blockful, (block + 1) * blockful).map((item, place) => (
              <Row
                key={keyOf(item)}
                item={item}
                index={block * blockful + place}
                renderItem={renderItem}
                gap={block + place > 0 ? gap : 0}
                height={passedHeight}
                isHeading={isHeading?.(item)}
              />
            ))}
          </View>
        ))}
      </View>
      <View ref={end}>{props.footer}</View>
    </ScrollView>
  );
}

interface RowProps extends Pick<ItemsProps<any>, 'renderItem' | 'gap'> {
  item: unknown;
  index: number;
  height?: number;
  isHeading?: boolean;
}

const Row = memo(function Row({ item, index, renderItem, gap, height, isHeading }: RowProps) {
  const place = isHeading ? styles.heading : height ? undrawn(height) : undefined;
  return <View style={[gap > 0 && { paddingTop: gap }, place]}>{renderItem(item, index)}</View>;
});

/**
 * The browser reserves the height of a row out of view and renders it when it comes into view; find-in-page still finds
 * it. The clip margin keeps what reaches beyond the row, such as a focus ring, from being cut off.
 */
const undrawn = (height: number) =>
  ({ contentVisibility: 'auto', containIntrinsicHeight: `auto ${height}px`, overflowClipMargin: '24px' }) as ViewStyle;

const styles = StyleSheet.create({
  // Browsers lay out hundreds of rows several times faster as blocks than in a flexbox.
  rows: { display: 'block', outlineStyle: 'none' },
  heading: { position: 'sticky', top: 0, zIndex: 1 },
} as Record<string, object>) as Record<string, ViewStyle>;
