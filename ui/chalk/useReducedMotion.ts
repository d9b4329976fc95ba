import { useSyncExternalStore } from 'react';
import { AccessibilityInfo } from 'react-native';

let reduced = false;
let listening = false;
const components = new Set<() => void>();

function learn(value: boolean) {
  reduced = value;
  components.forEach((redraw) => redraw());
}

function watch(redraw: () => void) {
  components.add(redraw);
  AccessibilityInfo.isReduceMotionEnabled().then(learn, () => {});
  // One listener for the whole app: react-native-web tells listeners apart by their source text, so removing one of
  // several would remove the wrong one.
  if (!listening) AccessibilityInfo.addEventListener('reduceMotionChanged', learn);
  listening = true;
  return () => {
    components.delete(redraw);
  };
}

export function useReducedMotion(): boolean {
  return useSyncExternalStore(watch, () => reduced);
}
