import { useCallback, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

export interface LayoutSize {
  w: number;
  h: number;
}

/** The size of the view that gets the returned `onLayout`, in whole pixels; null until it has been laid out. */
export function useLayoutSize(): [LayoutSize | null, (event: LayoutChangeEvent) => void] {
  const [size, setSize] = useState<LayoutSize | null>(null);
  const onLayout = useCallback((event: LayoutChangeEvent) => {
    const w = Math.round(event.nativeEvent.layout.width);
    const h = Math.round(event.nativeEvent.layout.height);
    setSize((held) => (held?.w === w && held.h === h ? held : { w, h }));
  }, []);
  return [size, onLayout];
}
