import { startTransition, useEffect, useRef } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { useStateWithin } from '../../core/useStateWithin';
import { useSteadyCallback } from '../../core/useSteadyCallback';
import { PullRefresh } from '../board';
import { useKeyboardFocusScroll } from '../inputs';
import { ListItem } from './ListItem';
import type { LongListProps } from './LongList';

const BATCH = 2;

/** Ten pages, so that the browser's own search also finds what nobody has scrolled to yet. */
const DRAWN_AHEAD = '1000% 0px';
/** What comes over the line comes only when it is about to be needed. */
const BROUGHT_AHEAD = '40% 0px';

/**
 * Items are added as the end of the drawn ones comes near, and stay. The platform's list also measures each of them and
 * takes them away again, which costs a browser more than to keep them.
 */
export function LongList<Item>(props: LongListProps<Item>) {
  const { data, keyOf, renderItem, pageful = 8, header, footer, empty, isHeading, onEndReached } = props;
  const { onRefresh, refreshing, style, contentStyle } = props;
  const { ref: page } = useKeyboardFocusScroll();
  const end = useRef<any>(null);
  // Other items begin anew with one page.
  const [drawn, setDrawn] = useStateWithin(data[0] ? keyOf(data[0]) : '', pageful);
  const canBringMore = !!onEndReached;
  const goOn = useSteadyCallback(() => {
    if (drawn < data.length) startTransition(() => setDrawn(drawn + BATCH));
    else onEndReached?.();
  });

  useEffect(() => {
    // It tells at once, and then whenever the end comes into reach; so after each change it is asked anew.
    const observer = new IntersectionObserver(([sight]) => sight?.isIntersecting && goOn(), {
      root: page.current,
      rootMargin: drawn < data.length ? DRAWN_AHEAD : BROUGHT_AHEAD,
    });
    observer.observe(end.current);
    return () => observer.disconnect();
  }, [page, goOn, drawn, data.length, canBringMore]);

  const list = (
    <View ref={page} style={[styles.bounded, styles.scrolling, style]}>
      <View style={contentStyle}>
        {header}
        {data.slice(0, drawn).map((item, index) => {
          const content = <ListItem key={keyOf(item)} item={item} index={index} renderItem={renderItem} />;
          return isHeading?.(item) ? (
            <View key={keyOf(item)} style={styles.heading}>
              {content}
            </View>
          ) : (
            content
          );
        })}
        {data.length === 0 && empty}
        {footer}
      </View>
      <View ref={end} />
    </View>
  );
  if (!onRefresh) return list;
  return (
    <PullRefresh onRefresh={onRefresh} refreshing={refreshing} style={[styles.bounded, style]}>
      {list}
    </PullRefresh>
  );
}

const styles = StyleSheet.create({
  bounded: { flexGrow: 1, flexShrink: 1 },
  scrolling: { overflowX: 'hidden', overflowY: 'auto', scrollbarWidth: 'none', transform: 'translateZ(0)' },
  heading: { position: 'sticky', top: 0, zIndex: 1 },
} as Record<string, object>) as Record<string, ViewStyle>;
