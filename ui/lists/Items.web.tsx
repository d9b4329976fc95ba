import { memo, startTransition, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';

import { useStateWithin } from '../../core/useStateWithin';
import { useSteadyCallback } from '../../core/useSteadyCallback';
import { useKeyboardFocusScroll } from '../inputs';
import type { ItemsProps } from './Items';

/** Ten pages, so that the browser's own search also finds what nobody has scrolled to yet. */
const DRAWN_AHEAD = '1000% 0px';
/** What comes over the line comes only when it is about to be needed. */
const BROUGHT_AHEAD = '40% 0px';

/** So many rows out of sight are passed over as one. */
const BLOCK = 20;
/** Screen readers don't find rows that are passed over, so a list no longer than a class or a staff is drawn whole. */
const SHORT_LIST = 60;

/**
 * Items are added as the end of the drawn ones comes near, and stay: a browser passes over those out of sight by itself.
 * The platform's list measures each of them and draws all again for every few that it adds: opening 25 marks holds up a
 * cheap phone for 450 ms at a stretch, not 230, and the browser's own search finds only the rows near by.
 */
export function Items<Item>(props: ItemsProps<Item>) {
  const { data, keyOf, renderItem, gap, pageful, itemHeight, isHeading, onEndReached } = props;
  const focusScroll = useKeyboardFocusScroll();
  const page = focusScroll.ref;
  const rows = useRef<any>(null);
  const end = useRef<any>(null);

  const [drawn, setDrawn] = useStateWithin(`${props.page}`, pageful);
  const [isAway, setAway] = useState(false);
  const [former, setFormer] = useState(data);
  const goesOn = former.every((item, index) => data[index] && keyOf(item) === keyOf(data[index]));
  if (!goesOn || former.length < data.length) setFormer(data);
  // Hundreds that a search finds at once would hold up its next letter. Who reads further down keeps their place.
  if (!goesOn && !isAway && drawn > pageful) setDrawn(pageful);

  const canBringMore = !!onEndReached;
  const goOn = useSteadyCallback(() => {
    if (drawn < data.length) startTransition(() => setDrawn(drawn + 1));
    else onEndReached?.();
  });

  // A heading stays in sight for as long as the block does that holds it. And a row that moves to another block is made
  // anew, which takes the focus from the field in it: there are several only where they are passed over.
  const isInBlocks = !!itemHeight && !isHeading;
  const blockful = isInBlocks ? BLOCK : data.length;
  const passedHeight = data.length > SHORT_LIST ? itemHeight : undefined;

  useEffect(() => {
    // It tells at once, and then whenever the end comes into reach; so after each change it is asked anew.
    const observer = new IntersectionObserver(([sight]) => sight?.isIntersecting && goOn(), {
      root: page.current.getScrollableNode(),
      rootMargin: drawn < data.length ? DRAWN_AHEAD : BROUGHT_AHEAD,
    });
    observer.observe(end.current);
    return () => observer.disconnect();
  }, [page, goOn, drawn, data.length, canBringMore]);

  useImperativeHandle(props.ref, () => ({
    toTop: () => page.current.scrollTo({ y: 0, animated: false }),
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
      {props.footer}
      <View ref={end} />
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
 * A browser keeps the place of a row out of sight and draws it when it comes into sight; its own search finds it all the
 * same. What reaches beyond the row, as the frame of a focused button, has a margin, or it would be cut.
 */
const undrawn = (height: number) =>
  ({ contentVisibility: 'auto', containIntrinsicHeight: `auto ${height}px`, overflowClipMargin: '24px' }) as ViewStyle;

const styles = StyleSheet.create({
  // Browsers lay out hundreds of rows several times faster as blocks than as the parts of a flexible column.
  rows: { display: 'block' },
  heading: { position: 'sticky', top: 0, zIndex: 1 },
} as Record<string, object>) as Record<string, ViewStyle>;
