import { useSyncExternalStore } from 'react';

// A media query, because `useWindowDimensions` shrinks while the on-screen keyboard is open, and the layout would
// change as someone types.
const low = window.matchMedia('(max-height: 419px)');

const onChange = (listener: () => void) => {
  low.addEventListener('change', listener);
  return () => low.removeEventListener('change', listener);
};

export const useIsLowWindow = () => useSyncExternalStore(onChange, () => low.matches);
