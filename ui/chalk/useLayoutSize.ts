import { useMemo, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

export interface LayoutSize {
  w: number;
  h: number;
}

/** The size of the view that gets the returned props, rounded; null until the first layout. */
export function useLayoutSize() {
  const [size, setSize] = useState<LayoutSize | null>(null);
  const measured = useMemo(
    () => ({
      onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
        const w = Math.round(layout.width);
        const h = Math.round(layout.height);
        setSize((held) => (held?.w === w && held.h === h ? held : { w, h }));
      },
    }),
    [],
  );
  // The browser's version returns a `ref` instead of `onLayout`, so callers only get an opaque object to spread.
  return [size, measured as object] as const;
}
