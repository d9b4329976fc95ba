import { type ReactNode, startTransition, useEffect, useState } from 'react';
import { createPortal } from 'react-dom';

let rehearsed = false;

/**
 * Draws its children out of sight, once, when the browser has nothing else to do. A browser compiles code when it first
 * runs, which on a cheap phone takes longer than the drawing itself.
 */
export function Rehearsal({ children }: { children: ReactNode }) {
  const [stage, setStage] = useState<HTMLElement | null>(null);
  useEffect(() => {
    const turn = globalThis.requestIdleCallback?.(() => {
      if (rehearsed) return;
      rehearsed = true;
      startTransition(() => setStage(document.createElement('div')));
    });
    return () => globalThis.cancelIdleCallback?.(turn);
  }, []);
  useEffect(() => {
    if (stage) requestIdleCallback(() => setStage(null));
  }, [stage]);
  return stage && createPortal(children, stage);
}
