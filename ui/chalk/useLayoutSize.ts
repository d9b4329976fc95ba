import { useMemo, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

export interface LayoutSize {
  w: number;
  h: number;
}

/** The size of the view that is given the returned properties, in whole pixels; null until it has been laid out. */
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
  // Browsers watch a view in another way: what it is given is nobody else's concern.
  return [size, measured as object] as const;
}
