import { type ComponentProps, createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';

import { useGlide } from '../../../ui/chalk';
import { Screen as Page } from '../../../ui/student';

type Listener = () => void;

/** The scroll position of the page. `Reveal` subscribes to it, so that scrolling doesn't re-render the page. */
interface Viewport {
  bottom: () => number;
  listen: (listener: Listener) => () => void;
}

const ViewportContext = createContext<Viewport | null>(null);

type Props = Omit<ComponentProps<typeof Page>, 'onLayout' | 'onScroll'>;

export function Screen({ scroll = true, ...page }: Props) {
  const [{ viewport, move }] = useState(createViewport);
  if (!scroll) return <Page scroll={false} {...page} />;
  return (
    <ViewportContext value={viewport}>
      <Page
        onLayout={({ nativeEvent }) => move({ height: nativeEvent.layout.height })}
        onScroll={({ nativeEvent }) => move({ top: nativeEvent.contentOffset.y })}
        {...page}
      />
    </ViewportContext>
  );
}

function createViewport() {
  const listeners = new Set<Listener>();
  const place = { top: 0, height: 0 };
  const viewport: Viewport = {
    bottom: () => (place.height ? place.top + place.height : 0),
    listen: (listener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
  const move = (to: Partial<typeof place>) => {
    Object.assign(place, to);
    listeners.forEach((listener) => listener());
  };
  return { viewport, move };
}

interface RevealProps {
  children: ReactNode;
  /** How far the top of the content must be above the lower edge of the screen. */
  offset?: number;
}

/**
 * Animates its children in when they are scrolled into view. They are mounted again at that moment, which also starts
 * their own animations.
 */
export function Reveal({ children, offset = 60 }: RevealProps) {
  const viewport = useContext(ViewportContext);
  const [top, setTop] = useState<number | null>(null);
  const [revealed, setRevealed] = useState(false);

  useEffect(() => {
    if (!viewport || top === null || revealed) return;
    const look = () => setRevealed(viewport.bottom() - offset > top);
    look();
    return viewport.listen(look);
  }, [viewport, top, revealed, offset]);

  if (!viewport) return children;
  if (revealed) return <Rising>{children}</Rising>;
  return (
    <View onLayout={({ nativeEvent }) => setTop(nativeEvent.layout.y)} style={styles.unseen}>
      {children}
    </View>
  );
}

const easing = Easing.out(Easing.cubic);

function Rising({ children }: { children: ReactNode }) {
  const risen = useGlide(1, { duration: 420, easing, from: 0 });
  const translateY = risen.interpolate({ inputRange: [0, 1], outputRange: [24, 0] });
  return <Animated.View style={{ opacity: risen, transform: [{ translateY }] }}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  unseen: { opacity: 0 },
});
