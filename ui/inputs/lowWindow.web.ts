import { useSyncExternalStore } from 'react';

// The window itself: what a phone's keyboard leaves of it is lower, and comes and goes while someone types.
const low = window.matchMedia('(max-height: 419px)');

const onChange = (listener: () => void) => {
  low.addEventListener('change', listener);
  return () => low.removeEventListener('change', listener);
};

export const useIsLowWindow = () => useSyncExternalStore(onChange, () => low.matches);
