import { useEffect, useRef } from 'react';
import {
  Dimensions,
  TextInput,
  type FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
} from 'react-native';

import { useKeyboardLift } from './keyboard';

const SPACE_UNDER_INPUT = 24;
/** The keyboard and the page that makes room for it need this long to come to rest. */
const SETTLING_MS = 120;

/** Properties for a scroll view or a list that keep the focused input in sight above the keyboard. */
export function useKeyboardFocusScroll() {
  // One reference must suit a scroll view and any list.
  const ref = useRef<any>(null);
  const offset = useRef(0);
  const focusedHere = useRef<unknown>(null);
  const pending = useRef<ReturnType<typeof setTimeout>>(undefined);
  const lift = useKeyboardLift();

  const reveal = (keyboard: number) => {
    clearTimeout(pending.current);
    pending.current = setTimeout(() => {
      const input = TextInput.State.currentlyFocusedInput();
      if (!keyboard || !input || input !== focusedHere.current) return;
      input.measureInWindow((_x, y, _width, height) => {
        const hidden = y + height + SPACE_UNDER_INPUT - (Dimensions.get('screen').height - keyboard);
        if (hidden > 0) scrollTo(ref.current, offset.current + hidden);
      });
    }, SETTLING_MS);
  };

  useEffect(() => {
    reveal(lift);
    return () => clearTimeout(pending.current);
  }, [lift]);

  return {
    ref,
    scrollEventThrottle: 16,
    onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => {
      offset.current = event.nativeEvent.contentOffset.y;
    },
    onFocus: () => {
      focusedHere.current = TextInput.State.currentlyFocusedInput();
      reveal(lift);
    },
  };
}

function scrollTo(scroller: ScrollView | FlatList | null, y: number) {
  if (!scroller) return;
  if ('scrollToOffset' in scroller) scroller.scrollToOffset({ offset: y, animated: true });
  else scroller.scrollTo({ y, animated: true });
}
