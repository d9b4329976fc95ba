import { useEffect, useRef } from 'react';
import {
  Dimensions,
  TextInput,
  type FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
} from 'react-native';

import { onInputFocus } from './focusedInput';
import { SETTLING_MS, useKeyboardLift } from './keyboard';

const SPACE_UNDER_INPUT = 24;

/**
 * Props that make a scroll view or list keep the focused input visible above the keyboard. A page with its own
 * `onScroll` has to call this one from it.
 */
export function useKeyboardFocusScroll() {
  // One ref type must fit scroll views and all lists.
  const ref = useRef<any>(null);
  const offset = useRef(0);
  const lift = useKeyboardLift();

  useEffect(() => {
    if (lift === 0) return;
    let pending: ReturnType<typeof setTimeout>;
    const reveal = () => {
      clearTimeout(pending);
      pending = setTimeout(() => {
        const input = TextInput.State.currentlyFocusedInput();
        const page = ref.current?.getNativeScrollRef();
        if (!input || !page) return;
        const scrollIntoSight = () =>
          input.measureInWindow((_x, y, _width, height) => {
            const hidden = y + height + SPACE_UNDER_INPUT - (Dimensions.get('screen').height - lift);
            if (hidden > 0) scrollTo(ref.current, offset.current + hidden);
          });
        // Only succeeds for an input inside this page.
        input.measureLayout(page, scrollIntoSight, () => {});
      }, SETTLING_MS);
    };
    reveal();
    const stopListening = onInputFocus(reveal);
    return () => {
      clearTimeout(pending);
      stopListening();
    };
  }, [lift]);

  return {
    ref,
    scrollEventThrottle: 16,
    onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => {
      offset.current = event.nativeEvent.contentOffset.y;
    },
  };
}

function scrollTo(scroller: ScrollView | FlatList | null, y: number) {
  if (!scroller) return;
  if ('scrollToOffset' in scroller) scroller.scrollToOffset({ offset: y, animated: true });
  else scroller.scrollTo({ y, animated: true });
}
